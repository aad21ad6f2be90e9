/*
 * Draws a Tandem's chain over the party's boxes. SetTandemNavi shows the strip with the texts and
 * the empty pattern; ShowTandemLine then redraws the members, links and arrows from the chain
 * after a change, and Clear takes everything away. No chain is kept here, so what is seen is as
 * old as the last call.
 */
#include "game/battle/tandem/TandemNavi.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/staging/BattleTandemEffect.h"
#include "game/battle/tandem/TandemPatternView.h"
#include "game/core/state/SaveQuestBattle.h"

namespace game {

REGISTER(TandemNavi)

void TandemNavi::SetTandemNavi(const TandemSkillData& tandem)
{
    const Tandem::Pattern entries = Tandem::PatternOf(tandem);
    Show(backDrop);
    Show(strip);
    pattern->Set(entries);
    TandemText->text = tandem.name;
    TandemDescriptionText->text = tandem.description;
    ConsumeCount->text = std::to_string(entries.size());
}

void TandemNavi::ShowTandemLine(const TandemChain& chain)
{
    const std::vector<int>& members = chain.Members();
    // The cost is one stock for each entry of the pattern, not for each member drawn: with three
    // entries a stock of 3 is enough and 2 is lacking.
    ConsumeCount->color = Record().tandemStock >= std::ssize(chain.Entries()) ? enoughColor : lackingColor;
    pattern->Fill(members.size());
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot)
        ShowMember(chain, slot);
    // Three members need two links, at steps 0 and 1. The loop runs over the remaining links too,
    // so those of a chain that was cut back disappear.
    for (size_t step = 0; step < links.size(); ++step) {
        SetActive(links[step], step + 1 < members.size());
        if (step + 1 < members.size())
            PlaceBetween(*links[step], members[step], members[step + 1]);
    }
    ArrowNode(chain);
}

void TandemNavi::ShowMember(const TandemChain& chain, int slot)
{
    using enum BattleUnitInfo::Emphasis;
    BattleUnitInfo& box = *boxes.at(slot);
    // The owner is held as well, so it must be asked for first to get its own emphasis.
    box.SetEmphasis(slot == chain.Owner() ? Owner : chain.Holds(slot) || chain.IsMarked(slot) ? Lit : Dimmed);
    // A slot that has left the chain loses its effect here.
    if (!chain.Holds(slot))
        return box.faceEffect->Clear();
    // A member's place in the chain is also its entry: in a chain 1, 4, 5 slot 4 shows entry 1.
    const Tandem::Entry& entry = chain.Entries().at(std::ranges::find(chain.Members(), slot) - chain.Members().begin());
    box.faceEffect->EffectBegin(entry.type, entry.index);
}

void TandemNavi::ArrowNode(const TandemChain& chain)
{
    for (Object* arrow : tandemArrow)
        Hide(arrow);
    size_t used = 0;
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot) {
        if (!chain.MayFollow(slot))
            continue;
        // Arrows are handed out in turn and not tied to a slot. A slot has at most three
        // neighbours, as slot 1 has 0, 2 and 4, so three arrows are enough.
        Object& arrow = *tandemArrow.at(used++);
        PlaceBetween(arrow, chain.End(), slot);
        Show(arrow);
    }
}

void TandemNavi::PlaceBetween(Object& piece, int from, int to) const
{
    const Vec3 start = boxes.at(from)->Host().WorldPosition(), end = boxes.at(to)->Host().WorldPosition();
    // The piece sits halfway and is turned towards the second box: from (0, 0) to (0, 2) it stands
    // at (0, 1) with an angle of 90 degrees.
    piece.SetWorldPosition(Lerp(start, end, 0.5f));
    piece.SetAngle(glm::degrees(std::atan2(end.y - start.y, end.x - start.x)));
}

void TandemNavi::HideBackDrop()
{
    Hide(backDrop);
}

void TandemNavi::Clear()
{
    Hide(backDrop);
    Hide(strip);
    for (const auto* pieces : {&tandemArrow, &links})
        std::ranges::for_each(*pieces, [](Object* piece) { Hide(piece); });
    for (BattleUnitInfo* box : boxes) {
        // None takes the emphasis off altogether; Dimmed would leave the boxes looking as if a
        // chain were still being drawn.
        box->SetEmphasis(BattleUnitInfo::Emphasis::None);
        box->faceEffect->Clear();
    }
}

} // namespace game
