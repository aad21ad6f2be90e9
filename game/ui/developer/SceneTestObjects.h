// What test and viewer scenes are made of. The components act on their own; no code calls them.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

// Plays the state that a file name of the form "model@animation.ext" names, with the Animator on its object.
class SimpleAnimationController final : public Component {
public:
    // Without an "@" these warn and answer "".
    static std::string GetModelName(std::string_view src);
    static std::string GetAnimName(std::string_view src);

private:
    void OnStart() override;

    std::string assetPath, fbxName;

    DESCRIBE(SimpleAnimationController, (Component), assetPath, fbxName)
};

// Drops a spinning copy of `original`, which has a FreeBody, every `interval` seconds.
class InstantateObjects final : public Component {
    void OnCreate() override;
    void OnStart() override;
    Task CoDrop();

    float interval = 1;
    Ref<Object> original;

    DESCRIBE(InstantateObjects, (Component), interval, original)
};

// Moves its object to and fro between two others.
class Bounce final : public Component {
    void OnUpdate() override;

    Ref<Object> pointA, pointB;
    float speed = 1; // world units a second
    bool towardsA = true;

    DESCRIBE(Bounce, (Component), pointA, pointB, speed)
};

namespace StoryViewer {

// `Service<StoryViewer::Data>()`: the chapter to open again when the viewer comes back from a scenario.
struct Data {
    std::string selectNode;
};

} // namespace StoryViewer

} // namespace game
