// Builds the tables of one file a little at a time, so that a file of any size can be spread over frames.
//
// Whatever costs the whole file raises: a text that is no workbook, and a bad row where the file's rows depend on each
// other. No table is stored before all are finished.
#pragma once

#include "game/data/master/Catalogue.h"
#include "game/data/master/Row.h"

#include <deque>

namespace game {

class MasterFileReader {
public:
    // The text must outlive it.
    MasterFileReader(const MasterFile& file, std::string_view json);

    bool IsDone() const { return jobs.empty(); }
    // Reads the rows of a few kilobytes, and answers of how many bytes.
    size_t ReadSome();
    // Once it is done.
    void StoreIn(CSVAccessor& accessor);

private:
    struct Job {
        Row row;
        TableBuilder* table;
    };

    void Plan(const TablePlan& plan);

    const MasterFile& file;
    Workbook workbook;
    std::vector<std::unique_ptr<TableBuilder>> tables;
    std::deque<Job> jobs; // the sheets that are left
};

} // namespace game
