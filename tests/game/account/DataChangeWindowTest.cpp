/*
 * Types a code into the window for changing data and checks when OK can be pressed and what the
 * caller hears.
 */
#include "game/account/DataChangeWindow.h"

#include "engine/controls/InputField.h"
#include "tests/support/Game.h"

namespace game {
namespace {

class DataChange : public BareGame {};

TEST_F(DataChange, OkNeedsEightCharactersAndOnlyTheCancelIsTold)
{
    auto& window = Spawn<DataChangeWindow>("Prefab/Account/DataChangeWindow", &Ui());
    window.Open([&](bool result) { trace += result ? "true" : "false"; });
    TapNamed("Code");
    Type("1234567");
    EXPECT_FALSE(window.At<ButtonEx>("OkButton").IsInteractable());
    // Seven and two make nine, and the ninth is dropped.
    Type("89");
    EXPECT_EQ(window.At<InputField>("Code").GetText(), "12345678");
    EXPECT_TRUE(window.At<ButtonEx>("OkButton").IsInteractable());

    // OK leaves the window open and the callback uncalled, so the trace holds only the "false" of
    // the cancel.
    TapText("OK");
    TapText("キャンセル");
    EXPECT_EQ(trace, "false");
}

} // namespace
} // namespace game
