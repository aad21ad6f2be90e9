// The page QuestEvent: the events of one category, as banners. Weekly ones that are closed today can be opened with
// their key.
#pragma once

#include "game/quest/QuestPage.h"
#include "game/ui/page_inputs/QuestEventInput.h"

namespace engine {
class Text;
}

namespace game {

class InfiniteContent;

class MainQuestEvent : public QuestPage, public QuestEventInput {
public:
    static constexpr int WEEK_KEY_ID = 28;

    struct Node {
        MainQuestData::Badge MissionStatus() const; // None, Clear or Complete

        MainQuestData::Event eventData; // of a locked one only the master row
        bool isLock = false;
    };

    static std::vector<Node> NodesOf(const MainQuestData& progress, TypeID typeId);

    void OnClickNodeButton(int nodeIndex);

    std::vector<Node> nodeList;

private:
    Task CoInit(PageParam param) override;
    Task CoReload() override;
    void UpdateNode();
    void OnClickScheduleButton();

    Ref<InfiniteContent> infinite;
    Ref<Object> scheduleButton, keyCountObject, maxCountObject;
    Ref<Text> keyCountText;

    DESCRIBE(MainQuestEvent, (QuestPage), infinite, scheduleButton, keyCountObject, maxCountObject, keyCountText,
        OnClickScheduleButton)
};

} // namespace game
