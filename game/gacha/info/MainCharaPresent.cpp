/*
 * Runs the present campaign from choosing units to showing the prizes. CoLoad finds the campaign
 * named by the cookie, lists its units in the grid and asks the server whether the draw has
 * already been made. Clicks change only listSelect, and SetSelectNum then brings the grid, the
 * counter and the buttons into line with it. The OK button sends the choice, and CoStartEffect
 * plays the result. The same effect serves a past draw, with nothing chosen. Everything that reads
 * conf relies on CoLoad having found a campaign.
 */
#include "game/gacha/info/MainCharaPresent.h"

#include "engine/animation/Animator.h"
#include "engine/device/Sharing.h"
#include "engine/graphics/Bitmap.h"
#include "engine/io/Settings.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Template.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/home/UnitPresentCampaignMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/windows/IconListDialog.h"
#include "game/units/detail/UnitDetailWindow.h"

#include <fmt/format.h>

namespace game {

namespace {

// In the animator's normalized time: a replay starts here, and the buttons come back once this
// point is passed.
constexpr float RESULT_TIME = 0.8f; // of the effect

UnitIconParam IconOf(int masterId, bool isDark = false)
{
    UnitIconParam param;
    param.SetSimple(masterId, isDark);
    return param;
}

void ShowUnit(CharaIcon& icon, int masterId, bool isDark = false)
{
    icon.UpdateIcon(IconOf(masterId, isDark));
    icon.ChangeShowUpUI(false);
    icon.ChangeShowUnderRarity(true);
}

// Works for each message type that has an eventId, so the requests of this page name the campaign
// in the same way.
template <class Send>
Send RequestFor(const PresentCampaignConf& campaign)
{
    Send request;
    request.eventId = campaign.event_id;
    return request;
}

} // namespace

REGISTER(MainCharaPresent)

Task MainCharaPresent::CoLoad(PageParam param)
{
    // Exit undoes this with LowerUpper, so it comes before the early return below, which also ends
    // in Exit when the page is left.
    RaiseUpper();
    Hide(animEffect);
    const int eventId = Main::EditCookie<Cookie>().eventId;
    const auto* row =
        Tables().GetPresentCampaignConfTable().FindFirst([&](const auto& each) { return each.event_id == eventId; });
    // The row is copied. An empty conf ends the loading here, with the grid unbound, and makes
    // CoEntered lead back.
    conf = row ? std::optional(*row) : std::nullopt;
    if (!conf)
        co_return;

    listUnit.clear();
    listSelect.clear();
    // A cell's index in the grid is the unit's index in listUnit, so this order must not change
    // while listSelect holds indexes.
    for (const PresentCampaignData& offer : Tables().GetPresentCampaignDataTable()) {
        if (offer.event_id == eventId)
            listUnit.push_back(offer.master_id);
    }
    windowUnitDetail = co_await UnitDetailWindow::CoCreate(mainManager);
    dialogIconList->Init(*mainManager, conf->selectable_count);
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { windowUnitDetail->OpenNotHaveUnitDetailWindow(listUnit.at(index)); }});
    grid->SetCount(listUnit.size(), 0);
    SetSelectNum();

    // Whoever has drawn gets the result during loading; the empty first list makes the effect
    // start near its end.
    const auto reply = co_await AskServer(RequestFor<SendUnitPresentCampaignIsLotteryPulled>(*conf));
    hasDrawn = reply->isLottery;
    if (hasDrawn)
        co_await CoStartEffect({}, reply->listId);
}

Task MainCharaPresent::CoEntered()
{
    if (!conf) {
        OnClickBack();
    } else if (!hasDrawn) {
        co_await Tell(
            fmt::format("選択したユニット{}体の中から\n抽選で{}体をプレゼント!\n\n※1ユーザー様1回のみ利用可能です",
                conf->selectable_count, conf->struck_count));
    }
}

void MainCharaPresent::Exit(PageParam param)
{
    LowerUpper();
    LoadingPage::Exit(std::move(param));
}

void MainCharaPresent::DrawCell(IconGridCell& cell)
{
    const auto place = std::ranges::find(listSelect, cell.itemIndex);
    const bool isChosen = place != listSelect.end();
    CharaIcon& icon = cell.Chara();
    // Dark marks the chosen while there is room, and the others once the choice is full. With 2 of
    // 3 chosen, a chosen unit gives true != false and is dark; with 3 of 3 it gives true != true
    // and is bright, while the rest turn dark.
    ShowUnit(icon, listUnit[cell.itemIndex], isChosen != IsFull());
    icon.SetCounter(isChosen);
    // The number is the place in the order of choosing, counted from 1. Taking out the second of
    // three turns the third into number 2 at the next redraw.
    if (isChosen)
        icon.SetCounter(static_cast<int>(place - listSelect.begin()) + 1);
}

void MainCharaPresent::OnClickNode(int index)
{
    PlaySound("OK2");
    // A click toggles: erase returns 1 for a chosen unit and takes it out, and 0 for another,
    // which is added only while there is room.
    if (std::erase(listSelect, index) == 0 && !IsFull())
        listSelect.push_back(index);
    SetSelectNum();
}

void MainCharaPresent::OnClickClearButton()
{
    PlaySound("WindowClose");
    listSelect.clear();
    SetSelectNum();
}

// Has to follow each change of listSelect, as nothing else redraws the numbers and the shading or
// switches the buttons. OK works only with a full choice, so the request carries the full count.
void MainCharaPresent::SetSelectNum()
{
    grid->Redraw();
    textSelectNum->text = fmt::format("{}/{}", listSelect.size(), conf->selectable_count);
    buttonOK->SetInteravtable(IsFull());
    buttonClear->SetInteravtable(!listSelect.empty());
}

std::vector<int> MainCharaPresent::ChosenIds() const
{
    // Turns places in listUnit into master ids, keeping the order of choosing.
    std::vector<int> ids;
    for (const int index : listSelect)
        ids.push_back(listUnit[index]);
    return ids;
}

Task MainCharaPresent::OnClickOKButton()
{
    // Kept until after the reply, because its listId also supplies the chosen icons of the effect.
    auto request = RequestFor<SendUnitPresentCampaignPullLottery>(*conf);
    request.listId = ChosenIds();
    IconParamList icons;
    for (const int id : request.listId)
        icons.push_back(std::make_shared<UnitIconParam>(IconOf(id)));
    Signal<bool> agrees;
    dialogIconList->Open("確認", "この15体で抽選を行って\n本当によろしいですか？", icons, agrees);
    // A refusal sends nothing and leaves the choice as it was.
    if (!co_await agrees)
        co_return;

    const auto reply = co_await AskServer(request);
    // A refused draw ends at the title instead of going back to the selection.
    if (!reply->sucsess) {
        co_await Tell("予期せぬエラーが発生しました");
        mainManager->main->ChangeScene("Title", false);
        co_return;
    }
    co_await CoStartEffect(request.listId, reply->listId);
}

// The lists are taken by value, since a coroutine goes on using them after its caller's expression
// has ended.
Task MainCharaPresent::CoStartEffect(std::vector<int> chosen, std::vector<int> won)
{
    constexpr auto MUSIC = "chara_present";
    // Lives as long as the coroutine, so the hold covers the loading and the animation.
    const TouchHold hold;
    Hide(objButton);
    co_await Share::Get().soundMgr->CoLoadFromAssetBundle(MUSIC);
    rawimageBG->texture = (co_await CoLoadPicture(PictureAddress::GetBgURL("std_bg_04"))).texture;
    Show(animEffect);
    PlaceIcons(*rootIcon, chosen);
    PlaceIcons(*rootGetIcon, won);
    // A fresh draw plays from 0, a replay from RESULT_TIME. The wait below asks for more than that
    // value, so a replay gets through as soon as the animation moves on.
    animEffect->Play("main", 0, chosen.empty() ? RESULT_TIME : 0);
    if (!chosen.empty())
        Share::Get().soundMgr->PlayOneTimeBgm(MUSIC);
    co_await Until([this] { return animEffect->NormalizedTime() > RESULT_TIME; });
    Show(objButton);
}

void MainCharaPresent::PlaceIcons(Object& parent, const std::vector<int>& ids)
{
    // The icons of an earlier call go first, so that they don't pile up.
    DestroyChildren(parent);
    for (const int id : ids) {
        if (Utils::IsKnown(KindParam::Category::Unit, id))
            ShowUnit(Spawn<CharaIcon>(CharaIcon::PATH, &parent), id);
    }
}

Task MainCharaPresent::onClickShare()
{
    PlaySound("OK2");
    co_await AskServer(RequestFor<SendUnitPresentCampaignReceiveShareDia>(*conf));
    const TouchHold hold;
    co_await Seconds(0.3); // for the busy sign to fade out of the picture
    // The picture is taken from the screen, so the frame has to be drawn to its end first.
    co_await EndOfFrame();
    Service<Sharing>().Share(
        {fmt::format("【ユニット無料プレゼントキャンペーン実施中！】\n今ならSSR３体必ずプレゼント！\n"
                     "私が当たったユニットはこちら！\n\n▼ソルヴェインタンデムのDLはこちら\n{}\n\n#ソルタン",
             Settings::Find("links.store").value_or("")),
            EncodePng(Service<Renderer>().CaptureScreen())});
}

} // namespace game
