// The cache of downloaded files, which are the movies. Reached as Share::Get().fileLoader; one load at a time.
//
// A list beside the files on the content host names each with its hash and version. It is kept encrypted under an
// encrypted name, and the entries that changed since the last run are flagged. The files lie under their own names in
// the folder "Data"; a name that would leave it is refused like a file that doesn't exist.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game {

class FileLoader : public Referent {
public:
    static constexpr const char* VERSION_FILE = "version.txt";

    struct VersionData {
        std::string fileName;
        std::string hash; // SHA-256, in small hexadecimal digits
        int version = 0;
        bool isUpdate = false; // the local copy must be replaced

        std::string ToString() const;
    };
    using VersionList = OrderedMap<std::string, VersionData>;

    // Fetches the list. One that fails to come or is damaged answers false and changes nothing.
    TaskOf<bool> CoLoadVersion();
    const VersionList& GetVersionList() const { return versionList; }

    // Downloads the file unless there is a usable copy, and tells whether there is one now. With the hash check, only a
    // file that the list names and that matches its hash will do.
    TaskOf<bool> CoLoad(std::string file, bool hashCheck, bool force = false);

    // The path of a usable copy, or "". With the hash check, a flagged file is refused once.
    std::string GetUrl(const std::string& file, bool hashCheck, bool asFileUrl);
    void DeleteFile(const std::string& file);

    static std::string DirectoryPath();
    static std::string GetServerURL();
    static std::string GetEncryptFileName(std::string_view name);
    static std::string HashOf(ByteView content);

    float progress = 0; // of the running load, in percent
    bool isFinish = false;

private:
    TaskOf<std::optional<Bytes>> CoDownload(std::string file);
    bool Store(const std::string& file, ByteView content, bool hashCheck);

    VersionList versionList;
};

} // namespace game
