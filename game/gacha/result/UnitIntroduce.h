// A new unit greets the player: its picture, its name, a line and its voice. Once it stands, a tap closes it.
// The gacha has one of its own; everybody else uses the shared one, through `CoGreet`.
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"
#include "engine/scene/Waits.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Particles;
class Text;
class Texture;
class TextureImage;
} // namespace engine

namespace game {

class AnimatorWrapper;
class MainManager;

class UnitIntroduce : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("UnitIntroduce");

    // These end when it has closed, and at once for a unit that has no introduction.
    static Task CoGreet(Ref<MainManager> manager, int masterId, std::string bg);
    Task CoIntroduce(Ref<MainManager> manager, int masterId, std::shared_ptr<Texture> character);

private:
    void OnTap() { tapped(); }

    Signal<> tapped;

    Ref<Object> obj, prompt;
    Ref<TextureImage> imageChara, backBg;
    Ref<Text> textName, textMsg;
    Ref<Particles> particle;
    Ref<AnimatorWrapper> animWrapper;

    DESCRIBE(
        UnitIntroduce, (Component), obj, prompt, imageChara, backBg, textName, textMsg, particle, animWrapper, OnTap)
};

} // namespace game
