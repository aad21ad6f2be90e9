/*
 * Plays one short life of the client in its own process, kills it at a random moment around a tap
 * that spends or gives, and lets the next life judge what became of it. The folder named by the
 * environment carries the memory over: the noted deed, the player's record from before it, the
 * purchases paid for, and the outcomes. A life first comes to rest, then judges and clears the old
 * deed, then picks a new one from the table. The order matters, as a new note overwrites the old
 * one. The price and goods functions reduce a player's record to one number, so that two records
 * can be compared.
 */
#include "tests/walks/MortalLife.h"

#include "engine/base/Random.h"
#include "engine/base/Service.h"
#include "engine/controls/Control.h"
#include "engine/device/Store.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/SaveLogin.h"
#include "server/base/Json.h"
#include "server/player/Player.h"
#include "tests/support/BattleScene.h"
#include "tests/support/Books.h"
#include "tests/support/Environment.h"
#include "tests/support/Grids.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/SecondClient.h"

#include <csignal>
#include <fstream>
#include <sys/prctl.h>
#include <thread>

namespace game {
namespace {

using enum SubPage;

constexpr int QUEST = 5;

// The environment variable must be set, since a std::string can't be built from the null that
// getenv gives otherwise.
std::string InFolder(const std::string& name)
{
    return std::string(std::getenv(MortalLife::FOLDER)) + "/" + name;
}

// Keeps an account of all that was paid for with money, past the day when the purchase is settled.
class Till : public Store {
public:
    // A life may be killed between Store::Buy and the Note after it, so purchases still open at
    // the next start are noted then.
    Till() { Note(); }

    void Buy(const std::string& productId) override
    {
        Store::Buy(productId);
        Note();
    }

    // There is one file per transaction, so the number of files is the number of purchases. The
    // folder "paid" must exist, or the iterator throws.
    static int64_t Count() { return std::distance(std::filesystem::directory_iterator(InFolder("paid")), {}); }

private:
    void Note() const
    {
        // Opening the stream is enough to create an empty file. Noting a purchase again opens the
        // same name, so it isn't counted twice.
        for (const Purchase& purchase : OpenPurchases())
            std::ofstream(InFolder("paid/" + purchase.transactionId));
    }
};

using server::Player;

// Adds up the amounts and ignores the ids: two of one item and three of another make 5.
int64_t Total(const std::map<int, int>& stacks)
{
    int64_t total = 0;
    for (const auto& [id, count] : stacks)
        total += count;
    return total;
}

// Paid and free are taken together, so that a price shows whichever kind it was taken from.
int64_t Diamonds(const Player& player)
{
    return player.paidDiamonds + player.freeDiamonds;
}

// Adds up unlike things. That will do for a price, because the judge asks only whether the sum has
// changed, not by how much.
int64_t Stocks(const Player& player)
{
    return Total(player.items) + Total(player.materials) + player.gold;
}

int64_t Ap(const Player& player)
{
    return player.ap;
}

// Presents already received are counted too, so opening one doesn't lower the number and a
// purchase that arrives as a present raises it.
int64_t Presents(const Player& player)
{
    return std::ssize(player.presents);
}

// The price of opening presents: the number falls as they are marked received.
int64_t WaitingPresents(const Player& player)
{
    return std::ranges::count(player.presents, 0, [](const auto& entry) { return entry.second.received; });
}

// A present may hold things of various kinds, so stacks, diamonds and the numbers of single pieces
// go into one sum.
int64_t Belongings(const Player& player)
{
    return Stocks(player) + Diamonds(player) + std::ssize(player.equipment) + std::ssize(player.units)
        + std::ssize(player.summons) + std::ssize(player.stamps);
}

int64_t Draws(const Player& player)
{
    return Total(player.purchases.multipleDraws);
}

int64_t UnitExp(const Player& player)
{
    int64_t total = 0;
    for (const auto& [id, unit] : player.units)
        total += unit.exp;
    return total;
}

// A finished tree level counts as TreeIcons lit icons, so the sum doesn't fall when a level is
// completed and its icons start afresh. Level 2 with three icons lit gives 2 * TreeIcons + 3.
int64_t Stars(const Player& player)
{
    int64_t total = 0;
    for (const auto& [id, unit] : player.units)
        total += unit.treeLevel * server::TreeIcons + std::ranges::count(unit.treeIcons, true);
    return total;
}

int64_t WeaponStrength(const Player& player)
{
    int64_t total = 0;
    for (const auto& [id, piece] : player.equipment)
        total += piece.strength;
    return total;
}

// SettlePurchases waits until this equals Till::Count, so that each payment has its receipt.
int64_t Receipts(const Player& player)
{
    return std::ssize(player.purchases.receipts);
}

bool PartyStands()
{
    // The order of the tests counts: Fight is asked only once FindBattle has found a battle.
    return BattleScene::FindBattle() && BattleScene::Fight().mainLoop
        && !BattleUtils::CheckAnnihilation(BattleScene::Fight().Units());
}

// Battles and continues that the server has taken payment for count only if the running game has them too.
int64_t BattlesBegun(const Player& player)
{
    // Gives 0 or 1. The battle is looked up in the running game for the old record as well as the
    // new, so only isPaid can tell the two apart. Without a battle both give 0, and AP that was
    // spent then shows as paid for nothing.
    return player.run.isPaid && BattleScene::FindBattle();
}

// As with BattlesBegun, the running game is asked for both records. If the party is still down,
// both give 0, and a continue that was paid for counts as not received.
int64_t ContinuesHad(const Player& player)
{
    return PartyStands() ? player.run.continues : 0;
}

// The price of ending a quest: it goes from 1 to 0 when the server closes the run.
int64_t IsOnTheWay(const Player& player)
{
    return player.run.questId != 0;
}

int64_t PlayerExp(const Player& player)
{
    return player.exp;
}

class Mortal : public QuestRoad {
protected:
    // What a tap costs and what it brings.
    struct Deed {
        // Also the key that NoteTheDeed writes and the next life looks up, so it must be unique in
        // the table.
        std::string_view name;
        bool (Mortal::*attempt)(); // up to the tap; false if it can't be done now
        int64_t (*price)(const Player&);
        int64_t (*goods)(const Player&);
        int64_t once = 0; // what one tap brings; 0 if that varies
        bool isCertain = false; // it was done before, and only has to be settled
    };

    Mortal()
    {
        // The kernel kills this process when the thread that started it ends, so no life outlives
        // its walk.
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        // The lives share one data folder, so that each finds the saves of the one before. The
        // folder given up here must be empty, because remove doesn't delete a full one.
        std::filesystem::remove(dataFolder);
        dataFolder = InFolder("player");
        server.CreateAccount(); // which stands in for the real server's when the books are compared
    }

    void Start() override
    {
        QuestRoad::Start();
        // From here on purchases go through Till, which leaves a trace of them outside the game's
        // own data.
        SetService<Store, Till>();
        // Only a life that finds no account registers. Later ones go on with the account saved in
        // the shared folder.
        if (Share::Get().saveLogin.publicUserId == 0)
            Register();
    }

    static Player ReadPlayer(const std::string& file) { return server::Restore<Player>(server::ReadJson(file)); }
    static std::string PlayersFile()
    {
        return InFolder(fmt::format("server/players/{}.json", SecondClient::GivenAccount()->id));
    }

    // From wherever the last life ended, past all that asks, to the home page or into a battle.
    void ComeToRest()
    {
        // Ten minutes at most, so that a screen with no way on fails the test and tells what it
        // shows, instead of looping for good.
        const double end = Clock::RealTime() + 600;
        while (!IsAtRest()) {
            ASSERT_LT(Clock::RealTime(), end) << "There is no way in. On show: " << TextsOnShow();
            if (Whereabouts() == "QuestResult")
                TapAt({320, 150}); // hurries what is played there
            GoOn();
            Step(5);
        }
        Settle();
    }

    bool IsAtRest() const
    {
        // The question whether to continue counts as rest too, since Fall can start from there.
        if (BattleScene::FindBattle())
            return BattleScene::Fight().mainLoop || Sees("復活しますか");
        return Whereabouts() == "MypageHome" && !MainScene::Pages().IsMoving() && CanTap(MainScene::Page().At("Quest"));
    }

    void GoOn()
    {
        constexpr std::string_view ONWARD[] = {
            "リトライ", "OK", "閉じる", "タップして次へ", "今はしない", "ScreenButton", "ObjOK", "マイページ"};
        // any_of stops at the first button that could be tapped, so there is one tap at most per
        // call, and the order of the list decides which.
        std::ranges::any_of(ONWARD, [this](std::string_view button) { return TapIfThere(button); });
    }

    void JudgeTheLastDeed()
    {
        // The last life may have ended before it came to its tap. Then there is nothing to judge.
        if (!std::filesystem::exists(InFolder("deed")))
            return;
        std::string name;
        std::getline(std::ifstream(InFolder("deed")), name);
        SCOPED_TRACE("the last deed: " + name);
        const Deed& deed = *std::ranges::find(DEEDS, name, &Deed::name);
        // Receipts come only after the purchases are settled, so this has to happen before the new
        // record is read.
        if (deed.goods == Receipts)
            SettlePurchases();

        const Player before = ReadPlayer(InFolder("before.json")), now = ReadPlayer(PlayersFile());
        // Some prices rise: buying diamonds is measured by the diamonds themselves. So only the
        // size of the change counts.
        const int64_t paid = std::abs(deed.price(now) - deed.price(before));
        const int64_t received = deed.goods(now) - deed.goods(before);
        // Both or neither. A draw with diamonds gone and no draw counted fails, and so does a draw
        // counted with no diamonds gone.
        EXPECT_EQ(paid != 0, received != 0) << "paid " << paid << ", received " << received;
        // Catches a deed that was done twice: a draw brings 1, so a difference of 2 fails.
        EXPECT_TRUE(received == 0 || deed.once == 0 || received == deed.once) << "received " << received;
        EXPECT_TRUE(received != 0 || !deed.isCertain) << "it is lost";
        std::ofstream(InFolder("outcomes"), std::ios::app) << (received != 0 ? "done " : "undone ") << name << "\n";
        // Without this a later life that does nothing would judge the same deed again.
        std::filesystem::remove(InFolder("deed"));
    }

    void CompareTheBooks()
    {
        // The server inside the test takes over the whole record from the players' file, so the
        // comparison is with what the real server holds.
        server.EditPlayer([](Player& player) { player = ReadPlayer(PlayersFile()); });
        ExpectTheBooksAgree();
    }

    // What can't be done now is left to a later life.
    [[noreturn]] void LiveAndDie()
    {
        const bool isInBattle = BattleScene::FindBattle() != nullptr;
        const int first = isInBattle ? 0 : FIRST_AT_HOME;
        // The table starts with the deeds done in battle. There the choice is between rows 0 and
        // 1, at home from row 2 to the last, as the upper bound isn't drawn.
        deed = &DEEDS[Random::Range(first, isInBattle ? FIRST_AT_HOME : static_cast<int>(DEEDS.size()))];
        if (!(this->*deed->attempt)())
            kill(getpid(), SIGKILL);
        // Nothing in here leaves the loop. The thread from AppointTheEnd kills the process, and
        // until then the game keeps running, so that replies are taken in and dialogs answered.
        for (;;) {
            // Then what was paid for is there. The fight may not go on, or it would be won before the end.
            if (PartyStands()) {
                std::this_thread::sleep_for(std::chrono::milliseconds(10));
                continue;
            }
            GoOn();
            Step(3);
        }
    }

    // The next tap spends or gives, and from now on game and server may end at any moment.
    void TemptFate()
    {
        // The note has to be complete before the clock starts, or the end could come in the middle
        // of writing it.
        NoteTheDeed();
        AppointTheEnd();
    }

    void NoteTheDeed() const
    {
        // The record is copied before the deed is named, so that a deed on file has its record
        // beside it.
        std::filesystem::copy_file(
            PlayersFile(), InFolder("before.json"), std::filesystem::copy_options::overwrite_existing);
        std::ofstream(InFolder("deed")) << deed->name << "\n";
    }

    static void AppointTheEnd()
    {
        // In one case out of three the server is to end too, and before the client.
        const bool endsServer = Random::Range(0, 3) == 0;
        const auto first = SomeTime(), second = SomeTime();
        // The thread is detached and holds copies, because this function returns long before it is
        // done, and nobody is left to join it.
        std::thread([=] {
            std::this_thread::sleep_for(first);
            if (endsServer) {
                std::ofstream(InFolder("end-server"));
                // The client lives on for one to four seconds after the sign for the server, time
                // enough to notice the loss and try again.
                std::this_thread::sleep_for(std::chrono::seconds(1) + second);
            }
            kill(getpid(), SIGKILL);
        }).detach();
    }

    // Between a tenth of a millisecond and three seconds, and as likely in each order of magnitude.
    static std::chrono::duration<double> SomeTime()
    {
        // The exponent is drawn evenly, not the time. 0 gives 0.0001 s, 0.5 gives about 0.017 s,
        // and 1 gives 3 s.
        return std::chrono::duration<double>(1e-4 * std::pow(3e4, Random::Range(0.0f, 1.0f)));
    }

private:
    static const std::vector<Deed> DEEDS;
    // Must equal the number of rows for battles at the top of DEEDS.
    static constexpr int FIRST_AT_HOME = 2;

    void Go(std::string_view words, SubPage page)
    {
        TapText(words);
        AwaitPage(page);
    }

    void Enter(std::string_view button, SubPage page)
    {
        TapNamed(button);
        AwaitPage(page);
    }

    // Settles first, so that the cells are counted when the list has come to rest. There must be
    // at least one.
    void TapAnyCell()
    {
        Settle();
        TapCell(*this, Random::Range(0, static_cast<int>(ShownCells().size())));
    }

    // One that reads so, and that a finger could press.
    bool IsOffered(std::string_view words)
    {
        Settle();
        return std::ranges::any_of(World::Get().All<Text>(), [&](const Text* text) {
            // A text that belongs to no control is judged by CanTap alone.
            const auto* control = text->Host().FindAbove<Control>();
            return text->text == words && (!control || control->IsInteractable()) && CanTap(text->Host());
        });
    }

    // Looks before it tempts fate, so that a button that isn't offered leaves no deed behind and
    // starts no clock.
    bool TapLast(std::string_view words)
    {
        if (!IsOffered(words))
            return false;
        TemptFate();
        return TapText(words);
    }

    bool DrawTen()
    {
        Enter("GachaButton", GachaHome);
        TapNamed("MultiButton");
        return TapLast("ガチャを引く");
    }

    bool BuyForGold()
    {
        Enter("ShopButton", ShopHome);
        TapNamed("GoldTab");
        if (!IsOffered("AP回復薬"))
            return false;
        TapText("AP回復薬");
        AwaitText("購入数");
        // The button is found by its name and not by its words, so TapLast can't be used and fate
        // is tempted by hand.
        TemptFate();
        return TapNamed("Button2");
    }

    bool ExchangeMedals()
    {
        Enter("ShopButton", ShopHome);
        Enter("ExchangeButton", ExchangePage);
        TapNamed("MedalTab");
        Settle();
        TapNamed("Heading");
        if (!IsOffered("交換"))
            return false;
        TapText("交換");
        return TapLast("交換する");
    }

    bool PowerUpAWeapon()
    {
        Go("アイテム", ItemHome);
        Go("武器強化", PowerUpEquipSelect);
        TapAnyCell();
        if (!IsOffered("強化する"))
            return false;
        TapText("強化する");
        return TapLast("OK");
    }

    bool TrainAUnit()
    {
        Go("ユニット", UnitHome);
        Go("強化", EnhanceSelect);
        TapAnyCell();
        AwaitPage(EnhanceConfirm);
        // Takes the first row whose plus can be pressed. If none can, there is nothing to train
        // with and the attempt is given up.
        for (const char* row : {"Row0", "Row1", "Row2"}) {
            const auto& plus = MainScene::Page().Host().FindBelow(row)->At<Control>("PlusButton");
            if (plus.IsInteractable()) {
                Tap(plus.Host());
                return TapLast("強化する");
            }
        }
        return false;
    }

    bool LightAStar()
    {
        Go("ユニット", UnitHome);
        Go("エヴォルツリー", UnitSelect);
        TapAnyCell();
        AwaitPage(EvolTree);
        Settle();
        Tap(MainScene::Page().Host().FindBelow("Slots")->ChildAt(1));
        return TapLast("習得");
    }

    bool OpenPresents()
    {
        Enter("Present", Present);
        return TapLast("すべて受け取る");
    }

    bool BuyDiamonds()
    {
        TapNamed("Diamonds");
        return TapLast("¥480");
    }

    // What an earlier life paid for comes when the window opens.
    void SettlePurchases()
    {
        TapNamed("Diamonds");
        const double end = Clock::RealTime() + 600;
        // Goes on until the price is on show, no restoring is announced, and payments and receipts
        // are equal in number. The players' file is read anew each round, as the server writes to
        // it meanwhile.
        do {
            ASSERT_LT(Clock::RealTime(), end)
                << Till::Count() << " were paid for, " << Receipts(ReadPlayer(PlayersFile()))
                << " received. On show: " << TextsOnShow();
            Step();
            Settle();
            TapIfThere("OK") || TapIfThere("Diamonds"); // a purchase that is settled may close the window
        } while (!Sees("¥480") || Sees("復元") || Till::Count() != Receipts(ReadPlayer(PlayersFile())));
        Settle();
        TapNamed("Close");
        Settle();
    }

    bool SetOut()
    {
        ChooseQuest(QUEST);
        NoteTheDeed();
        // Half of the lives may end even before the battle is asked for. They get a second
        // appointment below, and the earlier one counts.
        if (Random::Range(0, 2) == 0)
            AppointTheEnd();
        TapNamed("BattleButton");
        StepUntil([] { return SaveQB().initOnce; }); // which is when it asks for the battle
        AppointTheEnd();
        return true;
    }

    bool Fall()
    {
        if (BattleUtils::CheckAnnihilation(BattleScene::Fight().Monsters()))
            return false; // the last life ended on the point of winning
        // The player's own units are felled, so that the game asks whether to continue and the
        // next tap costs diamonds.
        BattleScene::Fell(BattleScene::Fight().Units());
        StepUntil([&] { return Sees("復活しますか"); });
        return TapLast("コンティニュー");
    }

    bool Win()
    {
        if (Sees("復活しますか"))
            return false;
        // Fells the monsters again at each check, so that those who come on later fall too, until
        // the battle is gone.
        StepUntil([] {
            if (BattleScene::FindBattle() && BattleScene::Fight().mainLoop)
                BattleScene::Fell(BattleScene::Fight().Monsters());
            return !BattleScene::FindBattle();
        });
        // The battle is already won here, which is why the row is marked isCertain: the next life
        // must find its exp.
        TemptFate();
        return true;
    }

    // Set by LiveAndDie before the attempt, since NoteTheDeed takes the name from it.
    const Deed* deed = nullptr;
};

// Each row holds name, attempt, price, goods, once and isCertain. Training, tree and presents have
// no fixed yield, so their once stays 0 and only a change is asked for. The rows for battles must
// come first.
const std::vector<Mortal::Deed> Mortal::DEEDS = {
    {"continue", &Mortal::Fall, Diamonds, ContinuesHad, 1},
    {"quest end", &Mortal::Win, IsOnTheWay, PlayerExp, 0, true},
    {"quest start", &Mortal::SetOut, Ap, BattlesBegun, 1},
    {"draw", &Mortal::DrawTen, Diamonds, Draws, 1},
    {"shop", &Mortal::BuyForGold, Stocks, Presents, 1},
    {"exchange", &Mortal::ExchangeMedals, Stocks, Presents, 1},
    {"power-up", &Mortal::PowerUpAWeapon, Stocks, WeaponStrength, 1},
    {"training", &Mortal::TrainAUnit, Stocks, UnitExp},
    {"tree", &Mortal::LightAStar, Stocks, Stars},
    {"present", &Mortal::OpenPresents, WaitingPresents, Belongings},
    {"purchase", &Mortal::BuyDiamonds, Diamonds, Receipts, 1},
};

TEST_F(Mortal, DISABLED_Life)
{
    const int life = FromEnvironment(MortalLife::NUMBER, 0);
    ComeToRest();
    if (HasFailure())
        return;
    // Gives each life its own numbers, which can be repeated: seed 7 and life 3 make 70,052.
    // Seeding after ComeToRest keeps the choice free of whatever was drawn on the way in.
    Random::Seed(FromEnvironment("TANDEM_SEED", 7) * 10'007 + life);
    JudgeTheLastDeed();
    if (!BattleScene::FindBattle())
        CompareTheBooks();
    // Life 0 ends by itself, with an account ready for the others. A life with a failure isn't
    // killed either, so that the failure is reported.
    if (life != 0 && !HasFailure())
        LiveAndDie();
}

} // namespace
} // namespace game
