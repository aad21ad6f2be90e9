/*
 * Opens and closes the windows at a raid's end and passes the player's choices on: the continue
 * window, or one of the windows it holds, carries them out and is reached through the battle's
 * `defeated`. Both notices go through one helper, which clears the screen and then puts the
 * quest's title before the news. Nothing is remembered here; whether a continue is under way is
 * read from the continue window.
 */
#include "game/battle/hud/coop/RaidBattleContinue.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/GiveUpWindow.h"
#include "game/battle/hud/windows/PostingConfirmWindow.h"
#include "game/battle/hud/windows/WindowParts.h"

namespace game {
namespace {

constexpr auto RAID_HOST = "※リタイアを選んだ場合、全ての参加者の\nバトルが終了してしまいます";
constexpr auto RAID_GUEST = "※リタイアを選んだ場合、バトルから離脱し\nアイテムやお金、経験値は得られません";
// Both follow the quest's title directly. Only the first begins with a line break, so only there
// does the title get a line to itself.
constexpr auto TIMEUP_TEXT = "\nが逃走したため\nレイドバトルに敗北しました";
constexpr auto COLLABO_TIMEUP_TEXT = "を見失ったため\nレイドバトルに敗北しました";

} // namespace

REGISTER(RaidBattleContinue)

BattleContinueWindow& RaidBattleContinue::ContinueWindow() const
{
    return *Fight().defeated->battleContinueWindow;
}

void RaidBattleContinue::OpenRaidBattleRetireWindow()
{
    RaidCautionText->text = Fight().defeated->isUnionHost ? RAID_HOST : RAID_GUEST;
    offer->Set(false, BattleContinueWindow::UNLIMITED);
    AnnihilationWindow->Open();
}

void RaidBattleContinue::ResetRaidBattleRetireWindow()
{
    for (BattleWindow* window : {AnnihilationWindow, TimeUpWindow, VictoryWindow})
        window->CloseWindow();
}

void RaidBattleContinue::RaidTimeUp()
{
    Announce(*TimeUpWindow, *TimeUpText, BattleUtils::IsReaction(Fight().Boss()) ? TIMEUP_TEXT : COLLABO_TIMEUP_TEXT);
}

void RaidBattleContinue::RaidVictory()
{
    Announce(*VictoryWindow, *VictoryText, "に勝利しました\nリザルトを表示します");
}

void RaidBattleContinue::Announce(BattleWindow& window, Text& message, const char* news)
{
    // Put away before the notice opens, so that no panel, question or shop is left competing with
    // it.
    ContinueWindow().HidePanels();
    ContinueWindow().giveUpWindow->CloseForce();
    ContinueWindow().CloseDiamondShop();
    message.text = Fight().raid->questTitle + news;
    window.Open();
}

void RaidBattleContinue::ResultScene()
{
    // A change of scene would cut off a continue that is under way.
    if (AnnihilationWindow->IsEndWindowAnim() || ContinueWindow().isContinue)
        return;
    ContinueWindow().postingConfirmWindow->ChangeScene();
}

void RaidBattleContinue::OnClickContinueButton()
{
    ContinueWindow().OnClickContinueButton();
}

void RaidBattleContinue::OnClickGiveUpButton()
{
    // Handed over as the close callback, not called beside it, so that the question follows the
    // closing window.
    AnnihilationWindow->Close([this] { ContinueWindow().giveUpWindow->OpenGiveUpWindow(); });
}

void RaidBattleContinue::OnClickRaidRetireOkButton()
{
    ContinueWindow().giveUpWindow->EndRaidBattle();
}

} // namespace game
