#pragma once
#include "engine/base/OrderedMap.hpp"
#include "framework/core/BigInteger.hpp"
#include "framework/core/GameFramework.hpp"
#include <span>

namespace GameFramework {

// Extra income while the player is away. Times are in seconds; each 10000 of multiple adds 100 %.
struct OfflineAdd {
    int starTime = 0, endTime = 0, multiple = 0;
};

// Calculates and formats quantities that outgrow 64 bits, such as scores and incomes. They count in hundredths: 123
// means 1.23.
struct BigNumExtension {
    // The units, each with the number of digits it stands for. The first number is also the step between units.
    //
    //     SetBigNumSymbol({{3, "K"}, {6, "M"}, {9, "B"}});
    //     BigToString(123456);                // "1.23K"
    static void SetBigNumSymbol(const OrderedMap<int, std::string>& symbols);
    static std::string BigToString(const BigInteger& value);

    // 0 if the text isn't a whole number.
    static BigInteger GetPowByString(std::string_view text, bool times100);
    static BigInteger GetPowByString(std::string_view text, bool cutAtDot, bool times100);
    // The decimal exponent of the whole part; a minus sign counts as a digit.
    static int GetDigit(const BigInteger& value);

    // Uses the factor's decimal digits: 7 for a float, 15 for a double.
    static BigInteger MulityWithFloat(const BigInteger& value, float factor);
    static BigInteger MulityWithFloat(const BigInteger& value, double factor);
    // Uses seven decimals of the factor. Returns 1 instead of 0.
    static BigInteger MulityWithTest(const BigInteger& value, float factor);
    // About a / b. 0 if either is 0, infinite if b is less than a hundredth of a.
    static float Division(const BigInteger& a, const BigInteger& b);
    // Uses two decimals of the divisor. Throws if it is below 0.01.
    static BigInteger Division(const BigInteger& value, float divisor);
    // About value to the power of e, calculated from the first three digits.
    static BigInteger Pow(const BigInteger& value, float e);

    static BigInteger OfflineGain(int from, int to, const BigInteger& perSecond, std::span<const OfflineAdd> boosts);

    // Exact in decimals: 0.1 * 3 is 0.3.
    static double MultiplyFloat(double a, double b);
    static double ReductDouble(double a, double b);
};

}
