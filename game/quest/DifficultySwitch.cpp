/*
 * Shows the button of the present difficulty and reports a switch through onSwitch.
 */
#include "game/quest/DifficultySwitch.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(DifficultySwitch)

void DifficultySwitch::Set(bool hasHardMode, bool isHard)
{
    SetActive(normalButton, hasHardMode && !isHard);
    SetActive(hardButton, hasHardMode && isHard);
}

void DifficultySwitch::Remember(bool isHard)
{
    // The exchange returns the old value, so the file is written only on a change.
    if (std::exchange(Share::Get().save.isHardButton, isHard) != isHard)
        Share::Get().FileSave();
}

void DifficultySwitch::OnClick(bool isHard)
{
    PlaySound("OK2");
    // Comes before onSwitch, so that listeners find IsHard already changed.
    Set(true, isHard);
    onSwitch(isHard);
}

} // namespace game
