// The panel that tells of a tapped battle or story, at the foot of the map. It leaves the floor free: a tap on another
// icon fills it anew, and one on nothing closes it.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class MainLabyrinthMap;
class MainLabyrinthMapQuestItem;
struct QuestListData;

class MainLabyrinthMapQuest : public UIWindowBase {
public:
    void Init(MainLabyrinthMap& page); // hides it
    void Open(int labyrinthTypeBattleDataId, bool isScenario, std::array<bool, 3> missions);
    void Close();
    void OnClickClose() override;

private:
    void DrawBattle(const QuestListData& quest, int restrictionId);
    void OnClickQuestButton();
    void OnClickQuestDetailButton();
    void OnUpdate() override;
    bool IsOutside(Vec2 screenPoint) const;

    Ref<MainLabyrinthMap> map;
    int iconId = 0, questId = 0;
    std::array<bool, 3> missions{};
    bool isOpen = false, isLockTapClose = false;

    Ref<Object> frame, battleObject, scenarioObject;
    Ref<Text> headerText, questTitleText, scenarioTitleText;
    std::vector<Ref<Object>> missionObjects;
    std::vector<Ref<Image>> waveElementImages;
    Ref<MainLabyrinthMapQuestItem> item;

    DESCRIBE(MainLabyrinthMapQuest, (UIWindowBase), frame, battleObject, scenarioObject, headerText, questTitleText,
        scenarioTitleText, missionObjects, waveElementImages, item, OnClickQuestButton, OnClickQuestDetailButton)
};

} // namespace game
