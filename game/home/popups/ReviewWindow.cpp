/*
 * Leads through a question and one of two follow-ups in a single window, whose texts ShowScreen
 * swaps. Init has to come before Open, because the status it sets decides whether the window opens
 * and what the follow-up offers. The first answer only changes the screen; either button on a
 * follow-up goes through Finish, which sends the result and closes.
 */
#include "game/home/popups/ReviewWindow.h"

#include "engine/controls/Toggle.h"
#include "engine/ui/Text.h"
#include "game/data/master/Common.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"

namespace game {
namespace {

struct Words {
    const char *title, *message, *positive, *negative;
};

// Indexed by the number of the Screen, so the order must stay that of the enum: Question,
// Satisfied, NotSatisfied.
constexpr Words WORDS[] = {
    {"アンケートのご依頼",
        "ソルヴェインタンデムを\nプレイいただきありがとうございます\nご満足いただけていますでしょうか？", "はい",
        "いいえ"},
    {"レビューのご依頼",
        "ありがとうございます！\n運営サービスの励みになりますので\nよろしければレビューを\nお願いいたします！",
        "レビューする", "今はしない"},
    {"ご意見・ご要望",
        "ご満足いただけておらず\n申し訳ありません。\nよろしければ今後のサービス改善のため\nご意見・ご要望をお送りくださ"
        "い。",
        "意見を送る", "今はしない"},
};

} // namespace

REGISTER(ReviewWindow)

void ReviewWindow::Init(ReviewStatus status, MainManager& manager)
{
    this->status = status;
    mainManager = manager;
}

void ReviewWindow::Open()
{
    if (status == ReviewStatus::None)
        return;
    // Starts over with the question, whatever screen was shown last.
    ShowScreen(Screen::Question);
    UIWindowBase::Open();
}

void ReviewWindow::ShowScreen(Screen newScreen)
{
    screen = newScreen;
    const Words& words = WORDS[static_cast<int>(screen)];
    titleText->text = words.title;
    mainText->text = words.message;
    positiveLabel->text = words.positive;
    negativeLabel->text = words.negative;
    // Only the first request offers the box, and only to a satisfied player. The other follow-ups
    // show the text in its place, the question neither.
    const bool offersBox = screen == Screen::Satisfied && status == ReviewStatus::First;
    SetActive(checkBox, offersBox);
    doNotShowText->SetActive(screen != Screen::Question && !offersBox);
}

void ReviewWindow::OnClickPositive()
{
    PlaySound("OK2");
    if (screen == Screen::Question) {
        ShowScreen(Screen::Satisfied);
    } else if (screen == Screen::Satisfied) {
        // The store is passed as the callback of the closing, and the server is told not to ask
        // again.
        Finish(false, Common::OpenStore);
    } else {
        Finish(false);
        mainManager->main->SetPage(SubPage::OpinionHome, {}, FadeType::Page);
    }
}

void ReviewWindow::OnClickNegative()
{
    PlaySound("OK2");
    // On the NotSatisfied screen the result is false whatever the box says, as the screen is
    // tested first.
    if (screen == Screen::Question)
        ShowScreen(Screen::NotSatisfied);
    else
        Finish(screen == Screen::Satisfied && !checkBox->IsOn());
}

// Nothing waits for the reply.
void ReviewWindow::Finish(bool canSecondTime, Callback<> onClosed)
{
    SendReviewHistory request;
    request.canSecondTime = canSecondTime;
    std::ignore = AskServer(request);
    Close(std::move(onClosed), false);
}

} // namespace game
