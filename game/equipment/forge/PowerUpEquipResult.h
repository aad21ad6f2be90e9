// The page PowerUpEquipResult: a weapon's new strength or ability, or a magic stone's new level, before and after.
// Whoever sent the request calls one of the three setters, and then opens it.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/equipment/forge/EquipResultPage.h"

namespace engine {
class Text;
}

namespace game {

class PowerUpEquipResult : public EquipResultPage {
public:
    struct Ability {
        SkillParam::StatusType abilityType{};
        float value = 0;
    };

    // `matCnt` is the number of slots that were used.
    static void SetParamEnhance(int masterId, int matCnt, int strValBefore);
    static void SetParamGrant(int masterId, int matCnt, WeaponListData::Ability before, WeaponListData::Ability after);
    // Also prepares the stone's own page for the new level.
    static void SetParamMagicStone(
        int masterId, int matCnt, int levelBefore, std::vector<Ability> before, std::vector<Ability> after);

private:
    enum class Type { Enhance, Grant, MagicStone };
    struct Cookie {
        static constexpr auto KEY = SubPage::PowerUpEquipResult;

        Type type = Type::Enhance;
        int masterId = 0, matCnt = 0, strValBefore = 0;
        std::vector<Ability> abilityBefore, abilityAfter;
    };

    Staging Prepare() override;
    void Leave() override;
    void ShowAbilities(const Cookie& cookie, size_t count);

    Ref<Text> titleText, nameText;
    // Each has the texts "Caption", "BeforeText" and "AfterText"; the first two also "PlusText".
    Ref<Object> strvalLayout, attackLayout;
    std::vector<Ref<Object>> abilityLayouts;

    DESCRIBE(PowerUpEquipResult, (EquipResultPage), titleText, nameText, strvalLayout, attackLayout, abilityLayouts)
};

} // namespace game
