#include "game/debug/MypageDebug.h"

#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "game/units/Partner.h"

namespace game {

REGISTER(MypageDebug)

void MypageDebug::ShowState(int index)
{
    for (int i = 0; i < std::ssize(debugStates); ++i)
        debugStates[i]->SetActive(i == index);
}

void MypageDebug::OnClickTweet(UnitVoiceType murmur)
{
    const Partner* partner = World::Get().Find<Partner>();
    if (!partner || partner->masterId == 0)
        return;
    Share::Get().soundMgr->StopVoice();
    Utils::PlayUnitVoice(partner->masterId, murmur);
}

void MypageDebug::OpenFirst(EventDataType type, std::optional<PointEventType> pointType)
{
    PlaySound("OK2");
    for (const EventListData& event : Tables().GetEventListDataTable()) {
        const PointEventData* points = Tables().GetPointEventDataTable().Find(event.event_id);
        if (event.event_type != type || (pointType && !(points && points->point_type == *pointType)))
            continue;
        MainEvent::Store(event.event_id);
        World::Get().Find<MainManager>()->main->SetPage(SubPage::EventHome, {}, FadeType::Page);
        return;
    }
}

} // namespace game
