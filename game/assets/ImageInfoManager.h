// Where the full picture of each unit and summon stands on the screens that show it. The placements come from the
// content host. A file that is missing or damaged is logged and counts as not read; the start-up goes on.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

// The units whose full pictures are drawn to a smaller measure than the others'.
constexpr int IMAGE_CHARACTER_DOUBLE_ID[] = {20, 28, 40, 135, 233, 235, 237};

struct ImageInfoParam {
    int id = 0;
    Vec2 pos{0}, scl{0}, pivot{0};
    DESCRIBE(ImageInfoParam, (), id, pos, scl, pivot)
};

struct ImageInfoParams {
    std::vector<ImageInfoParam> list;
    DESCRIBE(ImageInfoParams, (), list)
};

// The same with every number as a text, for tools that edit the placements. The game reads neither.
struct StrVec2 {
    std::string x, y;
    DESCRIBE(StrVec2, (), x, y)
};

struct ImageInfoSaveParam {
    int id = 0;
    StrVec2 pos, scl, pivot;
    DESCRIBE(ImageInfoSaveParam, (), id, pos, scl, pivot)
};

struct ImageInfoSaveParams {
    std::vector<ImageInfoSaveParam> list;
    DESCRIBE(ImageInfoSaveParams, (), list)
};

class ImageInfoManager : public Component {
public:
    NESTED_ENUM(ImageInfoType, UNIT_DETAIL, UNIT_MYPAGE, SUMMON_DETAIL, UNIT_DETAIl_VIEW_MODE, SUMMON_DETAIL_VIEW_MODE,
        GACHA_INTRODUCE, MAX)

    void Init(Callback<> onComplete);

    // Null, and logged, when there is none. Good until the next Init.
    const ImageInfoParam* GetList(ImageInfoType type, int id) const;
    const std::vector<ImageInfoParam>* GetList(ImageInfoType type) const;
    // Raises for a text that is no such list.
    static std::vector<ImageInfoParam> GetList(std::string_view json);

private:
    Task CoInit(Callback<> onComplete);

    std::map<ImageInfoType, std::vector<ImageInfoParam>> placements;
    DESCRIBE(ImageInfoManager, (Component))
};

} // namespace game
