#include "game/help/pages/HelpInquiry.h"

#include "engine/format/Utf16.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/HelpData.h"
#include "game/help/notices/InfoWindow.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/info/InfomationMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

constexpr int LONG_TITLE = 17;

void ShowAnswer(const FAQData& faq)
{
    CommonDialog().Open({.titleText = faq.title,
        .messageText = faq.description,
        .button1 = {.enable = true},
        .dispBorder = true,
        .fontsize = 22});
}

} // namespace

REGISTER(HelpInquiry)

Task HelpInquiry::CoFill()
{
    co_await CoListGuides();
    if (Tables().IsCreateTable<FAQData>())
        ListQuestions();
    else
        Log::Warning("###FAQデータの取得に失敗しました");
}

Task HelpInquiry::CoListGuides()
{
    auto notices = (co_await AskServer(SendInfomationList{}))->infomationDataList;
    std::erase_if(notices, [](const auto& notice) { return notice->category != InfomationData::CATEGORY::GUIDE; });
    SetActive(importantInfoObj, !notices.empty());
    if (notices.empty())
        co_return;

    const Ref<InfoWindow> window = co_await mainManager->mainShare->CoCreate<InfoWindow>();
    window->MainMgr = mainManager;
    for (const auto& notice : notices) {
        Text& label = AddRow(*nodeBase, *guides, notice->title, [window, id = notice->id] {
            window->Open({}, id);
        }).At<Text>("Label");
        label.size = Utf16Length(notice->title) < LONG_TITLE ? shortTitleSize : longTitleSize;
    }
}

void HelpInquiry::ListQuestions()
{
    for (const FAQData& faq : Tables().GetFAQDataTable()) {
        if (faq.id == CautionListWindowNo) {
            textCautionTitle->text = faq.title;
            textCautionDescription->text = faq.description;
        } else {
            AddRow(*nodeBase, *questions, faq.title, [faq] { ShowAnswer(faq); });
        }
    }
}

void HelpInquiry::GoTo(SubPage id)
{
    mainManager->main->SetPage(id, nullptr, FadeType::Page);
    PlaySound("OK2");
}

void HelpInquiry::Dispose()
{
    DestroyChildren(*guides);
    DestroyChildren(*questions);
    HelpPage::Dispose();
}

} // namespace game
