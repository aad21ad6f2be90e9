// What must hold before the game opens its window. Each raises a sentence that says what is wrong and where.
#pragma once

#include <string>

namespace game {

// The settings that the way to the home page needs.
void CheckSettings();

// The data folder, for this game alone as long as the claim lasts: two games would overwrite each other's login key.
// Also refuses a folder that cannot be written.
class DataFolderClaim {
public:
    explicit DataFolderClaim(const std::string& folder);
    DataFolderClaim(const DataFolderClaim&) = delete;
    ~DataFolderClaim();

private:
    int lockFile = -1;
};

} // namespace game
