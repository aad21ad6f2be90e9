// The pop-up of the labyrinth's home page in which a floor is chosen. The choice goes into the season, and leads to
// the map.
#pragma once

#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class TextureImage;
}

namespace game {

class InfiniteContent;
class MainManager;

class MainLabyrinthMapSelectWindow : public UIWindowBase {
public:
    struct LabyrinthFlore {
        int id = 0;
        bool isUnlock = false;
    };

    // An id unlocks its floor only at the place that the floor has in the table.
    void Open(MainManager& manager, const std::vector<int>& unlockLabyrinthIds, bool isElection);
    void Click_SelectFlore(int index);

    std::vector<LabyrinthFlore> labyrinthFloreList;

private:
    Ref<MainManager> mainManager;
    bool isElection = false; // without one, a floor leads to the election
    Ref<InfiniteContent> content;

    DESCRIBE(MainLabyrinthMapSelectWindow, (UIWindowBase), content)
};

class MainLabyrinthMapSelectScrollNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClick_SelectFloreButton() { Window().Click_SelectFlore(itemIndex); }
    MainLabyrinthMapSelectWindow& Window() const { return *Host().FindAbove<MainLabyrinthMapSelectWindow>(); }

    Ref<TextureImage> banner;
    Ref<Object> lockImage;
    Color openColor, lockedColor;

    DESCRIBE(MainLabyrinthMapSelectScrollNode, (InfiniteScrollItemBase), banner, lockImage, openColor, lockedColor,
        OnClick_SelectFloreButton)
};

} // namespace game
