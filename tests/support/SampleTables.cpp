#include "tests/support/SampleTables.h"

#include "engine/io/Files.h"
#include "game/Prelude.h"
#include "game/data/master/Catalogue.h"

namespace game {

CSVAccessor ReadSampleTables()
{
    CSVAccessor tables;
    for (const MasterFile& file : MasterFiles())
        tables.LoadFile(file,
            Files::ReadText(fmt::format("{}/host/master/{}.json", Files::PackagedFolder(), file.name)).value_or(""));
    return tables;
}

void LoadSampleTables()
{
    static const CSVAccessor sample = ReadSampleTables();
    Tables() = sample;
}

} // namespace game
