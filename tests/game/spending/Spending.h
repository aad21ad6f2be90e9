// The fixture of tests in which a player answers dialogs and spends things at the server.
#pragma once

#include "game/core/state/Param.h"
#include "game/core/state/Stock.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"
#include "tests/support/MainScene.h"

namespace game {

class Spending : public MainScene {
protected:
    // At the server, and by a new login in the model.
    void Become(const std::function<void(server::Player&)>& edit)
    {
        server.EditPlayer(edit);
        LogIn();
    }

    void Press(std::string_view text)
    {
        TapText(text);
        Settle();
    }

    void PressNamed(std::string_view name)
    {
        TapNamed(name);
        Settle();
    }

    void Answer(std::string_view words, std::string_view button = "OK")
    {
        Settle();
        ASSERT_TRUE(Sees(words)) << "expected " << words << " in: " << TextsOnShow();
        Press(button);
    }

    int Asked(const std::string& path) const
    {
        return std::ranges::count_if(server.Paths(), [&](const std::string& each) { return each.starts_with(path); });
    }

    static UserInfo& User() { return Model().userInfo; }
    void ExpectTheBooksAgree() { EXPECT_THAT(DifferencesInTheBooks(server), testing::IsEmpty()); }
};

} // namespace game
