/*
 * Takes a guild's name and play style in two steps on one page and asks the server to create it.
 * CoLoad restores the step and entry from the cookie, and Exit writes them back or removes them,
 * depending on inputEnd and the name.
 */
#include "game/guild/settings/MainGroupCreate.h"

#include "engine/controls/InputField.h"
#include "game/guild/GroupConstJudge.h"
#include "game/guild/GroupPages.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/social/GuildMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainGroupCreate)

Task MainGroupCreate::CoLoad(PageParam param)
{
    co_await PopUpPage::CoLoad(param);
    inputEnd = false;
    const Cookie entry = Main::EditCookie<Cookie>();
    playStyleWindow->SetPlayStyleParam(entry.playStyleParam);
    // Called directly so that the next button agrees with the restored name from the start.
    OnValueChanged();
    ShowStep(entry.status);
}

void MainGroupCreate::Exit(PageParam param)
{
    const PlayStyleParam entry = playStyleWindow->GetPlayStyleParam();
    // An entry without a name is dropped, even if play styles were chosen.
    if (inputEnd || entry.groupName.empty())
        Main::RemoveCookie<Cookie>();
    else
        Main::SetCookie(Cookie{createStatus, entry});
    PopUpPage::Exit(std::move(param));
}

void MainGroupCreate::ShowStep(Step step)
{
    createStatus = step;
    SetActive(nameStep, step == Step::Name);
    SetActive(styleStep, step == Step::PlayStyle);
}

void MainGroupCreate::OnValueChanged()
{
    nextButton->SetInteravtable(!playStyleWindow->groupNameInput->GetText().empty());
}

void MainGroupCreate::OnClick_NextButton()
{
    PlaySound("OK2");
    Run(CoChangeLayer(IN_PLACE, [this] { ShowStep(Step::PlayStyle); }));
}

void MainGroupCreate::OnClickBack()
{
    // Leaves the page from the first step only; the second goes back to the name.
    if (createStatus == Step::Name)
        return PopUpPage::OnClickBack();
    PlaySound("WindowClose");
    Run(CoChangeLayer(IN_PLACE, [this] { ShowStep(Step::Name); }));
}

Task MainGroupCreate::CallBack_CreateGroup()
{
    PlaySound("OK2");
    // Set before the await, so an Exit while the reply is still pending already drops the cookie.
    inputEnd = true;
    const PlayStyleParam entry = playStyleWindow->GetPlayStyleParam();
    SendGuildCreate request;
    request.groupName = entry.groupName;
    // The targets must stand in the order of Ids(): time, mood, experience. tuple_cat turns the
    // array into a tuple that can be assigned to the tie.
    std::tie(request.activeTime, request.mood, request.experience) = std::tuple_cat(entry.Ids());
    request.application = entry.autoApplication;

    const auto reply = co_await AskServer(request);
    if (co_await CoJudgeGroup(reply->responseResult))
        OpenGroupInfo(*mainManager, reply->groupId);
}

} // namespace game
