// "Prefab/Debug/MypageDebug", to be put over the home page: it has the partner speak, and opens the first event of a
// kind. A tap on its badge opens it, the next hides even the badge, the third brings that back.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/events/PointEventData.h"
#include "game/sound/Voices.h"

namespace game {

class MypageDebug : public Component {
private:
    void ShowState(int index);
    void OnClickTweet(UnitVoiceType murmur);
    void OnClickTestPointEventGachaButton() { OpenFirst(EventDataType::POINT, PointEventType::GACHA); }
    void OnClickTestPointEventExchangeButton() { OpenFirst(EventDataType::POINT, PointEventType::EXCHANGE); }
    void OnClickTestRaidEventButton() { OpenFirst(EventDataType::RAID); }
    // For a point event also by what its points buy.
    void OpenFirst(EventDataType type, std::optional<PointEventType> pointType = std::nullopt);

    std::vector<Ref<Object>> debugStates;

    DESCRIBE(MypageDebug, (Component), debugStates, ShowState, OnClickTweet, OnClickTestPointEventGachaButton,
        OnClickTestPointEventExchangeButton, OnClickTestRaidEventButton)
};

} // namespace game
