#include "framework/storage/PrivateTexts.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/core/MD5Utils.hpp"
#include "framework/storage/GlobalData.hpp"

namespace GameFramework {
namespace {

// The end of a value without quotes: a number in JSON, or any text in the host's form, which may contain any character.
// There, "," ends it only before another "key=", and "}" only at the end.
std::size_t EndOfPlainValue(std::string_view text, std::size_t at, bool isJson) {
    for (; at < text.size(); ++at) {
        std::string_view rest = text.substr(at + 1);
        if (text[at] == ',' && (isJson || rest.substr(0, rest.find(',')).find('=') != rest.npos)) break;
        if (text[at] == '}' && (isJson || rest.empty() || rest.starts_with('"'))) break;
        if (text[at] == '"' && text[at - 1] != '\\') break;
    }
    return at;
}

// The quote that closes a JSON text. In JSON within JSON, the closing quote itself has backslashes before it, and
// quotes inside the text have more of them.
std::size_t EndOfQuotedValue(std::string_view text, std::size_t at, std::size_t backslashes) {
    std::size_t run = 0;
    for (; at < text.size(); ++at) {
        if (text[at] == '"' && run % (2 * (backslashes + 1)) == backslashes) return at - backslashes;
        run = text[at] == '\\' ? run + 1 : 0;
    }
    return at;
}

bool IsNameSign(char sign) { return std::isalnum(static_cast<unsigned char>(sign)) || sign == '_'; }

bool IsSecret(std::string_view name) {
    std::string lower = ToLower(name);
    return lower == "password" || lower == "ordersign" || lower == "openid" || lower == "unionid" ||
           lower.ends_with("token");
}

bool IsPersonalId(std::string_view name) {
    std::string lower = ToLower(name);
    return lower == "uid" || lower == "uuid" || lower.ends_with("userid") || lower.ends_with("user_id") ||
           lower.ends_with("deviceid") || lower.ends_with("device_id") || lower == "login_uid" ||
           lower == "login_usreid" || lower == "login_lastuid" || lower == "client_data_info";
}

}

std::string PersonalText(const std::string& text) {
    if (!GlobalData::IsReleaseVersion()) return text;
    std::u32string characters = ToCharacters(text);
    std::string end;
    for (std::size_t i = characters.size() > 4 ? characters.size() - 4 : characters.size(); i < characters.size(); ++i)
        AppendCharacter(end, characters[i]);
    return "***" + end;
}

std::string WithoutSecrets(std::string_view text) {
    std::string shown;
    for (std::size_t at = 0; at < text.size();) {
        std::size_t start = at;
        while (at < text.size() && IsNameSign(text[at])) ++at;
        std::string_view name = text.substr(start, at - start);
        bool isId = IsPersonalId(name);
        if (at == start) ++at;
        if (isId || IsSecret(name)) {
            while (at < text.size() && (text[at] == '\\' || text[at] == '"' || text[at] == ' ')) ++at;
            if (at < text.size() && (text[at] == ':' || text[at] == '=')) {
                ++at;
                std::size_t value = text.find_first_not_of(' ', at), quote = text.find_first_not_of('\\', value);
                bool quoted = quote != text.npos && text[quote] == '"' && text[at - 1] == ':';
                std::size_t from = quoted ? quote + 1 : at;
                shown += text.substr(start, from - start);
                at = quoted ? EndOfQuotedValue(text, from, quote - value)
                            : EndOfPlainValue(text, from, text[from - 1] == ':');
                if (isId) shown += PersonalText(std::string(text.substr(from, at - from)));
                continue;
            }
        }
        shown += text.substr(start, at - start);
    }
    return shown;
}

std::string ForLog(std::string_view privateText) {
    if (!GlobalData::IsReleaseVersion()) return WithoutSecrets(privateText);
    return std::to_string(privateText.size()) + " bytes, " + MD5Utils::MD5(privateText);
}

}
