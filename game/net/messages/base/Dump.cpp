/*
 * Prints a record from its bare address and its field list, so one function serves different
 * record types.
 */
#include "game/net/messages/base/Dump.h"

namespace game {

void LogBanner(std::string_view name)
{
    Log::Message("*************{} 結果表示*************", name);
}

void LogFields(const void* record, const TypeInfo& fields)
{
    for (const Field& field : fields.fields)
        Log::Message("{}:{}", field.name, PrintValue(field.In(record), *field.type));
}

} // namespace game
