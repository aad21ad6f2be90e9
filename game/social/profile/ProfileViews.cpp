/*
 * Turns a received profile into the party panel, with its totals, and the lending panel, with a
 * tab for each summon. In both, a master id of 0 means there is nothing to show. ProfileLending
 * copies the summons and keeps the manager, because Selected and ChangeLendInfo go on using them
 * after Draw; Draw must therefore run before a tab change is handled.
 */
#include "game/social/profile/ProfileViews.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/rules/UnitParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/CharaIconParam.h"
#include "game/model/Summon.h"
#include "game/party/windows/PartySlot.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(ProfileParty)
REGISTER(ProfileLending)

OtherUnitInfo UnitOf(const ReceiveProfileGet::OtherUnit& unit)
{
    OtherUnitInfo info;
    // An id missing from the table skips Set and leaves masterId at 0, which callers test before
    // they use the rest.
    if (Tables().GetUnitListDataTable().Contains(unit.unitMId)) {
        info.Set(unit.unitMId, unit.lv, unit.exp, unit.technic, unit.limit, unit.weaponMId, unit.weaponAbilityId,
            unit.weaponStrength, unit.accessoryMId, *unit.evol, unit.index);
    }
    return info;
}

void ProfileParty::Draw(const ReceiveProfileGet& profile, MainManager& manager)
{
    int64_t totalHp = 0, totalAtk = 0, totalPower = 0;
    for (size_t slot = 0; slot < slots.size(); ++slot) {
        // at throws if the profile has fewer party entries than the panel has slots.
        const OtherUnitInfo unit = UnitOf(profile.party.at(slot));
        UnitIconParam icon;
        if (unit.masterId != 0) {
            const auto& chara = unit.chara;
            // The icon takes an int, so larger hit points are capped: 3,000,000,000 becomes
            // 2,147,483,647. The total adds the capped value, in 64 bits so that several such
            // units do not overflow it.
            const int hp = static_cast<int>(std::min<int64_t>(chara.hp, INT32_MAX));
            icon.Set(unit.masterId, unit.lv, hp, chara.attack, chara.speed, chara.technic, unit.limit,
                unit.evoltree->CurrentLevel(), false, 0);
            totalHp += hp;
            totalAtk += chara.attack;
            totalPower += Utils::GetCharaPower(chara);
        }
        // Drawn for an empty slot too, with a default icon, so that no unit from an earlier
        // profile stays visible.
        slots[slot]->Draw(*manager.poolManager, icon);
    }
    textHP->text = std::to_string(totalHp);
    textAtk->text = std::to_string(totalAtk);
    textPower->text = std::to_string(totalPower);
    iconPowerRank->sprite = manager.main->atlasAccessor->GetBattlePowerRankIcon(totalPower);
}

void ProfileLending::Draw(const ReceiveProfileGet& profile, MainManager& manager)
{
    mainManager = &manager;
    lend.assign(profile.lend.begin(), profile.lend.end());
    // The size of lend is the number of unlocked tabs. With a limit of 3 it becomes 4: surplus
    // summons are cut off and missing ones are added as empty entries.
    lend.resize(Utils::GetLendLimit(std::max(profile.rank, 0)) + 1); // the first slot is always open
    for (size_t tab = 0; tab < tabs->buttonEXGroup.size(); ++tab) {
        // Starts as locked. Within lend it becomes the summon's element, or NOT_SET if the table
        // has no such summon.
        int type = NOT_RELEASE;
        if (tab < lend.size()) {
            const SummonListData* row = Tables().GetSummonListDataTable().Find(lend[tab].summonMId);
            type = row ? ToInt(row->element) : NOT_SET;
            // Clearing the entry makes Selected return master id 0, so an unknown summon is
            // treated like an empty tab.
            if (!row)
                lend[tab] = {};
        }
        ButtonEx& button = *tabs->buttonEXGroup[tab];
        button.SetInteravtable(type != NOT_RELEASE);
        // type is used directly as an index, up to NOT_RELEASE, which is 8, so at needs nine
        // sprites in the order of the elements, NOT_SET and NOT_RELEASE.
        button.At<Image>("Icon").sprite = sprsLendTab.at(type);
    }
    ChangeLendInfo();
}

ReceiveProfileGet::OtherSummon ProfileLending::Selected() const
{
    const size_t tab = tabs->GetTrueNum();
    return tab < lend.size() ? lend[tab] : ReceiveProfileGet::OtherSummon();
}

void ProfileLending::ChangeLendInfo()
{
    const auto [masterId, arousal] = Selected();
    // Cleared before the early return, or an empty tab would keep the words of the summon shown
    // before.
    textLendName->text = textLendDesc->text = "";
    if (masterId == 0)
        return iconLend->DrawBlank();

    SummonIconParam icon;
    icon.Set(masterId, arousal, false, 0);
    iconLend->Draw(*mainManager->poolManager, icon);
    Summon summon;
    Utils::SetParamSummon(summon, masterId, arousal);
    // An arousal of 2 appends "+2" to the name; 0 leaves the name bare.
    textLendName->text = arousal > 0 ? fmt::format("{}+{}", summon.name, arousal) : summon.name;
    textLendDesc->text = summon.treaty.description;
}

} // namespace game
