// The master data as devices download it: the workbook files of one folder under a version that only rises.
//
// The version at which each file last changed is kept in a history file, and so is the season's end. A folder that
// differs from that history makes a new version, so editing a table and restarting the server is all it takes to
// publish it.
#pragma once

#include "server/base/Stored.h"
#include "server/http/Http.h"

#include <filesystem>

namespace server {

class MasterData {
public:
    MasterData(std::filesystem::path folder, std::filesystem::path historyFile, std::string hmacKey, int64_t now);

    // Begins the next season (Season.h) if this one is over, and says whether it did.
    bool Renew(int64_t now);

    int64_t Version() const { return history.version; }
    int64_t SeasonEnd() const { return history.seasonEnd; }
    const Fields& Files() const { return files; }

    // Makes a new version in which these files ("UnitListData.json" and its text) are replaced or added.
    void Publish(const Fields& changedFiles);

    // The signed zip for a device: the files changed since its version, and the digests of all others.
    HttpResponse Download(const HttpRequest& request) const;

private:
    struct Revision {
        std::string digest;
        int64_t version = 0;
        STORED(Revision, digest, version)
    };

    struct History {
        int64_t version = 0;
        int64_t seasonEnd = 0;
        std::map<std::string, Revision> files;
        STORED(History, version, seasonEnd, files)
    };

    void Load(); // the folder, and what differs from the history
    std::string Digest(const std::string& text) const;

    std::filesystem::path folder, historyFile;
    std::string hmacKey;
    Fields files;
    History history;
};

} // namespace server
