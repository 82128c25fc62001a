#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A date and time of day, as a calendar and a clock on the wall show them: from year 1 on, to the millisecond, without
// time zones or leap seconds.
//
//     Date start(2024, 2, 28, 22);
//     start.AddHours(3).Day();                          // 29
//     start.Format("yyyy-MM-dd HH:mm");                 // "2024-02-28 22:00"
//     std::int64_t passed = LocalNow() - start;         // milliseconds
class Date {
public:
    Date() = default;
    // Throws Error if the day or time doesn't exist.
    Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, int millisecond = 0);
    // Counted from the start of year 1, and clamped to the years 1 to 9999.
    static Date FromMilliseconds(std::int64_t milliseconds);
    std::int64_t Milliseconds() const { return milliseconds_; }

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return static_cast<int>(milliseconds_ / 3'600'000 % 24); }
    int Minute() const { return static_cast<int>(milliseconds_ / 60'000 % 60); }
    int Second() const { return static_cast<int>(milliseconds_ / 1'000 % 60); }
    int Millisecond() const { return static_cast<int>(milliseconds_ % 1'000); }
    // 0 is Sunday.
    int DayOfWeek() const;
    // Starts at 1.
    int DayOfYear() const;
    // The start of the day.
    Date Midnight() const;

    Date AddMilliseconds(std::int64_t count) const { return FromMilliseconds(milliseconds_ + count); }
    Date AddSeconds(double count) const { return Add(count, 1'000); }
    Date AddMinutes(double count) const { return Add(count, 60'000); }
    Date AddHours(double count) const { return Add(count, 3'600'000); }
    Date AddDays(double count) const { return Add(count, 86'400'000); }

    friend std::int64_t operator-(Date a, Date b) { return a.milliseconds_ - b.milliseconds_; }
    friend auto operator<=>(Date, Date) = default;

    // yyyy year, M month, d day, H hour of 24, h hour of 12, m minute, s second, fff milliseconds, tt "AM" or "PM"; a
    // doubled letter gives two digits. MMMM and dddd are names, as in the patterns below. Everything else is copied.
    std::string Format(std::string_view pattern) const;
    // The whole text has to match the pattern.
    static std::optional<Date> Parse(std::string_view text, std::string_view pattern);
    // Accepts the usual forms: year first with "-" or "/", or month first with "/"; the time is optional.
    static std::optional<Date> Parse(std::string_view text);

    static constexpr std::string_view ShortPattern = "M/d/yyyy";
    static constexpr std::string_view LongPattern = "dddd, MMMM d, yyyy";
    static constexpr std::string_view FullPattern = "dddd, MMMM d, yyyy h:mm:ss tt";
    static constexpr std::string_view GeneralPattern = "M/d/yyyy h:mm:ss tt";

private:
    Date Add(double count, double unit) const;
    std::int64_t milliseconds_ = 0;
};

// The player's local date and time.
Date LocalNow();
// How many milliseconds local time is ahead of UTC today.
std::int64_t LocalZone();
// From now on, LocalNow starts at this time and advances with the application's frames (Clock). For runs with a fixed
// step and for tests.
void SetLocalNow(Date now);
// LocalNow follows the system's clock again.
void FollowSystemClock();

}
