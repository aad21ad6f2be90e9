// Swallows every touch while its switch is on or somebody holds it.
//
// The switch is plain: the last call wins, whoever made the one before. A task that wants no touches while it works
// takes a hold instead, which ends with the task however that ends, and which nobody's switching off takes away. It
// pauses while the common dialog asks:
//
//     Task MainShop::CoBuy() { const TouchHold hold; … }
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class TouchHold;

class TouchBlock : public Component {
public:
    void Set(bool isBlock);
    bool Get() const;
    // For the common dialog: whoever holds touches may be waiting for its answer, and holds them again after it.
    void PauseHolds(bool isPaused);

private:
    friend class TouchHold;
    void Apply();

    bool isOn = false, arePaused = false;
    std::vector<const TouchHold*> holds;
    Ref<Object> obj;
    DESCRIBE(TouchBlock, (Component), obj)
};

class TouchHold {
public:
    TouchHold();
    explicit TouchHold(TouchBlock& block); // in place of the global one
    TouchHold(const TouchHold&) = delete;
    ~TouchHold();

    // For a window that has come to stand: whoever else holds touches may be waiting for its answer.
    void EndOthers() const;

private:
    Ref<TouchBlock> block;
};

// The global one.
void BlockTouches(bool isBlock);
bool AreTouchesBlocked();
// Switches it off and ends every hold. For a page that asks for a tap before its `Init` has finished.
void LetTouchesIn();

} // namespace game
