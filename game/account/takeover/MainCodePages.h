// The code pages as the options page has them: the player is logged in already, and a few texts differ.
#pragma once

#include "game/account/takeover/CodeEntryPage.h"
#include "game/account/takeover/CodeIssuePage.h"

namespace game {

class MainInsertDataTakeOverWindow : public CodeEntryPage {
    TakeOverTexts Texts() const override;
    void GoToTitle() override;

    DESCRIBE(MainInsertDataTakeOverWindow, (CodeEntryPage))
};

class MainIssueDataTakeOverWindow : public CodeIssuePage {
public:
    MainIssueDataTakeOverWindow() { heedsServerFlags = true; }

private:
    TakeOverTexts Texts() const override;

    DESCRIBE(MainIssueDataTakeOverWindow, (CodeIssuePage))
};

} // namespace game
