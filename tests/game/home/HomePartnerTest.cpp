/*
 * Checks the character on the home page: who is shown, how the button and swipes go round the
 * party, what is said by chance and by the hour, and how the picture is placed. Tests put the
 * party or the chosen unit into the model first and read the result from masterId. Clock and
 * random draws are fixed, so each spoken line can be foretold.
 */
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/ImageInfoManager.h"
#include "game/core/state/Param.h"
#include "game/data/records/units/UnitListData.h"
#include "game/sound/SoundManager.h"
#include "game/units/Partner.h"
#include "game/units/PartnerSpeech.h"
#include "tests/game/home/HomeFixture.h"

namespace game {
namespace {

constexpr int ALEX = 2, LIZ = 6, TERRY = 9;

class HomePartners : public HomeFixture {
public:
    void VisitWith(Party::Slots slots)
    {
        Model().party.edit[0] = slots;
        Visit();
    }

    int AfterSwipe(Vec2 pixels)
    {
        Drag(Part("Partner/Touch"), pixels);
        Settle();
        return Shown().masterId;
    }

    static Partner& Shown() { return Home().At<Partner>("Partner"); }
};

TEST_F(HomePartners, ButtonAndSwipesGoRoundThePartyAndTheChoiceIsSaved)
{
    // The zeros are empty slots and are passed over, so the round is LIZ, TERRY, ALEX and back to
    // LIZ.
    const Party::Slots party{0, LIZ, 0, TERRY, ALEX, 0};
    VisitWith(party);
    EXPECT_EQ(Shown().masterId, LIZ);

    Tap(Part("Change"));
    Tap(Part("Change")); // too early
    Settle();
    EXPECT_EQ(Shown().masterId, TERRY);
    EXPECT_EQ(AfterSwipe({-150, 0}), ALEX);
    // A slanted swipe still counts, here onward from ALEX to LIZ. A purely vertical one changes
    // nothing, and one to the right goes back to ALEX.
    EXPECT_EQ(AfterSwipe({-150, 100}), LIZ);
    EXPECT_EQ(AfterSwipe({0, 150}), LIZ);
    EXPECT_EQ(AfterSwipe({150, 0}), ALEX);

    Restart();
    VisitWith(party);
    EXPECT_EQ(Shown().masterId, ALEX);
}

TEST_F(HomePartners, ThePageCanBeLeftInTheMiddleOfAChange)
{
    VisitWith({ALEX, LIZ});
    // Three changes between two units, ALEX to LIZ to ALEX to LIZ, end on LIZ only if each one
    // counts although the page is left in the middle of it.
    for (const int frames : {0, 4, 8}) {
        Tap(Part("Change"));
        Step(frames);
        Leave();
        EXPECT_EQ(Pages().GetCurrentPageId(), OTHER_BLANK_PAGE);
        Visit();
    }
    EXPECT_EQ(Shown().masterId, LIZ);
}

TEST_F(HomePartners, MurmursByChanceAndByTheHourWithVoiceAndWords)
{
    VisitWith({LIZ});
    const int64_t midnight = Clock::FromLocal({2018, 2, 9});
    // Draws 0 and 1 give voices 12 and 13. Draw 2 goes by the hour: 14 from 4 to 10, 15 from 11 to
    // 19, and 16 from 20 on and still at 3, so the cases stand on both sides of each change.
    const std::tuple<int, int, int, const char*> cases[] = {{0, 9, 12, "今日の予定"}, {1, 9, 13, "アレク"},
        {2, 3, 16, "休みましょ"}, {2, 4, 14, "おはよう"}, {2, 10, 14, "おはよう"}, {2, 11, 15, "お茶"},
        {2, 19, 15, "お茶"}, {2, 20, 16, "休みましょ"}};
    for (const auto& [draw, hour, voice, words] : cases) {
        Clock::PinUnixTime(midnight + hour * 3600);
        Random::Script({double(draw)});
        Tap(Part("Partner/Touch"));
        EXPECT_TRUE(Sees(words)) << hour;
        StepUntil([&] { return Share::Get().soundMgr->IsPlaying(Utils::GetUnitVoiceStr(LIZ, voice)); }, 5);
    }
    StepSeconds(5);
    EXPECT_FALSE(Part("Bubble").IsShown());
}

TEST_F(HomePartners, EveryUnitHasItsFiveLines)
{
    const auto& murmurs = Spawn<PartnerSpeech>("Prefab/Main/Common/Partner/Speech", &Ui()).murmurs;
    for (const UnitListData& unit : Tables().GetUnitListDataTable()) {
        const auto own = std::ranges::find(murmurs, unit.id, &PartnerSpeech::Murmurs::unit);
        // The check against end comes first, so a unit without an entry fails with its name
        // instead of reading past the list.
        EXPECT_TRUE(own != murmurs.end() && own->lines.size() == 5)
            << unit.unit_name << " in Prefab/Main/Common/Partner/Speech.xml";
    }
}

TEST_F(HomePartners, SetTellsWhetherThePictureHasItsPlace)
{
    using enum Partner::ImageInfoType;
    VisitWith({ALEX});
    const auto note = [&](bool isPlaced) { trace += isPlaced ? "yes " : "no "; };
    // Unit 0 stands for nobody: the callback hears no, and ALEX stays.
    Shown().Set(Hub(), 0, UNIT_MYPAGE, note, false);
    EXPECT_EQ(Shown().masterId, ALEX);

    Model().userInfo.partnerUnitUId = LIZ;
    // The next call replaces this one before it is done, so its callback stays silent: four calls
    // leave three words in the trace.
    Shown().Set(Hub(), TERRY, UNIT_MYPAGE, note, false); // overtaken
    Shown().Set(Hub(), UNIT_MYPAGE, note, true);
    Settle();
    EXPECT_EQ(Shown().masterId, LIZ);
    EXPECT_EQ(Part("Partner/Image").anchoredPosition, Hub().imageInfoManager->GetList(UNIT_MYPAGE, LIZ)->pos);
    Tap(Part("Partner/Touch"));
    EXPECT_FALSE(Part("Bubble").IsShown());

    Shown().Set(Hub(), TERRY, SUMMON_DETAIL, note, false);
    Settle();
    EXPECT_EQ(Part("Partner/Image").scale.x, 0.5f);
    EXPECT_EQ(trace, "no yes no ");
    TakeErrors();
}

} // namespace
} // namespace game
