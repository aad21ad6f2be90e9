// One banner of MainQuestEvent.
#pragma once

#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace game {

class EventBannerView;
class MainQuestEvent;
class QuestMarks;

// Keeps no copy of its entry, so a changed nodeList shows only after the next UpdateItem.
class MainQuestEventNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    void OnClickNodeButton();

    Ref<MainQuestEvent> orner;
    Ref<EventBannerView> banner;
    Ref<QuestMarks> marks;
    // Shown over weekly events that are closed today and not opened by key.
    Ref<Object> lockImage;

    DESCRIBE(MainQuestEventNode, (InfiniteScrollItemBase), orner, banner, marks, lockImage, OnClickNodeButton)
};

} // namespace game
