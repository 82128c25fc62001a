#pragma once
#include "tools/content/Importer.hpp"
#include "tools/content/templates/Parts.hpp"
#include "tools/content/templates/TemplateTree.hpp"

namespace content {

// Builds the tree of a template from its lines: replaces each part with what it consists of, until only nodes and
// components are left. Problems are reported to the import, and the other lines are still read.
class TreeBuilder {
public:
    TreeBuilder(Import& import, const engine::Json& theme) : import_(import), theme_(theme) {}

    // Reads a file of parts, which can be used from then on.
    void AddParts(const fs::path& file) { Lines(file); }
    // The nodes at the top of a template or scene.
    std::vector<std::unique_ptr<TreeNode>> Build(const fs::path& file);

private:
    // What a line belongs to.
    struct Place {
        const Names& names; // what {this} means
        TreeNode* root;     // the root of the part or template
        bool inPart;        // then names are unknown to the template that uses the part
        TreeNode** slot;    // set by the line "slot": where lines below a use of the part go
    };
    void AddLines(TreeNode& node, const std::vector<Line>& lines, const Place& place);
    void AddLine(TreeNode& node, const Line& line, const Place& place);
    void AddComponent(TreeNode& node, const Line& line, std::span<const Word> words, const Place& place);
    void AddNode(TreeNode& parent, const Line& line, std::vector<Word> words, const Place& place);
    // Applies what a line says about its node besides the part. A name makes the node known to the template's code.
    void SetUpNode(TreeNode& node, const Line& line, std::span<const Word> words, std::string usualName,
                   const Place& place);

    // The words given to a part: first where it is used, then in the part that is based on it, and so on. Parameters
    // are taken out; the first one found counts.
    struct Given {
        std::vector<Word>* words;
        const Line* line;
    };
    void ApplyPart(TreeNode& node, const std::string& part, const Line& line, std::vector<Given> given);
    void ApplyTemplate(TreeNode& node, const Line& line, std::vector<Word>& words);
    void TakeParameters(const TemplatePart& part, std::string_view kind, const Line& line, std::span<const Given> given,
                        Names& names);

    void SetWords(TreeNode& node, const Line& line, std::span<const Word> words);
    // Sets the text of the first node that shows one, from this node down.
    void SetText(TreeNode& node, const Line& line, const Word& word);
    void SetValue(TreeNode& node, const Line& line, const Word& word);
    void SetField(TreeNode::Component& component, const Line& line, std::string_view name, const Word& word);

    const std::vector<Line>& Lines(const fs::path& file);

    Import& import_;
    Names theme_;
    Parts parts_;
    std::map<fs::path, std::vector<Line>> files_; // the tree refers to their lines
    const Line* use_ = nullptr;                   // the line of the template that is being read
    int depth_ = 0;
};

}
