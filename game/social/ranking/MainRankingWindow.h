// Offers places of a ranking to jump to: "Prefab/Main/Social/RankingWindow". Its owner listens to `onClickRankEvent`.
#pragma once

#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/lists/SplitLoadScrollBase.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;

class MainRankingWindow : public UIWindowBase {
public:
    void Open(int64_t ownRanking); // 0: out of the ranking

    // The place, or 0 for the player's own.
    Event<SplitLoadScrollBase::ScrollSetType, int64_t> onClickRankEvent;
    Ref<ButtonEXToggleGroupSingle> singlesRankButton; // keeps the last choice

private:
    void onClickRank();

    std::vector<int> arrayRank; // by button
    Ref<Object> objOffMyRank;
    Ref<Text> textMyRanking;

    DESCRIBE(MainRankingWindow, (UIWindowBase), singlesRankButton, arrayRank, objOffMyRank, textMyRanking, onClickRank)
};

// "15位", or "圏外" for 0.
std::string RankingText(int64_t ranking);

} // namespace game
