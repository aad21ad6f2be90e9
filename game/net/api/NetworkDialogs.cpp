// All that the network shows to the player, and the return to the title.
#include "game/net/api/Network.h"

#include "engine/device/Device.h"
#include "game/core/state/Share.h"
#include "game/data/master/Common.h"
#include "game/device/SocialSDKManager.h"
#include "game/net/api/Protocol.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/net/messages/info/InfomationMessages.h"

namespace game {
namespace {

constexpr char FailureText[] = "通信処理に失敗しました\n(エラー番号:{})\n\nタイトルへ戻ります\n\n"
                               "<size=24>本エラーはアプリを再起動することで\n改善される場合がございます。\n"
                               "大変お手数ではございますが、\nお試し下さいますようお願い申し上げます。</size>\n";
constexpr char LinkInterruptedText[] = "連携が中断されました。\nお手数おかけしますが再度連携コードの発行、入力を行って"
                                       "ください。\n\nタイトルに戻ります。\n";
constexpr char AlreadyLinkedText[] = "既に連携済みのモバイル端末があります。\nデータ連携を行いますか？\n"
                                     "<color=red>※以前連携した端末ではご利用できなくなります。</color>";

bool IsPostId(std::string_view text)
{
    uint64_t number = 0;
    const char* end = text.data() + text.size();
    return std::from_chars(text.data(), end, number).ptr == end && number != 0;
}

} // namespace

void Network::Indicator(bool show, Callback<> callback)
{
    NOT_BUILT("the connection indicator");
    callback();
}

Task Network::CoShowError(std::string message)
{
    NOT_BUILT("the network's dialog: " + message);
    co_return;
}

Task Network::CoShowLoginError(std::string message)
{
    return CoShowError(message);
}

TaskOf<bool> Network::CoAskRetry(std::string message)
{
    co_await CoShowError(message);
    Run(CoChangeSceneTitle());
    co_return false;
}

TaskOf<bool> Network::CoAskRelink()
{
    co_await CoShowError(AlreadyLinkedText);
    co_return false;
}

Task Network::CoTellAndReturn(std::string title, std::string message, Callback<> onOk)
{
    co_await CoShowError(message);
    Run(CoChangeSceneTitle());
}

Task Network::CoLinkInterrupted()
{
    return CoShowError(LinkInterruptedText);
}

Task Network::CoOpenOfficialTwitter(
    std::string title, std::string message, std::string officialURL, std::string twitterURL)
{
    return CoShowError(message);
}

Task Network::CoChangeSceneTitle()
{
    NOT_BUILT("the network's return to the title");
    ClearConnect();
    errorFlag = false;
    co_return;
}

Task Network::CoErrorDialog(Protocol::ErrorCode code)
{
    return CoShowError(fmt::format(FailureText, ToInt(code)));
}

Task Network::CoErrorDialogToTitle(Protocol::ErrorCode code)
{
    errorFlag = true;
    Indicator(false);
    co_await CoErrorDialog(code);
    Run(CoChangeSceneTitle());
}

Task Network::CoErrorMustAppUpdate()
{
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
        co_await Connect(SendNotifyTwitterAchievement{}, CheckNoneFlags);
        Indicator(false);
    }
    callback();
}

Task Network::CoNotice()
{
    Signal<ReplyTo<SendNoticeGet>> reply;
    ConnectFast(MakeCall(SendNoticeGet{}, reply, CheckNoneFlags, IndicatorId::NONE));
    const auto notices = co_await reply;
    NOT_BUILT("handing the notices to the status bar");
    for (const auto& listener : std::vector(onNoticeList)) {
        if (!listener(*notices))
            break;
    }
}

void Network::SetOnNotice(Callback<const ReceiveNoticeGet&> listener)
{
    onNoticeList.push_back(std::move(listener));
}

void Network::ClearOnNotice()
{
    onNoticeList.clear();
}

} // namespace game
