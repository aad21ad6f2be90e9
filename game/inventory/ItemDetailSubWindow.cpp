/*
 * Fills one box in either of two layouts, a headed ability or a plain description; each shows its
 * own parts and hides the other's, since the same box serves both in turn.
 */
#include "game/inventory/ItemDetailSubWindow.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/equipment/AbilityExt.h"

namespace game {

REGISTER(ItemDetailSubWindow)

void ItemDetailSubWindow::SetAbilityWindow(std::shared_ptr<Sprite> sprTitle, SkillParam::StatusType ability, int value)
{
    // NONE skips the lookup, and an ability without data gives null as well. Both hide the whole
    // box and leave its texts as they were.
    const AbilityData* data = ability == SkillParam::StatusType::NONE ? nullptr : Utils::GetAbilityData(ability);
    Host().SetActive(data != nullptr);
    if (!data)
        return;
    Show(heading);
    Show(textAbilityDesc);
    Hide(textDesc);
    imageAbilityTitle->sprite = std::move(sprTitle);
    textAbilityName->text = AbilityExt::ToName(*data, value);
    textAbilityDesc->text = AbilityExt::ToDescription(*data, value);
}

void ItemDetailSubWindow::SetDescWindow(std::string desc)
{
    Show(Host());
    Hide(heading);
    Hide(textAbilityDesc);
    Show(textDesc);
    textDesc->text = std::move(desc);
}

} // namespace game
