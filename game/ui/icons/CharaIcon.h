// The icon of a unit or a summon. Pages borrow one from the MainPoolManager; elsewhere, spawn CharaIcon::PATH.
//
//     UnitIconParam param;
//     param.Set(*stockUnit, false, true);
//     icon.UpdateIcon(param);
//     icon.ChangeUPUIUnit(UnitSortStatus::LV);
#pragma once

#include "game/model/CharaIconParam.h"
#include "game/ui/icons/IconBase.h"
#include "game/ui/sorting/UnitSortStatus.h"

namespace engine {
class TextureImage;
}

namespace game {

class CharaIcon : public IconBase {
public:
    static constexpr const char* PATH = "Prefab/Icon/CharaIcon";

    enum class IconType { NONE, UNIT, SUMMON };

    void UpdateIcon(const UnitIconParam& param);
    void UpdateIcon(const SummonIconParam& param);
    // Either of the two. False, and no change, for a record of another kind.
    bool UpdateAnyIcon(const IconParam& param);

    // Shows the value that a list is sorted by above the unit. Until then its level stands there.
    void ChangeUPUIUnit(UnitSortStatus status);

    // What may show. These last until `Reset`.
    void ChangeShowUpUI(bool flag); // the value above a unit; the rarity of a summon
    void ChangeShowRightUP(bool flag); // evolution or arousal
    void ChangeShowPointMark(bool flag);
    void ChangeShowUnderRarity(bool flag); // the rarity, whatever the sorting
    void ChangeElementIcon(bool flag);

    void SetFrontInfo(FrontInfo type) { ShowFrontInfo(type); }
    // Lasts until the icon turns dark or light.
    void ChangeColor(Color color) { Tint(color); }
    void Reset() override;

    IconType Kind() const { return typeIcon; }
    const UnitIconParam& Unit() const { return unit; }
    const SummonIconParam& Summon() const { return summon; }

private:
    void Refresh(const CharaIconParam& param);
    void ShowPlus();
    void ShowEvolutionGlow(int evol);
    void UpdateDark(bool flag);

    Ref<Image> imageBackFrame, imageFrontFrame, imageElementFrame, imageElementIcon, imagePlusTitle;
    Ref<TextureImage> effectEvol;
    std::shared_ptr<Sprite> sprEvol, sprArousal;
    std::vector<Rect> uvEffect; // the strongest glow first
    Color colorDark, colPlus, colPlusDark;

    IconType typeIcon = IconType::NONE;
    UnitIconParam unit;
    SummonIconParam summon;
    UnitSortStatus status = UnitSortStatus::LV;
    bool showUPUI = true, showRU = true, showPoint = true, showUnderRarity = false;
    bool lastDark = false;

    DESCRIBE(CharaIcon, (IconBase), imageBackFrame, imageFrontFrame, imageElementFrame, imageElementIcon,
        imagePlusTitle, effectEvol, sprEvol, sprArousal, uvEffect, colorDark, colPlus, colPlusDark, showUPUI)
};

} // namespace game
