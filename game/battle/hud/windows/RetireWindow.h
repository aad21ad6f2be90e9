// Asks whether the player really wants to leave a running battle, and tells what that costs in this kind of battle.
#pragma once

#include "game/battle/hud/windows/BattleWindow.h"

namespace engine {
class Text;
}

namespace game {

class RetireWindow : public BattleWindow {
public:
    static constexpr auto cautionMsg2 =
        "クエスト開始時に消費したAPは戻りません\nこれまで獲得したアイテムはすべて失われます";

    void OpenRetireWindow();

private:
    const char* Caution() const;
    void OnClickRetireButton();
    void OnClickBackButton();

    Ref<Text> cautionText, cautionUnionHostText;
    Ref<Object> TreasureFrame;

    DESCRIBE(RetireWindow, (BattleWindow), cautionText, cautionUnionHostText, TreasureFrame, OnClickRetireButton,
        OnClickBackButton)
};

} // namespace game
