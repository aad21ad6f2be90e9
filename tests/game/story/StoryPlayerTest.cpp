/*
 * Plays short scripts, written as rows of JSON, and checks the window, figures, effects, sounds
 * and requests that come of them. The tests rely on Play to leave the first line on show; Publish
 * and Begin are called apart where a test must act or look before that, or where no line ever
 * comes. From there a test taps with TapScreen, which leaves things moving, or with Next, which
 * lets them settle, or it steps the clock to catch a moment within a motion. Figures, window and
 * message are looked up in the world anew for each check.
 */
#include "tests/support/WrittenStory.h"

#include "engine/device/CrashReports.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/TextureImage.h"
#include "game/core/state/Param.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/help/TipsView.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/Adv.h"
#include "game/story/player/AdvPlayer.h"
#include "game/story/player/stage/SpriteCharacter.h"
#include "game/story/player/window/AdvUI.h"
#include "game/story/player/window/LogWindowRich.h"
#include "game/story/player/window/TextController.h"
#include "game/ui/global/GlobalUI.h"

namespace game {
namespace {

using testing::ElementsAre;

// Extra fields that a row takes after its arguments. NoWait lets the rows behind it go on while
// its effect still runs, as the shakes below do under the first line.
constexpr auto NO_WAIT = R"("NoWait": "true")", TAP_STEP = R"("TapStep": "true")";

class StoryPlayer : public WrittenStory {
protected:
    static std::string Label(std::string_view name) { return fmt::format(R"("Label": "{}")", name); }
    static std::string Stand(std::string key, std::string position)
    {
        return Row("Character", {std::move(key), "", "true", std::move(position), "1"});
    }
    // The message is the ninth argument, so the empty ones before it must keep their places. The
    // eighth, empty here, is the one that holds 20 for the slow line further down.
    static std::string Say(std::string key, std::string face, std::string message)
    {
        return Row("", {"名前", std::move(key), std::move(face), "", "", "", "", "", std::move(message)});
    }

    static Object* Shown(std::string_view name) { return World::Get().FindShown(name); }
    // The key must be that of a figure on show. It is found again at each call, because a figure
    // leaves the stage once no later row names it and a kept reference would outlast it.
    static adv::SpriteCharacter& Figure(std::string_view key)
    {
        return Ref<Object>(Shown(key))->At<adv::SpriteCharacter>();
    }
    static adv::AdvUI& Window() { return *Ref<adv::AdvUI>(World::Get().Find<adv::AdvUI>()); }
    static std::string Message() { return Window().At<TextController>("MainText").text; }

    void TapScreen() { TapAt(Service<Screen>().Size() / 2.0f); }
    void Next()
    {
        TapScreen();
        Settle();
    }

    // What is read from here to the end.
    std::vector<std::string> ReadOn()
    {
        std::vector<std::string> lines;
        // The message is taken before the tap, so the line already on show counts as the first,
        // and the loop ends when the tap after the last line takes the window away. The limit of
        // 20 keeps a script that jumps in circles from holding the test for ever.
        for (; World::Get().Find<adv::AdvUI>() && lines.size() < 20; Next())
            lines.push_back(Message());
        return lines;
    }

    // The tips that cover the way out would wait for a scene that takes them away.
    void AwaitEnd()
    {
        StepUntil([] { return !IsInStory(); });
        Settle();
        GlobalUI::Get().tipsView->Hide();
        Settle();
    }
};

TEST_F(StoryPlayer, TheLoadingTipsStayUntilTheStoryBegins)
{
    Publish(Json({Line("はじめ"), Row("End")}));
    GlobalUI::Get().tipsView->Show();
    Begin();
    StepUntil([] { return !GlobalUI::Get().tipsView->IsShow(); });
    EXPECT_FALSE(Share::Get().Adv()->IsLoading());
}

TEST_F(StoryPlayer, ATapCompletesTheLineAndTheNextOneGoesOn)
{
    Play({Line("はじめ"), Row("", {"", "", "", "", "", "", "", "20", "ゆっくりした行"}), Line("もとの速さの行"),
        Row("End")});
    // This tap leaves はじめ. A second later the slow line is still being written and the arrow is
    // hidden, so the next tap has to complete that line instead of leaving it.
    TapScreen();
    StepSeconds(1);
    EXPECT_FALSE(Window().IsCompleteDisplayText());
    EXPECT_FALSE(Window().arrow->IsShown());
    TapScreen();
    Step();
    EXPECT_EQ(Message(), "ゆっくりした行");
    EXPECT_TRUE(Window().arrow->IsShown());

    TapScreen();
    // The speed of 20 holds for its own row alone: half a second is enough for the next line to be
    // written out.
    StepSeconds(0.5);
    EXPECT_EQ(Message(), "もとの速さの行");
    EXPECT_TRUE(Window().IsCompleteDisplayText());
}

TEST_F(StoryPlayer, TapsDuringAWaitAreDropped)
{
    Play({Line("a"), Row("Wait", {"1.5"}), Line("b"), Line("c")});
    // The first tap leaves a and starts the wait of 1.5 seconds; the other three fall into it.
    // Were they kept, they would carry the story past b as soon as the wait is over.
    for (int taps = 0; taps < 4; ++taps)
        TapScreen();
    EXPECT_EQ(Message(), "a");
    Settle();
    EXPECT_EQ(Message(), "b");
}

TEST_F(StoryPlayer, AutoGoesOnASecondAfterEachLineUntilTheBacklogOpens)
{
    Play({Line("a"), Line("b"), Line("c"), Line("d")});
    TapText("オート");
    // After 0.8 seconds a must still stand; after 3.4 in all, a and b have each had their second
    // and c is on show. Five more seconds would bring d if the open log did not hold the story,
    // and the log has the three lines shown so far.
    StepSeconds(0.8);
    EXPECT_EQ(Message(), "a");
    StepSeconds(2.6);
    EXPECT_EQ(Message(), "c");

    TapText("ログ");
    StepSeconds(5);
    EXPECT_EQ(Message(), "c");
    EXPECT_THAT(World::Get().Find<adv::LogWindowRich>()->Entries(), testing::SizeIs(3));
}

TEST_F(StoryPlayer, AJumpIntoAnotherScriptComesBackAndOneWithinItsOwnDoesNot)
{
    // The jump into 1_1_2 starts at early, reads x and y, and turns back at the next label, so
    // never is not read and b follows. The jump to on stays within its own script: c is read, and
    // nothing returns to passed.
    Play({Line("a"), Row("Jump", {"1_1_2", "early"}), Line("b"), Row("Jump", {"1_1_1", "on"}), Line("passed"),
             Line("c", Label("on")), Row("End")},
        {Line("before"), Line("x", Label("early")), Line("y"), Line("never", Label("other"))});
    EXPECT_THAT(ReadOn(), ElementsAre("a", "x", "y", "b", "c"));
}

TEST_F(StoryPlayer, RowsThatMakeNoSenseArePassedOver)
{
    // Each row fails in its own way: an unknown command, a number in place of a row, a wait that
    // is no number, a missing sound, label, script or place, a Return without a jump before it.
    // The row whose Opt holds // is passed over too, so its line is not read. A speaker without a
    // figure, or with an unknown face, still says the line.
    Play({Row("Dance"), "7", Row("Wait", {"soon"}), Row("Bgm/Louder", {"Mypage"}), Row("Se", {"NoSuchSound"}),
        Row("Jump", {"1_1_1", "nowhere"}), Row("Jump", {"no_such_story", "x"}), Row("Return"), Row("GlobalFade/in"),
        Row("Bg", {"no_such_place", "true"}), Stand("nobody", "center"),
        Row("Character", {"ale_001", "", "true", "", "9"}), Row("Effect/Spin"),
        Row("Effect/Move", {"ale_001", "Character", "here", "there"}), Row("Effect/Color", {"x", "Dance", "黒", "白"}),
        Row("Effect/GetItem", {"", "", "no_such_thing"}), Line("comment", R"("Opt": "x // y")"), Say("", "笑い", "a"),
        Say("nobody", "変顔", "b"), Say("mob_sheep", "笑い", "c"), Row("End")});
    EXPECT_THAT(ReadOn(), ElementsAre("a", "b", "c"));
    AwaitEnd();
}

TEST_F(StoryPlayer, WhatCannotBePlayedEndsAtOnce)
{
    // In turn: no text, no rows, an object in place of the list, JSON that breaks off, and a list
    // whose only row is an unknown command. None has a line to stop at, so the story must close
    // without a tap.
    for (const char* script : {"", "[]", "{}", "[{\"Arg9\": ", R"([{"Command": "Dance"}])"}) {
        Publish(script);
        Begin();
        AwaitEnd();
    }
    Begin("no_such_story");
    AwaitEnd();
}

TEST_F(StoryPlayer, SkipLeadsOutOfALoopOfRowsThatRunOutAndOfTheDark)
{
    // The first script jumps to itself for ever without a line, the second runs out of rows
    // without an End, and the third darkens the screen before its first line. The story must still
    // be there after the tap, so that it is the skip that ends it.
    const Script scripts[] = {
        {Row("Jump", {"1_1_1", "again"}, Label("again"))}, {Line("a")}, {Row("GlobalFade/Out"), Line("a"), Line("b")}};
    for (const Script& script : scripts) {
        Publish(Json(script));
        Begin();
        AwaitStory(*this);
        StepSeconds(1);
        TapScreen();
        ASSERT_TRUE(IsInStory());
        SkipStory(*this);
        AwaitEnd();
    }
}

TEST_F(StoryPlayer, SkipWorksWhilePicturesLoad)
{
    Publish(Json({Row("Bg", {"bac_001_01", "true"}), Line("a")}));
    // The request for the picture gets no answer, so the load cannot finish, and skipping must end
    // the story without waiting for it.
    server.Fail({.path = "image/background/", .damage = server::Damage::NoAnswer});
    Begin();
    StepUntil([&] { return !server.Requests("image/background/").empty(); });
    TapText("スキップ");
    EXPECT_TRUE(StepUntil([] { return !IsInStory(); }, 5));
}

TEST_F(StoryPlayer, AFailedDownloadLeadsToTheTitleAndNoFurther)
{
    Publish(Json({Line("a")}));
    server.Fail({.path = "adv/story/", .times = server::Fault::Always, .damage = server::Damage::HangUp});
    Begin();
    TapText("OK");
    StepUntil([] { return Scenes::ActiveName() == "Title"; });
    // The title must still be the active scene three seconds later, so nothing left over from the
    // broken story may lead on from there.
    StepSeconds(3);
    EXPECT_EQ(Scenes::ActiveName(), "Title");
}

TEST_F(StoryPlayer, AWideWindowCutsNoHeadOff)
{
    Service<Screen>().Follow({2436, 1125});
    const std::string shake = Row("Effect/Shake", {"", "Character", "縦横", "強", "", "1"}, NO_WAIT);
    Play({Stand("ale_001", "left_2"), Stand("stag_001", "right_2"), shake, Line("a"), Say("ale_001", "", "b"),
        Say("stag_001", "", "c")});
    for (const char* key : {"ale_001", "stag_001"}) { // the second floats
        const Object& figure = Figure(key).Host();
        // The crown is taken at 95 percent of the figure's height. With y growing upwards, 1125 is
        // the window's top edge and 750 is two thirds of the way up, so the head must be high in
        // the picture but not beyond it.
        const float crown = LocalToScreen(figure, {0, 0.95f * figure.Height()}).y;
        EXPECT_TRUE(crown > 750 && crown < 1125) << key << crown;
    }
    Service<Screen>().Follow(INTERFACE_SIZE);
    Settle();
    EXPECT_FLOAT_EQ(Figure("ale_001").Host().scale.x, 0.86f);
    Next(); // which ends the shake
    // The shake began while the window was wide. When it ends, the layer must come to rest at its
    // height for the present window, not at the one it had then.
    EXPECT_FLOAT_EQ(Shown("Character0")->LocalPosition().y, -460);
}

TEST_F(StoryPlayer, ALongPhoneShowsAsMuchOfThePeople)
{
    Play({Stand("ale_001", "left_2"), Line("a"), Say("ale_001", "", "b")});
    // Two points, the figure's origin and its upper right corner, fix both place and size on the
    // screen, so a shift and a change of scale would each show.
    const auto measure = [&] {
        const Object& figure = Figure("ale_001").Host();
        return std::pair{LocalToScreen(figure, {0, 0}), LocalToScreen(figure, {figure.Width() / 2, figure.Height()})};
    };
    const auto before = measure();
    Service<Screen>().Follow({640, 1422});
    Settle();
    const auto after = measure();
    EXPECT_LT(glm::distance(after.first, before.first), 1);
    EXPECT_LT(glm::distance(after.second, before.second), 1);
}

TEST_F(StoryPlayer, AWindowThatChangesWhilePeopleMoveLeavesThemInTheirPlaces)
{
    const std::string move = Row("Effect/Move", {"stag_001", "Character", "right_2", "center", "", "1"}, NO_WAIT);
    Play({Stand("stag_001", "right_2"), Stand("ale_001", "left_2"), Line("a"), move, Say("ale_001", "", "b"),
        Say("stag_001", "", "c"), Line("d"), Stand("stag_001", "center")});
    // Taken before anything moves. The window then shrinks from 1136 to 586 in height, one change
    // a frame, while stag_001 is on its way; a height or scale picked up from one of those passing
    // windows must not be what remains in the end.
    const float height = Figure("stag_001").GetPosition().y, size = Figure("ale_001").Host().scale.x;
    TapScreen();
    for (int frame = 0; frame < 12; ++frame) { // a hand at the window's edge, faster than any motion ends
        Service<Screen>().Follow({1136, 1136 - 50 * frame});
        Step();
    }
    Settle();
    Service<Screen>().Follow(INTERFACE_SIZE);
    Settle();
    EXPECT_FLOAT_EQ(Figure("stag_001").GetPosition().y, height);
    EXPECT_FLOAT_EQ(Figure("ale_001").Host().scale.x, size);
}

TEST_F(StoryPlayer, TheSpeakerStandsInFrontAndTheOneBeforeIsDimmed)
{
    // The taps below stop at e and never reach the closing Stand. It is there because a figure
    // that no later row names is taken away: ale_001 must stay, and liz_001, last named at d, must
    // go.
    Play({Stand("ale_001", "left_2"), Stand("liz_001", "0.5"), Say("ale_001", "笑い", "a"), Say("liz_001", "怒り", "b"),
        Say("mob_sheep", "通常", "c"), Say("liz_001", "怒り", "d"), Line("e"), Stand("ale_001", "center")});
    EXPECT_EQ(Figure("ale_001").GetPosition().x, -160);
    // The place 0.5 is a number instead of a name: half of 160, which is where right_2 lies.
    EXPECT_EQ(Figure("liz_001").GetPosition().x, 80);
    EXPECT_FLOAT_EQ(Figure("ale_001").Host().scale.x, 0.86f);
    EXPECT_EQ(Figure("ale_001").faceImage->GetSprite()->name, "f_ale_001_002");
    Next();
    EXPECT_EQ(Shown("ale_001")->Parent()->name, "Character1");
    EXPECT_EQ(Shown("liz_001")->Parent()->name, "Character_Talk");
    EXPECT_EQ(Figure("ale_001").faceImage->GetColor(), (Color{0.5f, 0.5f, 0.5f, 1}));
    // The speaker of c has no figure on the stage and is shown by the small face instead, which
    // still dims liz_001. At d the small face is dimmed in its turn, and e, which has no speaker,
    // takes it away.
    Next();
    EXPECT_TRUE(Figure("liz_001").IsDimmed());
    EXPECT_TRUE(Shown("MiniFace"));
    Next();
    EXPECT_EQ(Figure("liz_001").GetColor(), Color::White());
    EXPECT_NE(Shown("MiniFace")->At<Image>().color, Color::White());
    Next();
    EXPECT_FALSE(Shown("MiniFace"));
    EXPECT_FALSE(Shown("liz_001")) << "no later row names her";
    EXPECT_TRUE(Shown("ale_001"));
}

TEST_F(StoryPlayer, AFaceIsCutOutOfItsBodyOnlyWhileItFades)
{
    // The fade from 透明 does not hold up the rows behind it, yet it is over when the first line
    // stands. The mask has to be off by then, not only after the tap that leaves the line.
    Play({Stand("ale_001", "center"), Row("Effect/Color", {"ale_001", "Character", "透明", "通常"}, NO_WAIT),
        Say("liz_001", "", "a")});
    EXPECT_EQ(Figure("ale_001").faceImage->GetColor().a, 1);
    EXPECT_FALSE(Figure("ale_001").faceImage->maskImage->IsEnabled()) << "though nobody has tapped yet";
}

TEST_F(StoryPlayer, ALineGivesBackOnlyTheHoldItTookAndOnlyOnce)
{
    // The first line is spoken before ale_001 stands on the stage, so it has no figure to hold,
    // and the jump brings b round again and again. A hold given back without being taken, or given
    // back twice, would remove the figure although the last row still names it.
    Play({Say("ale_001", "", "from outside"), Stand("ale_001", "center"), Line("a", Label("again")),
        Say("ale_001", "通常", "b"), Row("Jump", {"1_1_1", "again"}), Stand("ale_001", "center")});
    for (int taps = 0; taps < 9; ++taps)
        Next();
    EXPECT_TRUE(Shown("ale_001"));
}

TEST_F(StoryPlayer, ASimpleStoryHasNoStandingPictures)
{
    // The mode comes from the scenario's record, not from the script, and the pictures must not
    // even be requested, rather than loaded and hidden.
    SetTable(&ScenarioData::key, {{.key = "1_1_1", .group = "main_1", .mode = ScenarioData::Mode::Simple}});
    Play({Stand("ale_001", "center"), Say("ale_001", "", "a")});
    EXPECT_EQ(Message(), "a");
    EXPECT_THAT(server.Requests("image/unit_body/"), testing::IsEmpty());
}

TEST_F(StoryPlayer, EffectsLeaveTheStageAsTheySay)
{
    const std::string shake = Row("Effect/Shake", {"", "Bg", "縦横", "強", "", "1"}, NO_WAIT);
    // The second shake starts 0.3 seconds into the first, while the layer is away from its place.
    // If it took that for the place to return to, Bg would end up beside zero, which is checked
    // after the tap.
    Play({Row("Bg", {"bac_001_01", "true"}), Stand("ale_001", "left_out"),
        Row("Effect/Color", {"bac_001_01", "Bg", "通常", "赤"}), Row("Effect/Image", {"", "", "セピア", "true"}),
        Row("Effect/Move", {"ale_001", "Character", "left_out", "right_2"}), shake, Row("Wait", {"0.3"}), shake,
        Line("a"), Row("Effect/Image", {"", "", "セピア", "false"}), Say("ale_001", "", "b")});
    EXPECT_EQ(Shown("bg/bg")->At<Image>().color, (Color{1, 0, 0, 1}));
    EXPECT_EQ(World::Get().Find<Adv>()->advCamera->filter, Effect::Sepia);
    EXPECT_FLOAT_EQ(Figure("ale_001").GetPosition().x, 160);
    Next();
    EXPECT_EQ(World::Get().Find<Adv>()->advCamera->filter, Effect::None);
    EXPECT_EQ(Shown("Bg")->LocalPosition(), Vec3(0));
    EXPECT_THAT(Service<CrashReports>().reports, testing::IsEmpty());
}

TEST_F(StoryPlayer, TheLineAfterAWhiteOutWaitsForItsTap)
{
    Publish(Json({Row("GlobalFade/In", {}, NO_WAIT), Row("Effect/WhiteOut", {}, TAP_STEP), Line("a"), Line("b")}));
    Begin();
    StepUntil([] { return Shown("Flare_Object"); });
    // Five seconds after the light appears the skip button is still hidden. Three seconds later a
    // stands, not b, and the button can be tapped again.
    StepSeconds(5);
    EXPECT_FALSE(Window().skipButtonObj->IsShown());
    StepSeconds(3);
    EXPECT_EQ(Message(), "a");
    EXPECT_TRUE(CanTap(*Window().skipButtonObj));
}

TEST_F(StoryPlayer, AWhiteOutGivesTheSkipButtonBackWhereTheStoryDoesNotEnd)
{
    const std::string light = Row("GlobalFade/In", {}, NO_WAIT), whiteOut = Row("Effect/WhiteOut");
    const Script scripts[] = {
        {light, whiteOut}, {light, Line("a", Label("again")), Row("Jump", {"1_1_1", "again"}), whiteOut}};
    for (const Script& script : scripts) {
        Publish(Json(script));
        Begin();
        StepUntil([] { return Shown("Flare_Object"); });
        EXPECT_FALSE(Window().skipButtonObj->IsShown());
        // Eight seconds outlast the light, as in the test before. SkipStory needs the button, so
        // the story can end here only if the button has come back.
        StepSeconds(8);
        TapScreen();
        SkipStory(*this);
        AwaitEnd();
    }
}

TEST_F(StoryPlayer, EachItemPanelShowsItsOwnThingAndClosesOnlyAfterItsMotion)
{
    Publish(Json({Row("Effect/GetItem", {"", "", "star", "", "", "", "", "", "星"}, TAP_STEP),
        Row("Effect/PopUpItem", {"", "", "bell", "", "", "", "", "", "　\n"}, TAP_STEP), Line("a")}));
    Begin();
    StepUntil([] { return Shown("ItemImage"); });
    // This tap comes while the panel is still moving in and must not close it: the star is there
    // after all has settled. Only the next tap closes it and brings the bell.
    TapScreen();
    Settle();
    EXPECT_EQ(Shown("ItemImage")->At<TextureImage>().texture->name, "star");
    EXPECT_TRUE(Shown("Caption"));
    Next();
    EXPECT_EQ(Shown("ItemImage")->At<TextureImage>().texture->name, "bell");
    // Its caption is a wide space and a line break, which counts as no caption at all.
    EXPECT_FALSE(Shown("Caption"));
    Next();
    EXPECT_FALSE(Shown("ItemImage"));
    EXPECT_EQ(Message(), "a");
}

TEST_F(StoryPlayer, OnAutoAnItemPanelDoesNotStayOverTheLinesThatFollow)
{
    Play({Line("a"), Row("Effect/GetItem", {"", "", "star", "", "", "", "", "", "星"}, TAP_STEP), Line("b")});
    TapText("オート");
    StepUntil([] { return Shown("ItemImage"); });
    // The panel keeps its time even on auto. After that auto stands in for the tap that the row
    // asks for, and the panel must be gone by the time b is on show.
    StepSeconds(1);
    EXPECT_TRUE(Shown("ItemImage"));
    StepUntil([] { return Message() == "b"; });
    EXPECT_FALSE(Shown("ItemImage"));
}

TEST_F(StoryPlayer, MusicPlaysUntilItIsStoppedAndAVoiceUntilItsLineIsLeft)
{
    const SoundManager& sounds = *Share::Get().soundMgr;
    Play({Row("Bgm/Play", {"Story_Memory"}), Row("Se", {"Voice_Op_mir_001_0002"}), Line("a"),
        Row("Bgm/Stop", {"Story_Memory"}), Line("b")});
    EXPECT_EQ(sounds.CurrentBgm(), "Story_Memory");
    EXPECT_TRUE(sounds.IsPlaying("Voice_Op_mir_001_0002"));
    // One tap does both: it leaves a, which ends the voice though no row stops it, and it lets the
    // Bgm/Stop row run.
    TapScreen();
    EXPECT_EQ(sounds.CurrentBgm(), "");
    EXPECT_FALSE(sounds.IsPlaying("Voice_Op_mir_001_0002"));
}

TEST_F(StoryPlayer, TheEndOfTheSecondOpeningMovesTheTutorialOn)
{
    // Only step 114 sends a report when the story ends. It stands last, so its request cannot be
    // counted against the other two.
    for (const auto& [step, reports] : {std::pair(109, 0), {115, 0}, {114, 1}}) {
        Model().tutorialId = step;
        Publish(Json({Row("End")}));
        Begin();
        AwaitEnd();
        EXPECT_THAT(server.Requests("/tutorial"), testing::SizeIs(reports));
    }
}

TEST_F(StoryPlayer, EveryPackedScriptPlaysToItsEnd)
{
    std::vector<std::string> warnings;
    // Gathers whatever is logged at a level other than Message across all the scripts, so one that
    // reaches its end can still fail the test. The trace in the loop names the scenario only for
    // checks made inside it.
    const Log::Listener listener([&](const Log::Entry& entry) {
        if (entry.level != Log::Level::Message)
            warnings.push_back(entry.text);
    });
    for (const ScenarioData& scenario : Tables().GetScenarioDataTable()) {
        SCOPED_TRACE(scenario.key);
        Begin(scenario.key);
        EXPECT_EQ(ReadStory(*this), scenario.key);
        AwaitEnd();
    }
    EXPECT_THAT(warnings, testing::IsEmpty());
    EXPECT_THAT(Service<CrashReports>().reports, testing::IsEmpty());
}

} // namespace
} // namespace game
