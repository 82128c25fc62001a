#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/core/BigInteger.hpp"
#include "framework/core/GameFramework.hpp"
#include <span>

namespace GameFramework {

// A boost of the income while the player is away, with times in seconds. A multiple of 10000 adds 100 %.
struct OfflineAdd {
    int starTime = 0, endTime = 0, multiple = 0;
};

// Calculates with and shows the quantities that outgrow 64 bits: scores and incomes. They count in hundredths, so 123 is
// 1.23.
struct BigNumExtension {
    // The units by the number of digits that each stands for; the first one's number is the step between them.
    //
    //     SetBigNumSymbol({{3, "K"}, {6, "M"}, {9, "B"}});
    //     BigToString(123456);                // "1.23K"
    static void SetBigNumSymbol(const OrderedMap<int, std::string>& symbols);
    static std::string BigToString(const BigInteger& value);

    // 0 for a text that is no whole number.
    static BigInteger GetPowByString(std::string_view text, bool times100);
    static BigInteger GetPowByString(std::string_view text, bool cutAtDot, bool times100);
    // The decimal exponent of the whole part; a minus sign counts as a digit.
    static int GetDigit(const BigInteger& value);

    // By the factor's decimal digits: 7 of a float, 15 of a double.
    static BigInteger MulityWithFloat(const BigInteger& value, float factor);
    static BigInteger MulityWithFloat(const BigInteger& value, double factor);
    // By seven decimals of the factor. Never 0: that becomes 1.
    static BigInteger MulityWithTest(const BigInteger& value, float factor);
    // About a / b. 0 when either is 0, infinite when b is less than a hundredth of a.
    static float Division(const BigInteger& a, const BigInteger& b);
    // By two decimals of the divisor. One below 0.01 raises an error.
    static BigInteger Division(const BigInteger& value, float divisor);
    // About value to the power e, by the first three digits.
    static BigInteger Pow(const BigInteger& value, float e);

    static BigInteger OfflineGain(int from, int to, const BigInteger& perSecond, std::span<const OfflineAdd> boosts);

    // As on paper: 0.1 * 3 is 0.3.
    static double MultiplyFloat(double a, double b);
    static double ReductDouble(double a, double b);
};

}
