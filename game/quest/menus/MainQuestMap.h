// The world map behind the chapters. It pans and zooms to a chapter on the same picture, and fades to one on another.
// A chapter without a row lies at the middle of chapter 1's map. A picture that doesn't come is left out.
#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "game/assets/PictureAddress.h"

namespace engine {
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;

class MainQuestMap : public Component {
public:
    enum class Part { Banner, Number, Story };

    static PictureAddress PictureOf(int chapter, Part part);
    static Vec2 GetChapterPos(int chapter);
    static Vec2 GetChapterScl(int chapter);

    // Loads the maps up to that chapter, and shows it.
    Task CoInit(int chapter);
    void Release();

    // At once, and without the chapter's two labels.
    void SetPosition(int chapter);
    // The labels come in at the end of the move.
    void SetPositionTween(int chapter, Ease ease, float duration);

    bool IsMoving() const override { return crossFade.IsRunning(); }

private:
    Task CoLoadMap(std::string name);
    void SetMap(int chapter);
    void Place(TextureImage& image, int chapter) const;
    void HideLabels();
    Task CoSetMapCrossFade(int chapter);
    void OnCompleteTween();

    Ref<TextureImage> frontImage, backImage, frameImage, chapterImage, storyImage;
    Ref<AnimatorWrapper> chapterAnim, storyAnim;
    std::map<std::string, std::shared_ptr<Texture>> mapTextureList;
    int current = 0;
    TaskHandle crossFade;

    DESCRIBE(
        MainQuestMap, (Component), frontImage, backImage, frameImage, chapterImage, storyImage, chapterAnim, storyAnim)
};

} // namespace game
