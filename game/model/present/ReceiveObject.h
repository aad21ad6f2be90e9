// One group of what a present or an achievement granted: entries of one kind. A group of units or summons has exactly
// one entry, and a group of an unknown kind has none. Times are Unix seconds.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"
#include "game/model/SharedList.h"

namespace game::Present::Object {

struct ReceiveObject {
    struct Base {
        virtual ~Base() = default;
        virtual int MasterId() const { return 0; } // 0 for money

        // Null if the entry is of another class.
        template <class Entry>
        const Entry* As() const
        {
            return dynamic_cast<const Entry*>(this);
        }
    };

    struct Unit : Base {
        int masterId = 0;
        bool autoGrowFlag = false; // a duplicate, turned into growth
        int totalLimit = 0;
        int addLimit = 0;
        int totalTechnic = 0;
        int addTechnic = 0;
        int addUnitMedal = 0;
        int technicItemNum = 0;
        int64_t updateUnixTime = 0;

        int MasterId() const override { return masterId; }
        int64_t UniqueId() const { return masterId; }
    };

    struct Summon : Base {
        int masterId = 0;
        bool autoGrowFlag = false;
        int totalArousal = 0;
        int addArousal = 0;
        int addSummonMedal = 0;
        int64_t updateUnixTime = 0;

        int MasterId() const override { return masterId; }
    };

    // Weapons and accessories.
    struct Equipment : Base {
        int64_t uniqueId = 0;
        int masterId = 0;
        int64_t updateUnixTime = 0;

        int MasterId() const override { return masterId; }

        DESCRIBE(Equipment, (), uniqueId, masterId, updateUnixTime)
    };

    // Materials, items and series of stamps.
    struct Item : Base {
        int masterId = 0;
        int num = 0;
        int64_t updateUnixTime = 0;

        int MasterId() const override { return masterId; }
    };

    // Gold and free diamonds.
    struct Money : Base {
        int num = 0;

        DESCRIBE(Money, (), num)
    };

    // An item that is used up as it is received.
    struct AutoUseItem : Base {
        int itemMId = 0;

        int MasterId() const override { return itemMId; }

        DESCRIBE(AutoUseItem, (), itemMId)
    };

    struct MagicStone : Base {
        int masterId = 0;
        int level = 0;
        int64_t updateUnixTime = 0;

        int MasterId() const override { return masterId; }

        DESCRIBE(MagicStone, (), masterId, level, updateUnixTime)
    };

    KindParam::Category objectType{};
    SharedList<Base> baseObjectList;
};

} // namespace game::Present::Object
