// Shows one of the template's comic panels, each called "ui_icon_scenario_<key>". No command of a script drives it.
#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Animator;
class Image;
class Sprite;
} // namespace engine

namespace game::adv {

class MangaController : public Component {
public:
    // An empty key hides it, and one without a panel is logged. With `opt` 1 the state of the key's name plays.
    void ChangeSprite(const std::string& key, int opt);
    const std::string& Current() const { return current; }
    bool IsEnable() const;

private:
    void ShowPanel(const std::string& key, bool animates);
    void FadeTo(Color color, Callback<> onEnd = {});

    OptionalRef<Animator> animator;
    Ref<Image> image;
    std::vector<std::shared_ptr<Sprite>> sprite_src;
    std::string current;
    Tween fading;

    DESCRIBE(MangaController, (Component), animator, image, sprite_src)
};

} // namespace game::adv
