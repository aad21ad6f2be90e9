// The lists, the windows round them, and the widgets that make a choice.
#include "engine/controls/InputField.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Resources.h"
#include "engine/ui/Image.h"
#include "game/ui/lists/DropListEx.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/MeasuredList.h"
#include "game/ui/widgets/ActiveToggle.h"
#include "game/ui/widgets/PointPercentObject.h"
#include "game/ui/widgets/SelectNumberUI.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/ui/widgets/uGUISliderAnimation.h"
#include "game/ui/windows/PullDownWindow.h"
#include "game/ui/windows/ScrollWindow.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// Plain pointers are enough, as the texts are literals that live as long as the program.
struct Place {
    const char *name, *story;
};

// The stories differ in length on purpose of the lists: some fit on one line, and one has line
// breaks of its own.
constexpr Place PLACES[] = {
    {"風車の丘", "夕風がいちばん先にとどく場所。"},
    {"鯨の市", "雲の海を泳ぐ鯨の背中に、月に一度だけ市が立ちます。おつりは貝がらでもらえますが、陸ではつかえません。"},
    {"はての灯台", "灯守たちが星灯りを分けてもらう灯台。階段は九百段あります。"},
    {"石の輪", "だれが並べたのかは、だれも知りません。\nまんなかで昼寝をすると、\n少しだけ明日の夢が見られます。"},
};

// Fills what its template has of a picture and a story.
class PlaceRow : public InfiniteScrollItemBase {
    // The number of an item may go far beyond the four places, up to 40 items in the diary, so it
    // is wrapped and the places repeat. The label has to be in the template, while the picture and
    // the story are looked for and passed over when absent.
    void UpdateItem(int count) override
    {
        const int index = WrapIndex(count, std::size(PLACES));
        At<Text>("Label").text = PLACES[index].name;
        if (Image* picture = Find<Image>("Picture"))
            picture->sprite = Resources::Load<Sprite>(fmt::format("Sample/view-{}", index));
        if (Text* story = Find<Text>("Story")) {
            story->text = PLACES[index].story;
            // The height of a row depends on its story, so the layout is done at once, before
            // anything measures the row with its old text.
            LayOutNow(Host());
        }
    }
};

REGISTER(PlaceRow)

constexpr std::array TREASURES = {"chest-brown", "diamond", "chest-silver", "gold", "icon-ticket", "chest-gold",
    "icon-orb", "icon-tree", "chest-red", "icon-book", "chest-purple"};

// Works like PlaceRow, but its picture is required. There are eleven treasures, so a twelfth cell
// starts again with the first.
class TreasureCell : public InfiniteScrollItemBase {
    void UpdateItem(int count) override
    {
        const char* name = TREASURES[WrapIndex(count, TREASURES.size())];
        At<Image>("Picture").sprite = Resources::Load<Sprite>(fmt::format("ui/{}", name));
    }
};

REGISTER(TreasureCell)

void ShowLists(Object& root)
{
    // Every list's template row gets its PlaceRow before the diary's count is set below, so that
    // the rows know how to fill themselves once they are asked for.
    for (RecyclingList* list : root.AllBelow<RecyclingList>())
        list->At("Row").Add<PlaceRow>();
    root.At<InfiniteContentExB>("Diary/Content").SetItemCount(40);
}

void ShowShelves(Object& root)
{
    root.At("Cards/Content/Row").Add<PlaceRow>();
    root.At<InfiniteContent>("Cards/Content").SetItemCount(8);

    // The cells of this line already exist as children, so each gets its component directly and is
    // entered in childList, in the order of the children.
    auto& line = root.At<ScrollNodeParent>("Line");
    for (Object* cell : line.Host().Children())
        line.childList.emplace_back(cell->Add<TreasureCell>());
    root.At<InfiniteContent>("Treasures/Content").SetItemCount(12);

    root.At("Diary/Content/Row").Add<PlaceRow>();
    root.At<InfiniteContentEx>("Diary/Content").SetItemCount(40);
}

void ShowScrollWindow(Object& root)
{
    ScrollWindow& window = root.At<ScrollWindow>();
    window.infiniteContent->At("Row").Add<PlaceRow>();
    window.infiniteContent->SetItemCount(12);
    // Closing opens the window again, so the showcase never ends up empty. The handler is set
    // before the first Open, so that even the first closing is caught.
    window.SetClosed([&window] { window.Open(1); });
    window.Open();
}

void ShowWidgets(Object& root)
{
    constexpr int MOST = 200;
    auto& count = root.At<SelectNumberUI>("Count");
    // Of 200, a count of 50 gives a share of 0.25 and a bonus of 1.5; the full count gives 1 and
    // 3. The float keeps the division from being one of whole numbers.
    const auto follow = [&root](int num) {
        root.At<uGUISliderAnimation>("Share").SetValue(float(num) / MOST);
        root.At<PointPercentObject>("Bonus").Set(1 + 2 * float(num) / MOST);
    };
    count.onChangeNum.Add(follow);
    // The highest number is set before the count, so that 50 is judged against the new limit.
    count.SetMax(MOST);
    count.SetNum(MOST / 4);
    // Called once by hand, so that the slider and the bonus agree with the count from the start,
    // whether or not SetNum has announced a change.
    follow(count.Num());

    root.At<ButtonEXToggleGroupMulti>("Elements").ChangeButtonFlag({true, true, false, true, false, true});
    root.At<DropListExString>("Power").UpdateList(
        {"指定なし", "5,000以上", "10,000以上", "20,000以上", "30,000以上", "50,000以上", "80,000以上"});
    root.At<ActiveToggle>("Days").Set(0, {});
    root.FindBelow<InputField>()->SetText("夕暮れに集まって、のんびり遊んでいます。\nはじめての人も大歓迎！");
}

// The chosen id comes back as the index of the next opening, so the list opens again at the last
// choice.
void AskForYear(PullDownWindow& window, int index)
{
    std::vector<std::string> years;
    // Both ends are included, which makes 41 years with indexes from 0 to 40.
    for (int year = 1980; year <= 2020; ++year)
        years.push_back(fmt::format("{}年", year));
    window.Open(years, index, [&window](PullDownWindowNode::Param chosen) { AskForYear(window, chosen.id); });
}

const Showcase lists("Sample/Lists", ShowLists);
const Showcase shelves("Sample/Shelves", ShowShelves);
const Showcase scrollWindow("Sample/ScrollWindow", ShowScrollWindow);
const Showcase widgets("Sample/Widgets", ShowWidgets);
const Showcase pullDown(PullDownWindow::SHARED.path, [](Object& root) {
    root.At<PullDownWindow>().Init();
    // Index 20 is the year 2000, in the middle of the list, so there is room to scroll both ways.
    // Init is done once, before the window starts to reopen itself.
    AskForYear(root.At<PullDownWindow>(), 20);
});

} // namespace
} // namespace gallery
