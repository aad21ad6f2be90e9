// The reveal of something rare that the player has just got: its large picture, its rarity and a fanfare. When that has
// played, a tap closes it, and a unit then introduces itself. A picture that cannot be had is done without.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Sprite;
class Text;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;
class MainManager;

class RareDropStaging : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("RareDropStaging");

    // Makes the shared window, and ends when the reveal and the introduction are over.
    static Task CoReveal(Ref<MainManager> manager, KindParam::Category type, int id);

    // Without an introduction.
    Task CoOpenRareDrop(KindParam::Category type, int id, std::string bg);

private:
    void onClickClose() { tapped(); }

    Ref<Object> obj, objTouchScreen;
    Ref<AnimatorWrapper> animWindow;
    Ref<TextureImage> rawImageDrop, backBg;
    Ref<Image> imageRare;
    Ref<Text> textName;
    std::vector<std::shared_ptr<Sprite>> sprImageRares; // by rarity
    Signal<> tapped;

    DESCRIBE(RareDropStaging, (Component), obj, objTouchScreen, animWindow, rawImageDrop, backBg, imageRare, textName,
        sprImageRares, onClickClose)
};

} // namespace game
