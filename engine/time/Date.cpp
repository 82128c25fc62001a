#include "engine/time/Date.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "engine/time/Clock.hpp"
#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {
namespace {

using std::chrono::days;
using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr std::int64_t DayLength = 86'400'000;
constexpr sys_days FirstDay = std::chrono::year(1) / 1 / 1;
constexpr std::int64_t End = (sys_days(std::chrono::year(10000) / 1 / 1) - FirstDay).count() * DayLength;

constexpr std::string_view MonthNames[] = {"January", "February", "March",     "April",   "May",      "June",
                                           "July",    "August",   "September", "October", "November", "December"};
constexpr std::string_view DayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
constexpr std::string_view HalfDayNames[] = {"AM", "PM"};

year_month_day OnCalendar(std::int64_t milliseconds) { return FirstDay + days(milliseconds / DayLength); }

// Takes the next part of a pattern: all repetitions of a letter, or one other character.
std::string_view TakePart(std::string_view& pattern) {
    constexpr std::string_view letters = "yMdHhmsft";
    const char first = pattern.front();
    const bool letter = letters.find(first) != std::string_view::npos;
    const std::size_t length = letter ? std::min(pattern.find_first_not_of(first), pattern.size()) : 1;
    const std::string_view part = pattern.substr(0, length);
    pattern.remove_prefix(length);
    return part;
}

// Takes a number of exactly this many digits; for 1, it may have two.
std::optional<int> TakeNumber(std::string_view& text, std::size_t digits) {
    std::size_t length = 0;
    while (length < std::max<std::size_t>(digits, 2) && length < text.size() && text[length] >= '0' &&
           text[length] <= '9')
        ++length;
    if (length < digits) return std::nullopt;
    auto number = ParseInt(text.substr(0, length));
    text.remove_prefix(length);
    return number;
}

// Takes one of these names and returns its index.
std::optional<int> TakeName(std::string_view& text, std::span<const std::string_view> names) {
    for (std::size_t i = 0; i < names.size(); ++i)
        if (text.starts_with(names[i])) {
            text.remove_prefix(names[i].size());
            return static_cast<int>(i);
        }
    return std::nullopt;
}

}

Date::Date(int year, int month, int day, int hour, int minute, int second, int millisecond) {
    const year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                              std::chrono::day(static_cast<unsigned>(day)));
    const auto within = [](int value, int end) { return value >= 0 && value < end; };
    if (!date.ok() || year < 1 || year > 9999 || !within(hour, 24) || !within(minute, 60) || !within(second, 60) ||
        !within(millisecond, 1000))
        throw Error(engine::Format("There is no {0}-{1}-{2} {3}:{4}:{5}", year, month, day, hour, minute, second));
    const std::int64_t time = ((hour * 60 + minute) * 60 + second) * 1000 + millisecond;
    milliseconds_ = (sys_days(date) - FirstDay).count() * DayLength + time;
}

Date Date::FromMilliseconds(std::int64_t milliseconds) {
    Date date;
    date.milliseconds_ = std::clamp<std::int64_t>(milliseconds, 0, End - 1);
    return date;
}

int Date::Year() const { return static_cast<int>(OnCalendar(milliseconds_).year()); }
int Date::Month() const { return static_cast<int>(static_cast<unsigned>(OnCalendar(milliseconds_).month())); }
int Date::Day() const { return static_cast<int>(static_cast<unsigned>(OnCalendar(milliseconds_).day())); }
// The first day of year 1 was a Monday.
int Date::DayOfWeek() const { return static_cast<int>((milliseconds_ / DayLength + 1) % 7); }
int Date::DayOfYear() const { return static_cast<int>((*this - Date(Year(), 1, 1)) / DayLength) + 1; }
Date Date::Midnight() const { return FromMilliseconds(milliseconds_ - milliseconds_ % DayLength); }

Date Date::Add(double count, double unit) const {
    return FromMilliseconds(milliseconds_ + Truncate<std::int64_t>(std::round(count * unit)));
}

std::string Date::Format(std::string_view pattern) const {
    std::string text;
    while (!pattern.empty()) {
        const std::string_view part = TakePart(pattern);
        const auto number = [&](int value) { text += FormatNumber(value, "D" + std::to_string(part.size())); };
        switch (part.front()) {
        case 'y': number(Year()); break;
        case 'M':
            if (part.size() > 2)
                text += MonthNames[Month() - 1];
            else
                number(Month());
            break;
        case 'd':
            if (part.size() > 2)
                text += DayNames[DayOfWeek()];
            else
                number(Day());
            break;
        case 'H': number(Hour()); break;
        case 'h': number((Hour() + 11) % 12 + 1); break;
        case 'm': number(Minute()); break;
        case 's': number(Second()); break;
        case 'f': number(Millisecond()); break;
        case 't': text += HalfDayNames[Hour() / 12]; break;
        default: text += part;
        }
    }
    return text;
}

std::optional<Date> Date::Parse(std::string_view text, std::string_view pattern) {
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0, half = -1, weekday = 0;
    while (!pattern.empty()) {
        const std::string_view part = TakePart(pattern);
        const auto take = [&](int& value) {
            const auto number = TakeNumber(text, part.size());
            value = number.value_or(0);
            return number.has_value();
        };
        const auto takeName = [&](int& value, std::span<const std::string_view> names) {
            const auto place = TakeName(text, names);
            value = place.value_or(0);
            return place.has_value();
        };
        bool taken = false;
        switch (part.front()) {
        case 'y': taken = take(year); break;
        case 'M':
            taken = part.size() > 2 ? takeName(month, MonthNames) : take(month);
            month += part.size() > 2;
            break;
        case 'd': taken = part.size() > 2 ? takeName(weekday, DayNames) : take(day); break;
        case 'H':
        case 'h': taken = take(hour); break;
        case 'm': taken = take(minute); break;
        case 's': taken = take(second); break;
        case 'f': taken = take(millisecond); break;
        case 't': taken = takeName(half, HalfDayNames); break;
        default:
            taken = text.starts_with(part);
            if (taken) text.remove_prefix(part.size());
        }
        if (!taken) return std::nullopt;
    }
    if (!text.empty()) return std::nullopt;
    if (half >= 0) hour = hour % 12 + 12 * half;
    try {
        return Date(year, month, day, hour, minute, second, millisecond);
    } catch (const Error&) {
        return std::nullopt;
    }
}

std::optional<Date> Date::Parse(std::string_view text) {
    for (std::string day : {"yyyy-M-d", "yyyy/M/d", "M/d/yyyy"})
        for (const char* time : {"", " H:m", " H:m:s", "TH:m:s", " h:m tt", " h:m:s tt"})
            if (auto date = Parse(Trim(text), day + time)) return date;
    return std::nullopt;
}

namespace {

// What the clock was set to, and the application's time at that moment.
struct SetClock {
    Date shown;
    std::int64_t since;
};
std::optional<SetClock> setClock;

}

Date LocalNow() {
    if (setClock) return setClock->shown.AddMilliseconds((Time().UnscaledNow() - setClock->since) / 1'000'000);
    const auto now = std::chrono::system_clock::now();
    const std::time_t seconds = std::chrono::system_clock::to_time_t(now);
    std::tm local{};
    localtime_r(&seconds, &local);
    const auto fraction = std::chrono::duration_cast<std::chrono::milliseconds>(now.time_since_epoch()).count() % 1000;
    return Date(local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min,
                std::min(local.tm_sec, 59), static_cast<int>(fraction));
}

std::int64_t LocalZone() {
    const std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    return std::int64_t{local.tm_gmtoff} * 1000;
}

void SetLocalNow(Date now) { setClock = {now, Time().UnscaledNow()}; }
void FollowSystemClock() { setClock.reset(); }

}
