/*
 * Holds the rules for an inquiry and the two ways its date is written. The date stays as five
 * typed strings; Read turns them into numbers for Check and DateToShow, while DateAsTyped uses the
 * strings themselves. DateToShow is meant for a date that has passed Check, as a part that is no
 * number would appear as a negative one.
 */
#include "game/help/inquiry/Inquiry.h"

#include "engine/base/Clock.h"
#include "engine/format/Numbers.h"
#include "engine/format/Regex.h"
#include "engine/format/Utf16.h"

namespace game {
namespace {

// Lies below every range in IsPlausible, so an empty or unreadable part fails the check like a
// wrong number.
constexpr int NO_NUMBER = -1;

DateTime Read(const std::array<std::string, 5>& date)
{
    const auto number = [&](int index) { return ParseInt(date[index]).value_or(NO_NUMBER); };
    return {.year = number(0), .month = number(1), .day = number(2), .hour = number(3), .minute = number(4)};
}

bool IsPlausible(const DateTime& date)
{
    const auto within = [](int value, int least, int most) { return value >= least && value <= most; };
    // The month is tested before DaysInMonth is asked for its length, so that gets only 1 to 12.
    // For 29 February 2023 it gives 28, and the day is refused.
    return within(date.year, Inquiry::ReleaseYear, Clock::Now().year) && within(date.month, 1, 12)
        && within(date.day, 1, DateTime::DaysInMonth(date.year, date.month)) && within(date.hour, 0, 23)
        && within(date.minute, 0, 59);
}

} // namespace

bool Inquiry::IsMailAddress(std::string_view text)
{
    // The anchors make the whole text match, so even a blank at the end fails. The classes list
    // capitals only and rely on Case::Ignore for small letters.
    return Regex(R"(^[A-Z0-9._%+-]+@[A-Z0-9.-]+\.[A-Z]{2,4}$)", Regex::Case::Ignore).IsMatch(text);
}

std::string Inquiry::MessageOf(ErrorStatus error)
{
    switch (error) {
    case ErrorStatus::MAILADDRESS: return "メールアドレスを\n正しくご入力ください。";
    case ErrorStatus::CATEGORY: return "カテゴリーをお選びください。";
    case ErrorStatus::MESSAGE: return "お問い合わせ内容の文字数を\nご確認ください。";
    case ErrorStatus::DATE: return "発生日時を正しくご入力ください。";
    default: return "";
    }
}

Inquiry::ErrorStatus Inquiry::Check() const
{
    if (!IsMailAddress(mailAddress))
        return ErrorStatus::MAILADDRESS;
    if (categoryNo == 0)
        return ErrorStatus::CATEGORY;
    // Counts UTF-16 units, not bytes: a kana is 1, most emoji are 2 or more. Exactly 1000 units
    // still pass.
    if (message.empty() || Utf16Length(message) > MESSAGE_MAX)
        return ErrorStatus::MESSAGE;
    return IsPlausible(Read(date)) ? ErrorStatus::NONE : ErrorStatus::DATE;
}

std::string Inquiry::DateAsTyped() const
{
    return fmt::format("{}年{}月{}日{}時{}分", date[0], date[1], date[2], date[3], date[4]);
}

std::string Inquiry::DateToShow() const
{
    const DateTime read = Read(date);
    return fmt::format(
        "{:04}年 {:02}月 {:02}日 {:02}時 {:02}分", read.year, read.month, read.day, read.hour, read.minute);
}

} // namespace game
