/*
 * Shows help pages chosen by category or topic, one at a time, in a window sized once per opening.
 * The openers gather rows and pass them to Begin, which starts CoOpen to load the pictures, find
 * the first page and show it. Turning runs in the same work handle as opening, so one can't start
 * while the other runs. Finish closes the window, empties it and hands the result to the callback.
 */
#include "game/help/HelpWindow.h"

#include "engine/controls/ScrollView.h"
#include "engine/layout/Layout.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/HelpData.h"
#include "game/net/messages/base/SendServerClass.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"
#include "game/ui/global/TouchBlock.h"

namespace game {
namespace {

constexpr float EDGE = 52; // at least, above and below the window: its close button stays clear of the status bar

// How many pictures and texts a page may have, and the slot of its first picture.
struct PageLayout {
    size_t banners, texts, firstSlot;
};
// A page must match one row exactly in both counts, or LayOut refuses it. In {1, 2, 1} the only
// picture goes to slot 1, beside the second text, and slot 0 stays without one.
constexpr PageLayout LAYOUTS[] = {{0, 1, 0}, {1, 0, 0}, {1, 1, 0}, {1, 2, 1}, {2, 2, 0}};

std::vector<HelpData> PagesWhere(const std::function<bool(const HelpData&)>& isWanted)
{
    std::vector<HelpData> rows;
    for (const HelpData& row : Tables().GetHelpDataTable()) {
        // Platform 0 marks a row for all platforms.
        if ((row.platform == 0 || row.platform == SendServerClass::GetPlatform()) && isWanted(row))
            rows.push_back(row);
    }
    std::ranges::sort(rows, {}, [](const HelpData& row) { return std::tuple(row.drawing_order, row.page, row.id); });
    return rows;
}

std::vector<HelpData> Topic(int categoryId, const std::string& pageTitle)
{
    return PagesWhere(
        [&](const HelpData& row) { return row.category_id == categoryId && row.page_title == pageTitle; });
}

} // namespace

REGISTER(HelpWindow)

void HelpWindow::Init()
{
    Hide(obj);
}

void HelpWindow::CatIdZeroOpen(const std::string& pageTitle, Callback<bool> result)
{
    Begin(Topic(CategoryIdZero, pageTitle), {}, std::move(result));
}

void HelpWindow::CatIdZeroOpen(int pageId, Callback<bool> result)
{
    // The id serves only to find the topic: all pages of that title open, from the first one.
    CatIdZeroOpen(Tables().GetHelpDataTable().At(pageId).page_title, std::move(result));
}

void HelpWindow::FirstOpen(const std::string& pageTitle, Callback<bool> result)
{
    Begin(Topic(TutorialCategoryId, pageTitle), {}, std::move(result));
}

void HelpWindow::Open(const std::string& pageTitle, Callback<bool> result)
{
    // These two categories are left out because they have openers of their own.
    const auto isWanted = [&](const HelpData& row) {
        return row.category_id != CategoryIdZero && row.category_id != TutorialCategoryId
            && row.page_title == pageTitle;
    };
    Begin(PagesWhere(isWanted), {}, std::move(result));
}

void HelpWindow::CategoryOpen(const std::string& categoryTitle, bool isLoop, bool isProgressBar, Callback<bool> result)
{
    const auto& categories = Tables().GetHelpCategoryDataTable();
    const auto found = std::ranges::find(categories, categoryTitle, &HelpCategoryData::title);
    // An unknown title answers false at once and leaves a window that is already open untouched.
    if (found == categories.end())
        result(false);
    else
        Open(found->id, 0, false, isLoop, isProgressBar, std::move(result));
}

void HelpWindow::Open(int categoryId, int pageId, bool isAll, bool isLoop, bool isProgressBar, Callback<bool> result)
{
    const auto& categories = Tables().GetHelpCategoryDataTable();
    std::vector<HelpData> rows = PagesWhere([&](const HelpData& row) {
        // With isAll, rows of an unlisted category are dropped, since the sort below looks up the
        // category of each row.
        return isAll ? categories.Contains(row.category_id) : row.category_id == categoryId;
    });
    // Must be stable: it groups the pages by category order and keeps the order from PagesWhere
    // within each category.
    std::ranges::stable_sort(rows, {}, [&](const HelpData& row) { return categories.At(row.category_id).order; });
    Begin(std::move(rows), {isLoop, isProgressBar, pageId}, std::move(result));
}

void HelpWindow::Begin(std::vector<HelpData> rows, Opening opening, Callback<bool> result)
{
    onResult = std::move(result);
    // Stops an opening that may still be waiting for pictures, so that it can't go on to show its
    // pages over the new ones.
    work.Stop();
    work = Run(CoOpen(rows.empty() ? HelpData::Error() : std::move(rows), opening));
}

Task HelpWindow::CoOpen(std::vector<HelpData> rows, Opening opening)
{
    const TouchHold hold;
    co_await CoLoadPages(rows, opening.isProgressBar);
    // CoLoadPages makes one page per row in the same order, so a row's position is also its page's
    // index. An id that isn't found starts at the first page.
    const auto start = std::ranges::find(rows, opening.startPageId, &HelpData::id);
    pageIndex = start == rows.end() ? 0 : static_cast<int>(start - rows.begin());
    isLoop = opening.isLoop;

    UIWindowBase::Open();
    // Comes before ShowPage, because measuring lays out each page in the same components and
    // leaves the last one there.
    FitTallestPage();
    animImage->Play("Layer@Show");
    Show(arrows);
    ShowPage();
}

Task HelpWindow::CoLoadPages(std::vector<HelpData> rows, bool isProgressBar)
{
    // All pictures are requested before the first await, so they load side by side; the second
    // loop then collects them in page order. Each callback holds its own copy of the Signal, not a
    // reference into this frame.
    std::vector<std::vector<Signal<Picture>>> arrivals;
    for (const HelpData& row : rows) {
        arrivals.emplace_back(row.GetBannerNum());
        for (int index = 0; const Signal<Picture>& arrival : arrivals.back())
            LoadPicture(
                PictureAddress::GetHelpBannerURL(index++, row), [arrival](const Picture& got) { arrival(got); });
    }

    ProgressBar& progress = *GlobalUI::Get().progressBar;
    std::vector<Page> loaded;
    for (const HelpData& row : rows) {
        // Shows the share of finished pages before waiting for the next: with four rows 0, 0.25,
        // 0.5 and 0.75.
        if (isProgressBar)
            progress.Set(true, "読み込み中...", static_cast<float>(loaded.size()) / rows.size());
        Page page{row.title, row.page_title, row.GetTextsName()};
        for (Signal<Picture>& arrival : arrivals[loaded.size()])
            page.banners.push_back((co_await arrival).sprite);
        loaded.push_back(std::move(page));
    }
    progress.Show(false);
    // Replaced in one go at the end, so a load stopped midway leaves the former pages whole.
    pages = std::move(loaded);
}

// So that the buttons stay under the thumb from page to page. A page that is too tall for the screen scrolls.
void HelpWindow::FitTallestPage()
{
    float height = leastPageHeight;
    for (const Page& page : pages) {
        if (LayOut(page))
            height = std::max(height, column->PreferredHeight(column->Host().Width()));
    }
    // In a host 1000 high the window gets at most 1000 - 2 * 52 = 896.
    obj->size.y = std::min(height + heightAroundPage, Host().Height() - 2 * EDGE);
}

bool HelpWindow::LayOut(const Page& page)
{
    const PageLayout* layout = std::ranges::find_if(LAYOUTS,
        [&](const PageLayout& each) { return each.banners == page.banners.size() && each.texts == page.texts.size(); });
    if (layout == std::end(LAYOUTS))
        return false;
    for (size_t slot = 0; slot < imageComponents.size(); ++slot) {
        // Unsigned on purpose of the test below: with firstSlot 1, slot 0 wraps to a huge number
        // and gets no picture, while slot 1 gets banner 0. A banner whose sprite is null hides its
        // slot as well.
        const size_t banner = slot - layout->firstSlot;
        imageComponents[slot]->sprite = banner < page.banners.size() ? page.banners[banner] : nullptr;
        SetActive(imageComponents[slot]->Host().Parent(), imageComponents[slot]->sprite != nullptr);
        SetActive(textComponents[slot], slot < page.texts.size());
        textComponents[slot]->text = slot < page.texts.size() ? page.texts[slot] : "";
    }
    SetActive(border, !page.texts.empty());
    return true;
}

bool HelpWindow::ShowPage()
{
    textTitle->text = pages[pageIndex].title;
    counter->text = pages.size() > 1 ? fmt::format("{} / {}", pageIndex + 1, pages.size()) : "";
    underLabel->text = TopicGoesOn() ? nextLabel : closeLabel;
    SetActive(prevButton, HasPageAt(-1));
    SetActive(nextButton, HasPageAt(1));
    // Stops a running scroll before the reset, so its momentum doesn't carry the new page away
    // from its start.
    scroll->StopMovement();
    scroll->SetOffset({});
    // A page without a layout closes the window with false, and the return value tells CoTurn to
    // stop there.
    const bool fits = LayOut(pages[pageIndex]);
    if (!fits)
        Finish(false);
    return fits;
}

bool HelpWindow::HasPageAt(int step) const
{
    // On the last of three pages, index 2, a step of 1 fails 3 < 3, unless the pages loop. A
    // single page can't be turned even in a loop.
    return step != 0 && pages.size() > 1 && (isLoop || (pageIndex + step >= 0 && pageIndex + step < std::ssize(pages)));
}

// In a loop the button walks one topic, while the arrows walk on into the next.
bool HelpWindow::TopicGoesOn() const
{
    if (!HasPageAt(1))
        return false;
    // The remainder makes page 0 follow the last one. The next topic need only be contained in the
    // current one to count as the same.
    return !isLoop || pages[pageIndex].topic.find(pages[(pageIndex + 1) % pages.size()].topic) != std::string::npos;
}

void HelpWindow::Turn(int step)
{
    // A turn asked for during loading or another turn is dropped, not queued.
    if (GetState() == State::SHOW && HasPageAt(step) && !work.IsRunning())
        work = Run(CoTurn(step));
}

Task HelpWindow::CoTurn(int step)
{
    const TouchHold hold;
    PlaySound("Swipe");
    Hide(arrows);
    animImage->Play(step > 0 ? "Layer@OutLeft" : "Layer@OutRight");
    // The old page finishes its way out before ShowPage changes the contents.
    co_await Until([this] { return animImage->IsEndAnim(); });

    const int count = static_cast<int>(pages.size());
    // Adding count keeps the sum from going negative, as % would keep the sign: from page 0 of 5,
    // a step of -1 gives (0 - 1 + 5) % 5 = 4.
    pageIndex = (pageIndex + step + count) % count;
    if (!ShowPage())
        co_return;
    animImage->Play(step > 0 ? "Layer@InRight" : "Layer@InLeft");
    co_await Until([this] { return animImage->IsEndAnim(); });
    Show(arrows);
}

void HelpWindow::OnClickUnder()
{
    // The same test chooses the label in ShowPage, so the button does what it says.
    if (TopicGoesOn())
        Turn(1);
    else
        Finish(true);
}

void HelpWindow::Finish(bool result)
{
    Close([this, result] {
        pages.clear();
        for (const Ref<Image>& image : imageComponents)
            image->sprite = nullptr;
        // The exchange empties onResult before the call, so a callback that opens this window
        // again can set a new one without losing it.
        std::exchange(onResult, {})(result);
    });
}

} // namespace game
