/*
 * Reads the packaged master files into tables once in a process, and hands that one result to
 * whoever asks. For each file the reader goes through its table plans, picks the sheets that
 * belong to each, and notes where every record was written. What is logged meanwhile becomes a
 * list of faults. LoadSampleTables assigns the tables to the running world.
 */
#include "tests/support/SampleTables.h"

#include "engine/io/Files.h"
#include "game/Prelude.h"
#include "game/data/master/Catalogue.h"
#include "game/data/master/Row.h"
#include "server/base/Json.h"

namespace game {
namespace {

class Reader {
public:
    WrittenTables ReadAll()
    {
        // Only the fault just before is compared: A, A, B, A is noted as A, B, A.
        const Log::Listener listener([this](const Log::Entry& entry) {
            if (std::exchange(lastFault, entry.text) != entry.text) // a missing column is missing in every row
                written.faults.push_back((place.empty() ? entry.tag : place) + ": " + entry.text);
        });
        for (const MasterFile& file : MasterFiles())
            Read(file);
        // This empties the reader, so it serves for one call.
        return std::move(written);
    }

private:
    void Read(const MasterFile& file)
    {
        const std::optional<std::string> json =
            Files::ReadText(fmt::format("{}/host/master/{}.json", Files::PackagedFolder(), file.name));
        if (!json)
            return written.faults.push_back(fmt::format("content/tables: there is no {}", file.name));
        const Workbook workbook(*json);
        for (const TablePlan& plan : file.tables) {
            const std::unique_ptr<TableBuilder> table = plan.begin(0);
            std::vector<std::string> places;
            // Counts the sheets that the plan passes over too, since the list of places has an
            // entry for each sheet of the file.
            for (size_t number = 0; const Sheet& sheet : workbook.Sheets()) {
                if (plan.sheets(sheet.Name(), number))
                    ReadRows(sheet, placesOfRows.At(file.name)[number], *table, places);
                ++number;
            }
            const CSVAccessor::AnyTable finished = table->Finish();
            written.places[RecordName(*finished.record)] = std::move(places);
            written.tables.Store(finished);
        }
        if (file.tableOfSheets)
            written.tables.Store(file.tableOfSheets(workbook));
    }

    // Leaves the places of those that made a record.
    void ReadRows(
        const Sheet& sheet, const server::Value& placesOfSheet, TableBuilder& table, std::vector<std::string>& places)
    {
        Row row(sheet, Row::Reading::AsWritten);
        // Rows that make no record are counted as well, or the places of all later rows would
        // shift.
        for (size_t number = 0; row.Next(); ++number) {
            place = number < placesOfSheet.Size() ? placesOfSheet[number].Text() : "A row that the pack has added";
            if (table.Add(row))
                places.push_back(place);
        }
        // A fault logged between rows, as by Finish, then goes under its own tag and not under the
        // last row.
        place.clear();
    }

    const server::Value placesOfRows = server::ReadJson(Files::PackagedFolder() + "/master-places.json");
    std::string place; // of the row being read
    std::string lastFault;
    WrittenTables written;
};

} // namespace

void LoadSampleTables()
{
    Tables() = SampleTablesAsWritten().tables;
}

const WrittenTables& SampleTablesAsWritten()
{
    // Built at the first call and kept until the process ends, so references to it stay valid.
    static const WrittenTables written = Reader().ReadAll();
    return written;
}

} // namespace game
