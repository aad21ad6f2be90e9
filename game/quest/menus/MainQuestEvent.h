// The page QuestEvent: the events of one category, as banners. Weekly ones that are closed today can be opened with
// their key. `SetParam` chooses the category, and doesn't open the page.
#pragma once

#include "game/quest/QuestPage.h"

namespace engine {
class Text;
}

namespace game {

class InfiniteContent;

class MainQuestEvent : public QuestPage {
public:
    NESTED_ENUM(TypeID, EVENT, WEEK_EVENT, MATERIAL)

    static constexpr int WEEK_KEY_ID = 28;

    struct Cookie {
        static constexpr auto KEY = SubPage::QuestEvent;

        TypeID typeId = TypeID::EVENT;
    };

    struct Node {
        MainQuestData::Badge MissionStatus() const; // None, Clear or Complete

        MainQuestData::Event eventData; // of a locked one only the master row
        bool isLock = false;
    };

    static void SetParam(MainManager& mainManager, TypeID typeId);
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
