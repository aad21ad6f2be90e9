/*
 * Writes the abilities of a weapon's table row into the window's prepared lines, hides the lines
 * that stay empty, and keeps the caller's callback until OnClickClose passes it to Close.
 */
#include "game/equipment/forge/GrantWindow.h"

#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/equipment/forge/Needs.h"

namespace game {

REGISTER(GrantWindow)

void GrantWindow::Open(int weaponId, Callback<> onComplete)
{
    const WeaponListData* weapon = Tables().GetWeaponListDataTable().Find(weaponId);
    if (!weapon) {
        onComplete();
        return;
    }
    this->onComplete = std::move(onComplete);
    for (size_t i = 0; i < nodeObject.size(); ++i) {
        const auto [type, value] = weapon->abilityList.at(i);
        std::string& text = nodeObject[i]->FindBelow<Text>()->text;
        text = type == SkillParam::StatusType::NONE ? "" : AbilityText(type, value);
        nodeObject[i]->SetActive(!text.empty());
    }
    UIWindowBase::Open();
}

void GrantWindow::OnClickClose()
{
    // The exchange leaves the member empty, so a second close does not call the same callback
    // again.
    Close(std::exchange(onComplete, {}));
}

} // namespace game
