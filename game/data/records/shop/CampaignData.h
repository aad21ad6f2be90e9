// Campaigns that the server can switch on: the area that one marks, and the gifts that one brings.
#pragma once

#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct CampaignData : Record<CampaignData> {
    enum class Campaign_Type { Quest, Union, Event, Expedition, Gacha, Shop };

    int id = 0;
    Campaign_Type campaign_type{};
    std::string asset_name;

    void Declare(Columns& columns);
};

struct CampaignBonusData : Record<CampaignBonusData> {
    static constexpr int PRESENT_MAX = 10;

    int id = 0;
    std::string bonus_title;
    std::string bonus_text; // {0} takes the list of gifts
    std::string image; // may be empty
    int count_down_day = 0; // -1: no countdown
    std::array<ItemInfo, PRESENT_MAX> items;

    // The gifts up to the first empty slot.
    std::vector<ItemInfo> listItem() const;
    KindParam::Category GetItemCategory(int index) const { return Slot(items, index).category; }
    int GetItemID(int index) const { return Slot(items, index).id; }
    int GetItemNum(int index) const { return Slot(items, index).num; }
    void Declare(Columns& columns);
};

} // namespace game
