// Asks before equipment, materials and items are used up, with a price. It answers inside the press.
// Its eight icons are its own; longer lists are cut.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
} // namespace engine

namespace game {

class ItemIcon;

class IconListWindowA : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("IconListWindowA");

    enum class Icon { Gold, ElseCrystal };

    struct IconParam {
        KindParam::Category kind{}; // only weapons, accessories, materials and items are shown
        int masterId = 0;
        int64_t uniqueId = 0; // of the piece of equipment; one that isn't owned is shown plain
        int needCount = 0;
    };

    struct Param {
        std::vector<IconParam> iconParamList;
        Icon icon = Icon::Gold;
        std::string goldText, messageText;
    };

    void Open(const Param& param, Callback<bool> onResult);
    void OnClickClose() override;

private:
    void OnClick_OK();

    Callback<bool> callback;
    std::vector<Ref<ItemIcon>> iconList;
    Ref<Text> goldText, messageText;
    Ref<Image> iconImage;
    std::vector<std::shared_ptr<Sprite>> iconSprites; // by Icon

    DESCRIBE(IconListWindowA, (UIWindowBase), iconList, goldText, messageText, iconImage, iconSprites, OnClick_OK)
};

} // namespace game
