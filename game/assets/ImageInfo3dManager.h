// Where the model of each unit and summon stands on the power-up screens and in the detail windows. The placements
// come from the content host. A file that is missing or damaged is logged and counts as empty.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class ImageInfo3dManager : public Component {
public:
    struct ObjectData {
        std::string name; // the master id, without leading zeros
        Vec3 pos{0};
        Vec4 rotation{0}; // a quaternion; all zero means none
        Vec3 scale{1};
        DESCRIBE(ObjectData, (), name, pos, rotation, scale)
    };

    struct JsonData {
        std::vector<ObjectData> list;
        DESCRIBE(JsonData, (), list)
    };

    void Init(Callback<> onComplete);

    // An id without a placement is logged and gets the defaults.
    ObjectData GetEnhanceUnitData(int masterId) const;
    ObjectData GetEnhanceSummonData(int masterId) const;
    ObjectData GetDetailSummonData(int masterId) const;
    ObjectData GetDetailUnitData(int masterId) const;

private:
    Task CoInit(Callback<> onComplete);
    Task CoRead(std::string assetName, JsonData* data);

    JsonData enhanceUnit, enhanceSummon, detailSummon, detailUnit;
    DESCRIBE(ImageInfo3dManager, (Component))
};

} // namespace game
