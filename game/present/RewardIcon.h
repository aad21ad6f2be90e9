// The picture of a reward of any kind in a recycled row: one of the pool's icons without its numbers, or a stamp.
// Its template is "Prefab/Main/Present/RewardIcon".
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace engine {
class Image;
}

namespace game {

class CharaIcon;
class ItemIcon;
class MainPoolManager;
struct IconParam;

class RewardIcon : public Component {
public:
    // Without a `param` it shows the plain icon of that kind, if there is one. For stamps `id` is the series.
    void UpdateIcon(MainPoolManager& pool, KindParam::Category category, int id, const IconParam* param = nullptr);

    // The icon that shows, for what a row adds to it; else null.
    CharaIcon* Chara() const;

private:
    void OnDestroy() override;

    Ref<Image> imageStamp;
    Ref<MainPoolManager> lender;
    Ref<CharaIcon> iconChara;
    Ref<ItemIcon> iconItem;

    DESCRIBE(RewardIcon, (Component), imageStamp)
};

} // namespace game
