/*
 * Fills and shows the list of the party's Tandems. HelpWindowDetail sets the rows from a given
 * state, while Open and HelpWindowHide move the window without touching them. isHelpWindow turns
 * false as soon as closing begins, although the window can be seen until its animation ends.
 */
#include "game/battle/tandem/TandemHelpWindow.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/battle/tandem/TandemPatternView.h"

namespace game {

REGISTER(TandemHelpRow)
REGISTER(TandemHelpWindow)

void TandemHelpRow::Set(const BattleCharaObj& owner, const TandemSkillData& tandem, bool isAlive, bool canStart)
{
    ShowPicture(*portrait, PictureAddress::GetUnitIconURL(owner.chara->masterId), {.keepsBundle = true});
    pattern->Set(Tandem::PatternOf(tandem));
    unitTandemText->text = tandem.name;
    unitTandemText->color = canStart ? linkOkColor : normalColor;
    SetActive(readyImage, canStart);
    group->alpha = isAlive ? 1 : fallenAlpha;
}

void TandemHelpWindow::Open()
{
    isHelpWindow = true;
    // A close that is still running would hide the window at its end, even after it has been
    // opened again, so it is stopped first.
    closing.Stop();
    Show(obj);
    obj->Play("Open");
}

void TandemHelpWindow::HelpWindowHide()
{
    // A second call finds the flag already false and doesn't start the animation again.
    if (std::exchange(isHelpWindow, false))
        closing = Run(CoClose());
}

Task TandemHelpWindow::CoClose()
{
    co_await obj->CoPlay("Close");
    Hide(obj);
}

void TandemHelpWindow::HelpWindowDetail(const TandemArray& possible)
{
    SetActive(noneText, !possible.isTandemOk);
    // The rows are copied once and then reused. There is one for each party slot, so a row's place
    // is also its slot.
    while (rows.size() < Tandem::PARTY_SLOTS)
        rows.push_back(Copy(*row, row->Host().Parent()));
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot) {
        SetActive(rows.at(slot), possible.tandemOkArray[slot]);
        // The slot's link data is read through its pointer just when the slot is flagged, so a
        // flagged slot must have some.
        if (possible.tandemOkArray[slot])
            rows[slot]->Set(UnitAt(slot), *Fight().footer->unitDeck.touchObj->linkDataArray[slot],
                possible.tandemAliveArray[slot], Fight().footer->linkstock->CanStart(slot));
    }
}

} // namespace game
