// The framework's toolbox: conversions, paths and small numeric chores. Not to be confused with the game's `Utils`.
// What concerns objects and the pointer is in ObjectUtils.h.
#pragma once

#include "game/Prelude.h"

namespace game::Kro::Utils {

// Bytes that are no UTF-8 become the replacement character.
Bytes StringToByte(std::string_view text);
std::string ByteToString(ByteView bytes);
std::string ByteToStringEx(ByteView bytes, int length); // cut, or filled up with zeros
std::string ByteToStringLength(ByteView bytes, int length); // raises when there are fewer
void StringToByteEx(std::string_view text, Bytes& buffer, int& length); // raises when it doesn't fit

// All three give 0 for what is no number. StringToInt first drops all but the digits and a minus before them.
int StringToInt(std::string_view text);
int64_t StringToLong(std::string_view text);
float StringToFloat(std::string_view text);

// In quotes, with those inside escaped. Tabs and line feeds go unless `cr` is set.
std::string DoubleQuotation(std::string_view text, bool cr = false);

std::string PersistentDataPath();
std::string TemporaryCachePath();
std::string CurrentPath(std::string_view filename = ""); // inside the persistent folder
std::string Whoami();
inline bool IsUserName(std::string_view developer)
{
    return false;
}

int Random(int max);
int Random(int min, int max); // up to but not `max`
int AddInt(int value, int addend, int min, int max); // `min` wins over `max`
int Min(int a, int b);
int Max(int a, int b);
int CompareFloatASC(float a, float b);
int CompareFloatDESC(float a, float b);

void Dump(int max, ByteView bytes, std::string_view heading = "");
void PrintClass(const void* record, const TypeInfo& type);

void LogMissingId(size_t tableSize, int id);

// The entry of an OrderedMap, or the record its pointer names. A missing id is logged and gives null.
template <class Table>
auto FindDictionary(Table& table, int id)
{
    const auto found = [&] {
        auto* entry = table.Find(id);
        if constexpr (requires { **entry; })
            return entry ? *entry : nullptr;
        else
            return entry;
    }();
    if (!found)
        LogMissingId(table.size(), id);
    return found;
}

} // namespace game::Kro::Utils
