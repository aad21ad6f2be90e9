// Asks before a list of things is given away, with one or two totals, and warns if any of them is of rarity R or above.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/windows/IconWindowBase.h"

namespace engine {
class Sprite;
}

namespace game {

class IconListWindowB : public IconWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("IconListWindowB");
    static constexpr int DISP_ICON_MAX = 20; // longer lists are cut

    // What the warning calls the things.
    enum class IconType { CHARA, ITEM, UNIT, SUMMON, EQUIP, WEAPON, ACCESSORY, MATERIAL, OTHER_ITEM, ALL };

    // A total. A bare number takes the frame's usual icon and caption.
    struct InfoVal {
        InfoVal(int64_t val) : val(val) {}
        InfoVal(std::shared_ptr<Sprite> icon, std::string title, int64_t val);

        std::shared_ptr<Sprite> sprIcon;
        std::string title;
        int64_t val;
    };

    // Before the first opening.
    void Init(const MainManager& manager, IconType useType);
    void Open(
        const std::string& title, const IconParamList& iconList, std::optional<InfoVal> val1, Callback<bool> callback);
    void Open(const std::string& title, const IconParamList& iconList, std::optional<InfoVal> val1,
        std::optional<InfoVal> val2, Callback<bool> callback);
    const std::string& Warning() const; // of the last opening; empty without one

private:
    struct ValueFrame {
        void Show(const std::optional<InfoVal>& info) const;

        Ref<Object> root;
        std::shared_ptr<Sprite> defaultIcon;
        std::string defaultTitle;
        DESCRIBE(ValueFrame, (), root, defaultIcon, defaultTitle)
    };

    IconType useIconType = IconType::ALL;
    Ref<Text> textWarning;
    std::vector<ValueFrame> valueFrames;

    DESCRIBE(IconListWindowB, (IconWindowBase), textWarning, valueFrames)
};

} // namespace game
