// All that the network shows to the player, and the return to the title.
#include "game/net/api/Network.h"

#include "engine/device/Device.h"
#include "game/core/state/Share.h"
#include "game/core/state/Trouble.h"
#include "game/data/master/Common.h"
#include "game/device/SocialSDKManager.h"
#include "game/net/api/Protocol.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/net/messages/info/InfomationMessages.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/MainStatusBar.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

// The braces take the error code in CoErrorDialog; any other brace added to this text would be
// read as part of the format.
constexpr char FAILURE_TEXT[] = "通信処理に失敗しました\n(エラー番号:{})\n\nタイトルへ戻ります\n\n"
                                "<size=24>本エラーはアプリを再起動することで\n改善される場合がございます。\n"
                                "大変お手数ではございますが、\nお試し下さいますようお願い申し上げます。</size>\n";
constexpr char LINK_INTERRUPTED_TEXT[] =
    "連携が中断されました。\nお手数おかけしますが再度連携コードの発行、入力を行って"
    "ください。\n\nタイトルに戻ります。\n";
constexpr char ALREADY_LINKED_TEXT[] = "既に連携済みのモバイル端末があります。\nデータ連携を行いますか？\n"
                                       "<color=red>※以前連携した端末ではご利用できなくなります。</color>";

using Dialog = SimpleStretchWindow;

Dialog::Param LongText(std::string title, std::string message)
{
    return {.titleText = std::move(title), .messageText = std::move(message), .anchor = Align::Left, .fontsize = 22};
}

Dialog::ButtonParam LinkButton(Dialog::ButtonLabelId label)
{
    return {.enable = true, .label = label, .closeFlag = false};
}

// The whole text must be one number other than 0. "123" passes, while "123?s=1" stops at the
// question mark and fails. An empty text or a number too large for 64 bits leaves the value at its
// initial 0, which is why that start value and the last test matter.
bool IsPostId(std::string_view text)
{
    uint64_t number = 0;
    const char* end = text.data() + text.size();
    return std::from_chars(text.data(), end, number).ptr == end && number != 0;
}

} // namespace

void Network::Indicator(bool show, Callback<> callback)
{
    GlobalUI::Get().indicator->Show(show, std::move(callback));
}

// Hands on the dialog's own task, so the caller has to await it. The busy sign is not touched
// here: callers that may have it up hide it first.
Task Network::CoShowError(std::string message)
{
    return Share::Get().errorDialog->CoOpenOK(std::move(message));
}

Task Network::CoShowStorageError()
{
    // This is no coroutine, so the sign goes down at the call itself, before the returned task is
    // awaited.
    Indicator(false);
    return CoShowError(StorageErrorText());
}

Task Network::CoShowLoginError(std::string message)
{
    Dialog::Param param = LongText("ログインエラー", std::move(message));
    param.button1.enable = true;
    // Without the close control at the top, the one button is the way out, and the caller goes on
    // only after it.
    param.useTopClose = false;
    co_await CommonDialog().Open(std::move(param)).AtPress();
}

// False means that the return to the title has already begun, so the caller has nothing left to do
// but end.
TaskOf<bool> Network::CoAskRetry(std::string message)
{
    Indicator(false);
    auto answer = CommonDialog().PresetOpenTitleRetry("エラー", message, {.useTopClose = false}).AtPress();
    const bool retry = co_await answer == ButtonResultID::BUTTON_2;
    // The sign comes up again even for a request that began without one; Call::raisedSign exists
    // so that it is taken down later in that case.
    if (retry)
        Indicator(true);
    else
        Run(CoChangeSceneTitle());
    co_return retry;
}

// Unlike CoAskRetry, a refusal here starts no return to the title. It leaves the sign down and the
// next step to the caller.
TaskOf<bool> Network::CoAskRelink()
{
    Indicator(false);
    auto answer = CommonDialog().PresetOpenCancelOk("確認", ALREADY_LINKED_TEXT).AtPress();
    const bool confirmed = co_await answer == ButtonResultID::BUTTON_2;
    if (confirmed)
        Indicator(true);
    co_return confirmed;
}

Task Network::CoTellAndReturn(std::string title, std::string message, Callback<> onOk)
{
    // Raised before the dialog opens, so the error is known for as long as the player reads, not
    // just from the change of scene on.
    errorFlag = true;
    Indicator(false);
    if (co_await CommonDialog().PresetOpenOk(title, message, {.useTopClose = false}).AtPress()
        == ButtonResultID::BUTTON_1)
        onOk();
    // Follows every answer; only onOk depends on the button. It is run on this component and not
    // awaited, so the change of scene does not hang on the task that opened the dialog.
    Run(CoChangeSceneTitle());
}

Task Network::CoLinkInterrupted()
{
    co_await CommonDialog().PresetOpenOk("確認", LINK_INTERRUPTED_TEXT).AtPress();
    ChangeScene("Title");
}

Task Network::CoOpenOfficialTwitter(
    std::string title, std::string message, std::string officialURL, std::string twitterURL)
{
    Dialog::Param param = LongText(std::move(title), std::move(message));
    param.button1 = {.enable = true};
    // The first button is the official site if there is one, else Twitter, else a plain button.
    // Twitter moves to the second button only when both addresses are given.
    if (!twitterURL.empty())
        (officialURL.empty() ? param.button1 : param.button2) = LinkButton(Dialog::ButtonLabelId::TWITTER);
    if (!officialURL.empty())
        param.button1 = LinkButton(Dialog::ButtonLabelId::OFFICIAL);

    const auto openSite = [officialURL] { Service<Device>().OpenUrl(officialURL); };
    const auto onPress = [=, this](ButtonResultID pressed) {
        if (pressed == ButtonResultID::CLOSE || (officialURL.empty() && twitterURL.empty()))
            return;
        // The second button exists only beside an official one, so it is always Twitter; the first
        // is Twitter only when there is no official address.
        if (pressed == ButtonResultID::BUTTON_2 || officialURL.empty())
            OpenTwitter(twitterURL);
        else if (twitterURL.empty())
            Run(CoLimitedAchievement(openSite));
        else
            openSite();
    };
    co_await CommonDialog().Open(std::move(param), onPress).AtPress();
}

Task Network::CoChangeSceneTitle()
{
    errorFlag = true;
    Indicator(false);
    // In the callback, so that what the title itself sends is not cleared away.
    Signal<> changed;
    ChangeScene("Title", false, [this, changed] {
        // ClearConnect also lowers errorFlag, so the flag stands from the start of this task until
        // the new scene calls back. It stops the tasks of the queue entries as well, so this task
        // should not be awaited from one of them.
        ClearConnect();
        changed();
    });
    // The copy of the signal in the callback shares its state with this one. Until it comes,
    // touches are blocked anew each frame, so the player can start nothing in the scene that is
    // going away.
    while (!changed.HasCome()) {
        BlockTouches(true);
        co_await NextFrame();
    }
}

Task Network::CoErrorDialog(Protocol::ErrorCode code)
{
    return CoShowError(fmt::format(FAILURE_TEXT, ToInt(code)));
}

Task Network::CoErrorDialogToTitle(Protocol::ErrorCode code)
{
    // The flag goes up first, then the player reads the message, and only then the title is
    // entered. Until that happens the queue is not emptied.
    errorFlag = true;
    Indicator(false);
    co_await CoErrorDialog(code);
    Run(CoChangeSceneTitle());
}

Task Network::CoErrorMustAppUpdate()
{
    // The store opens on the OK button, and the title follows whether or not it was pressed.
    return CoTellAndReturn("アプリアップデート",
        "新しいバージョンのアプリがあります\nバージョンを更新してから\nアプリを起動してください", Common::OpenStore);
}

Task Network::CoErrorMustBundleUpdate()
{
    return CoTellAndReturn("データアップデート", "更新データがあります\n\nタイトルに戻ります。");
}

Task Network::CoErrorContentUpdate()
{
    return CoTellAndReturn("確認",
        "アプリバージョンが古いため\nこのコンテンツは遊べません。\nストアからバージョンを\n更新してください。\n\n"
        "タイトルに戻ります。");
}

Task Network::CoErrorNewDay()
{
    return CoTellAndReturn("確認", "日付が変わりました\nタイトルへ戻ります");
}

Task Network::CoErrorSessionDisabled()
{
    return CoTellAndReturn("確認", "すでに別の端末でログインしています\n\nタイトルに戻ります。");
}

// The post that the address names, or else the official account.
void Network::OpenTwitter(const std::string& twitterURL)
{
    // Takes what follows the last slash: "a/status/12345" gives "12345". Without a slash, npos + 1
    // is 0 and the whole text is tried; an address ending in a slash gives an empty text and so
    // the official account.
    Run(CoLimitedAchievement([postId = twitterURL.substr(twitterURL.rfind('/') + 1)] {
        const SocialSDK::TwitterManager& twitter = Share::Get().social->twitter;
        if (IsPostId(postId))
            twitter.OpenTweet(postId);
        else
            twitter.OpenOfficialAccount();
    }));
}

Task Network::CoLimitedAchievement(Callback<> callback)
{
    // On the way to the title the queue is held up for good, and the page must open all the same.
    if (!errorFlag) {
        // The callback waits for this reply, and CheckNoneFlags keeps the reply from setting off
        // an update or a new day before the page opens.
        co_await Connect(SendNotifyTwitterAchievement{}, CheckNoneFlags);
        Indicator(false);
    }
    callback();
}

Task Network::CoNotice()
{
    Signal<ReplyTo<SendNoticeGet>> reply;
    // Must go to the head: a reply that waits for the notices still has its entry in the queue,
    // and a request behind it would never get its turn. NONE leaves the sign to the request that
    // is already showing it.
    ConnectFast(MakeCall(SendNoticeGet{}, reply, CheckNoneFlags, IndicatorId::NONE));
    const auto notices = co_await reply;
    GlobalUI::Get().statusBar->SetNotice(*notices);
    // Loops over a copy, so a listener may add or clear listeners while it is called. The first
    // call that gives false ends the round, and the later listeners are not told.
    for (const auto& listener : std::vector(onNoticeList)) {
        if (!listener(*notices))
            break;
    }
}

void Network::SetOnNotice(Callback<const ReceiveNoticeGet&> listener)
{
    // Nothing is replaced: a listener set twice is called twice, in the order of setting, until
    // ClearOnNotice drops all of them.
    onNoticeList.push_back(std::move(listener));
}

void Network::ClearOnNotice()
{
    onNoticeList.clear();
}

} // namespace game
