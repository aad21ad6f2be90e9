/*
 * Each value destroys the cells of the last and makes new objects, placed at multiples of `width`.
 */
#include "game/ui/widgets/NumSprite.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"

namespace game {

REGISTER(NumSprite)

void NumSprite::SetValue(int value)
{
    showValue = std::max(value, 0);
    // The list is emptied here, as `AddCell` fills it again with the new cells.
    for (Object* cell : std::exchange(numSpriteGird, {}))
        Destroy(cell);

    const std::string text = std::to_string(showValue);
    const int length = static_cast<int>(text.size());
    for (int index = 0; index < length; ++index)
        AddCell(fmt::format("Num{}", index), digits.at(text[index] - '0'), index);
    // For 25 the digits take cells 0 and 1 and the sign takes cell 3, which leaves cell 2 empty.
    AddCell("percent", anything, length + 1);
    showSprite->size = {width * (length + 1), heigth};
}

void NumSprite::AddCell(std::string name, std::shared_ptr<Sprite> sprite, int cell)
{
    Object& object = NewObject(std::move(name), showSprite);
    object.anchoredPosition.x = width * cell;
    Image& image = object.Add<Image>();
    image.sprite = std::move(sprite);
    image.SetNativeSize();
    numSpriteGird.push_back(&object);
}

} // namespace game
