// A character's standing picture, "Prefab/Adv/Character", with the face that lies on it. On the stage a pixel of either
// is a unit, and the character table places the face in pixels from the body's upper left corner.
#pragma once

#include "game/story/player/stage/AdvBaseObject.h"

namespace game {
struct AdvCharacterData;
}

namespace game::adv {

// As long as a fade leaves it translucent, the body is cut out beneath it, lest the body's own face shine through.
class CharacterFace : public AdvBaseObject {
public:
    // Without a sprite the body's own face shows.
    void SetFaceSprite(std::shared_ptr<Sprite> sprite);
    void SetShown(bool shown);
    void BeginFade(std::shared_ptr<Sprite> sprite);
    void EndFade();

    std::string prevFace; // the expression last asked for
    Ref<Image> maskImage; // the body is its child

private:
    void OnUpdate() override;

    bool isFading = false;

    DESCRIBE(CharacterFace, (AdvBaseObject), maskImage)
};

class SpriteCharacter : public AdvBaseObject {
public:
    static constexpr float BODY_IMAGE_SIZE = 1024;
    // The stage covers a wide screen, but the figures grow only with its height, and so keep their heads.
    static float ShareOfStage();

    // A hidden picture at its resting point. None for a character that the table or the content host lacks.
    static TaskOf<Ref<Object>> Load(std::string key);

    // Nothing happens to one who has a single face.
    void ChangeFace(const std::string& expression, std::shared_ptr<Sprite> sprite);

    // Who does not speak is darker, and a little smaller.
    bool IsDimmed() const { return offFlag; }
    void OnTalk();
    void OffTalk();
    // These change the size alone, at once.
    void SetOnScale();
    void SetOffScale();
    // For one who is being greyed behind the speaker.
    void CheckCharacter();

    Ref<CharacterFace> faceImage; // empty for one who has a single face

private:
    void OnUpdate() override;
    void Dress(const AdvCharacterData& data, std::shared_ptr<Sprite> body);
    void Shade(float brightness);
    Vec3 DimmedScale() const;

    bool offFlag = false;

    DESCRIBE(SpriteCharacter, (AdvBaseObject), faceImage)
};

} // namespace game::adv
