/*
 * Switches the button between three looks by the expedition's status. While one is running, a task
 * rewrites the remaining time on every frame and puts on the returned look itself once the end
 * time has passed, without another call of Set.
 */
#include "game/home/ExpeditionButton.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/framework/kro/Date.h"
#include "game/net/messages/quest/ExploreMessages.h"

namespace game {

REGISTER(ExpeditionButton)

void ExpeditionButton::Set(int status, int64_t endTime)
{
    using Exploring = ReceiveExploreList::ExploringParam;
    // A countdown left running would go on writing the time and later change the look.
    timer.Stop();
    if (status == Exploring::IDLE)
        Wear(Look::Idle);
    else if (status == Exploring::RUNNING)
        timer = Run(CoUpdateExpeditionTime(endTime));
    else if (status == Exploring::COMPLETED)
        Wear(Look::Back);
}

void ExpeditionButton::Wear(Look look)
{
    icon->sprite = sprites.at(static_cast<size_t>(look));
    badge->SetActive(look != Look::Idle);
    limit->SetActive(look == Look::Away);
    complete->SetActive(look == Look::Back);
}

Task ExpeditionButton::CoUpdateExpeditionTime(int64_t endTime)
{
    Wear(Look::Away);
    while (endTime >= Kro::Date::GetUnixTime()) {
        const int64_t seconds = endTime - Kro::Date::GetUnixTime();
        // 3725 seconds read 01:02:05; hours do not wrap into days, so 90000 seconds read 25:00:00.
        limitText->text = Format("{0:00}:{1:00}:{2:00}", seconds / 3600, seconds / 60 % 60, seconds % 60);
        co_await NextFrame();
    }
    Wear(Look::Back);
}

} // namespace game
