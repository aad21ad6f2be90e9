// A login bonus's calendar, on which today's gifts are stamped. A tap hurries the stamps, and the next one goes on: for
// a bonus with one gift a day, to a small window with today's and tomorrow's. The server has given them already.
#pragma once

#include "game/data/kinds/ItemInfo.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class Sprite;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class MainManager;
class RewardIcon;
struct LoginBonusData;

// One gift.
class LoginBonusItemBase : public Component {
public:
    struct Param {
        int day = 0;
        ItemInfo gift;
        bool isDark = false; // given on an earlier day
    };

    void SetItem(MainManager& manager, const Param& param, std::shared_ptr<Sprite> sprStamp = {});
    // Both play the sound, unless this cell has done so.
    void SetGetAnim(const std::string& sound);
    void SkipStampAnim(const std::string& sound);
    bool IsPlayAnim() const;

    Param param;

private:
    Ref<RewardIcon> rootIcon;
    Ref<Text> dayText, number;
    Ref<Object> special;
    Ref<AnimatorWrapper> stamp;
    Ref<Image> stampImage, stampLight;
    Color defaultDayColor, darkDayColor, darkColor;

    DESCRIBE(LoginBonusItemBase, (Component), rootIcon, dayText, number, special, stamp, stampImage, stampLight,
        defaultDayColor, darkDayColor, darkColor)
};

class LoginBonusSubWindow : public UIWindowBase {
public:
    void Open(MainManager& manager, const LoginBonusItemBase::Param& paramGet,
        const LoginBonusItemBase::Param* paramNext, Callback<> onClosed);
    void OnClickClose() override { Close(closed); }

private:
    Ref<LoginBonusItemBase> itemGet, itemNext;
    Ref<Object> next; // with its arrow
    Callback<> closed;

    DESCRIBE(LoginBonusSubWindow, (UIWindowBase), itemGet, itemNext, next)
};

class LoginBonusWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("LoginBonusWindow");

    // `day` counts from 1. The callback gets true when the player has finished with it.
    void Open(int id, int day, Callback<bool> callback, MainManager& manager);
    void OnClickClose() override { isTapped = true; }

private:
    using Cells = std::vector<Ref<LoginBonusItemBase>>;

    Task CoOpen(LoginBonusData bonus, int day, Callback<bool> callback);
    Cells SetCells(const LoginBonusData& bonus, int day, const std::shared_ptr<Sprite>& sprStamp);
    Task CoStamp(Cells today, std::string sound, double delay);
    Task CoWaitUnlessTapped(double seconds);
    Ref<LoginBonusItemBase> NextOf(int day, bool roop) const;
    Task CoShowSubWindow(Ref<LoginBonusItemBase> today, Ref<LoginBonusItemBase> next);

    Cells itemList;
    Ref<Object> windowFrame, specialFrame, touch;
    Ref<TextureImage> specialBg;
    Ref<LoginBonusSubWindow> subWindow;

    Ref<MainManager> mainManager;
    bool isTapped = false;

    DESCRIBE(LoginBonusWindow, (UIWindowBase), itemList, windowFrame, specialFrame, touch, specialBg, subWindow)
};

} // namespace game
