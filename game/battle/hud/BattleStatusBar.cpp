/*
 * Switches and fills the parts of the battle's top line when told to, and decides nothing about
 * the battle itself. The wave counter and the count-down are separate objects: ShowCountDown only
 * removes the counter, and SetTime brings up the clock.
 */
#include "game/battle/hud/BattleStatusBar.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleIcon.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {

REGISTER(BattleStatusBar)

void BattleStatusBar::Clear()
{
    for (BattleIcon* counter : treasureIcon)
        counter->Clear();
}

void BattleStatusBar::InitCameraChangeButton()
{
    Show(CameraChangeButtonObj);
}

void BattleStatusBar::HideStatusBar()
{
    Hide(WaveObj);
    Hide(UnionBattleTime);
    Hide(TreasureObj);
    // The menu button stays in view but can't be pressed.
    MenuButtonObj->SetInteractable(false);
}

void BattleStatusBar::ShowWave(int present, int last, bool isLabyrinth)
{
    Show(WaveObj);
    wave.number1->Set(present);
    wave.number2->Set(last);
    SetActive(UnionBattleTime, isLabyrinth);
    SetActive(borderImage, isLabyrinth);
    if (isLabyrinth)
        WaveObj->SetLocalPosition(labyrinthWavePlace->LocalPosition());
}

void BattleStatusBar::ShowCountDown()
{
    Hide(WaveObj);
}

void BattleStatusBar::SetTime(int seconds)
{
    // At 0 the digits are still written, but a hidden clock is not brought up.
    if (seconds > 0)
        Show(UnionBattleTime);
    MinuteObj->Set(seconds / BattleHeader::HEX_SYSTEM);
    SecondObj->Set(seconds % BattleHeader::HEX_SYSTEM);
    // Makes the colon blink as the seconds pass: seen at 6, gone at 5.
    ColonObj->color.a = seconds % 2 ? 0 : 1;
}

void BattleStatusBar::SetCameraPicture(int position)
{
    constexpr float UNLIT = 0.25f;
    // A position outside the array leaves all the dots unlit.
    for (int view = 0; view < std::ssize(cameraChangeArray); ++view)
        cameraChangeArray[view]->color.a = view == position ? 1 : UNLIT;
}

} // namespace game
