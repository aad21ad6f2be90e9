/*
 * Turns the table plans of a file into a queue of sheets and works it off in small steps. The
 * constructor does the planning; ReadSome is then called until IsDone, and StoreIn hands the
 * finished tables over. The builders belong to `tables`, and the jobs only point to them.
 */
#include "game/data/master/MasterFileReader.h"

#include "game/Prelude.h"

namespace game {

MasterFileReader::MasterFileReader(const MasterFile& file, std::string_view json) : file(file), workbook(json)
{
    for (const TablePlan& plan : file.tables)
        Plan(plan);
}

void MasterFileReader::Plan(const TablePlan& plan)
{
    std::vector<const Sheet*> chosen;
    size_t rowCount = 0;
    for (size_t position = 0; const Sheet& sheet : workbook.Sheets()) {
        if (plan.sheets(sheet.Name(), position++)) {
            chosen.push_back(&sheet);
            rowCount += sheet.RowCount();
        }
    }
    // No builder is made here, so StoreIn stores nothing for this plan.
    if (chosen.empty() && file.missingSheet == MasterFile::MissingSheet::KeepsTable)
        return;
    tables.push_back(plan.begin(rowCount));
    for (const Sheet* sheet : chosen)
        jobs.push_back({Row(*sheet), tables.back().get()});
}

size_t MasterFileReader::ReadSome()
{
    // Needs a job in the queue, so IsDone must be asked first.
    auto& [row, table] = jobs.front();
    const size_t before = row.BytesRead();
    while (row.Next()) {
        if (!table->Add(row) && file.badRow == MasterFile::BadRow::EndsFile)
            Raise("A bad row has cost all tables of the file");
        // Rows out of cells that are already parsed cost nothing, so the loop runs on until a row
        // had to fetch more. That row is already added.
        if (row.BytesRead() > before)
            return row.BytesRead() - before;
    }
    jobs.pop_front();
    return 0;
}

void MasterFileReader::StoreIn(CSVAccessor& accessor)
{
    if (file.tableOfSheets)
        accessor.Store(file.tableOfSheets(workbook));
    for (const auto& table : tables)
        accessor.Store(table->Finish());
}

} // namespace game
