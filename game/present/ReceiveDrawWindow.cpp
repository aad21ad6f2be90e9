/*
 * Puts a heading entry in front of the granted rows and shows both through one recycled list. Open
 * stores the rows, sizes the frame and starts the list; each node's UpdateItem then takes its
 * entry from the window's `list`, so that vector must stay as it is while the window shows. Title,
 * heading and rows reach the current page and the icon pool through the manager, which Init has to
 * set before Open. Closing runs the completion callback, while a row's button goes straight to
 * another page.
 */
#include "game/present/ReceiveDrawWindow.h"

#include "engine/controls/ScrollView.h"
#include "engine/format/Strings.h"
#include "engine/ui/Text.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/present/RewardIcon.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/EnhanceInputs.h"
#include "game/ui/page_inputs/GachaHomeInput.h"

namespace game {
namespace {

using KindParam::Category;

struct Wording {
    const char *inTitle, *inHeading;
};

Wording WordingOn(SubPage page)
{
    switch (page) {
    case SubPage::Present: return {"プレゼント", "プレゼント"};
    case SubPage::Achievement: return {"報酬", "アチーブメント報酬"};
    default: return {"", "アイテム"};
    }
}

std::string MessageOf(const ReceiveDrawWindowParam& row)
{
    // The AP row already carries its finished text, such as 50/120 with its colour markup, and its
    // objectNum is left at 0, so the common form below would add a wrong "x0".
    if (row.category == Category::AutoItem && Contains(Tables().GetItemListDataTable().At(row.objectId).name, "AP"))
        return row.objectName;
    // Gold reads as a sum, "500 name", where three of an item read "name  x3".
    if (row.category == Category::Gold)
        return fmt::format("{} {}", row.objectNum, row.objectName);
    return fmt::format("{}  x{}", row.objectName, row.objectNum);
}

// Where the thing is used. EnhanceSelect2 stands for the training page's tab of summons.
SubPage NextPageOf(const ReceiveDrawWindowParam& row)
{
    // This comes before the lookup because ids of other kinds belong to other tables; in the item
    // table they would find a wrong row or none.
    if (row.category != Category::Item)
        return SubPage::Empty;
    switch (Tables().GetItemListDataTable().At(row.objectId).typeUse) {
    case ItemUseType::LIMIT_BREAK:
    case ItemUseType::TECHNIC_RISE:
    case ItemUseType::UNIT_EXP: return SubPage::EnhanceSelect;
    case ItemUseType::AROUSAL_RISE: return SubPage::EnhanceSelect2;
    case ItemUseType::GACHA_TICKET: return SubPage::GachaHome;
    default: return SubPage::Empty;
    }
}

} // namespace

REGISTER(ReceiveDrawWindow)
REGISTER(ReceiveDrawWindowNode)

void ReceiveDrawWindow::Init(MainManager& manager)
{
    mainManager = manager;
}

void ReceiveDrawWindow::Open(
    std::vector<ReceiveDrawWindowParam> rows, int recvCount, Callback<> onComplete, bool isTutorial)
{
    this->onComplete = std::move(onComplete);
    receiveCount = recvCount;
    // Counted without the heading: a single reward neither scrolls nor has a bar, two do. The size
    // has to be read before `rows` is moved into `list`.
    scrollRect->SetEnabled(rows.size() > 1);
    scrollRect->verticalBar->Host().SetActive(rows.size() > 1);
    list = std::move(rows);
    list.insert(list.begin(), {.isFirst = true});
    textTitle->text = fmt::format("{}受け取り", WordingOn(mainManager->main->GetCurrentPageId()).inTitle);

    const Ref<UIFocus> focus = isTutorial ? mainManager->tutorialFocus : Ref<UIFocus>();
    // The mask is off while the window opens and comes back through the callback given to the base
    // Open. That lambda holds its own copy of `focus`, since it runs after this method has
    // returned.
    if (focus) {
        focus->SetMaskEnabled(false);
        focus->Enable("Present3", Guard(this, [this] { OnClickClose(); }));
    }
    UIWindowBase::Open([focus] {
        if (focus)
            focus->SetMaskEnabled(true);
    });
    infinite->SetItemCount(static_cast<int>(list.size()), 0);
    infinite->PlayRise();
    if (!isTutorial) // whose hand points to where the button stands in the template
        FitToRows();
}

// The template's height is for a long list.
void ReceiveDrawWindow::FitToRows()
{
    Object& frame = anim->Host();
    // Taken once, from the untouched template; on a later opening the frame may already have been
    // shortened.
    if (!tallest)
        tallest = frame.Height();
    // Full height is restored first, so that the viewport is measured as in the template and not
    // as the last fit left it. With a viewport of 600 and content of 250, 350 is unused and comes
    // off the frame; longer content gives a negative number, which counts as 0.
    frame.SetHeight(*tallest);
    const float unused = scrollRect->Viewport().Height() - scrollRect->content->Height();
    frame.SetHeight(*tallest - std::max(unused, 0.0f));
}

void ReceiveDrawWindow::OnClickClose()
{
    // The member is emptied before the call, so a callback that opens this window again can store
    // a new one without losing it.
    Close([this] { std::exchange(onComplete, {})(); });
}

void ReceiveDrawWindowNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const ReceiveDrawWindowParam* row = ShowEntryOf(window->list);
    if (!row)
        return;
    // Both halves are set on every update, as a recycled node can hold the heading at one time and
    // a reward at another.
    SetActive(objFirst, row->isFirst);
    SetActive(objNode, !row->isFirst);
    if (row->isFirst) {
        const Wording wording = WordingOn(window->mainManager->main->GetCurrentPageId());
        textFirst->text = fmt::format("{}件の{}を開封しました", window->receiveCount, wording.inHeading);
    } else {
        ShowEntry(*row);
    }
}

void ReceiveDrawWindowNode::ShowEntry(const ReceiveDrawWindowParam& row)
{
    icon->UpdateIcon(*window->mainManager->poolManager, row.category, row.objectId);
    if (CharaIcon* chara = icon->Chara()) {
        chara->ChangeShowPointMark(false);
        chara->ChangeShowRightUP(false);
        chara->ChangeShowUnderRarity(true);
    }
    textReceiveMessage->text = MessageOf(row);
    const SubPage next = NextPageOf(row);
    SetActive(button, next != SubPage::Empty);
    textButtonName->text = next == SubPage::GachaHome ? "ガチャへ" : "強化へ";
}

void ReceiveDrawWindowNode::OnClickButton()
{
    using Tab = EnhanceSelectInput::ToggleID;
    PlaySound("OK2");
    // The index counts the heading as 0, so the first reward is 1.
    const ReceiveDrawWindowParam& row = window->list.at(itemIndex);
    const SubPage next = NextPageOf(row);
    // What the next page is to show must be stored before SetPage. Both training tabs then open
    // the same page and differ only in the stored tab.
    if (next == SubPage::GachaHome)
        Main::SetCookie(GachaHomeInput::Cookie{.itemId = row.objectId});
    else
        EnhanceSelectInput::SetParam(
            next == SubPage::EnhanceSelect2 ? Tab::Summon : Tab::Chara, EnhanceConfirmInput::ToggleID::Lv);
    window->mainManager->main->SetPage(
        next == SubPage::GachaHome ? next : SubPage::EnhanceSelect, nullptr, FadeType::Page);
}

} // namespace game
