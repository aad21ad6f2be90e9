/*
 * Draws the current deck in a row of slots and keeps its power for TotalPower. Init sets up the
 * pager before the first drawing, which depends on CurrentIndex. UpdateParty goes through the
 * virtual ShowCurrentParty, so the edit window runs the base drawing first, then replaces the
 * title and adds the borrowed summon.
 */
#include "game/party/windows/SimplePartyWindow.h"

#include "engine/format/Format.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/party/LocalParty.h"
#include "game/party/windows/PartySlot.h"
#include "game/party/windows/PartyTotals.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/icons/MainPoolManager.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

namespace game {
namespace {

constexpr auto PARTY_NAME_FORMAT = "パーティー{0}";

} // namespace

REGISTER(SimplePartyWindow)
REGISTER(SimplePartyEditWindow)

void SimplePartyWindow::Init(MainManager& manager)
{
    InitPager(manager, Party::MAX_DECK);
    UpdateParty();
}

void SimplePartyWindow::ShowCurrentParty()
{
    const Party& parties = Share::Get().param.party;
    const auto party = PartyEdit::LocalParty::Of(parties.edit[CurrentIndex()]);
    PartyTotals totals;
    for (const PartyEdit::PartyLocalUnit& unit : party.listUnit) {
        // Each unit names its own slot, so its place in the list doesn't matter; `at` throws if
        // that slot has no node.
        nodes.at(unit.index)->Draw(*mainManager->poolManager, unit);
        totals.Add(unit.hp, unit.atk);
    }
    // The summon sits in the same row of nodes but isn't added to the totals.
    nodes.at(Party::SUMMON_SLOT)->Draw(*mainManager->poolManager, party.summon);
    power = totals.Power();
    status->Set(totals);
    SetTitleName(parties.partyName[CurrentIndex()]);
    SetToggle(CurrentIndex());
}

void SimplePartyWindow::Release()
{
    Share::Get().FileSave();
}

void SimplePartyEditWindow::ShowCurrentParty()
{
    SimplePartyWindow::ShowCurrentParty();
    // Replaces the stored party name that the base has just set. Index 0 gives "パーティー1".
    SetTitleName(Format(PARTY_NAME_FORMAT, CurrentIndex() + 1));

    const Party::Support& borrowed = Share::Get().param.party.support;
    SummonIconParam icon;
    // With no summon borrowed the slot is drawn with a default icon, which clears an earlier one.
    if (borrowed.masterId != 0)
        icon.Set(borrowed.masterId, borrowed.arousal, false, 0);
    support->Draw(*mainManager->poolManager, icon);
    SetActive(objSUpportImage, borrowed.masterId != 0);
}

void SimplePartyEditWindow::OnClickSupport()
{
    PlaySound("OK2");
    Main& main = *mainManager->main;
    const MainUnion& room = MainUnion::Get(main);
    // Stored before SetPage, so the cookie is in place when the next page starts. The room page it
    // names depends on whether the player is the host or a guest.
    SupportSummonSelectCookie::Set({.bg = main.bgManager->currentBgName,
        .id = room.myself.IsHost() ? SubPage::UnionBattleRoomSelectHost : SubPage::UnionBattleRoomSelectGuest,
        .enemyElement = room.bossElement,
        .type = SupportType::UNION,
        .isHistory = true});
    main.SetPage(SubPage::SupportSummonSelect);
}

} // namespace game
