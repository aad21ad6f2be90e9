/*
 * Walks through the pages where a unit's weapon is picked, changed and taken off, by hand and
 * under the tutorial's guidance. Tests edit the player on the server, hand the page its unit
 * through a cookie, tap cells and buttons, and compare the client's model with the requests that
 * were sent. EquippingTutorial adds helpers that tap past the guide and follow its hand from
 * target to target.
 */
#include "game/core/state/LoginData.h"
#include "game/equipment/MainEquip.h"
#include "game/help/HelpWindow.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/game/inventory/BelongingsFixture.h"
#include "tests/support/Grids.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

constexpr int STAFF = 1800, MASTERS_GREATSWORD = 1240, OTHER_WARRIOR = 21; // the second needs technic 10

class Equipping : public Belongings {
public:
    void OpenWeaponsOf(int64_t unit)
    {
        // The page learns its unit from the cookie, so the cookie has to be set before the page
        // opens.
        Main::SetCookie(MainEquip::Cookie{unit, EquipType::WEAPON});
        Open(SubPage::UnitEquip);
    }

    bool CanChange() { return Page().At<ButtonEx>("ButtonChange").IsInteractable(); }
};

TEST_F(Equipping, WhatTheUnitCanWieldComesFirstAndTheRestCannotBePicked)
{
    for (const int technic : {9, 10}) {
        Edit([&](server::Player& player) {
            // The pieces get the uids 1, 2 and 3 in this order, which the check at the end relies
            // on.
            GiveOnly(player, {{.id = STAFF}, {.id = MASTERS_GREATSWORD}, {.id = PLAIN_GREATSWORD}});
            player.units.at(ALEX).technic = technic;
        });
        OpenWeaponsOf(ALEX);
        // The last of the three cells holds something the unit cannot wield in both rounds, so the
        // button stays off.
        TapCell(*this, 2);
        EXPECT_FALSE(CanChange());
        TapCell(*this, 0);
        Press("装備する");
        // With technic 10 the master's greatsword (uid 2) is allowed and sorted first. With 9 it
        // drops behind, and the plain one (uid 3) leads.
        EXPECT_EQ(Model().GetStockUnitInfo(ALEX)->weaponUid, technic == 10 ? 2 : 3);
    }
}

TEST_F(Equipping, TakingAnothersWeaponAsksFirstAndTheFirstCellTakesItOffAgain)
{
    Edit([](server::Player& player) {
        GiveOnly(player, {{.id = PLAIN_GREATSWORD}});
        player.units.at(OTHER_WARRIOR).weapon = 1;
    });
    OpenWeaponsOf(ALEX);
    TapCell(*this, 0);
    Press("装備する");
    Press("キャンセル");
    // Cancelling the question must leave the server untouched.
    EXPECT_THAT(server.Requests("/unit/equip"), testing::IsEmpty());
    Press("装備する");
    Press("OK");
    EXPECT_EQ(Model().GetStockUnitInfo(OTHER_WARRIOR)->weaponUid, 0);

    OpenWeaponsOf(ALEX);
    // Now that the unit holds a weapon, cell 0 is the one that takes it off, and the weapon itself
    // has moved to cell 1. Picking what is already worn offers no change.
    TapCell(*this, 1);
    EXPECT_FALSE(CanChange());
    Press("はずす");
    EXPECT_EQ(Model().GetStockUnitInfo(ALEX)->weaponUid, 0);
    ExpectTheBooksAgree();
}

TEST_F(Equipping, AnUnknownUnitLeadsBackInsteadOfEquippingTheLast)
{
    // A valid visit comes first, so that the page has an earlier unit it could wrongly fall back
    // on.
    OpenWeaponsOf(ALEX);
    TapNamed("Back");
    Settle();
    Main::SetCookie(MainEquip::Cookie{987654});
    Pages().SetPage(SubPage::UnitEquip);
    StepSeconds(2);
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
    EXPECT_THAT(TakeErrors(), testing::SizeIs(1));
}

TEST_F(Equipping, ThePickedUnitIsKeptOnlyOnTheWayBack)
{
    Open(SubPage::UnitEquipProssessionList);
    TapNamed("WeaponSlot");
    TapCell(*this, 0);
    TapNamed("AccessorySlot");
    Settle();
    EXPECT_TRUE(Sees("装飾品選択"));
    TapNamed("Back");
    Settle();
    // The prompt for a unit is absent, so the pick survived the visit to the accessory page and
    // back. Coming in by UnitHome below forgets it.
    EXPECT_FALSE(Sees("ユニットを選んでください"));

    Open(SubPage::UnitHome);
    Open(SubPage::UnitEquipProssessionList);
    EXPECT_TRUE(Sees("ユニットを選んでください"));
}

class EquippingTutorial : public Belongings {
public:
    // The hole must lie on what it means.
    void FollowTheHandTo(const Object& target, const std::string& shot)
    {
        UIFocus& focus = *Hub().tutorialFocus;
        ASSERT_TRUE(PassTheGuide([&] { return focus.ObjEnabled(); }));
        Settle();
        Shot(shot);
        // The hole sits at the mask's origin, so the target's centre, measured in the mask's
        // space, must lie within 12 units of zero.
        EXPECT_LT(glm::length(target.RectIn(focus.At("Mask")).Center()), 12) << shot;
        Tap(target);
        Settle();
    }

    bool PassTheGuide(const std::function<bool()>& isPast)
    {
        // Taps through the guide until isPast holds, giving up after 30 rounds. The condition is
        // asked again after the wait, since a tap too many would fall on whatever comes next.
        for (int taps = 0; taps < 30 && !isPast(); ++taps) {
            StepSeconds(0.5);
            if (!isPast())
                TapAt({320, 300});
        }
        return isPast();
    }
};

TEST_F(EquippingTutorial, LeadsFromTheMenuToTheWeaponAndHome)
{
    constexpr int WILD_BLADE = 19;
    // Fail serves here to give a prepared answer rather than an error: the tutorial moves from 130
    // to 140 and then to 150, the value checked at the end.
    for (const int step : {140, 150})
        server.Fail({.path = "/tutorial", .body = server::List(step)});
    Share::Get().saveSort.Clear(); // as a new player has it
    Utils::SetLoginData(*TutorialDummyServer::GetReceive<ReceiveMainLogin>(TutorialDummyServer::ID::Myp_Login));
    Model().tutorialId = 130;
    // The blade's number is used as its uid too, which is why weaponUid can be compared with
    // WILD_BLADE.
    Model().AddStockWeapon(WILD_BLADE, WILD_BLADE, 0);
    Hub().tutorialFocus = &Shared<UIFocus>();
    Hub().tutorialHelp = &Shared<HelpWindow>();
    Hub().tutorialSerif = &Shared<TutorialSerif>();

    Open(SubPage::UnitHome);
    FollowTheHandTo(Page().At("Button3"), "menu");
    // Alex is looked up by master id, so the test does not depend on how the list is sorted.
    const auto isAlex = [](IconGridCell* cell) { return cell->Host().FindBelow<CharaIcon>()->Unit().masterId == ALEX; };
    const std::vector<IconGridCell*> cells = ShownCells();
    FollowTheHandTo((*std::ranges::find_if(cells, isAlex))->Host(), "unit");
    FollowTheHandTo(Page().At("WeaponSlot"), "slot");
    FollowTheHandTo(ShownCells().at(0)->Host(), "weapon");
    FollowTheHandTo(Page().At("ButtonChange"), "equip");
    EXPECT_EQ(Model().GetStockUnitInfo(ALEX)->weaponUid, WILD_BLADE);
    // In the tutorial the weapon changes in the model alone, and the usual equip request is not
    // sent.
    EXPECT_THAT(server.Requests("/unit/equip"), testing::IsEmpty());

    ASSERT_TRUE(PassTheGuide([] { return Hub().tutorialHelp->GetState() == UIWindowBase::State::SHOW; }));
    Hub().tutorialHelp->OnClickClose();
    // The hand returns only some time after the help window is closed, and the home button is to
    // be tapped once it has.
    ASSERT_TRUE(StepUntil([] { return Hub().tutorialFocus->ObjEnabled(); }));
    Step(2);
    Tap(Pages().At("MypageButton"));
    EXPECT_TRUE(StepUntil([] { return Pages().GetCurrentPageId() == SubPage::MypageHome; }));
    EXPECT_EQ(Model().tutorialId, 150);
}

} // namespace
} // namespace game
