// For what can do without a table of the master data: a missing one is reported, and the screen is merely empty.
#pragma once

#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"

namespace game::Utils {

template <class Row>
bool HasTable(std::string_view complaint)
{
    const bool exists = Tables().IsCreateTable<Row>();
    if (!exists)
        ReportFault(complaint);
    return exists;
}

} // namespace game::Utils
