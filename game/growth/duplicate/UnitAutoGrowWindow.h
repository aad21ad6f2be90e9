// What a duplicate has given a unit: limit breaks, technic, medals and items.
#pragma once

#include "game/growth/duplicate/AutoGrowWindow.h"
#include "game/model/GrowParam.h"

namespace engine {
class Text;
}

namespace game {

class MultiIconAddCounter;
struct RarityData;

class UnitAutoGrowWindow : public AutoGrowWindow {
public:
    static constexpr SharedObject SHARED = SharedAs("UnitAutoGrowWindow");

    // Makes the shared window, and ends when it has closed. With `autoGrow` it also books the growth.
    // A unit that the player doesn't own is logged, and shows nothing.
    static Task CoShow(Ref<MainManager> manager, UnitGrowParam param, bool autoGrow);

private:
    Task CoOpen(Ref<MainManager> manager, UnitGrowParam param, bool autoGrow);
    void ShowLimit(const UnitGrowParam& param, const RarityData& rarity);
    void ShowTechnic(const UnitGrowParam& param, const RarityData& rarity);
    void ShowGoods(const UnitGrowParam& param);
    void OnClick_OK() override;

    Ref<MultiIconAddCounter> limitCounter;
    Ref<Text> textLimitInfo2, textLimitBefore, textLimitAfter;
    Ref<Text> textTechnicInfo1, textTechnicInfoBefore, textTechnicInfoAfter;
    Ref<Text> textMedalInfo, textItemInfo;

    DESCRIBE(UnitAutoGrowWindow, (AutoGrowWindow), limitCounter, textLimitInfo2, textLimitBefore, textLimitAfter,
        textTechnicInfo1, textTechnicInfoBefore, textTechnicInfoAfter, textMedalInfo, textItemInfo)
};

} // namespace game
