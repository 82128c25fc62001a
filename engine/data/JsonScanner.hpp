#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// Walks over a JSON text; the readers of records and of loose values share it. Every step answers false where the text
// is no JSON.
class JsonScanner {
public:
    explicit JsonScanner(std::string_view text) : at_(text.data()), end_(text.data() + text.size()) {}

    // The first character of what comes next, '\0' at the end.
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

    // The content of a list or object: calls read for each element or member, which has to take it.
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
    // With its colon. The view holds until the next key is read.
    bool ReadKey(std::string_view& key);
    // The characters of the number; converting them finds out whether it is one.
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

// Integers cut the decimals off and stay within their range. False when the token is no number.
bool ConvertNumber(std::string_view token, std::int64_t& number);
bool ConvertNumber(std::string_view token, std::int32_t& number);
bool ConvertNumber(std::string_view token, double& number);
bool ConvertNumber(std::string_view token, float& number);

void WriteJsonText(std::string& json, std::string_view text);
void WriteJsonNumber(std::string& json, std::int64_t number);
// The shortest text that reads back equal.
void WriteJsonNumber(std::string& json, double number);
void WriteJsonNumber(std::string& json, float number);

}
