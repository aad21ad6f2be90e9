/*
 * Fills the box with the given texts and the sprite for the type, and shows or hides it.
 */
#include "game/party/edit/SkillDescWindow.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(SkillDescWindow)

void SkillDescWindow::Draw(const std::string& name, const std::string& description, Type type, bool isShown)
{
    Host().SetActive(isShown);
    imageIcon->sprite = GetSprite(type);
    textName->text = name;
    textDescription->text = description;
}

std::shared_ptr<Sprite> SkillDescWindow::GetSprite(Type type) const
{
    // With five sprites, ACCESSORY (7) gets the one at index 4. The list needs at least one.
    return spriteIcons.at(std::clamp<int>(static_cast<int>(type), 0, static_cast<int>(spriteIcons.size()) - 1));
}

} // namespace game
