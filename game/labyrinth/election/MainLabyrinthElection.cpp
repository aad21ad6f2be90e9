/*
 * Keeps the chosen units in selectUnit, as unique ids in the order of choice, and sends them as
 * the season's election. Clicks, the clear button, the automatic choice and the restoring of an
 * earlier state all end in Select, which brings the count, the buttons and the grid in line.
 * Confirming takes two questions, with one about the equipment between them if there was an
 * election before. Only then does CoSend number the units, store them and fetch the season again.
 */
#include "game/labyrinth/election/MainLabyrinthElection.h"

#include "engine/format/Format.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthCorpsMessages.h"
#include "game/party/LocalParty.h"
#include "game/social/common/Confirm.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {
namespace {

using Labyrinth::Season;

// The two sort settings are separate: the first orders the grid, the second holds the player's
// wishes for the automatic choice.
constexpr auto LIST_SORT = SortPageType::Labyrinth_Election_Unit;
constexpr auto AUTO_SORT = SortPageType::LabyrinthUnitElection_ElectedUnit;

constexpr auto FULL_SELECT = "<size=26>選出したユニットで攻略を開始します\nよろしいですか？\n\n</size>";
constexpr auto NOT_FULL_SELECT =
    "<size=26>選出したユニットが上限に達していません\nこの状態で攻略を開始します\nよろしいですか？\n\n</size>";
constexpr auto CAUTION_TEXT1 = "<size=22><color=red>※選出したユニットはユニット再選出か、\n"
                               "4:00のリセットまで変更することはできません。\n</color></size>";
// The placeholder takes the line from CoAskTakeOver. The text without it serves the first
// election, when there is no equipment to take over.
constexpr auto CAUTION_TEXT2 =
    "<size=25><color=red>決定すると次回リセットまで変更できません</color>\n本当によろしいですか？\n{0}</size>";
constexpr auto CAUTION_TEXT3 =
    "<size=25><color=red>決定すると次回リセットまで変更できません</color>\n本当によろしいですか？</size>";

// The season knows its units by master id, while the selection works with unique ids. Units that
// the player no longer owns are left out.
std::vector<int64_t> LastElection()
{
    std::vector<int64_t> units;
    for (const auto& elected : Season().unitInfoList) {
        if (const auto owned = Share::Get().param.FindUnitByMasterId(elected->masterId))
            units.push_back(owned->uniqueId);
    }
    return units;
}

} // namespace

REGISTER(MainLabyrinthElection)

std::vector<int64_t> MainLabyrinthElection::AutoCreateParty(const LeaveUnitEditSort& settings)
{
    std::vector<PartyEdit::PartyLocalUnit> candidates;
    for (const auto& owned : Share::Get().param.stockUnitInfoList) {
        auto unit = PartyEdit::PartyLocalUnit::Get(owned->uniqueId, 0, true);
        unit.SetReferenceValue(settings);
        if (settings.element.Shows(unit.element))
            candidates.push_back(unit);
    }
    // Pairs compare by sort value first and rarity second, both descending: (500, 3), (480, 6),
    // (500, 5) becomes (500, 5), (500, 3), (480, 6). Being stable, the sort keeps full ties in the
    // order of the stock list.
    std::ranges::stable_sort(
        candidates, std::greater(), [](const auto& unit) { return std::pair(unit.sortValue, unit.rarity); });

    std::vector<int64_t> best;
    // With fewer candidates than places all of them are taken: 12 give 12, and 80 give 50.
    for (size_t i = 0; i < std::min(candidates.size(), MAX_ELECTION_UNIT); ++i)
        best.push_back(candidates[i].uniqueId);
    return best;
}

Task MainLabyrinthElection::CoLoad(PageParam param)
{
    co_await CoLoadUnits({LIST_SORT, AUTO_SORT});
    if (param->pageState != PageState::BACK_PAGE)
        selectUnit = LastElection();
    else if (const Cookie* cookie = Main::GetCookie<Cookie>())
        selectUnit = cookie->selectUnitList;
    // The cookie is removed whether it was used or not, so an old selection can't turn up on a
    // later visit.
    Main::RemoveCookie<Cookie>();
    grid->SetCount(listScrollUnit.size(), 0);
    // Passing the selection to itself looks idle, but it is what refreshes the count, the buttons
    // and the cells.
    Select(selectUnit);
}

void MainLabyrinthElection::Exit(PageParam param)
{
    // The selection is kept only when a unit's window is involved. On any other way out it is
    // given up, and the next visit starts from the last election.
    if (detailUId != 0)
        Main::SetCookie(Cookie{selectUnit});
    UnitGridPage::Exit(std::move(param));
}

void MainLabyrinthElection::Select(std::vector<int64_t> units)
{
    selectUnit = std::move(units);
    electionUnitNumtext->text = fmt::format("{}/{}", selectUnit.size(), MAX_ELECTION_UNIT);
    okButton->SetInteravtable(!selectUnit.empty());
    clearButton->SetInteravtable(!selectUnit.empty());
    grid->Redraw();
}

// While there is room the chosen ones are dark; when there is none, the others.
void MainLabyrinthElection::DrawCell(IconGridCell& cell)
{
    EquipUnitParam unit = UnitAt(cell.itemIndex);
    const auto place = std::ranges::find(selectUnit, unit.uniqueId);
    const bool isSelected = place != selectUnit.end();
    unit.flagDark = isSelected != (selectUnit.size() == MAX_ELECTION_UNIT);

    CharaIcon& icon = cell.Chara();
    icon.SetFrontInfo(CharaIcon::FrontInfo::NONE);
    icon.UpdateIcon(unit);
    icon.ChangeUPUIUnit(sort->Settings<UnitSort>().status);
    // The number is the place in the selection counted from 1, so dropping the first unit moves
    // each later one down by one.
    if (isSelected)
        icon.SetCounter(static_cast<int>(place - selectUnit.begin()) + 1);
    icon.SetCounter(isSelected);
}

void MainLabyrinthElection::CallBackSort()
{
    // The selection holds unique ids rather than grid indices, so sorting or filtering the list
    // leaves it intact.
    UpdateUnitSort();
    grid->SetCount(listScrollUnit.size(), 0);
}

void MainLabyrinthElection::OnClickNode(int index)
{
    // The click is tried on a copy. A unit that was in it is erased, otherwise it is added at the
    // end; if that makes 51, the copy is thrown away and nothing changes.
    std::vector<int64_t> units = selectUnit;
    if (std::erase(units, UnitAt(index).uniqueId) == 0)
        units.push_back(UnitAt(index).uniqueId);
    if (units.size() > MAX_ELECTION_UNIT)
        return;
    PlaySound("OK2");
    Select(std::move(units));
}

void MainLabyrinthElection::OnClick_Clear()
{
    PlaySound("OK2");
    Select({});
}

void MainLabyrinthElection::OnClick_Auto()
{
    mainManager->sortManager->SetSortWindow(AUTO_SORT, Guard(this, [this](SortData& settings) {
        sort->Select(LIST_SORT); // the button has taken the look of the window just closed
        if (!settings.flagChange)
            return;
        // The automatic choice replaces the whole selection, including units picked by hand.
        Select(AutoCreateParty(dynamic_cast<LeaveUnitEditSort&>(settings)));
        CallBackSort();
    }));
}

void MainLabyrinthElection::OnClickBack()
{
    PlaySound("WindowClose");
    mainManager->main->SetPage(SubPage::LabyrinthHome, nullptr, FadeType::Page);
}

Task MainLabyrinthElection::OnClick_Ok()
{
    const std::string question = selectUnit.size() == MAX_ELECTION_UNIT ? FULL_SELECT : NOT_FULL_SELECT;
    // An empty selection ends here before any question is asked.
    if (selectUnit.empty() || !co_await CoConfirm(question + CAUTION_TEXT1))
        co_return;
    std::string lastWord = CAUTION_TEXT3;
    // A season that already has elected units asks about their equipment before the last question,
    // so that the last question can show the answer.
    if (!Season().unitInfoList.empty())
        lastWord = Format(CAUTION_TEXT2, co_await CoAskTakeOver());
    if (co_await CoConfirm(lastWord, ""))
        co_await CoSend();
}

TaskOf<std::string> MainLabyrinthElection::CoAskTakeOver()
{
    const ButtonResultID answer = co_await CommonDialog().PresetOpenNoYes(
        Labyrinth::Utils::TITLE, "武器と装飾品の装備状態を\n引き継ぎますか？", {.openSound = ""});
    if (answer == ButtonResultID::CLOSE)
        co_return "";
    // The second button is the yes. The answer stays in the member until CoSend puts it into the
    // request.
    isInheriting = answer == ButtonResultID::BUTTON_2;
    co_return isInheriting ? "装備状態の設定：引き継ぐ" : "装備状態の設定：引き継がない";
}

// The server settles the equipment, so the season is fetched anew.
Task MainLabyrinthElection::CoSend()
{
    SendLabyrinthCorpsSetCorps request;
    request.isTakeOver = isInheriting;
    // Election numbers start at 1, as the index is raised before use. The unit info is filled from
    // the stock, which must contain the id, to get the master id and the sortie limit.
    for (int index = 0; const int64_t uniqueId : selectUnit) {
        Labyrinth::LabyrinthUnitInfo unit;
        unit.Set(*Share::Get().param.GetStockUnitInfo(uniqueId), ++index, true);
        request.unitElectionList.push_back({unit.electionIndex, unit.masterId, unit.maxSortieCount});
    }
    co_await AskServer(request);
    // The home page is opened only after the season has been fetched again, so it finds the new
    // election there.
    co_await Labyrinth::CallInfoAPI();
    mainManager->main->SetPage(SubPage::LabyrinthHome, nullptr, FadeType::Page);
}

} // namespace game
