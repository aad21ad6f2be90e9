/*
 * Reports the player's answer to the terms of use through the callback given to Open. Both buttons
 * hand it over as the window closes, while reading the terms leaves the window open and the
 * question unanswered.
 */
#include "game/boot/AgreementWindow.h"

#include "engine/scene/Template.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/AgreementData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/windows/AgreementViewWindow.h"

namespace game {

REGISTER(AgreementWindow)

namespace {

constexpr char TERMS_TITLE[] = "利用規約";

} // namespace

void AgreementWindow::Open(Callback<bool> callClose)
{
    this->callClose = std::move(callClose);
    UIWindowBase::Open();
}

void AgreementWindow::OnClickAgree()
{
    PlaySound("OK2");
    Close([this] { callClose(true); }, false);
}

void AgreementWindow::OnClickClose()
{
    Close([this] { callClose(false); });
}

void AgreementWindow::OnClickAgereeCheck()
{
    const AgreementData* terms =
        Tables().GetAgreementDataTable().FindFirst([](const AgreementData& row) { return row.title == TERMS_TITLE; });
    // The terms are looked up by their title, so a changed title in the master data ends up here
    // as well.
    if (!terms)
        RaiseMissingMasterData("AgreementData", TERMS_TITLE);
    if (!viewer)
        viewer = Spawn<AgreementViewWindow>(AgreementViewWindow::SHARED.path, rootAgreementCheck);
    viewer->Open(*terms);
}

} // namespace game
