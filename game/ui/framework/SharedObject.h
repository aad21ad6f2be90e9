// The windows and panels that the pages share (MainShareManager.h). Some rows are unclaimed, as the page that needs the
// thing has it in its own template. A class claims its row by a public line, which does not compile if there is none:
//
//     static constexpr SharedObject SHARED = SharedAs("MainMenuWindow");
#pragma once

#include <string_view>

namespace game {

// One row of the table, and also the type in which a class holds its claim. It is a plain
// aggregate of constants, so rows can be written by position and copied at compile time. The order
// of the fields is therefore part of the table's format: moving one would change what the rows
// mean or stop them from compiling.
struct SharedObject {
    // Lower suits things that are part of a page's content, such as EventBanner or CountObject. A
    // window that has to cover the frame needs Upper.
    enum class RootType {
        Upper, // above header and footer
        Lower, // among the pages
    };

    // The key of the search. It is compared character by character, so a claim must spell it
    // exactly as the row does.
    std::string_view objectType; // the name of the class
    // The compiler does not check that a template exists there. The path need not resemble the
    // class name: RareDropStaging takes its template from RareDropWindow.
    const char* path; // of the template
    RootType rootType = RootType::Upper;
    bool dontDestroy = false; // only a forced release takes it away
};

namespace SharedTable {

using enum SharedObject::RootType;
// A name for `true` in the fourth column, where the bare value would tell the reader nothing. As
// values go by position, a row that uses it must spell out its root as well, hence `Upper,
// LASTING`.
constexpr bool LASTING = true;

// Each row gives class name, template, root and lifetime. Leaving off the last two means Upper and
// not lasting: PartyEditWindow does so, EventBanner changes only the root, and HelpWindow only the
// lifetime. Names must be unique, because the search takes the first match and would not reach a
// second. Removing or renaming a claimed row stops the claiming class from compiling, while an
// unclaimed one gives no such sign.
inline constexpr SharedObject BASE[] = {
    {"PartyEditWindow", "Prefab/Main/Unit/Edit/PartyEditWindow"},
    {"SimplePartyEditWindow", "Prefab/Main/Unit/Edit/SimplePartyEditWindow"},
    {"SimplePartyWindow", "Prefab/Main/Unit/Edit/SimplePartyWindow"},
    {"PartyWindow", "Prefab/Main/Unit/Edit/PartyWindow/PartyWindow"},
    {"SupportSummonWindow", "Prefab/Main/Unit/Edit/SupportSummonWindow"},
    {"UnitDetailWindow", "Prefab/Detail/UnitDetailWindow", Upper, LASTING},
    {"SummonDetailWindow", "Prefab/Detail/SummonDetailWindow", Upper, LASTING},
    {"ItemDetailWindow", "Prefab/Detail/ItemDetailWindow", Upper, LASTING},
    {"StampDetailWindow", "Prefab/Detail/StampDetailWindow"},
    {"SortWindowManager", "Prefab/SortWindow/SortWindowManager"},
    {"LoginBonusWindow", "Prefab/Main/Mypage/LoginBonusWindow"},
    {"StartDashPopupWindow", "Prefab/Main/Common/Window/StartDashPopupWindow"},
    {"EventBanner", "Prefab/Common/EventBanner", Lower},
    {"CountObject", "Prefab/Main/Common/CountObject/CountObject", Lower},
    {"AutoChooseWindow", "Prefab/Main/Unit/Training/AutoChooseWindow"},
    {"UIUnitParameter", "Prefab/Main/Common/Parameter/UIUnitParameter", Lower},
    {"MainMenuWindow", "Prefab/Main/Menu/MainMenuWindow"},
    {"LinkCollectionWindow", "Prefab/Main/Menu/LinkCollectionWindow"},
    {"MainPartyEditDetailWindow", "Prefab/Main/Unit/Edit/MainPartyEditDetailWindow"},
    {"IconListWindowA", "Prefab/Main/Common/Window/IconListWindowA"},
    {"SortButton", "Prefab/SortButton/SortButton"},
    {"IconListWindowB", "Prefab/Main/Common/Window/IconListWindowB"},
    {"LostWarningWindowB", "Prefab/Main/Common/Window/LostWarningWindowB"},
    {"SummonAutoGrowWindow", "Prefab/Main/Common/Window/SummonAutoGrowWindow"},
    {"RareDropStaging", "Prefab/Main/Common/Window/RareDropWindow"},
    {"RankUpWindow", "Prefab/Main/Common/Window/RankUPWindow"},
    {"MainQuestDetailWindow", "Prefab/Main/Quest/QuestDetailWindow"},
    {"IconWindow", "Prefab/Main/Common/Window/IconWindow"},
    {"MainUnionSetRoomWindow", "Prefab/Main/UnionBattle/RoomSetWindow"},
    {"UnionDropBoostWindow", "Prefab/Main/UnionBattle/UnionDropBoostWindow"},
    {"UseItemWindow", "Prefab/Main/Common/Window/UseItemWindow"},
    {"InfoWindow", "Prefab/Main/MyPage/InfoWindow"},
    {"ItemEffectWindow", "Prefab/Main/Common/Window/ItemEffectWindow"},
    {"InviteWindow2", "Prefab/Main/Common/Window/InviteWindow2"},
    {"ReviewWindow", "Prefab/Main/Common/Window/ReviewWindow"},
    {"Partner", "Prefab/Main/Common/Partner/Partner", Lower},
    {"StampWindow", "Prefab/Main/Common/Window/StampWindow", Lower},
    {"CostManager", "Prefab/Main/Common/CostManager/CostManager"},
    {"EventHomePointUI", "Prefab/Main/Event/EventHomePointUI"},
    {"EventHomeRaidUI", "Prefab/Main/Event/EventHomeRaidUI"},
    {"AgreementViewWindow", "Prefab/Main/Help/AgreementViewWindow"},
    {"PullDownWindow", "Prefab/Main/Common/Window/PullDownWindow"},
    {"UnitAutoGrowWindow", "Prefab/Main/Common/Window/UnitAutoGrowWindow"},
    {"UserBanner", "Prefab/Icon/UserBanner"},
    {"UnitIntroduce", "Prefab/Main/Common/Window/UnitIntroduce"},
    {"ScheduleWindow", "Prefab/Main/Quest/ScheduleWindow"},
    {"FirstUserNameWindow", "Prefab/Common/FirstUserNameWindow"},
    {"PointPercentObject", "Prefab/Main/Unit/Edit/PointPercentObject"},
    {"HelpWindow", "Prefab/Main/Help/HelpWindow", Upper, LASTING},
    {"MainTandemIconFrame", "Prefab/Main/Common/TandemUI/TandemFrame"},
    {"GrantWindow", "Prefab/Main/Item/Enhance/GrantWindow"},
    {"TutorialMovieWait", "Prefab/Main/Tutorial/TutorialMovieWait"},
    {"TutorialTelop", "Prefab/Main/Tutorial/TutorialTelop"},
    {"CampaignWindow", "Prefab/Main/Mypage/CampaignWindow"},
    {"ReceiveDrawWindow", "Prefab/Main/Mypage/ReceiveDrawWindow"},
    {"MainQuestInductionOpinion", "Prefab/Main/Quest/InductionWindow"},
    {"SelectItemWindow", "Prefab/Main/Common/Window/SelectItemWindow", Upper, LASTING},
    {"UIFocus", "Prefab/Tutorial/UI/Focus/TutorialFocus", Upper, LASTING},
    {"TutorialSerif", "Prefab/Tutorial/UI/TutorialSerif", Upper, LASTING},
    {"UseDiamondWindow", "Prefab/Main/Common/Window/UseDiamondWindow"},
    {"SkipTicketWindow", "Prefab/Main/Quest/SkipTicketWindow"},
    {"MagicStoneConfrim", "Prefab/Main/Labyrinth/MagicStoneConfirm"},
    {"MagicStoneEffectWindow", "Prefab/Main/Labyrinth/MagicStoneEffectWindow"},
    {"LimitedShopWindow", "Prefab/Main/Shop/LimitedShopWindow"},
    {"BeginnerTipsWindow", "Prefab/Main/Common/Window/BeginnerTipsWindow"},
    {"BlackListWindow", "Prefab/Main/Group/BlackListWindow"},
    {"MypageEventPopup", "Prefab/Main/Common/Window/EventPopupWindow"},
    {"CountdownCampaignWindow", "Prefab/Main/Common/Window/CountdownCampaignWindow"},
    {"CampaignRewardWindow", "Prefab/Main/Common/Window/CampaignRewardWindow"},
    {"CoopDifficultySelectWindow", "Prefab/Main/UnionBattle/CoopDifficultySelectWindow"},
    {"CoopModeSelectWindow", "Prefab/Main/UnionBattle/CoopModeSelectWindow"},
    {"CoopSearchRoomWindow", "Prefab/Main/UnionBattle/CoopSearchRoomWindow"},
    {"InfoElectionWindow", "Prefab/Main/MyPage/InfoElectionWindow"},
};

} // namespace SharedTable

// Finds the row while compiling and returns a copy, so the class has its own constant and no
// search is left for run time. `SharedAs("EventBanner")` gives that row's path with Lower and
// `dontDestroy` false. The name itself must be a compile-time constant too.
consteval SharedObject SharedAs(std::string_view objectType)
{
    for (const SharedObject& row : SharedTable::BASE) {
        if (row.objectType == objectType)
            return row;
    }
    // Does not run in the program: a call that reaches a throw is no constant expression, so the
    // compiler rejects it at the claim.
    throw "no row has that name";
}

} // namespace game
