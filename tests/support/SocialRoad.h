// Steps that the walks among friends and guilds share.
#pragma once

#include "engine/controls/InputField.h"
#include "game/data/kinds/SubPage.h"
#include "tests/support/MainScene.h"
#include "tests/support/Road.h"

namespace game {

class SocialRoad : public Road {
protected:
    void Visit(std::string_view button, SubPage page, const std::string& shot = "")
    {
        TapText(button);
        AwaitPage(page);
        if (!shot.empty())
            Shot(shot);
    }

    void VisitFromMenu(std::string_view entry, SubPage page, const std::string& shot = "")
    {
        TapNamed("MenuButton");
        Visit(entry, page, shot);
    }

    void GoBack(SubPage page)
    {
        TapNamed("Back");
        AwaitPage(page);
    }

    // In place of what the field holds.
    void Write(std::string_view fieldName, const std::string& text)
    {
        TapNamed(fieldName);
        for (InputField* field : MainScene::Hub().Host().AllBelow<InputField>(Hidden::Skipped)) {
            if (field->IsFocused())
                field->SetText("");
        }
        Type(text);
    }

    // Says yes to the question, and OK to how it went.
    void Confirm(
        std::string_view question, std::string_view outcome, std::string_view yes = "OK", const std::string& shot = "")
    {
        Answer(question, yes, shot);
        Answer(outcome, "OK");
        Settle();
    }

    void LetTheOthersAnswer() { server.AdvanceClock(60); }
};

} // namespace game
