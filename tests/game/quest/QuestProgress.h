// Progress made by hand, for the tests of what is derived from it.
#pragma once

#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/quest/data/MainQuestData.h"
#include "tests/support/Game.h"

namespace game {

// Builds quest progress without going through pages or a server reply. Set and the banners gather
// the input, and Progress() turns all of it into a map reply and applies that to the same data
// object, so a test can change one quest and look again.
class QuestProgress : public Game {
protected:
    // The order matters, because Set compares standings with >=.
    enum Standing { NEW, TRIED, CLEARED, COMPLETE };

    // Opens the quest, in the list of its kind, or changes how it stands.
    void Set(int questId, Standing normal, Standing hard = NEW)
    {
        // The first mission comes with the win and the other two with COMPLETE alone: CLEARED
        // gives true, false, false, and TRIED gives none.
        const auto missions = [](Standing standing) {
            return std::array{standing >= CLEARED, standing == COMPLETE, standing == COMPLETE};
        };
        // There is one entry for each quest, so a later Set replaces both modes. TRIED is neither
        // new nor cleared.
        entries[questId] = {{{questId, normal == NEW, normal >= CLEARED, missions(normal)}, hard == NEW,
            hard >= CLEARED, missions(hard)}};
    }

    const MainQuestData& Progress()
    {
        const auto reply = std::make_shared<ReceiveQuestMap>();
        for (const auto& [id, entry] : entries) {
            const auto shared = std::make_shared<ReceiveQuestMap::EventQuest>(entry);
            switch (Tables().GetQuestListDataTable().At(id).quest_type) {
            // The entries come in ascending order of id. Inserting at the front turns main quests
            // round, so 1, 2, 3 become 3, 2, 1, while the other kinds stay ascending.
            case QuestType::MainNormal: reply->mainQuestList.insert(reply->mainQuestList.begin(), shared); break;
            case QuestType::Character: reply->charaQuestList.push_back(shared); break;
            default: reply->eventQuestList.push_back(shared);
            }
        }
        for (const auto& banner : banners)
            reply->eventBannerList.push_back(std::make_shared<ReceiveQuestMap::EventBanner>(banner));
        data.Apply(reply);
        // Refers to the member, so a later call changes what an earlier caller still holds.
        return data;
    }

    static void EditQuests(const std::function<void(QuestListData&)>& edit)
    {
        std::vector rows(Tables().GetQuestListDataTable().begin(), Tables().GetQuestListDataTable().end());
        std::ranges::for_each(rows, edit);
        SetTable(&QuestListData::quest_id, rows);
    }

    static void GiveHardMode(int eventId)
    {
        EditQuests([=](QuestListData& quest) {
            // The hard battle becomes the same as the normal one, and quests of other events keep
            // what they have.
            quest.battle_hard_id = quest.event_id == eventId ? quest.battle_id : quest.battle_hard_id;
        });
    }

    template <class List, class Id>
    static std::vector<int> Ids(const List& list, Id id)
    {
        std::vector<int> ids;
        std::ranges::transform(list, std::back_inserter(ids), id);
        return ids;
    }

    std::vector<ReceiveQuestMap::EventBanner> banners;

private:
    std::map<int, ReceiveQuestMap::EventQuest> entries;
    MainQuestData data;
};

} // namespace game
