// Tells what a quest offers: its three missions and all that its battle may drop. An icon opens that thing's own
// window. A quest or battle that the tables lack leads to the error box and the title.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/RarityParam.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
}

namespace game {

class InfiniteContent;
class MainManager;
class RewardIcon;
struct QuestBattleData;

class MainQuestDetailWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("MainQuestDetailWindow");

    struct Node {
        KindParam::Category kind{};
        int masterId = 0;
        RarityParam::Rarity rarity = RarityParam::Rarity::N;
    };

    // By kind, and then the rarest first.
    static std::vector<Node> DropsOf(const QuestBattleData& battle);

    // `onComplete` comes as it begins to close.
    void Open(
        int questId, int battleId, std::array<bool, 3> missions, MainManager& mainManager, Callback<> onComplete = {});
    void OnClickClose() override;
    void OnClickPressButton(int index);

    std::vector<Node> nodeList;
    Ref<MainManager> mainManager;

private:
    Ref<Text> titleText;
    std::vector<Ref<Text>> missionTexts;
    std::vector<Ref<Object>> missionImages;
    Ref<InfiniteContent> infinite;
    Callback<> onComplete;

    DESCRIBE(MainQuestDetailWindow, (UIWindowBase), titleText, missionTexts, missionImages, infinite)
};

// One of its icons.
class MainQuestDetailWindowNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClick();

    Ref<MainQuestDetailWindow> orner;
    Ref<RewardIcon> icon;

    DESCRIBE(MainQuestDetailWindowNode, (InfiniteScrollItemBase), orner, icon, OnClick)
};

} // namespace game
