// Plays a press and a release on a button, in real time, through an animator that it adds to its object. Nothing in the
// game uses it yet.
#pragma once

#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Animator;
class Controller;
} // namespace engine

namespace game::Kro {

class ButtonScale : public Component, public PressHandler {
public:
    void OnPointerDown(const PointerEvent&) override { Play(up); }
    void OnPointerUp(const PointerEvent&) override { Play(down); }
    void OnStop();

    std::shared_ptr<Controller> controller;
    std::string up = "ButtonScale@Up"; // on the press
    std::string down = "ButtonScale@Down";

private:
    void OnStart() override;
    void Play(const std::string& state);

    Ref<Animator> animator;

    DESCRIBE(ButtonScale, (), controller, up, down)
};

} // namespace game::Kro
