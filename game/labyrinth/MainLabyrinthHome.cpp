/*
 * Runs the labyrinth's home page. CoInit asks for the current status, refreshes the season's
 * model, fills the texts and buttons from both, and then shows the page. The reply's subResult and
 * labyrinthStatus stay in fields, and the click handlers branch on them instead of asking again:
 * the first tells whether the labyrinth is open, the second whether units have been elected. The
 * map and the party editor need elected units, so without them their handlers offer the election
 * instead.
 */
#include "game/labyrinth/MainLabyrinthHome.h"

#include "engine/format/Format.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/help/HelpWindow.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/map/MainLabyrinthMapSelectWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthCorpsMessages.h"
#include "game/social/common/Confirm.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/Tell.h"
#include "game/ui/page_inputs/ExchangePageParam.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

using Labyrinth::Season;

constexpr int ELSE_EXCHANGE = 15;
constexpr auto HELP_NAME = "古代迷宮";
constexpr auto CAUTION_TEXT = "<size=28>ユニット選出が完了していません。\n所持しているユニットの中から\n"
                              "ユニットを選出して\n攻略を開始して下さい。</size>";
constexpr auto DIAMOND_CAUTION_TEXT1 = "ダイヤ{0}個を消費して\nユニットの再選出を行います\nよろしいですか？\n"
                                       "<size=20><color=red>※無償ダイヤから先に消費されます</color></size>";
constexpr auto DIAMOND_CAUTION_TEXT2 = "ユニットの再選出を行うには\nダイヤが{0}個不足しています";

const char* NotOpenText(SubResult refusal)
{
    // Codes other than NO_OPEN share one general sentence, so every refusal has a text.
    return refusal == SubResult::NO_OPEN ? SubResultJudge::MESSAGE_NO_OPEN : "現在開催されていません。";
}

std::string CountText(int itemId)
{
    const int count = Utils::GetItemNum(itemId);
    // The counter word is left out when there are none: 12 gives "12個", 0 gives "0".
    return count > 0 ? fmt::format("{}個", count) : "0";
}

} // namespace

REGISTER(MainLabyrinthHome)

void MainLabyrinthHome::Init(PageParam param)
{
    InitStaging(Labyrinth::BACKGROUND);
    Run(CoInit(std::move(param)));
}

Task MainLabyrinthHome::CoInit(PageParam param)
{
    // Started before the requests so that both run side by side; the page waits for the handle
    // further down.
    const TaskHandle pictures = Run(CoLoadPictures());
    helpWindow = co_await mainManager->mainShare->CoCreate<HelpWindow>();
    helpWindow->Init();

    const auto top = co_await AskServer(SendLabyrinthTop{});
    subResult = top->subResult;
    labyrinthStatus = top->labyrinthTopStatus;
    // The full info is fetched after a reset, or if it has not been asked for yet; otherwise the
    // data already held is brought up to date. Either must happen before ShowCorps, which counts
    // the units in the model.
    if (top->isReset || !Season().isCallInfoAPI)
        co_await Labyrinth::CallInfoAPI();
    else
        Season().UpdateLocalData();

    SetElseParam();
    ShowCorps();
    co_await pictures;
    co_await CoInitEnd(param);
    RaiseUpper();
    // Comes after CoInitEnd, so that the help opens over a finished page.
    if (top->isFirstAccess)
        OnClick_Help();
}

Task MainLabyrinthHome::CoLoadPictures()
{
    ShowPicture(*elseCrystalIcon, PictureAddress::GetItemIconURL(Labyrinth::ELSE_CRYSTAL));
    ShowPicture(*elseLightStoneIcon, PictureAddress::GetItemIconURL(Labyrinth::ELSE_LIGHTSTONE));
    // Only the banner is waited for. The two icons above are merely started and may appear later.
    co_await CoShowPicture(topBanner, PictureAddress::In("image/labyrinth/top", "banner_top"), {.isHeavyCheck = true});
}

void MainLabyrinthHome::Exit(PageParam param)
{
    LowerUpper();
    // Gives back the window that CoInit took from the shared manager. The next visit creates it
    // again.
    mainManager->mainShare->Release<HelpWindow>(true);
    BasePageStagind::Exit(std::move(param));
}

void MainLabyrinthHome::SetElseParam()
{
    elseCrystalText->text = CountText(Labyrinth::ELSE_CRYSTAL);
    elseLightStoneText->text = CountText(Labyrinth::ELSE_LIGHTSTONE);
}

void MainLabyrinthHome::ShowCorps()
{
    const auto& units = Season().unitInfoList;
    // A unit counts only if it passes both tests. With 20 elected and 3 of them fallen, the text
    // reads 17/20 if the rest may fight.
    const auto fit =
        std::ranges::count_if(units, [](const auto& unit) { return unit->IsBattle() && unit->IsSurvival(); });
    const bool isElection = labyrinthStatus.isElection, isOpen = subResult == SubResult::SUCCESS;
    unitNumText->text = isElection ? fmt::format("出撃可能ユニット {}/{}", fit, units.size()) : "未選出状態";
    unitNumText->color = isOpen ? openColor : closedColor;
    // The flag is the index: false takes label 0, true label 1. With fewer than two labels, at
    // throws.
    unitButtonText->text = unitButtonLabels.at(isElection);
    unitButton->SetInteravtable(isOpen);
    partyEditButton->SetInteravtable(isOpen);
    unitRecoveryButton->SetInteravtable(isElection);
    unitRecoveryButtonText->text = std::to_string(labyrinthStatus.costDiamond);
}

void MainLabyrinthHome::Open(SubPage page, PageParam param)
{
    PlaySound("OK2");
    mainManager->main->SetPage(page, std::move(param), FadeType::Page);
}

Task MainLabyrinthHome::CoOfferElection()
{
    if (co_await CoConfirm(CAUTION_TEXT))
        mainManager->main->SetPage(SubPage::LabyrinthUnitElection, nullptr, FadeType::Page);
}

Task MainLabyrinthHome::OnClick_MapButton()
{
    // The season is tested before the election, so out of season the player learns why the map is
    // closed and is not sent to choose units.
    if (subResult != SubResult::SUCCESS)
        Tell(NotOpenText(subResult));
    else if (labyrinthStatus.isElection)
        selectWindow->Open(*mainManager, labyrinthStatus.unlockLabyrinthIds, labyrinthStatus.isElection);
    else
        co_await CoOfferElection();
}

void MainLabyrinthHome::OnClick_UnitButton()
{
    Open(labyrinthStatus.isElection ? SubPage::LabyrinthUnitElectionConfirm : SubPage::LabyrinthUnitElection);
}

Task MainLabyrinthHome::OnClick_PartyEdit()
{
    // The season needs no test here, as ShowCorps enables this button only if the page's first
    // reply was SUCCESS.
    if (labyrinthStatus.isElection)
        Open(SubPage::LabyrinthEdit);
    else
        co_await CoOfferElection();
}

Task MainLabyrinthHome::OnClick_UnitRecoveryButton()
{
    // With a cost of 50 and 30 diamonds held, 20 are missing and the purchase is offered. At zero
    // or below the balance is enough, and the player is asked to confirm the cost.
    const int missing = labyrinthStatus.costDiamond - Share::Get().param.userInfo.TotalDiamond();
    if (missing > 0) {
        if (co_await CommonDialog().PresetOpenCancelDiamond(
                Labyrinth::Utils::TITLE, Format(DIAMOND_CAUTION_TEXT2, missing))
            == ButtonResultID::BUTTON_2)
            mainManager->costManager->OpenBuyDiamondWindow();
    } else if (co_await CoConfirm(Format(DIAMOND_CAUTION_TEXT1, labyrinthStatus.costDiamond))) {
        co_await CoResetElection();
    }
}

Task MainLabyrinthHome::CoResetElection()
{
    const auto reply = co_await AskServer(SendLabyrinthReset{});
    // Both balances are taken from the reply before its code is looked at, so a refusal updates
    // them too.
    Share::Get().param.userInfo.SetDiamonds(reply->payDiamond, reply->freeDiamond);
    subResult = reply->subResult;
    if (subResult == SubResult::SUCCESS)
        mainManager->main->SetPage(SubPage::LabyrinthUnitElection, nullptr, FadeType::Page);
    else
        Tell(subResult == SubResult::NO_DIAMOND ? SubResultJudge::MESSAGE_NO_DIAMOND : NotOpenText(subResult));
}

void MainLabyrinthHome::OnClick_Exchange()
{
    Open(SubPage::ExchangePage, std::make_shared<ExchangePageParam>(ELSE_EXCHANGE));
}

void MainLabyrinthHome::OnClick_Help()
{
    helpWindow->CategoryOpen(HELP_NAME, false, false);
}

} // namespace game
