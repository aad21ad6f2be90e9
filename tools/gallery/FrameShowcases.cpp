// The frame of the Main scene, and the overlays of the global layer.
#include "engine/scene/Resources.h"
#include "engine/scene/World.h"
#include "engine/ui/Group.h"
#include "engine/ui/TextureImage.h"
#include "game/core/state/Share.h"
#include "game/help/TipsView.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MainMenuWindow.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/gauges/MultiIconCounter.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/windows/MainDescriptionWindow.h"
#include "game/ui/windows/ScrollWindow.h"
#include "tests/support/BlankPages.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// All numbers are set by hand, so the header needs no player, no hub and no sample game.
void FillHeader(Object& root)
{
    MypageHeader& header = root.At<MypageHeader>();
    header.SetEnabled(false); // or it would follow a player
    root.Add<Group>().takesTouches = false; // its buttons work in the showcases of the pages
    root.At("Obj").anchoredPosition.y = 0;
    header.SetRank(24);
    header.SetAP(132, 146);
    header.SetDiamond(3250);
    header.SetGold(128'460);
    header.SetTitle("プレゼントボックス");
}

// The two flags and the count of 1 bring out the badges, which would otherwise depend on the state
// of a player.
void FillFooter(Object& root)
{
    MainFooter& footer = root.At<MainFooter>();
    footer.In();
    footer.SetTouchBlock(true); // there are no pages to go to
    footer.SetEnableNewGachaBadge(true);
    footer.SetEnableShopBadge(true);
    footer.SetCountMenuBadge(1);
}

// In the Main scene, so that its tiles lead somewhere.
void ShowMenu()
{
    ShowPage(BLANK_PAGE);
    // The button's handler is called by its name, as a tap would do. The footer is looked up after
    // ShowPage and its pointer used at once, so the Main scene has to be up by then.
    World::Get().Find<MainFooter>()->Host().Call("OnClickMenuButton");
}

// The notice is put together here as if the server had sent it. The list first gets one notice
// object, and only then can the message be written into it.
void FillStatusBar(Object& root)
{
    ReceiveNoticeGet reply;
    reply.statusNoticeList = {std::make_shared<ReceiveNoticeGet::StatusBarNotice>()};
    reply.statusNoticeList[0]->message = "「星拾いの夕べ」開催中です！";
    root.At<MainStatusBar>().Show(true);
    root.At<MainStatusBar>().SetNotice(reply);
    // The text is placed last, after Show and SetNotice have done their part.
    root.At("InfoText").anchoredPosition.x = 100;
}

// The ready text and the card are shown by hand after Show. The sample tip and picture come last,
// so they replace whatever Show has put there.
void FillTips(Object& root)
{
    TipsView& tips = root.At<TipsView>();
    tips.Show();
    tips.SetReadyText(2, 4, 12);
    Show(tips.readyText);
    Show(root.At("Card"));
    root.At<Text>("MainText").text = "合図のスタンプで、\n足なみをそろえましょう。";
    root.At<TextureImage>("WindowFlame").texture = Resources::Load<Texture>("Sample/landscape");
}

void FillHitPoints(Object& root)
{
    root.At<GaugeGeneral>().InitGaugeValue(100);
    // One step lies between the two values, so the gauge has lived through a frame at its full 100
    // before it is told to go to 55. Without it both would fall into the same frame and there
    // would be no change to see.
    World::Get().Step();
    root.At<GaugeGeneral>().SetValue(55);
}

// Init settles how many dots there are, so it has to come before SetNumber picks one of them.
void FillDots(Object& root)
{
    root.At<MultiPageInfoIcon>().Init(5);
    root.At<MultiPageInfoIcon>().SetNumber(1);
}

// Each row pairs a path with the function that fills it. ShowMenu alone takes no object, as it
// brings up a page of the Main scene; the others work on the root they are given. Where a class
// has its path in SHARED, the row takes it from there, so that the path is kept in one place.
const Showcase showcases[] = {
    {"Prefab/Main/Header", FillHeader},
    {"Prefab/Main/Footer", FillFooter},
    {MainMenuWindow::SHARED.path, ShowMenu},
    {UIFocus::SHARED.path, [](Object& root) { root.At<UIFocus>().Enable("MypQuest", {}); }},
    {CountObject::SHARED.path, [](Object& root) { root.At<CountObject>().Set(128, 200); }},
    {"Prefab/Main/Common/WhatsNewWindow", [](Object& root) { root.At<ScrollWindow>().Open(); }},
    {"Prefab/Main/Common/MainDescriptionWindow",
        [](Object& root) {
            root.At<MainDescriptionWindow>().SetDescriptionWindow(
                "タンデム", "となりあう仲間を指でつなぐと、タンデムが始まります。");
        }},
    {"Prefab/GlobalUI/StatusBar", FillStatusBar},
    {"Prefab/GlobalUI/TipsView", FillTips},
    {"Prefab/GlobalUI/ProgressBar", [](Object& root) { root.At<ProgressBar>().Set(true, "Loading...", 0.62f); }},
    {"Prefab/GlobalUI/Bar", [](Object& root) { root.At<Bar>().Init(10); }},
    {"ui/GaugeGeneral", FillHitPoints},
    {"ui/IconCounter", [](Object& root) { root.At<MultiIconCounter>().SetNumber(3); }},
    {"ui/PageDots", FillDots},
};

} // namespace
} // namespace gallery
