/*
 * Follows one finger from press to action. OnUpdate remembers the pressed unit in charaObj, and
 * TimePress then decides between a tap, which goes to Skill, and a chain, which LinkStart opens
 * and TandemMode extends with each unit touched. A whole chain that the stones can pay for goes to
 * StartTandem. SetLink has to run before all this, since it fills the tables of members and
 * Tandems that the chain search reads. LinkStart empties charaObj before it makes a chain, so a
 * press is one or the other.
 */
#include "game/battle/tandem/BattleTouchObj.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/TandemNavi.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleTouchObj)

using Tandem::Fallen;
using Tandem::PARTY_SLOTS;

const TandemSkillData* BattleUtils::GetWeaponTandemSkillData(int id)
{
    return Tables().GetTandemSkillDataTable().Find(id);
}

const TandemSkillData* BattleUtils::GetTandemSkillData(const BattleCharaObj*, int skillId)
{
    return GetWeaponTandemSkillData(skillId);
}

bool TandemArray::IsAnyAlive() const
{
    return std::ranges::count(tandemAliveArray, true) > 0;
}

void BattleTouchObj::SetLink()
{
    // The order matters: Begin asks CheckTandemPossible at once, which reads what InitTouchParty
    // fills.
    InitTouchParty();
    Fight().footer->linkstock->Begin();
}

void BattleTouchObj::InitTouchParty()
{
    members = {};
    linkDataArray = {};
    for (BattleCharaObj* unit : Fight().Units()) {
        // Set for empty places too, so that none keeps an old count. It stays at -1 for a unit
        // without a Tandem.
        unit->tandemRequireCount = -1;
        if (!unit->IsFilled())
            continue;
        // Life is left out here, as it changes; PartyNow adds it at each call.
        members.at(unit->selfIndex) = {.isFilled = true,
            .element = static_cast<int>(unit->element),
            .job = static_cast<int>(unit->udata->job),
            .charaId = unit->udata->chara_id,
            .rarity = static_cast<int>(unit->udata->rarity)};
        // In the tutorial -1 stands in for the weapon's Tandem.
        unit->tandemId = Manager().isTutorial ? -1 : unit->weapon.tandemMId;
        const TandemSkillData* tandem = BattleUtils::GetWeaponTandemSkillData(unit->tandemId);
        linkDataArray[unit->selfIndex] = tandem;
        // A Tandem costs a stone for each step of its pattern, so three steps need 3.
        if (tandem)
            unit->tandemRequireCount = static_cast<int>(Tandem::PatternOf(*tandem).size());
    }
}

Tandem::Party BattleTouchObj::PartyNow() const
{
    Tandem::Party party = members;
    for (int slot = 0; slot < PARTY_SLOTS; ++slot)
        party[slot].isAlive = UnitAt(slot).IsAlive();
    return party;
}

TandemArray BattleTouchObj::CheckTandemPossible() const
{
    const Tandem::Party party = PartyNow();
    TandemArray possible;
    for (int slot = 0; slot < PARTY_SLOTS; ++slot) {
        if (!linkDataArray[slot])
            continue;
        const Tandem::Pattern pattern = Tandem::PatternOf(*linkDataArray[slot]);
        // Two searches, two questions: could the pattern ever fit this party, and does it fit now?
        // If the one member who matches a step has fallen, the first is true and the second false.
        possible.tandemOkArray[slot] = !Tandem::FindChain(party, pattern, slot, Fallen::Count).empty();
        possible.tandemAliveArray[slot] = !Tandem::FindChain(party, pattern, slot, Fallen::Refused).empty();
        possible.isTandemOk |= possible.tandemOkArray[slot];
    }
    return possible;
}

void BattleTouchObj::Clear()
{
    NotTandemSkill();
    isTandemEffect = false;
}

void BattleTouchObj::NotTandemSkill()
{
    charaObj = nullptr;
    // The guide is cleared only if there was a chain, so calling this in every stopped frame costs
    // nothing.
    if (std::exchange(chain, std::nullopt))
        navi->Clear();
}

void BattleTouchObj::OnUpdate()
{
    if (!FindManager() || isTandemEffect)
        return;
    // Checked before any input, so a chain is dropped as soon as one of its members falls, even if
    // the finger doesn't move.
    if (IsUpdateStop() || CheckLinkCharaDead())
        return NotTandemSkill();
    if (Kro::Utils::GetMouseButtonDown())
        BeginPress();
    // A chain made by TimePress in this frame is first extended in the next.
    if (chain)
        TandemMode();
    else if (charaObj)
        TimePress();
    if (Manager().isTutorial2)
        Fight().tutorial2->CheckPress(chain.has_value());
}

bool BattleTouchObj::IsUpdateStop() const
{
    const Battle& battle = Fight();
    // Compares phases by their order, so the lesson's phases before the chain must keep the lower
    // values.
    const bool isBeingTaught = Manager().isTutorial2 && battle.tutorial2->phase < BattleTutorial2::Tutorial2TandemNavi;
    return pause || !battle.mainLoop || battle.coUnion->IsBurstTandemRun() || isBeingTaught || AreMonstersDown();
}

bool BattleTouchObj::IsIdle() const
{
    return !charaObj && !chain && !isTandemEffect && !IsUpdateStop() && !Manager().IsPause();
}

bool BattleTouchObj::CheckLinkCharaDead() const
{
    return chain && std::ranges::any_of(chain->Members(), [this](int slot) { return !UnitAt(slot).IsAlive(); });
}

bool BattleTouchObj::CheckCharaStop(const BattleCharaObj& actor)
{
    return !actor.IsAlive() || actor.chara->skill.entry || BattleUtils::IsSkillNG(*actor.chara);
}

BattleCharaObj* BattleTouchObj::HitTestCharaObj() const
{
    const Object* touched = UnderPointer();
    // The touch may land on any part of a unit's box, so the search goes upwards from there.
    // Outside the boxes the answer is null.
    const BattleUnitInfo* box = touched ? touched->FindAbove<BattleUnitInfo>() : nullptr;
    return box ? box->charaObj.Get() : nullptr;
}

void BattleTouchObj::BeginPress()
{
    NotTandemSkill();
    BattleCharaObj* touched = HitTestCharaObj();
    // If the unit can't answer, charaObj stays empty and the rest of this press does nothing.
    if (touched && !CheckCharaStop(*touched))
        charaObj = touched;
    pressTime = 0;
}

void BattleTouchObj::TimePress()
{
    const bool isHeld = Kro::Utils::GetMouseButton();
    if (isHeld)
        pressTime += Clock::RealDelta(); // a finger is no quicker when the battle is
    // A unit that isn't ready goes to the chain in the first frame; a ready one only after 0.3
    // seconds. During a summon the chain can't open, so a held press waits for its end and a
    // lifted one is dropped.
    if (!IsSkillReady(*charaObj) || pressTime > PRESS_TIME) {
        if (!Fight().IsSummonPlaying())
            LinkStart();
        else if (!isHeld)
            charaObj = nullptr;
    } else if (!isHeld) {
        charaObj = nullptr;
        // Passes the unit under the finger at release, which may be another than the one pressed,
        // or none.
        Skill(HitTestCharaObj());
    }
}

void BattleTouchObj::LinkStart()
{
    // The press is used up here even if no chain comes of it, so LinkStart isn't tried again until
    // the next press.
    const int owner = std::exchange(charaObj, nullptr)->selfIndex;
    const TandemSkillData* tandem = linkDataArray.at(owner);
    if (!tandem)
        return;
    const Tandem::Pattern pattern = Tandem::PatternOf(*tandem);
    // A chain that the living can't complete is never opened.
    if (Tandem::FindChain(PartyNow(), pattern, owner, Fallen::Refused).empty())
        return;
    chain.emplace(PartyNow(), pattern, owner);
    navi->SetTandemNavi(*tandem);
    AddTandemLine();
}

void BattleTouchObj::TandemMode()
{
    // Lifting the finger drops the chain, also a whole one that lacked stones.
    if (!Kro::Utils::GetMouseButton())
        return NotTandemSkill();
    const BattleCharaObj* touched = HitTestCharaObj();
    // A finger resting on the last member isn't a new move.
    if (touched && touched->selfIndex != chain->End())
        LinkCheck(touched->selfIndex);
}

void BattleTouchObj::LinkCheck(int slot)
{
    // Members may have fallen since the chain began, so the move is judged by the party as it is
    // now.
    chain->party = PartyNow();
    // A wrong unit costs the whole chain, not just the last step.
    if (!UnitAt(slot).IsAlive() || !chain->MoveTo(slot))
        return NotTandemSkill();
    AddTandemLine();
    CheckTandemInvocation();
}

void BattleTouchObj::AddTandemLine()
{
    PlaySound("SE_Tandem_Tap");
    navi->ShowTandemLine(*chain);
}

void BattleTouchObj::CheckTandemInvocation()
{
    const int stones = static_cast<int>(chain->Members().size());
    // A chain of four needs 4 stones; with 3 it stays drawn but doesn't start. The Tandem is its
    // owner's, whoever was touched last.
    if (chain->IsComplete() && Record().tandemStock >= stones)
        StartTandem(UnitAt(chain->Owner()), stones);
}

} // namespace game
