// The three stigma slots of a party: set, empty, or locked until a rune opens them.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Object.h"
#include "game/model/labyrinth/LabyrinthPartyInfo.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class ItemIcon;
class MainPoolManager;

class MagicStoneConfrim : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("MagicStoneConfrim");

    // A stone that is set shows even beyond the open slots. One that the player lacks counts as none.
    void UpdateIcon(MainPoolManager& pool, const Labyrinth::Party& party);

    Event<int> clickEvent; // of a slot that isn't locked
    Event<int> pressEvent; // of one that is set
    Event<> effectButtonEvent;

private:
    void OnClickIconButton(int index) { clickEvent(index); }
    void OnPressIconButton(int index) { pressEvent(index); }
    void OnClickEffectButton() { effectButtonEvent(); }

    std::vector<Ref<Object>> iconLayouts; // buttons, each with a "Lock", an "Empty" and an "Icon"
    std::array<Ref<ItemIcon>, Labyrinth::Party::STIGMA_SLOTS> itemIcons;

    DESCRIBE(MagicStoneConfrim, (Component), iconLayouts, OnClickIconButton, OnPressIconButton, OnClickEffectButton)
};

// The place kept for a view of what a party's stones do. It shows nothing, so the strip hides its button.
class MagicStoneEffectWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("MagicStoneEffectWindow");

    void Open();

    DESCRIBE(MagicStoneEffectWindow, (Component))
};

} // namespace game
