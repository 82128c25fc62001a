#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Steps through JSON text, for the readers of records and of loose values. Every step returns false if the text isn't
// JSON.
class JsonScanner {
public:
    explicit JsonScanner(std::string_view text) : at_(text.data()), end_(text.data() + text.size()) {}

    // The next character that isn't white space; '\0' at the end.
    char Next() {
        while (at_ != end_ && (*at_ == ' ' || *at_ == '\n' || *at_ == '\r' || *at_ == '\t')) ++at_;
        return at_ == end_ ? '\0' : *at_;
    }
    bool Take(char character) {
        if (Next() != character) return false;
        ++at_;
        return true;
    }
    bool TakeWord(std::string_view word);

    // The content of a list or object: calls `read` for each element or member, which has to consume it.
    template<class Read>
    bool ReadItems(char open, char close, const Read& read) {
        constexpr int deepest = 500;
        if (!Take(open) || ++depth_ > deepest) return false;
        if (!Take(close)) {
            do {
                if (!read()) return false;
            } while (Take(','));
            if (!Take(close)) return false;
        }
        --depth_;
        return true;
    }
    bool ReadText(std::string& text);
    // Takes the colon, too. The view is valid until the next key is read.
    bool ReadKey(std::string_view& key);
    // The characters of a number. ConvertNumber tells whether it is valid.
    std::string_view TakeNumber();
    bool Skip();
    // Where the next step reads.
    const char* Position() const { return at_; }
    bool AtEnd() { return Next() == '\0' && at_ == end_; }

private:
    bool ReadEscape(std::string& text);
    bool ReadHex(std::uint32_t& unit);
    const char* at_;
    const char* end_;
    int depth_ = 0;
    std::string key_;
};

// Integers are truncated and clamped to their range. Returns false if the token isn't a number.
bool ConvertNumber(std::string_view token, std::int64_t& number);
bool ConvertNumber(std::string_view token, std::int32_t& number);
bool ConvertNumber(std::string_view token, double& number);
bool ConvertNumber(std::string_view token, float& number);

void WriteJsonText(std::string& json, std::string_view text);
void WriteJsonNumber(std::string& json, std::int64_t number);
// The shortest text that reads back as the same number.
void WriteJsonNumber(std::string& json, double number);
void WriteJsonNumber(std::string& json, float number);

}
