/*
 * Shows the party before a labyrinth battle, leads to its detail and edit pages, and starts the
 * battle. CoInit creates the shared windows and ties the party window's events to the methods
 * here; Open then sets the battle id on which Battle and all that follows rest. A start has to
 * pass the cost check, the objections to the party and the server. On success Depart takes over
 * the reply's hit points, stores the drops and changes the scene.
 */
#include "game/labyrinth/map/MainLabyrinthMapPartyWindow.h"

#include "game/battle/flow/DropFile.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/corps/MainLabyrinthEdit.h"
#include "game/labyrinth/magic_stones/MagicStoneConfrim.h"
#include "game/labyrinth/magic_stones/OwnedStones.h"
#include "game/labyrinth/map/MainLabyrinthMap.h"
#include "game/labyrinth/map/MainLabyrinthMapIcon.h"
#include "game/labyrinth/map/MainLabyrinthMapQuestItem.h"
#include "game/labyrinth/map/Sortie.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"
#include "game/party/windows/PartyWindow.h"
#include "game/social/common/Confirm.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/units/detail/SummonDetailWindow.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {
namespace {

using KindParam::Category;
using Labyrinth::Season;

// Looked up at each use rather than kept, so a change of the current party shows at once.
const Labyrinth::Party& Corps()
{
    return Season().partyInfo.Current();
}

} // namespace

REGISTER(MainLabyrinthMapPartyWindow)

Task MainLabyrinthMapPartyWindow::CoInit(Ref<MainLabyrinthMap> page)
{
    map = page;
    mainManager = page->mainManager;
    // Hidden before the first wait, so that the window isn't seen while the others are being
    // created.
    Hide(obj);
    MainShareManager& shared = *mainManager->mainShare;
    co_await UnitDetailWindow::CoCreate(mainManager);
    co_await shared.CoCreate<SummonDetailWindow>();
    co_await shared.CoCreate<MagicStoneEffectWindow>();
    partyWindow = co_await shared.CoCreate<PartyWindow>();
    partyWindow->Host().SetParent(partyRoot);
    co_await partyWindow->CoInit(mainManager, true);

    // The events are tied last, when the windows that their handlers fetch from mainShare have
    // been created.
    partyWindow->unitPressEvent.Set([this](int masterId, int) { OnUnitDetailWindow(masterId); });
    partyWindow->summonPressEvent.Set([this](int masterId, int) { OnSummonDetailWindow(masterId); });
    partyWindow->magicStoneClickEvent.Set([this](int index) { OnClickMagicStoneIconButton(index); });
    // The event gives a slot, while OpenDetail wants the id of the stone in it; at() throws for a
    // slot the party doesn't have.
    partyWindow->magicStonePressEvent.Set(
        [this](int index) { OpenDetail(Category::MagicStone, Corps().stigmata.at(index)); });
    partyWindow->magicStoneEffectButtonEvent.Set(
        [this] { mainManager->mainShare->Get<MagicStoneEffectWindow>()->Open(); });
}

void MainLabyrinthMapPartyWindow::Release()
{
    // Null until CoInit has created the party window; before that there is nothing to undo here.
    if (!partyWindow)
        return;
    partyWindow->Release();
    mainManager->mainShare->Release<PartyWindow>();
    mainManager->mainShare->Release<MagicStoneEffectWindow>();
}

const LabyrinthTypeBattleData& MainLabyrinthMapPartyWindow::Battle() const
{
    // At needs an id with a row, so Open has to have set one before this is called.
    return Tables().GetTable<LabyrinthTypeBattleData>().At(labyrinthTypeBattleDataId);
}

void MainLabyrinthMapPartyWindow::Open(int labyrinthTypeBattleDataId, bool isPlaySE)
{
    // Set first, because Battle() below reads the member.
    this->labyrinthTypeBattleDataId = labyrinthTypeBattleDataId;
    UIWindowBase::Open({}, isPlaySE);
    partyWindow->PartyUpdate(PartyWindow::PartyType::Labyrinth);
    item->DrawItem(*mainManager, Battle());
}

void MainLabyrinthMapPartyWindow::Remember(Category category, int detailId) const
{
    // Without arguments the cookie names no detail, only this window and its battle.
    Main::SetCookie(MainLabyrinthMap::Cookie{detailId, category, true, labyrinthTypeBattleDataId});
}

// Takes the same pair of category and id that Remember stores, so a stored detail can be opened
// again through here.
void MainLabyrinthMapPartyWindow::OpenDetail(Category category, int masterId)
{
    if (category == Category::Unit)
        OnUnitDetailWindow(masterId);
    else if (category == Category::Summon)
        OnSummonDetailWindow(masterId);
    else if (category == Category::MagicStone)
        OpenOwnedStone(*mainManager, masterId, Guard(this, [=, this] { Remember(category, masterId); }));
}

void MainLabyrinthMapPartyWindow::OnUnitDetailWindow(int masterId)
{
    // A unit that the season doesn't know opens nothing.
    const auto unit = Season().GetUnitInfo(masterId);
    if (!unit)
        return;
    // Remembers the masterId and not the uniqueId of the link, since OnUnitDetailWindow finds its
    // unit by the former. The cookie is set before the page changes.
    const auto onLink = [=, this](int64_t uniqueId, UnitDetailTransition type) {
        Remember(Category::Unit, masterId);
        Utils::TransPageByUnitDetail(*mainManager, uniqueId, type);
    };
    // Swiping the party is off while the detail is open, and the close callback turns it on again.
    partyWindow->ChangeSwipeActionFlag(false);
    mainManager->mainShare->Get<UnitDetailWindow>()->OpenLabyrinthUnitDetailWindow(
        *unit, Guard(this, onLink), Guard(this, [this](int64_t) { partyWindow->ChangeSwipeActionFlag(true); }));
}

void MainLabyrinthMapPartyWindow::OnSummonDetailWindow(int masterId)
{
    // Here the id comes from the window, and it need not be the one that the window was opened
    // with.
    const auto onLink = [this](int id, SummonDetailTransition type) {
        Remember(Category::Summon, id);
        Utils::TransPageBySummonDetail(*mainManager, id, type);
    };
    // The party window may be gone by the time the detail closes, hence the check.
    const auto onClose = [this] {
        if (partyWindow)
            partyWindow->ChangeSwipeActionFlag(true);
    };
    partyWindow->ChangeSwipeActionFlag(false);
    mainManager->mainShare->Get<SummonDetailWindow>()->OpenSummonDetailWindow(
        masterId, *mainManager, Guard(this, onClose), Guard(this, onLink));
}

void MainLabyrinthMapPartyWindow::OnClickEditButton()
{
    Remember();
    PlaySound("OK2");
    mainManager->main->SetPage(SubPage::LabyrinthEdit, nullptr, FadeType::Page);
}

void MainLabyrinthMapPartyWindow::OnClickMagicStoneIconButton(int index)
{
    // A false result leaves the cookie as it was.
    if (MainLabyrinthEdit::ChooseStigma(*mainManager, Corps(), index))
        Remember();
}

Task MainLabyrinthMapPartyWindow::OnClickQuestStartButton()
{
    Signal<bool> hasRoom;
    // The answer comes through the signal, and a no ends the start without a further message from
    // here.
    mainManager->costManager->CheckQuest(0, hasRoom);
    if (!co_await hasRoom)
        co_return;
    // An objection ends the start outright. The question is put only for an unarmed party, as the
    // || skips it for the others, and a refusal sends nothing.
    if (const std::string objection = Labyrinth::ObjectionToSortie(Corps(), Battle()); !objection.empty())
        Tell(objection);
    else if (!IsUnarmed(Corps()) || co_await CoConfirm(Labyrinth::Utils::MESSAGE_CONFIRM_NO_EQUIP))
        co_await SendQuestStart();
}

Task MainLabyrinthMapPartyWindow::SendQuestStart()
{
    SendLabyrinthQuestStart request;
    request.iconId = Season().lastLabyrinthIconDataId;
    // partyIndex counts from 0 and the request from 1, so the first party is sent as 1. Depart
    // does the same for partyNo.
    request.partyId = Corps().partyIndex + 1;
    for (const auto& unit : MembersOf(Corps()))
        request.unitList.push_back({.id = unit->masterId, .maxHp = unit->maxHp, .hp = unit->hp});

    const auto reply = co_await AskServer(request);
    // A labyrinth no longer open leads to the retreat, with the sound after it. Any other result
    // leaves the window as it is.
    if (reply->subResult == SubResult::SUCCESS) {
        Depart(*reply);
    } else if (reply->subResult == SubResult::NO_OPEN) {
        co_await Labyrinth::Utils::CoRetreat(mainManager);
        PlaySound(soundClose);
    }
}

void MainLabyrinthMapPartyWindow::Depart(const ReceiveLabyrinthQuestStart& reply)
{
    // The server's hit points replace the local ones; a unit that the season doesn't have is
    // passed over.
    for (const auto& told : reply.unitList) {
        if (const auto unit = Season().GetUnitInfo(told->id)) {
            unit->hp = told->hp;
            unit->maxHp = told->maxHp;
        }
    }
    PlaySound("QuestStart");
    // May be null: the battle then starts with all three missions false and the quest as not
    // cleared.
    const MainLabyrinthMapIcon* icon = map->LastIcon();
    const QuestStartData start{.partyIds = MainLabyrinthEdit::SlotsOf(Corps()),
        .questId = Battle().quest_id(),
        .battleId = Tables().GetQuestListDataTable().At(Battle().quest_id()).battle_id,
        .partyNo = Corps().partyIndex + 1,
        .mission = icon ? icon->data.missions : std::array<bool, 3>{},
        .questType = QuestType::Labyrinth,
        .serverQuestType = ToInt(QuestType::Labyrinth)};
    Share::Get().save.isClearedQuest = icon && icon->isClear();
    // Stored before the change of scene, which comes last.
    BattleUtils::SaveDrop(ReceiveQuestStart::ToJson(reply.dropList));
    mainManager->main->ChangeSceneLabyrinthBattle(start, Season().lastLabyrinthIconDataId, Battle().battle_limit_sec);
}

} // namespace game
