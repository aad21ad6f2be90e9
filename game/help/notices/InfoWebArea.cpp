#include "game/help/notices/InfoWebArea.h"

#include "engine/device/Device.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {

void InfoWebArea::OpenDescription(int id)
{
    CloseDescription();
    opening = Run(CoOpenDescription(id));
}

void InfoWebArea::CloseDescription()
{
    opening.Stop();
    if (!webView)
        return;
    webView->Stop();
    webView->CleanCache();
    webView->CleanCookie();
    webView = nullptr;
    DestroyChildren(*webViewArea);
}

bool InfoWebArea::Present(SubResult subResult, const std::string& description, Callback<> onEnded)
{
    if (subResult == SubResult::NO_OPEN) {
        CommonDialog().PresetOpenOk("確認", "すでに終了しているため\n閲覧することができません",
            {.onClosed = Guard(this, onEnded), .openSound = ""});
    }
    if (subResult != SubResult::SUCCESS || description.empty())
        return false;

    webView = WebView::Utility::CreateInstance(*webViewArea);
    webView->SetBackButtonEnable(false);
    webView->LoadComplete.Add([this](bool success, std::string error) { OnLoadComplete(success, error); });
    webView->ReceivedMessage.Add([this](WebView::MessageArgs arguments) { OnReceivedMessage(arguments); });
    webView->SetSize(webViewArea->Width(), webViewArea->Height());
    webView->StretchWebView();
    webView->LoadHTMLString(description, "");
    return true;
}

void InfoWebArea::OnLoadComplete(bool success, const std::string& error)
{
    if (success)
        webView->Show();
    else
        Log::Message("Something wrong in webview loading: {}", error);
}

// The web view has undone the escapes already; doing so again would damage an address with a query of its own.
void InfoWebArea::OnReceivedMessage(const WebView::MessageArgs& arguments)
{
    const auto address = arguments.find("browser");
    if (address == arguments.end())
        return;
    try {
        Service<Device>().OpenUrl(address->second);
    } catch (const std::exception&) {
        Log::Message("URLの取得に失敗|{}", address->second);
    }
}

} // namespace game
