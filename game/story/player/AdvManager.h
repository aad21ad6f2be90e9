// One playing of one scenario: it has the script read and its pictures loaded, starts it, and destroys itself with all
// that belongs to it when the story has been stopped. A scenario that cannot be played ends at once.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {
class Adv;
}

namespace game::adv {

class CommandManager;

class AdvManager : public Component {
public:
    // With `isAutoDo` the story begins as soon as it is loaded, and else on `Do`.
    static AdvManager& Load(Adv& advClass, std::string scenario, bool isAutoDo);

    void Do();
    void Stop();
    bool IsLoading() const { return loading.IsRunning(); }
    bool IsPlayEnd() const;
    bool IsMoving() const override { return IsLoading(); }

private:
    void OnLateUpdate() override;
    void PlaceCharacters();
    Task CoLoad(std::string scenario);

    Ref<CommandManager> cmdManager;
    Vec3 characterLayerPos = {0, -565, 0}; // where the characters' feet are
    bool isAutoDo = true;
    TaskHandle loading;

    DESCRIBE(AdvManager, (Component), cmdManager, characterLayerPos)
};

} // namespace game::adv
