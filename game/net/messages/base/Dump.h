// A developer's view of a reply, for the replies that offer `Log()`. One that holds a secret offers none.
#pragma once

#include "game/Prelude.h"

namespace game {

// "*************<name> 結果表示*************"
void LogBanner(std::string_view name);

// One line for each described field, which must be plain values.
void LogFields(const void* record, const TypeInfo& fields);

template <class Record>
void LogFields(const Record& record)
{
    LogFields(&record, TypeOf<Record>());
}

} // namespace game
