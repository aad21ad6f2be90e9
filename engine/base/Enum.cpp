/*
 * Finds the names and values of an enumeration and builds its table. The enumerators, repeated as
 * variables, note their values in a list of the thread as they are constructed, and FinishEnum
 * then pairs that list with the names cut from the source text. Both must happen on one thread,
 * one enumeration at a time.
 */
#include "engine/base/Enum.h"

namespace engine {
namespace {

thread_local std::vector<int> notedValues;

} // namespace

const EnumInfo::Entry* EnumInfo::Find(int value) const
{
    // If two names share a value, the one declared first is found.
    const auto found = std::ranges::find(entries, value, &Entry::value);
    return found == entries.end() ? nullptr : &*found;
}

const EnumInfo::Entry* EnumInfo::Find(std::string_view wanted) const
{
    const auto found = std::ranges::find(entries, wanted, &Entry::name);
    return found == entries.end() ? nullptr : &*found;
}

std::string EnumInfo::Print(int value) const
{
    const Entry* entry = Find(value);
    return entry ? std::string(entry->name) : std::to_string(value);
}

std::optional<int> EnumInfo::Parse(std::string_view text) const
{
    if (const Entry* entry = Find(text))
        return entry->value;
    int value = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
    // The number must fill the whole text: "3x", an empty text and one too large for an int give
    // nothing.
    return error == std::errc{} && end == text.end() ? std::optional(value) : std::nullopt;
}

namespace detail {

// Counts on as the language does: Fire, Water = 3, Wind notes 0, 3 and 4.
Enumerator::Enumerator() : Enumerator(notedValues.empty() ? 0 : notedValues.back() + 1) {}

Enumerator::Enumerator(int value) : value(value)
{
    notedValues.push_back(value);
}

// Reached by an enumerator set to an earlier one, as in B = A. It must note a value too, or the
// later names would get the wrong ones.
Enumerator::Enumerator(const Enumerator& same) : Enumerator(same.value) {}

EnumInfo FinishEnum(std::string_view name, std::string_view list)
{
    EnumInfo info{name};
    // Taking the list also empties it, so the next enumeration starts from 0 again.
    for (const int value : std::exchange(notedValues, {})) {
        list.remove_prefix(list.find_first_not_of(", "));
        info.entries.push_back({list.substr(0, list.find_first_of(" =,")), value});
        // Leaves the comma for the next round to skip; after the last name there is none, and the
        // whole rest goes.
        list.remove_prefix(std::min(list.find(','), list.size()));
    }
    return info;
}

} // namespace detail
} // namespace engine
