// Brings the master data onto the device and into Tables(). Each load asks the server for what changed since the
// version that the device holds, checks the answer's signature and the tables it has kept, and stores the new ones
// encrypted.
//
// One load at a time. A lost line is Network's business: the load waits meanwhile, and never ends if the player goes
// back to the title. A kept table that is damaged is no failure; everything is then fetched anew.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/master/CSVAccessor.h"

namespace game {

class MasterArchive;

class MasterDataManager : public Component {
public:
    enum class CODE {
        SUCCESS = 0, // handed to the tables, which log what they cannot read
        ERROR_SERVER_DATA = 1000, // no body, or no usable Content-Hash
        ERROR_SERVER_HASH,
        ERROR_SAVE_ZIP,
        ERROR_UNZIP,
        ERROR_NOT_FOUND_SERVER_VERSION,
        ERROR_SAVE_LOCAL, // also when the server's answers never come to fit what the device holds
    };

    // With `updatedOnly` the tables that did not change are checked, but not read again.
    void Load(bool updatedOnly, Callback<CODE> onResult);

    // For the developers' title screen. Without effect: every load checks what the device holds anyway.
    void ClearData() {}

    // What the device holds; 0 when nothing, and before the first load.
    int64_t Version() const { return version; }

private:
    struct Reply {
        std::optional<Bytes> body;
        std::optional<Bytes> digest;
    };

    Task CoLoad(bool updatedOnly, Callback<CODE> onResult);
    TaskOf<Reply> CoDownload();
    static CODE Unpack(const Reply& reply, MasterArchive& archive);
    // Answers nothing when what the device holds must be thrown away.
    std::optional<CODE> Apply(const MasterArchive& archive, bool updatedOnly, MasterTexts& texts);

    int64_t version = 0;
};

} // namespace game
