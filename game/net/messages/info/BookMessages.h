// The picture book: everything the player has ever owned.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

// Four separate lists, one for each kind, filled by Read in the order they are declared here.
struct ReceiveBookList : ReceiveServerClass {
    struct UnitParam {
        int mId = 0;
        int lv = 0;
        int technic = 0;
        int skillLv = 0;
        int abiLv = 0;

        // The fields are read in this order, so a new one must go where the server sends it.
        DESCRIBE(UnitParam, (), mId, lv, technic, skillLv, abiLv)
    };

    struct SummonParam {
        int mId = 0;
        int arousal = 0;

        DESCRIBE(SummonParam, (), mId, arousal)
    };

    // Has no DESCRIBE, since the server sends just the id and Read wraps it; the same goes for
    // AccessoryParam.
    struct WeaponParam {
        int mId = 0;
    };

    struct AccessoryParam {
        int mId = 0;
    };

    SharedList<UnitParam> listUnitBook;
    SharedList<SummonParam> listSummonBook;
    SharedList<WeaponParam> listWeaponBook;
    SharedList<AccessoryParam> listAccessoryBook;

    void Read(const PackValue& body);
};

struct SendBookList : Request<ConnectID::BOOK_LIST, ReceiveBookList> {};

} // namespace game
