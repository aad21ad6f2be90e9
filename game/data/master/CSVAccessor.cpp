#include "game/data/master/CSVAccessor.h"

#include "game/Prelude.h"
#include "game/data/master/Catalogue.h"
#include "game/data/master/Workbook.h"

namespace game {

CSVAccessor& Tables()
{
    return Service<CSVAccessor>();
}

void CSVAccessor::Store(const AnyTable& table)
{
    const auto [place, isNew] = cache.try_emplace(table.record, table);
    if (!isNew)
        replaced.push_back(std::exchange(place->second, table));
}

void CSVAccessor::LoadFile(const MasterFile& file, std::string_view json)
{
    try {
        file.store(Workbook(json), *this);
    } catch (const std::exception&) {
        Log::CurrentException(file.name);
    }
}

const void* CSVAccessor::TableOf(const std::type_info& record, const std::type_info& key) const
{
    const auto found = cache.find(&record);
    if (found == cache.end())
        RaiseMissingMasterData("Object", RecordName(record));
    if (*found->second.key != key)
        Raise("The table of {} has another type of key", RecordName(record));
    return found->second.rows.get();
}

} // namespace game
