#include "game/debug/ServiceTests.h"

#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "engine/device/Sharing.h"
#include "engine/graphics/Bitmap.h"
#include "engine/io/Settings.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Template.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/device/NotificationManager.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/obx/DeviceInfo.h"
#include "game/framework/obx/Utils.h"
#include "game/net/api/Network.h"
#include "game/ui/global/Tell.h"

namespace game {

REGISTER(DebugLogWindow)
REGISTER(DebugNotificationCheck)
REGISTER(DebugBundleTest)
REGISTER(TestShareSheet)
REGISTER(SampleHandler)

namespace {

void Receive(const Kro::Http::Param& reply, Callback<> onSuccess, const char* handler = __builtin_FUNCTION())
{
    Log::Message("{}: code={},length={}", handler, ToInt(reply.code), reply.WWWText());
    Api().Indicator(false);
    if (reply.code == Kro::Http::Code::Success)
        onSuccess();
    Log::Message("{}:End", handler);
}

// Logs who asks.
const NotificationManager& Notifier(const char* button = __builtin_FUNCTION())
{
    Debug::Log(button);
    return *Share::Get().notificationManager;
}

constexpr auto NOTICE_TITLE = "ローカル通知タイトル";

} // namespace

DebugLogWindow& DebugLogWindow::CreateCanvas()
{
    return Spawn<DebugLogWindow>("Prefab/Debug/DebugLogWindow", &Share::Get().Host());
}

void DebugLogWindow::Print(int index, std::string text, Color color)
{
    if (index >= 0 && index < MAX_PRINT_INDEX)
        lines[index] = {std::move(text), color};
}

void DebugLogWindow::OnUpdate()
{
    obj->SetActive(show);
    size_t slot = displayPage * debugText.size();
    for (Text* label : debugText) {
        const int width = slot < 10 ? 5 : slot < 100 ? 4 : 3;
        label->text = fmt::format("{:{}}：{}", slot, width, lines.at(slot).text);
        label->color = lines[slot++].color;
    }
}

void DebugNetwork::OnRecvFillStamina(const Kro::Http::Param& reply)
{
    Receive(
        reply, [] { Debug::Log("スタミナ全回復に成功しました。回復時間は反映されていいないので注意してください!"); });
}

void DebugNetwork::OnRecvDevUnitSet(const Kro::Http::Param& reply)
{
    Receive(reply, [&] {
        const JsonDocument json(reply.WWWText());
        if (const auto result = json.Root().Find("result"); result && result->AsText() == "+OK")
            Debug::Log(fmt::format("追加したユニットのIDは{}です", Obx::Utils::JsonInt(json.Root(), "unit_id")));
    });
}

void DebugNetwork::TestAdd()
{
    Host().Add<DebugNetwork>();
}

void DebugNotificationCheck::GetToken()
{
    Notifier().GetToken([](const std::string& token) {
        Obx::ClipBoard::SetClipBoard(token);
        Tell("IDをコピーしました");
    });
}

void DebugNotificationCheck::Local1()
{
    Notifier().SendLocalNotification(100, NOTICE_TITLE, "id=100", 7);
}

void DebugNotificationCheck::Local2()
{
    Notifier().SendLocalNotification(200, NOTICE_TITLE, "id=200", 10);
}

void DebugNotificationCheck::Cancel()
{
    const NotificationManager& notifier = Notifier();
    notifier.CancelLocalNotification(100);
    notifier.CancelLocalNotification(200);
}

void DebugNotificationCheck::Clear()
{
    Notifier().ClearNotificationAll();
}

void DebugNotificationCheck::ShowId()
{
    id->text = fmt::format("通知ID={}", Notifier().GetNotificationId());
}

void DebugNotificationCheck::ShowPer()
{
    per->text = Notifier().CheckEnableNotification() ? "通知許可=True" : "通知許可=False";
}

void DebugBundleTest::Test1_Load()
{
    static constexpr auto ASSET = "vb_liz_0001";
    Debug::Log("Test1_Load");
    Share::Get().dataloader->LoadRequest(BundleName(bundleName), [](const std::shared_ptr<Bundle>& bundle) {
        Debug::Log(std::string(bundle->Load<AudioClip>(ASSET) ? "Loaded:" : "NG Load:") + ASSET);
    });
}

void TestShareSheet::Connector(
    std::string text, std::string link, bool hasScreenshot, Callback<> onComplete, Callback<> onFailed)
{
    if (text.empty() && link.empty() && !hasScreenshot) {
        onFailed();
        return;
    }
    Service<Sharing>().Share({link.empty() ? text : text + "\n" + link,
        hasScreenshot ? EncodePng(Service<Renderer>().CaptureScreen()) : Bytes()});
    onComplete();
}

void TestShareSheet::OnShare(int number)
{
    constexpr std::array TEXTS{"シェアするよ", "テキストだけシェアするよ", "", ""};
    Connector(
        TEXTS.at(number - 1), number == 1 ? Settings::Text("links.officialSite") : "", number == 1 || number == 3,
        [] { Debug::Log("シェアできるよ"); }, [] { Debug::Log("シェアできないよ"); });
}

void SampleHandler::Note(const char* handler)
{
    Debug::Log(handler);
}

} // namespace game
