// The list side of the notices window: the latest notices of a category under the banners, or all of them by the page.
#pragma once

#include "engine/scene/Component.h"
#include "game/help/notices/InfoCatalog.h"

namespace engine {
class Text;
}

namespace game {

class ButtonEx;
class ButtonEXToggleGroupSingle;
class InfiniteContent;
class InfoScrollBannerArea;
class InfoWindow;

class InfoListArea : public Component {
public:
    // Forgets what it had, and ends when the new list and its banners are on show.
    Task CoInitialize();
    bool IsInit() const { return isInit; } // the list has come
    void OnOpenDescription(int index);

    InfoCatalog notices;
    InfoCatalog::Indices currentList; // what the rows show

private:
    void ShowView(bool isPast);
    void ShowList(InfoCatalog::Indices indices);
    void ShowPage(int page);
    void ShowMarks();

    void OnOpenCategory();
    void OnOpenPast();
    void OnTurnPage(int step);
    void OnReturn();
    void OnclickReadAll();

    Ref<InfoWindow> owner;
    Ref<Object> topArea, pastNode, pagingNode, emptyNotice;
    Ref<InfoScrollBannerArea> bannerArea;
    Ref<ButtonEXToggleGroupSingle> categories; // in the order of CATEGORY, each button with a mark called "New"
    Ref<InfiniteContent> list;
    Ref<ButtonEx> prevButton, nextButton;
    Ref<Text> pageText;

    int currentPage = 1;
    bool isInit = false;

    DESCRIBE(InfoListArea, (Component), owner, topArea, pastNode, pagingNode, emptyNotice, bannerArea, categories, list,
        prevButton, nextButton, pageText, OnOpenCategory, OnOpenPast, OnTurnPage, OnReturn, OnclickReadAll)
};

} // namespace game
