#pragma once
#include "framework/storage/JsonData.hpp"

namespace GameFramework::Tools {

// Parses the text for Json into nodes, character by character and leniently: the next character alone decides what
// comes next, and anything after the outermost value is ignored.
class JsonHelper {
public:
    explicit JsonHelper(std::string_view text) : text_(text) {}
    // Null if the text doesn't begin with an object or array. Throws Error for a malformed number, and if the text ends
    // in spaces where something has to follow.
    JsonData::Node GetJsonData();

    // How texts with double quotes are written.
    static std::string Escape(std::string_view text);

private:
    static constexpr char End = '\0';
    char NextChar() { return position_ < text_.size() ? text_[position_++] : End; }
    char NextToken();
    void StepBack() { --position_; }
    JsonData::Node ParseObject();
    JsonData::Node ParseArray();
    JsonData::Node ParseValue(char first);
    JsonData::Node ParseScalar(char first);
    std::string ReadKey(char first);
    std::string ReadQuoted();
    std::string ReadBare();

    std::string_view text_;
    std::size_t position_ = 0;
    int depth_ = 0;
};

}
