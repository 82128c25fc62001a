#include "framework/core/BigInteger.hpp"
#include <algorithm>
#include <boost/multiprecision/cpp_int.hpp>
#include <memory>

namespace GameFramework {

using boost::multiprecision::cpp_int;

struct BigInteger::Number {
    cpp_int value;
};

BigInteger::Number& BigInteger::number() { return *std::launder(reinterpret_cast<Number*>(storage_)); }
const BigInteger::Number& BigInteger::number() const {
    return *std::launder(reinterpret_cast<const Number*>(storage_));
}

BigInteger::BigInteger(std::int64_t value) {
    static_assert(sizeof(Number) <= sizeof storage_ && alignof(Number) <= 16);
    new (storage_) Number{value};
}
BigInteger::BigInteger(const BigInteger& other) { new (storage_) Number{other.number()}; }
BigInteger::BigInteger(BigInteger&& other) noexcept { new (storage_) Number{std::move(other.number())}; }
BigInteger& BigInteger::operator=(BigInteger other) noexcept {
    number() = std::move(other.number());
    return *this;
}
BigInteger::~BigInteger() { std::destroy_at(&number()); }

std::optional<BigInteger> BigInteger::Parse(std::string_view text) {
    std::string_view digits = text.substr(text.starts_with('-') || text.starts_with('+'));
    if (digits.empty() || !std::ranges::all_of(digits, [](char c) { return c >= '0' && c <= '9'; })) return {};
    // Leading zeros would make the number octal.
    digits.remove_prefix(std::min(digits.find_first_not_of('0'), digits.size() - 1));
    BigInteger value;
    value.number().value.assign(std::string(digits));
    if (text.front() == '-') value.number().value.backend().negate();
    return value;
}

BigInteger BigInteger::PowerOfTen(unsigned exponent) {
    BigInteger value;
    value.number().value.assign(pow(cpp_int(10), exponent));
    return value;
}

std::string BigInteger::ToText() const { return number().value.str(); }
float BigInteger::ToFloat() const { return number().value.convert_to<float>(); }

BigInteger& BigInteger::operator+=(const BigInteger& other) {
    number().value += other.number().value;
    return *this;
}
BigInteger& BigInteger::operator-=(const BigInteger& other) {
    number().value -= other.number().value;
    return *this;
}
BigInteger& BigInteger::operator*=(const BigInteger& other) {
    number().value *= other.number().value;
    return *this;
}
BigInteger& BigInteger::operator/=(const BigInteger& other) {
    number().value /= other.number().value;
    return *this;
}
int BigInteger::Compare(const BigInteger& other) const { return number().value.compare(other.number().value); }

}
