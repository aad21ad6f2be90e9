// The content host: the files of one folder, at their paths.
//
// Bundles are asked for below "/ab/v<number>/". A version that has no folder of its own is served from "ab/v1/", so the
// packed content need not know which version the tables name.
#pragma once

#include "server/http/Http.h"

#include <filesystem>
#include <optional>

namespace server {

class FileHost {
public:
    explicit FileHost(std::filesystem::path folder);

    HttpResponse Get(const std::string& path) const;

    // Serves these bytes at the path from now on, whatever the folder holds.
    void Put(const std::string& path, std::string bytes);

private:
    std::optional<std::string> Find(const std::string& path) const;

    std::filesystem::path folder;
    std::map<std::string, std::string> replaced;
};

} // namespace server
