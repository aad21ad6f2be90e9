// The panel on which a guild's play style is chosen. It only holds the choices; its page sends them.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class InputField;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;

// The choices are positions among the master rows of their kind.
struct PlayStyleParam {
    std::array<int, 3> Ids() const; // of those rows

    std::string groupName;
    int activeTime = 0, mood = 0, experience = 0;
    bool autoApplication = true;
};

class MainGroupPlaystyleWindow : public Component {
public:
    void SetPlayStyleParam(const PlayStyleParam& param);
    PlayStyleParam GetPlayStyleParam() const;

    Ref<InputField> groupNameInput; // the page says where it stands

private:
    Ref<ButtonEXToggleGroupSingle> activeTime, mood, experience, application;

    DESCRIBE(MainGroupPlaystyleWindow, (Component), groupNameInput, activeTime, mood, experience, application)
};

} // namespace game
