// What the page that chooses a support summon is opened with:
//
//     SupportSummonSelectCookie::Set({.bg = bg, .id = SubPage::QuestConfirm, .enemyElement = element});
//     main.SetPage(SubPage::SupportSummonSelect);
#pragma once

#include "game/model/BasePageParam.h"
#include "game/model/SupportList.h"

namespace game {

struct SupportSummonSelectCookie {
    static constexpr auto KEY = "SupportSummonSelectCookie";

    // Also notes the enemy's element in the main save record.
    static void Set(SupportSummonSelectCookie cookie);
    static SupportSummonSelectCookie& Get(); // an empty one if none was set

    std::string bg;
    SubPage id = SubPage::Empty; // where a choice leads
    ElementParam::Element enemyElement{};
    SupportType type = SupportType::QUEST;
    FadeType fade = FadeType::None; // on the way to `id`
    int64_t uSessionId = 0; // of the room that the player has joined; 0 for none
    bool isHistory = false; // from `id` the way back leads to the choice
};

} // namespace game
