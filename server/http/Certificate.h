// A self-signed certificate for 127.0.0.1. No client trusts it unless it is given the file as its authority.
#pragma once

#include <filesystem>

namespace server {

struct Certificate {
    std::filesystem::path file;
    std::filesystem::path keyFile;

    // Makes a new key and certificate in the folder, both in PEM form.
    static Certificate Issue(const std::filesystem::path& folder);
};

} // namespace server
