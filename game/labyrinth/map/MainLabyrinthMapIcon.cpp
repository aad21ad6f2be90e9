/*
 * Turns an icon's state into its pictures and marks, and lays and colours the line between two
 * icons. A line keeps references to its ends: Init needs their positions set, and UpdateLine needs
 * their states updated.
 */
#include "game/labyrinth/map/MainLabyrinthMapIcon.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(MainLabyrinthMapIcon)
REGISTER(MainLabyrinthMapLine)

void MainLabyrinthMapIcon::UpdateIcon(const Data& newData)
{
    data = newData;
    iconImage->SetEnabled(true);
    // A fighting state takes the sprite of its group: ReleasedFighting gives 2, ClearedFighting 1.
    iconImage->sprite = iconSprites.at(isReleased() ? 2 : isClear() ? 1 : 0);
    onIconImage->sprite = GetOnIconSprite();
    SetActive(onIconImage, onIconImage->sprite != nullptr);
    glow->SetActive(isReleased());
    fightingObject->SetActive(isBattle());
    treasureAnim->SetActive(isDrawTreasure());
    nameText->text = dbIconData.name;
    SetActive(nameText->Host().Parent(), !dbIconData.name.empty());
}

std::shared_ptr<Sprite> MainLabyrinthMapIcon::GetOnIconSprite() const
{
    using enum LabyrinthIconData::IconType;
    constexpr int LAST_BATTLE_TYPE = 3;
    const auto type = dbIconData.labyrinth_icon_type;
    if (type == HiddenMap || type == NormalMap)
        return onIconSprites.back();
    // A quest without a battle type has no picture on it, and the null hides the image.
    if (data.battleType == 0 && (type == Quest || type == Begin || type == Scenario))
        return nullptr;
    // Type 2 takes sprite 2; a type outside 1 to 3, such as 4, falls back to sprite 0.
    return onIconSprites.at(data.battleType >= 1 && data.battleType <= LAST_BATTLE_TYPE ? data.battleType : 0);
}

void MainLabyrinthMapLine::Init(MainLabyrinthMapIcon& from, MainLabyrinthMapIcon& to)
{
    fromIcon = &from;
    toIcon = &to;
    // From (0, 0) to (30, 40) the line sits at (15, 20), turned by about 53 degrees and 50 wide.
    const Vec2 start = from.Host().anchoredPosition, way = to.Host().anchoredPosition - start;
    Host().anchoredPosition = start + way * 0.5f;
    Host().SetAngle(glm::degrees(std::atan2(way.y, way.x)));
    Host().SetWidth(glm::length(way));
}

void MainLabyrinthMapLine::UpdateLine()
{
    // One cleared end is enough, but a released end needs the other released too; the clear sprite
    // below takes both ends cleared.
    const bool isBright = fromIcon->isClear() || toIcon->isClear() || (fromIcon->isReleased() && toIcon->isReleased());
    lineImage->SetEnabled(true);
    lineImage->sprite = fromIcon->isClear() && toIcon->isClear() ? clearSprite : waySprite;
    lineImage->color = isBright ? brightColor : dimColor;
}

} // namespace game
