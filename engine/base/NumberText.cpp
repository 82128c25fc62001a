// Converts numbers to text and back.
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include <charconv>
#include <cmath>
#include <locale.h>

namespace engine {
namespace {

constexpr int FloatDigits = 7, DoubleDigits = 15;

// A number's decimal digits: 0.d1d2d3... times ten to the power of point_, without trailing zeros.
class Digits {
public:
    template<std::floating_point T>
    Digits(T number, int significant) {
        char buffer[32];
        auto end = std::to_chars(buffer, std::end(buffer), number, std::chars_format::scientific, significant - 1).ptr;
        std::string_view text(buffer, end);
        std::size_t e = text.find('e');
        point_ = ParseInt(text.substr(e + 1)).value_or(0) + 1;
        Take(text.substr(0, e));
    }
    explicit Digits(std::int64_t number) {
        std::string text = std::to_string(number);
        point_ = static_cast<int>(text.size()) - (number < 0);
        Take(text);
    }

    // Halves are rounded away from zero.
    void RoundTo(int decimals) {
        const int kept = point_ + decimals;
        if (kept >= static_cast<int>(digits_.size())) return;
        const bool up = kept >= 0 && digits_[static_cast<std::size_t>(kept)] >= '5';
        digits_.resize(static_cast<std::size_t>(std::max(kept, 0)));
        if (up) {
            while (!digits_.empty() && digits_.back() == '9') digits_.pop_back();
            if (digits_.empty()) {
                digits_ = "1";
                ++point_;
            } else {
                ++digits_.back();
            }
        }
        DropZeros();
    }

    // With at least this many digits before and after the decimal point.
    std::string Plain(int whole, int decimals) const {
        std::string text = Sign();
        for (int i = point_ - std::max({point_, whole, 1}); i < point_; ++i) text += At(i);
        decimals = std::max(decimals, static_cast<int>(digits_.size()) - point_);
        if (decimals > 0) text += '.';
        for (int i = 0; i < decimals; ++i) text += At(point_ + i);
        return text;
    }

    std::string General(int significant) const {
        const int exponent = point_ - 1;
        if (exponent > -5 && exponent < significant) return Plain(1, 0);
        std::string text = Sign() + digits_;
        if (digits_.size() > 1) text.insert(text.size() - digits_.size() + 1, 1, '.');
        const int size = std::abs(exponent);
        return text + (exponent < 0 ? "E-" : "E+") + (size < 10 ? "0" : "") + std::to_string(size);
    }

private:
    void Take(std::string_view text) {
        negative_ = text.starts_with('-');
        for (char character : text)
            if (character >= '0' && character <= '9') digits_ += character;
        DropZeros();
    }
    void DropZeros() {
        while (!digits_.empty() && digits_.back() == '0') digits_.pop_back();
        if (digits_.empty()) point_ = 1;
    }
    std::string Sign() const { return negative_ && !digits_.empty() ? "-" : ""; }
    char At(int place) const {
        return place >= 0 && place < static_cast<int>(digits_.size()) ? digits_[static_cast<std::size_t>(place)] : '0';
    }

    std::string digits_;
    int point_ = 1;
    bool negative_ = false;
};

template<class T>
std::string General(T number, int significant) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number < 0 ? "-Infinity" : "Infinity";
    return Digits(number, significant).General(significant);
}

Digits DigitsOf(const Value& number) {
    if (number.Is<float>()) return Digits(number.As<float>(), FloatDigits);
    if (number.Is<double>()) return Digits(number.As<double>(), DoubleDigits);
    return Digits(number.ToInt64());
}

std::string Rounded(Digits digits, int whole, int decimals) {
    digits.RoundTo(decimals);
    return digits.Plain(whole, decimals);
}

std::string Hexadecimal(const Value& number, bool capital, int length) {
    char buffer[20];
    auto bits = static_cast<std::uint64_t>(number.ToInt64());
    if (number.Is<std::int32_t>()) bits = static_cast<std::uint32_t>(bits);
    std::string text(buffer, std::to_chars(buffer, std::end(buffer), bits, 16).ptr);
    const auto missing = length - static_cast<int>(text.size());
    if (missing > 0) text.insert(0, static_cast<std::size_t>(missing), '0');
    return capital ? ToUpper(text) : text;
}

// The text without surrounding white space and without a leading plus.
std::string_view Bare(std::string_view text) {
    text = Trim(text);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);
    return text;
}

template<class T>
std::optional<T> Parse(std::string_view text) {
    text = Bare(text);
    T number{};
    auto result = std::from_chars(text.data(), text.data() + text.size(), number);
    if (result.ec != std::errc() || result.ptr != text.data() + text.size()) return std::nullopt;
    return number;
}

}

std::string ToText(float number) { return General(number, FloatDigits); }
std::string ToText(double number) { return General(number, DoubleDigits); }

std::optional<std::int32_t> ParseInt(std::string_view text) { return Parse<std::int32_t>(text); }
std::optional<std::int64_t> ParseInt64(std::string_view text) { return Parse<std::int64_t>(text); }
std::optional<double> ParseDouble(std::string_view text) {
    text = Bare(text);
    // from_chars would also accept "inf" and "nan".
    if (text.find_first_not_of("0123456789+-.eE") != std::string_view::npos) return std::nullopt;
    double number = 0;
    auto result = std::from_chars(text.data(), text.data() + text.size(), number);
    if (result.ec == std::errc::invalid_argument || result.ptr != text.data() + text.size()) return std::nullopt;
    if (result.ec == std::errc::result_out_of_range) {
        // Too large or too small; only strtod tells which.
        static const locale_t plain = newlocale(LC_ALL_MASK, "C", nullptr);
        return strtod_l(std::string(text).c_str(), nullptr, plain);
    }
    return number;
}
std::optional<float> ParseFloat(std::string_view text) {
    if (auto number = Parse<float>(text); number && std::isfinite(*number)) return number;
    auto wide = ParseDouble(text);
    return wide ? std::optional(static_cast<float>(*wide)) : std::nullopt;
}

double Round(double number, int decimals) {
    const double scale = std::pow(10.0, decimals);
    return std::nearbyint(number * scale) / scale;
}

std::string FormatNumber(const Value& number, std::string_view format) {
    if (format.empty() || number.Is<std::string>() || !std::isfinite(number.ToDouble())) return number.ToText();
    const char kind = ToUpper(format.substr(0, 1)).front();
    const int given = std::clamp(ParseInt(format.substr(1)).value_or(-1), -1, 99);
    switch (kind) {
    case 'D': return Digits(number.ToInt64()).Plain(given, 0);
    case 'X': return Hexadecimal(number, format.front() == 'X', given);
    case 'P': return Rounded(Digits(number.ToDouble() * 100, DoubleDigits), 1, given < 0 ? 2 : given) + "%";
    case 'F': return Rounded(DigitsOf(number), 1, given < 0 ? 2 : given);
    default: break;
    }
    const std::size_t dot = std::min(format.find('.'), format.size());
    return Rounded(DigitsOf(number), static_cast<int>(dot),
                   static_cast<int>(format.size() - dot) - (dot < format.size()));
}

std::string FormatList(std::string_view pattern, std::span<const Value> arguments) {
    std::string text;
    while (!pattern.empty()) {
        const std::size_t brace = std::min(pattern.find_first_of("{}"), pattern.size());
        text += pattern.substr(0, brace);
        pattern.remove_prefix(brace);
        if (pattern.empty()) break;
        if (pattern.starts_with("{{") || pattern.starts_with("}}")) {
            text += pattern.front();
            pattern.remove_prefix(2);
            continue;
        }
        const std::size_t end = pattern.find('}');
        if (pattern.front() == '{' && end != std::string_view::npos) {
            const std::string_view place = pattern.substr(1, end - 1);
            const std::size_t colon = std::min(place.find(':'), place.size());
            const auto index = ParseInt(place.substr(0, colon));
            if (index && *index >= 0 && static_cast<std::size_t>(*index) < arguments.size()) {
                const Value& argument = arguments[static_cast<std::size_t>(*index)];
                if (!argument.IsNull()) text += FormatNumber(argument, place.substr(std::min(colon + 1, place.size())));
                pattern.remove_prefix(end + 1);
                continue;
            }
        }
        text += pattern.front();
        pattern.remove_prefix(1);
    }
    return text;
}

}
