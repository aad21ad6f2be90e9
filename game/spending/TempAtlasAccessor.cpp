/*
 * Answers from the map if it can, else loads the picture under its padded id, such as "0007" for
 * 7.
 */
#include "game/spending/TempAtlasAccessor.h"

namespace game {

REGISTER(TempAtlasAccessor)

void TempAtlasAccessor::GetSprite(int masterId, Callback<std::shared_ptr<Sprite>> callback)
{
    if (const auto kept = sprites.find(masterId); kept != sprites.end()) {
        callback(kept->second);
        return;
    }
    const std::string name = fmt::format("{:04}", masterId);
    LoadPicture(PictureAddress::In("image/training/" + name, name), Guard(this, [=, this](const Picture& picture) {
        // A failed load is not kept, so the next request for that id tries again.
        if (picture)
            sprites[masterId] = picture.sprite;
        callback(picture.sprite);
    }));
}

} // namespace game
