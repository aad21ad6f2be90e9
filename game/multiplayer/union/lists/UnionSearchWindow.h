// Lets the player pick the bosses whose rooms are listed. One that is not open yet tells how long it will be, and can't
// be picked. The window stores nothing but the list of the bosses on schedule.
#pragma once

#include "engine/scene/Waits.h"
#include "game/multiplayer/union/model/UnionBosses.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class InfiniteContent;
class MainManager;
class MainUnionBossBanner;

class UnionSearchWindow : public UIWindowBase {
public:
    struct Data {
        int64_t waitTime = 0;
        int order = 0;
        ElementParam::Element element{};
        RarityParam::Rarity rarity{};
        int unionId = 0;
        bool isSelect = false;

        bool IsOpen() const { return waitTime <= 0; }
    };

    // Empty for a boss that is open. Minutes are rounded up.
    static std::string ParseWaitTimeString(int64_t waitTime);

    // Ends when the window has closed, and tells whether `SearchUnionIds` are to be applied.
    TaskOf<bool> CoAsk(Ref<MainManager> manager);
    std::vector<int> SearchUnionIds() const;
    bool IsFilter() const; // whether the choice leaves out a boss that is open

    void OnSelectData(int index);
    void OnClickClose() override;

    std::vector<Data> dataList;
    Ref<MainManager> mainManager;

private:
    void CreateList(const std::vector<UnionBattle::UnionReceiveJoinInfo>& bosses);
    void OnClickBulkButton(bool selects);
    void OnClickOkButton();

    Ref<InfiniteContent> infinite;
    Signal<bool> answer;

    DESCRIBE(UnionSearchWindow, (UIWindowBase), infinite, OnClickBulkButton, OnClickOkButton)
};

class UnionSearchWindowNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    UnionSearchWindow& Window() const { return *Host().FindAbove<UnionSearchWindow>(); }
    void OnClickNodeButton() { Window().OnSelectData(itemIndex); }

    Ref<MainUnionBossBanner> banner;
    Ref<Image> rarityImage;
    Ref<Object> selectObject, noOpenObject;
    Ref<Text> noOpenWaitText;

    DESCRIBE(UnionSearchWindowNode, (InfiniteScrollItemBase), banner, rarityImage, selectObject, noOpenObject,
        noOpenWaitText, OnClickNodeButton)
};

} // namespace game
