// One row of MainQuestList: a battle, a story, or a union's banner. Its template is "Prefab/Main/Quest/QuestRow".
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class MainQuestList;
class QuestMarks;
struct QuestRow;

class MainQuestListNode : public InfiniteScrollItemBase {
public:
    // The scroll list hands one object different entries, so whatever a row shows has to be set or
    // hidden again on the next call, or it would stay on screen.
    void UpdateItem(int count) override;

private:
    // An unlocked union row carries its schedule; in a locked one scheduleInfo is still at its
    // default.
    void ShowUnion(const QuestRow& node);
    // A battle's row has battleMaster and its three mission pointers set; a story's row has null
    // there.
    void ShowBattle(const QuestRow& node);
    // TriesLeft is empty without a daily limit or progress, which is different from 0, a limit
    // that is used up.
    void ShowLimits(const QuestRow& node);
    // The row holds one summary per wave, in the battle's order, and none for a story.
    void ShowWaves(const QuestRow& node);
    void ShowMarks(const QuestRow& node);
    void OnClickNodeButton();
    void OnClickDetailButton();

    Ref<MainQuestList> orner;
    Ref<Object> questRoot, battleRoot, scenarioRoot, unionRoot, detailButton;
    Ref<Image> band;
    Color normalColor, hardColor, scenarioColor;
    Ref<Text> headerText, titleText, scenarioTitleText, apText, limitText;
    Ref<Object> apCampaignObject, type1Root, type2Root;
    std::vector<Ref<Object>> type1MissionImages, type2MissionImages;
    std::vector<Ref<Text>> missionTexts;
    std::vector<Ref<Image>> waveIcons;
    float bossScale = 1; // of a wave's icon
    Ref<QuestMarks> marks;
    Ref<Object> lockRoot, lockChain, lockClose;
    Ref<Image> unionImage;
    Ref<Object> unionLimitRoot;
    Ref<Text> unionLimitText;

    DESCRIBE(MainQuestListNode, (InfiniteScrollItemBase), questRoot, battleRoot, scenarioRoot, unionRoot, detailButton,
        band, normalColor, hardColor, scenarioColor, headerText, titleText, scenarioTitleText, apText, limitText,
        apCampaignObject, type1Root, type2Root, type1MissionImages, type2MissionImages, missionTexts, waveIcons,
        bossScale, marks, lockRoot, lockChain, lockClose, unionImage, unionLimitRoot, unionLimitText, OnClickNodeButton,
        OnClickDetailButton)
};

} // namespace game
