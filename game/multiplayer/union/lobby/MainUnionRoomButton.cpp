/*
 * Shows the host's or the guest's parts and bars the start through two separate switches,
 * interactable and enabled, so that lifting one leaves the other standing.
 */
#include "game/multiplayer/union/lobby/MainUnionRoomButton.h"

namespace game {

REGISTER(MainUnionRoomButton)

void MainUnionRoomButton::Init(bool isHost)
{
    for (const Ref<Object>& part : forHost)
        part->SetActive(isHost);
    for (const Ref<Object>& part : forGuest)
        part->SetActive(!isHost);
    SetQuestStartButtonEnabled(true);
}

void MainUnionRoomButton::SetAlpha(bool isSomeoneChoosing)
{
    SetActive(hostAlpha, isSomeoneChoosing);
    buttonQuestStart->SetInteravtable(!isSomeoneChoosing);
}

} // namespace game
