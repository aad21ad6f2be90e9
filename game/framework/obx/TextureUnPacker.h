// Cuts one packed texture into named sprites, and puts them into images by name. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Asset.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Sprite;
class Texture;
} // namespace engine

namespace game::Obx {

class TextureUnPacker : public Component {
public:
    struct Meta {
        std::string fileName;
        Rect rect; // in pixels
        std::shared_ptr<Sprite> sprite; // empty until it is cut

        DESCRIBE(Meta, (), fileName, rect)
    };

    void CreateSpriteAll(const std::shared_ptr<Texture>& texture);
    std::shared_ptr<Sprite> Find(std::string_view fileName) const; // the first of that name, or none
    // Updates every SpriteInfo that is shown on or below the object.
    static void UpdateSpriteAll(const Object& object);

    std::string texturePath, textureName;
    std::shared_ptr<TextAsset> textureSheet;
    std::vector<Meta> metaList;

    DESCRIBE(TextureUnPacker, (), texturePath, textureName, textureSheet, metaList)
};

// Fills the image on its own object.
class SpriteInfo : public Component {
public:
    void UpdateSprite(); // an unknown name empties the image
    void RemoveSprite();

    OptionalRef<TextureUnPacker> textureUnPacker;
    std::string textureName, spriteName;

    DESCRIBE(SpriteInfo, (), textureUnPacker, textureName, spriteName)
};

} // namespace game::Obx
