#include "framework/core/BigNumExtension.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include <cmath>

namespace GameFramework {
namespace {

std::vector<std::string> symbols;
int step = 0;

// digits * 10 to the power of exponent
struct Decimal {
    BigInteger digits;
    int exponent = 0;
};

// Parses a number's text: "-12.5", "1.25E-07".
Decimal ToDecimal(std::string text) {
    Decimal decimal;
    if (std::size_t e = text.find('E'); e != std::string::npos) {
        decimal.exponent = ParseInt(text.substr(e + 1)).value_or(0);
        text.resize(e);
    }
    if (std::size_t dot = text.find('.'); dot != std::string::npos) {
        decimal.exponent -= static_cast<int>(text.size() - dot - 1);
        text.erase(dot, 1);
    }
    decimal.digits = BigInteger::Parse(text).value_or(0);
    return decimal;
}

double ToDouble(const Decimal& decimal) {
    return ParseDouble(decimal.digits.ToText() + "E" + std::to_string(decimal.exponent)).value_or(0);
}

template<class T>
BigInteger Multiply(const BigInteger& value, T factor) {
    if (std::isinf(factor)) factor = std::copysign(std::numeric_limits<T>::max(), factor);
    std::string text = ToText(factor);
    if (text.find('E') != std::string::npos) text = FormatNumber(factor, "F2");
    Decimal decimal = ToDecimal(text);
    return decimal.digits * value / BigInteger::PowerOfTen(static_cast<unsigned>(-decimal.exponent));
}

}

void BigNumExtension::SetBigNumSymbol(const OrderedMap<int, std::string>& table) {
    symbols.clear();
    for (const auto& [magnitude, symbol] : table) symbols.push_back(symbol);
    step = table.At(0).first;
}

std::string BigNumExtension::BigToString(const BigInteger& value) {
    if (symbols.empty()) {
        CLog::Warning("大数据表未配置");
        return "";
    }
    if (value == 0) return "0";
    std::string text = value.ToText(), unit;
    int length = static_cast<int>(text.size());
    if (length > step + 2) {
        text = (value / 100).ToText();
        int digits = static_cast<int>(text.size());
        int groups = (digits - 1) / step;
        unit = symbols[std::min<std::size_t>(groups, symbols.size()) - 1];
        text = text.insert(digits - groups * step, ".").substr(0, 4);
    } else if (value > -10 && value < 10) {
        text.insert(text.size() - 1, "0.0");
    } else {
        text.insert(text.size() - 2, ".");
        if (length > 3)
            text.resize(4);
        else if (text.size() < 4)
            text.insert(0, "0");
    }
    std::size_t dot = text.find('.');
    if (dot != std::string::npos && length <= 5 && text.find_first_not_of('0', dot + 1) == std::string::npos)
        text.resize(dot);
    if (text.ends_with('.')) text.pop_back();
    return text + unit;
}

BigInteger BigNumExtension::GetPowByString(std::string_view text, bool times100) {
    return BigInteger::Parse(Trim(text)).value_or(0) * (times100 ? 100 : 1);
}
BigInteger BigNumExtension::GetPowByString(std::string_view text, bool cutAtDot, bool times100) {
    return GetPowByString(cutAtDot ? text.substr(0, text.find('.')) : text, times100);
}

int BigNumExtension::GetDigit(const BigInteger& value) { return static_cast<int>((value / 100).ToText().size()) - 1; }

BigInteger BigNumExtension::MulityWithFloat(const BigInteger& value, float factor) { return Multiply(value, factor); }
BigInteger BigNumExtension::MulityWithFloat(const BigInteger& value, double factor) { return Multiply(value, factor); }

BigInteger BigNumExtension::MulityWithTest(const BigInteger& value, float factor) {
    BigInteger product = value * Truncate<std::int64_t>(factor * 10'000'000) / 10'000'000;
    return product == 0 ? 1 : product;
}

float BigNumExtension::Division(const BigInteger& a, const BigInteger& b) {
    return a == 0 || b == 0 ? 0 : 100 / (b * 100 / a).ToFloat();
}
BigInteger BigNumExtension::Division(const BigInteger& value, float divisor) {
    return value * 100 / Truncate<std::int64_t>(divisor * 100);
}

BigInteger BigNumExtension::Pow(const BigInteger& value, float e) {
    std::string digits = (value / 100).ToText();
    double exponent = static_cast<double>(digits.size() - 1) * e;
    double whole = std::trunc(exponent);
    if (whole < 0) throw Error("A big number has no negative power");
    digits.resize(std::max<std::size_t>(digits.size(), 3), '0');
    std::optional<float> leading = ParseFloat(digits.substr(0, 1) + "." + digits.substr(1, 2));
    float factor = leading ? std::pow(*leading, e) : 1;
    factor *= static_cast<float>(std::pow(10, exponent - whole));
    return MulityWithFloat(BigInteger::PowerOfTen(static_cast<unsigned>(whole)), factor) * 100;
}

BigInteger BigNumExtension::OfflineGain(int from, int to, const BigInteger& perSecond,
                                        std::span<const OfflineAdd> boosts) {
    BigInteger extra;
    for (const OfflineAdd& boost : boosts) {
        if (from >= boost.endTime || boost.starTime >= to) continue;
        if (boost.starTime >= boost.endTime) {
            LogWarning("离线增量收益结束时间不能小于开始时间");
            continue;
        }
        int overlap = std::min(to, boost.endTime) - std::max(from, boost.starTime);
        extra += perSecond * overlap * boost.multiple;
    }
    return perSecond * (to - from) + extra / 10000;
}

double BigNumExtension::MultiplyFloat(double a, double b) {
    if (!std::isfinite(a * b)) return a * b;
    Decimal x = ToDecimal(ToText(a)), y = ToDecimal(ToText(b));
    return ToDouble({x.digits * y.digits, x.exponent + y.exponent});
}

double BigNumExtension::ReductDouble(double a, double b) {
    if (!std::isfinite(a - b)) return a - b;
    Decimal x = ToDecimal(ToText(a)), y = ToDecimal(ToText(b));
    int exponent = std::min(x.exponent, y.exponent);
    auto scaled = [&](const Decimal& each) { return each.digits * BigInteger::PowerOfTen(each.exponent - exponent); };
    return ToDouble({scaled(x) - scaled(y), exponent});
}

}
