/*
 * Each answer runs one coroutine, whose steps wait for each other: the report to the server, the
 * callback, the closing, and then the page change if the player agreed.
 */
#include "game/quest/list/MainQuestInductionOpinion.h"

#include "game/net/api/AskServer.h"
#include "game/net/messages/info/OptionMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainQuestInductionOpinion)

void MainQuestInductionOpinion::Open(MainManager& mainManager, Callback<> onComplete)
{
    this->mainManager = mainManager;
    this->onComplete = std::move(onComplete);
    UIWindowBase::Open();
}

void MainQuestInductionOpinion::OnAnswer(bool goToOpinion)
{
    PlaySound("OK2");
    Close(goToOpinion);
}

Task MainQuestInductionOpinion::CloseWindow(bool goToOpinion)
{
    co_await AskServer(SendOpinionShow{});
    onComplete();
    Signal closed;
    // Named in full because the class's own Close(bool) hides the base's and would start this
    // coroutine again.
    UIWindowBase::Close(closed, false);
    co_await closed;
    if (goToOpinion)
        mainManager->main->SetPage(SubPage::OpinionHome, {}, FadeType::Page);
}

} // namespace game
