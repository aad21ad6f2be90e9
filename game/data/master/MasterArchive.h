// The server's answer, unpacked in the temporary folder for as long as this object lives: a zip of "version", of
// "hash", which lists the tables that the device should hold already, and of the tables that changed. Failures raise.
#pragma once

#include "engine/base/Bytes.h"

#include <string>

namespace game {

class MasterArchive {
public:
    struct Listed {
        std::string name; // without ".json", like all names here
        engine::Bytes digest;
    };

    // Clears away what a load that was killed has left.
    MasterArchive();
    MasterArchive(const MasterArchive&) = delete;
    MasterArchive& operator=(const MasterArchive&) = delete;
    ~MasterArchive();

    void Write(engine::ByteView zip);
    // Takes plain names at the top level only.
    void Extract();

    int64_t GetVersion() const; // 0 when it is missing or no number
    std::vector<Listed> Unchanged() const;
    std::vector<std::string> Changed() const;
    engine::Bytes ReadTable(const std::string& name) const;

private:
    void Clear() const;

    std::string zipPath;
    std::string folder;
};

} // namespace game
