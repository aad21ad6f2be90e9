// One save record and its encrypted file "<name>.bin". Key and start value are the settings "saves.<name>.key" and
// ".iv".
#pragma once

#include "game/framework/kro/File.h"

namespace game {

class SaveFileBase {
protected:
    SaveFileBase(const std::string& name, Files::Sync sync);

    // Renames the file to "<name>.bin.bad<n>". False if it is still in its place.
    bool PutAside() const;

    Kro::File file;
};

template <class Record>
class SaveFile : SaveFileBase {
public:
    explicit SaveFile(const std::string& name, Files::Sync sync = Files::Sync::Later) : SaveFileBase(name, sync) {}

    bool Save() { return file.Save(record); }

    // A file that fails to load may be sound and hold the only login key, so the defaults never overwrite it.
    bool Load()
    {
        record.Clear();
        return file.Load(record) || (PutAside() && Save());
    }

    Record record;
};

} // namespace game
