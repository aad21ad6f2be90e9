// One save file: a described record, encrypted when there is a key or start value, else guarded by a CRC-16.
//
// A failure only answers false. A failed save leaves the old file whole, a failed load the record as it was.
#pragma once

#include "engine/io/Files.h"
#include "game/Prelude.h"

namespace game::Kro {

class File {
public:
    void SetFileName(std::string filename, std::string key = "", std::string iv = "");
    const std::string& FileName() const { return filename; }
    void SetLog(bool flag) { log = flag; }
    void SetSync(Files::Sync when) { sync = when; }

    template <class T>
    bool Save(const T& record)
    {
        return Save(&record, ValueTypeOf<T>());
    }

    // The first load refuses a file whose record has another length than `record` has now: another build wrote it.
    template <class T>
    bool Load(T& record)
    {
        const auto loaded = std::make_unique<T>();
        if (!Load(&record, loaded.get(), ValueTypeOf<T>()))
            return false;
        record = std::move(*loaded);
        return true;
    }

private:
    bool Save(const void* record, const ValueType& type);
    bool Load(const void* present, void* loaded, const ValueType& type);
    bool IsEncrypted() const { return !key.empty() || !iv.empty(); }
    void CheckKey() const;
    Bytes Seal(ByteView payload) const;
    Bytes Open(ByteView content) const;

    std::string filename, key, iv;
    bool initCheck = false;
    bool log = false;
    Files::Sync sync = Files::Sync::Later;
};

} // namespace game::Kro
