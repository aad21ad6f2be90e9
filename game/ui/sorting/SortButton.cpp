/*
 * Fills the button from one SortButtonParam: the filter mark, the label and the icon, which
 * SetSprite can also change by itself.
 */
#include "game/ui/sorting/SortButton.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(SortButton)

void SortButton::SetSortButton(const SortButtonParam& param)
{
    objOnFilter->SetActive(param.flagFilter);
    label->text = param.label;
    SetSprite(param.sprSort);
}

void SortButton::SetSprite(std::shared_ptr<Sprite> sprite)
{
    imageSortIcon->sprite = std::move(sprite);
    imageSortIcon->SetNativeSize();
}

} // namespace game
