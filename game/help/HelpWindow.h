// The window that explains a subject over several pages, each a heading with up to two pictures and two texts. The
// player turns them by the arrows, a swipe or the button below. Outside the Main scene, spawn `SHARED.path`.
//
// An opening that finds no page shows a page that says so. The result comes once, when the window has closed: true if
// the player closed it, false if it met a page whose pictures and texts fit no layout.
#pragma once

#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/gestures/SwipeEx.h"

namespace engine {
class Column;
class Image;
class ScrollView;
class Sprite;
class Text;
} // namespace engine

namespace game {

struct HelpData;

class HelpWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("HelpWindow");
    static constexpr int CategoryIdZero = 0; // what screens explain of themselves
    static constexpr int TutorialCategoryId = 13; // first visits

    void Init(); // hides it

    // One topic: of category zero, of the first visits, or of any other.
    void CatIdZeroOpen(const std::string& pageTitle, Callback<bool> result = {});
    void CatIdZeroOpen(int pageId, Callback<bool> result = {});
    void FirstOpen(const std::string& pageTitle, Callback<bool> result = {});
    void Open(const std::string& pageTitle, Callback<bool> result = {});

    // A whole category, or with `isAll` every one. An unknown title answers false at once.
    void CategoryOpen(const std::string& categoryTitle, bool isLoop, bool isProgressBar, Callback<bool> result = {});
    void Open(int categoryId, int pageId, bool isAll, bool isLoop, bool isProgressBar, Callback<bool> result = {});

    void OnClickClose() override { Finish(true); }

private:
    struct Page {
        std::string title, topic;
        std::vector<std::string> texts;
        std::vector<std::shared_ptr<Sprite>> banners; // null for one that could not be had
    };
    struct Opening {
        bool isLoop = false, isProgressBar = false;
        int startPageId = 0;
    };

    void Begin(std::vector<HelpData> rows, Opening opening, Callback<bool> result);
    Task CoOpen(std::vector<HelpData> rows, Opening opening);
    Task CoLoadPages(std::vector<HelpData> rows, bool isProgressBar);
    void FitTallestPage();
    bool LayOut(const Page& page);
    bool ShowPage();
    bool HasPageAt(int step) const;
    bool TopicGoesOn() const;
    Task CoTurn(int step);
    void Turn(int step);
    void OnSwipe(SwipeEx::Direction direction) { Turn(SwipeEx::PageStep(direction)); }
    void OnClickUnder();
    void Finish(bool result);

    std::vector<Page> pages;
    int pageIndex = 0;
    bool isLoop = false;
    Callback<bool> onResult;
    TaskHandle work;

    Ref<AnimatorWrapper> animImage;
    Ref<ScrollView> scroll;
    Ref<Column> column;
    std::vector<Ref<Image>> imageComponents;
    std::vector<Ref<Text>> textComponents;
    Ref<Text> textTitle, underLabel, counter;
    Ref<Object> border, arrows, nextButton, prevButton;
    std::string nextLabel, closeLabel;
    float heightAroundPage = 0, leastPageHeight = 0;

    DESCRIBE(HelpWindow, (UIWindowBase), animImage, scroll, column, imageComponents, textComponents, textTitle,
        underLabel, counter, border, arrows, nextButton, prevButton, nextLabel, closeLabel, heightAroundPage,
        leastPageHeight, Turn, OnSwipe, OnClickUnder)
};

} // namespace game
