#include "framework/storage/JsonHelper.hpp"
#include "engine/base/Text.hpp"

namespace GameFramework::Tools {
namespace {

constexpr std::string_view Quote = "\\u0022", Backslash = "\\u005c";
// Deeper nesting means damage, and would exhaust the stack.
constexpr int DeepestValue = 200;

// A text without an escaped quote was never escaped, even if it contains something that looks like an escape.
std::string Unescape(std::string text) {
    if (text.find(Quote) == std::string::npos) return text;
    return engine::Replace(engine::Replace(text, Quote, "\""), Backslash, "\\");
}

std::string TrimBlanks(const std::string& text) {
    std::size_t start = text.find_first_not_of(' ');
    return start == std::string::npos ? std::string() : text.substr(start, text.find_last_not_of(' ') + 1 - start);
}

}

std::string JsonHelper::Escape(std::string_view text) {
    if (text.find('"') == std::string_view::npos) return std::string(text);
    return engine::Replace(engine::Replace(text, "\\", Backslash), "\"", Quote);
}

char JsonHelper::NextToken() {
    if (position_ >= text_.size()) return End;
    position_ = text_.find_first_not_of(' ', position_);
    if (position_ == std::string_view::npos) throw engine::Error("The text ends too early");
    return NextChar();
}

JsonData::Node JsonHelper::GetJsonData() {
    char first = NextToken();
    return first == '{' || first == '[' ? ParseValue(first) : nullptr;
}

JsonData::Node JsonHelper::ParseValue(char first) {
    if (first != '{' && first != '[') return ParseScalar(first);
    if (++depth_ > DeepestValue) throw engine::Error("The text is nested too deeply");
    JsonData::Node node = first == '{' ? ParseObject() : ParseArray();
    --depth_;
    return node;
}

JsonData::Node JsonHelper::ParseObject() {
    JsonData::Node object = JsonData::Object();
    for (char current = '{'; current != '}' && current != End && position_ < text_.size(); current = NextToken()) {
        if (current == ',') continue;
        std::string key = TrimBlanks(ReadKey(current));
        if (key.empty()) break;
        object->SetValue(Unescape(key), ParseValue(NextToken()));
    }
    return object;
}

JsonData::Node JsonHelper::ParseArray() {
    JsonData::Nodes elements;
    char current = NextToken();
    for (; current != ']' && current != '}' && current != End; current = NextToken())
        if (current != ',')
            if (JsonData::Node element = ParseValue(current)) elements.push_back(element);
    // This brace closes the object around a list that was cut off.
    if (current == '}') StepBack();
    return JsonData::List(elements);
}

std::string JsonHelper::ReadKey(char first) {
    std::string key;
    for (char current = first; current != ':' && current != '}' && current != End; current = NextChar())
        if (current != '"' && current != '{') key += current;
    return key;
}

JsonData::Node JsonHelper::ParseScalar(char first) {
    switch (first) {
    case '"': return JsonData::Of(Unescape(ReadQuoted()));
    case 't':
    case 'T':
    case 'f':
    case 'F': return JsonData::Of(engine::ToLower(first + ReadBare()) == "true");
    case 'n':
    case 'N': ReadBare(); return nullptr;
    case '}':
    case ']': StepBack(); return nullptr;
    default: break;
    }
    std::string number = TrimBlanks(first + ReadBare());
    // Whole numbers stay exact, however long.
    if (auto whole = engine::ParseInt64(number)) return JsonData::Of(*whole);
    if (auto fraction = engine::ParseDouble(number)) return JsonData::Of(*fraction);
    throw engine::Error("\"" + number + "\" is no number");
}

std::string JsonHelper::ReadQuoted() {
    std::size_t end = std::min(text_.find('"', position_), text_.size());
    std::string text(text_.substr(position_, end - position_));
    position_ = std::min(end + 1, text_.size());
    return text;
}

std::string JsonHelper::ReadBare() {
    std::size_t end = std::min(text_.find_first_of("\",}]", position_), text_.size());
    std::string word(text_.substr(position_, end - position_));
    position_ = end;
    if (end < text_.size() && (text_[end] == '"' || text_[end] == ',')) ++position_;
    return word;
}

}
