// The files of the master data: which tables each makes from which sheets, under which key, and what a bad row costs.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

namespace game {

class CSVAccessor;
class Workbook;

struct MasterFile {
    std::string_view name; // without ".json"
    // Builds the file's tables and stores them. A bad row is logged, and costs either itself or the whole file.
    std::function<void(const Workbook&, CSVAccessor&)> store;
};

// In the order of loading.
const std::vector<MasterFile>& MasterFiles();

const MasterFile* FindMasterFile(std::string_view name);

} // namespace game
