/*
 * Plays through the page where parties are edited, with touches and keys on the real page and a
 * test server behind it. There are three states to tell apart: the party shown by the window, read
 * with Edited, the one in the model, and the one on the server. A change stays in the window until
 * the player turns to another party or leaves the page. Then it is sent, and the model takes it
 * over if the server agrees.
 */
#include "tests/game/party/PartyEditing.h"

#include "engine/controls/InputField.h"
#include "game/core/state/Param.h"
#include "game/party/edit/PartyEditNode.h"
#include "game/ui/widgets/ButtonEx.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"

namespace game {
namespace {

using testing::IsEmpty;
using testing::SizeIs;
using Slots = Party::Slots;

// Six units, then the summon in the last slot. It is both the party most tests begin with and what
// the second party holds.
constexpr Slots FIRST_PARTY{2, 9, 21, 6, 17, 46, 39};
constexpr int MIRIA = 14, MIRIA_AT_DAWN = 16, MELISSA = 25; // the first two are one character

class PartyEditTest : public PartyEditing<MainScene> {
protected:
    void Start() override
    {
        MainScene::Start();
        // This has to happen before the login, which brings the player's data into the model.
        // Naming a unit by its id is enough to add it. All popups count as seen, so that none
        // covers the page.
        server.EditPlayer([](server::Player& player) {
            for (const int id : {MIRIA, MIRIA_AT_DAWN, MELISSA})
                player.units[id];
            player.preferences.seenPopups.fill(true);
        });
        LogIn();
    }

    void Edit(const Slots& party = FIRST_PARTY)
    {
        // The party goes into the model before the page opens, because the window takes its own
        // copy from there. The server is not told.
        Model().party.edit[0] = party;
        Open(SubPage::UnitEdit);
    }

    auto Saves() const { return server.Requests("/party/setList"); }
};

TEST_F(PartyEditTest, ADraggedUnitFollowsTheFingerSwapsAndIsSavedOnTurning)
{
    Edit();
    PressNamed("Next");
    PressNamed("Prev");
    // Turning away from an unchanged party sends nothing.
    EXPECT_THAT(Saves(), IsEmpty());

    Carry(0, PlaceOf(4));
    // The finger is still down here: the icon has left its slot and lies within one unit of the
    // finger.
    EXPECT_LT(glm::distance(LocalToScreen(Slot(0).At("IconRoot"), {}), PlaceOf(4)), 1);
    LetGo();
    const Slots swapped{17, 9, 21, 6, 2, 46, 39};
    EXPECT_EQ(Edited(), swapped);
    for (const int slot : {0, 4})
        EXPECT_LT(glm::distance(LocalToScreen(Slot(slot).At("IconRoot"), {}), PlaceOf(slot)), 1);
    // The swap is so far known to the window alone.
    EXPECT_EQ(Model().party.edit[0], FIRST_PARTY);

    PressNamed("Next");
    EXPECT_THAT(Saves(), SizeIs(1));
    EXPECT_EQ(Model().party.edit[0], swapped);
    // This is the second party, which the swap did not touch.
    EXPECT_EQ(Edited(), FIRST_PARTY);
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
}

TEST_F(PartyEditTest, ADisturbedOrAimlessDragChangesNothing)
{
    Edit();
    // Each one happens while a unit is held over the summon's slot, where it cannot be dropped.
    // The empty one shows that the drop alone changes nothing.
    const std::function<void()> disturbances[] = {
        [] {},
        [] { Input::PressKey(Key::Back); },
        [this] {
            // A second finger rests on another unit long enough to pick it up, but the first drag
            // goes on.
            Input::Press(1, PlaceOf(3));
            StepSeconds(0.6);
            Input::Release(1, PlaceOf(3));
        },
        [] {
            // The finger is over a slot that would accept the unit, so a swap would show that the
            // cancelled touch was taken for a drop.
            Input::Move(0, PlaceOf(3));
            Input::CancelTouches();
        },
    };
    for (const auto& disturb : disturbances) {
        Carry(0, PlaceOf(Party::SUMMON_SLOT));
        disturb();
        Step(3);
        LetGo();
        ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::UnitEdit);
        EXPECT_EQ(Edited(), FIRST_PARTY);
        EXPECT_EQ(Model().party.Current(), 0);
        // The page must be usable again, with nothing left blocking it after the drag.
        EXPECT_TRUE(CanTap(Page().At("Back")));
    }
}

TEST_F(PartyEditTest, ADetailKeepsThePartyFromTurningUntilTheBackKeyClosesIt)
{
    Edit();
    PressOn(Slot(0));
    for (const char* way : {"Next", "ToggleTouch", "Rename"})
        EXPECT_FALSE(CanTap(Window().At(way))) << way;
    EXPECT_FALSE(CanTap(Page().At("AutoParty")));

    // The key closes the detail alone. The page under it stays and its buttons work again.
    Input::PressKey(Key::Back);
    Step(2);
    Settle();
    ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::UnitEdit);
    EXPECT_TRUE(CanTap(Window().At("Next")));
}

TEST_F(PartyEditTest, TheLastUnitCannotBeRemovedAndAnEmptyPartyNotLeft)
{
    Edit({2, 404, 6});
    // 404 is not owned, so its slot comes up empty.
    EXPECT_EQ(Edited(), (Slots{2, 0, 6}));
    PressOn(Slot(0));
    Press("はずす");
    PressOn(Slot(2));
    Press("はずす");
    // The second press had no effect, since unit 6 was the last one left.
    EXPECT_EQ(Edited(), (Slots{0, 0, 6}));
    PressOn(Slot(2));
    EXPECT_FALSE(Sees("はずす"));

    // Emptied in the model, because the button refuses to do it.
    Model().party.edit[1] = {};
    PressNamed("Next");
    PressNamed("Back");
    EXPECT_TRUE(Sees("ユニットが1体も編成されていません"));
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UnitEdit);
}

TEST_F(PartyEditTest, ARefusedPartyIsNotTakenIntoTheModel)
{
    Edit();
    Carry(0, PlaceOf(1));
    LetGo();
    // The swapped party still names unit 9, which the server no longer knows, so it refuses the
    // save.
    server.EditPlayer([](server::Player& player) { player.units.erase(9); });
    TapNamed("Back");
    StepUntil([&] { return Sees("エラー番号"); });
    EXPECT_EQ(Model().party.edit[0], FIRST_PARTY);
    TakeErrors();
}

TEST_F(PartyEditTest, OneSlotTakesNoCharacterThatStandsInAnother)
{
    Edit({MIRIA, 2, 0, 0, 0, 0, 39});
    PressOn(Slot(2));
    // The candidate is dark because the same character stands in slot 0, though under another id.
    EXPECT_TRUE(Candidate(MIRIA_AT_DAWN).Unit().flagDark && !Candidate(MELISSA).Unit().flagDark);
    Pick(2);
    Pick(MIRIA_AT_DAWN);
    Pick(MELISSA);
    // The first two picks were ignored, 2 being in slot 1 already, and the page stayed open for
    // the third.
    EXPECT_EQ(Edited(), (Slots{MIRIA, 2, MELISSA, 0, 0, 0, 39}));

    PressOn(Slot(0));
    Press("変更");
    // Allowed in this slot, since the other form of the character is the one being replaced.
    Pick(MIRIA_AT_DAWN);
    PressOn(Slot(Party::SUMMON_SLOT));
    Press("変更");
    Pick(41);
    EXPECT_EQ(Edited(), (Slots{MIRIA_AT_DAWN, 2, MELISSA, 0, 0, 0, 41}));
    EXPECT_THAT(Saves(), IsEmpty());
}

TEST_F(PartyEditTest, WhoeverHasNoSummonIsNotSentToTheFilter)
{
    Edit({2, 0, 0, 0, 0, 0, 0});
    Model().stockSummonInfoList.Clear();
    PressOn(Slot(Party::SUMMON_SLOT));
    EXPECT_TRUE(Sees("まだ神獣に出会っていません"));
}

TEST_F(PartyEditTest, AllSlotsAreFilledFromTheFirstFreeOneAndBackUndoesIt)
{
    Edit();
    Press("一括変更");
    Pick(MELISSA); // no slot is free
    // Picking a unit that is in the party takes it out, which frees slot 1. Pressing slot 3 frees
    // that one. The next pick fills slot 1, and the one after is refused as the same character, so
    // slot 3 stays 0.
    Pick(9);
    PressNamed("Slot3");
    Pick(MIRIA);
    Pick(MIRIA_AT_DAWN);
    Press("決定");
    const Slots chosen{2, MIRIA, 21, 0, 17, 46, 39};
    EXPECT_EQ(Edited(), chosen);

    Press("一括変更");
    Press("全解除");
    Press("決定");
    // An empty choice is refused, and going back then leaves the party as it was last confirmed.
    EXPECT_TRUE(Sees("ユニットが1体も編成されていません"));
    Press("OK");
    PressNamed("Back");
    EXPECT_EQ(Edited(), chosen);
}

TEST_F(PartyEditTest, LeavingTheChoiceSavesWhatWasHandedOverAndKeepsTheChoiceForAReturn)
{
    Edit();
    Carry(0, PlaceOf(1));
    LetGo();
    Press("一括変更");
    Pick(46);
    Open(OTHER_BLANK_PAGE);
    // The swap had reached the window and is saved. Taking out 46 had not been confirmed, so it is
    // missing here.
    EXPECT_EQ(Model().party.edit[0], (Slots{9, 2, 21, 6, 17, 46, 39}));

    Pages().SetPageBefore();
    Settle();
    Press("決定");
    EXPECT_EQ(Edited(), (Slots{9, 2, 21, 6, 17, 0, 39}));
}

TEST_F(PartyEditTest, ADetailThatLedAwayIsOpenAgainOnReturn)
{
    Edit();
    PressOn(Slot(1));
    PressNamed("Accessory");
    ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::UnitEquip);
    Pages().SetPageBefore();
    Settle();
    // The detail of slot 1 was not opened again by hand, so this button can be found only if it
    // came back by itself.
    Press("はずす");
    EXPECT_EQ(Edited()[1], 0);
}

TEST_F(PartyEditTest, SortingKeepsThePartyFirstAndATripFromADetailComesBackToIt)
{
    Edit({46, 21});
    Press("一括変更");
    PressNamed("SortButton");
    Press("HP");
    Press("OK");
    // Compares only the horizontal position, so the candidates must stand in the same line of the
    // grid.
    const auto isLeftOf = [](int a, int b) {
        return Candidate(a).Host().WorldPosition().x < Candidate(b).Host().WorldPosition().x;
    };
    EXPECT_TRUE(isLeftOf(46, 21) && isLeftOf(21, MIRIA_AT_DAWN) && isLeftOf(MIRIA_AT_DAWN, 9));

    Hold(Candidate(21).Host(), 0.7);
    Press("強化");
    ASSERT_NE(Pages().GetCurrentPageId(), SubPage::UnitEditChara);
    Pages().SetPageBefore();
    Settle();
    EXPECT_TRUE(Sees("ランディ"));
}

TEST_F(PartyEditTest, TheAutomaticPartyAndEquipmentSaySoWhenNothingChanges)
{
    Edit();
    for (const char* automatic : {"おまかせ編成", "おまかせ装備"}) {
        Press(automatic);
        Press("OK");
        EXPECT_FALSE(Sees("変更はありませんでした"));
        // The first run may ask again with the changes on show. The second run starts from its
        // result and so has nothing to change.
        if (Sees("変更後"))
            Press("OK");
        Press(automatic);
        Press("OK");
        EXPECT_TRUE(Sees("変更はありませんでした"));
        Press("OK");
    }
    EXPECT_EQ(Edited()[0], MIRIA_AT_DAWN);
    // The second run of the equipment sent no request.
    EXPECT_THAT(server.Requests("/unit/equipList"), SizeIs(1));
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());
}

TEST_F(PartyEditTest, ANameIsCleanedAndChecked)
{
    Edit();
    const std::tuple<std::string, std::string> cases[] = {
        {"　", "を入力して下さい"}, {"<b>あ</b>", "は使用できません"}};
    PressNamed("Rename");
    InputField& field = Window().At<InputField>("InputFieldName");
    std::string seen;
    const auto enter = [&](const std::string& name) {
        field.SetText("");
        Tap(field.Host());
        Type(name);
        // Read before OK is pressed, to get the text as the field itself cleaned it.
        seen = field.GetText();
        Press("OK");
    };
    for (const auto& [name, objection] : cases) {
        enter(name);
        EXPECT_TRUE(Sees(objection)) << TextsOnShow();
        Press("OK");
    }
    EXPECT_THAT(server.Requests("/party/setPartyName"), IsEmpty());

    // The star and the sheep are dropped and the rest is cut to 15 characters, so 11 of the 14
    // digits stay. The space becomes a non-breaking one when the name is stored.
    enter("星★の 旅🐑12345678901234");
    EXPECT_EQ(seen, "星の 旅12345678901");
    EXPECT_EQ(Model().party.partyName[0], "星の\u00A0旅12345678901");
    EXPECT_EQ(server.GetPlayer().parties[0].name, Model().party.partyName[0]);

    PressNamed("Rename");
    // A tag without its end is accepted, unlike the pair above, and is shown as plain text.
    enter("<b>旅");
    EXPECT_FALSE(FindText("<b>旅")->markup);
    EXPECT_EQ(server.GetPlayer().parties[0].name, "<b>旅");
}

} // namespace
} // namespace game
