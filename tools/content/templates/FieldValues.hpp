#pragma once
#include "engine/data/Json.hpp"
#include "tools/content/Importer.hpp"
#include "tools/content/templates/TemplateTree.hpp"

namespace content {

// Turns what a template says about a component's fields into values of the fields' types:
//
//     speed=2.5  loop=true  mood=Wild  text="two words"
//     area=3,4   color=good color=#FFD84A color=dim:0.5      colours of the theme, with an opacity
//     sprite=gem  font=display                               assets by name, or with more of their path
//     label=title  target=.  list=rows/content               nodes and their components: the nearest of that name
//     faces=[smile frown]  padding=(left=4 top=2)  padding=4 lists and records
//     onClick=shop.Open("gold")                              an operation of a component of that node
//     OutletInfos=outlets                                    all nodes that the template names
class FieldValues {
public:
    FieldValues(const Import& import, const engine::Json& theme) : import_(import), theme_(theme) {}

    // Throws Error if the value doesn't fit the type.
    engine::TemplateValue Read(const Word& word, const engine::TypeInfo& type, const TreeNode& node) const;

private:
    engine::TemplateValue ReadList(const Word& word, const engine::TypeInfo& type, const TreeNode& node) const;
    engine::TemplateValue ReadRecord(const Word& word, const engine::TypeInfo& type, const TreeNode& node) const;
    engine::TemplateValue ReadReference(const Word& word, const engine::TypeInfo& type, const TreeNode& node) const;
    engine::TemplateValue ReadCall(const Word& word, const TreeNode& node) const;
    engine::TemplateValue ReadColor(std::string_view text) const;

    const Import& import_;
    const engine::Json& theme_;
};

}
