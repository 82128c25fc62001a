#pragma once
#include <compare>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace GameFramework {

// A whole number of any size. Division rounds toward zero; dividing by zero throws.
class BigInteger {
public:
    BigInteger(std::int64_t value = 0);
    BigInteger(const BigInteger& other);
    BigInteger(BigInteger&& other) noexcept;
    BigInteger& operator=(BigInteger other) noexcept;
    ~BigInteger();

    // Decimal digits with an optional sign; empty for any other text.
    static std::optional<BigInteger> Parse(std::string_view text);
    static BigInteger PowerOfTen(unsigned exponent);
    std::string ToText() const;
    float ToFloat() const;

    BigInteger& operator+=(const BigInteger& other);
    BigInteger& operator-=(const BigInteger& other);
    BigInteger& operator*=(const BigInteger& other);
    BigInteger& operator/=(const BigInteger& other);
    friend BigInteger operator+(BigInteger a, const BigInteger& b) { return a += b; }
    friend BigInteger operator-(BigInteger a, const BigInteger& b) { return a -= b; }
    friend BigInteger operator*(BigInteger a, const BigInteger& b) { return a *= b; }
    friend BigInteger operator/(BigInteger a, const BigInteger& b) { return a /= b; }
    friend bool operator==(const BigInteger& a, const BigInteger& b) { return a.Compare(b) == 0; }
    friend std::strong_ordering operator<=>(const BigInteger& a, const BigInteger& b) { return a.Compare(b) <=> 0; }

private:
    int Compare(const BigInteger& other) const;

    // The library's number, built in place so that only the source file needs its large header.
    struct Number;
    Number& number();
    const Number& number() const;
    alignas(16) std::byte storage_[32];
};

}
