// The page QuestConfirm, the last before a quest: the party, the borrowed summon and the price. From here the battle
// starts (QuestStart.cpp), or a quest that is complete is skipped with tickets (QuestSkip.cpp).
#pragma once

#include "game/data/kinds/SubResult.h"
#include "game/quest/QuestPage.h"
#include "game/ui/page_inputs/QuestConfirmInput.h"

namespace engine {
class Text;
class TextureImage;
} // namespace engine

namespace game {

class DepartingParty;
class RestrictionObject;
struct QuestBattleData;
struct QuestEntry;
struct ReceiveQuestSkip;
struct ReceiveQuestStart;

class MainQuestConfirm : public QuestPage, public QuestConfirmInput {
public:
    void Dispose() override;

    // For developers (game/debug/QuestRunner.cpp): the quest, or all of its chapter, is won without a battle.
    Task CoDebug();
    Task CoDebuga();

private:
    // How the recovery of AP for a skip has ended.
    enum class Recovery { Enough, ChooseAgain, Left };

    Task CoInit(PageParam param) override;
    void ShowQuest();
    void OnClickEditButton() { Go(SubPage::UnitEdit, FadeType::Page); }

    int CostAp() const; // of one run
    int DueDataSkipTicketCount() const;
    MainQuestData::Quest Progress() const; // an untouched one if the quest is not open
    void Fill(QuestEntry& entry) const;
    TaskOf<bool> CoCheckQuest(int costAp);
    void NoteDeparture();

    Task CoQuestStart();
    bool CheckRestriction() const;
    void GoToBattle(const ReceiveQuestStart& reply);
    Task CoRefused(SubResult subResult);
    void LeaveClosedQuest();

    Task CoSkip();
    bool CheckSkip() const;
    TaskOf<Recovery> CoSkipRuns(int ticketCount, bool lacksAp);
    TaskOf<Recovery> CoItemSelect(int ticketCount);
    TaskOf<bool> CoConfirmItems(int itemId, int count);
    void GoToResult(std::shared_ptr<ReceiveQuestSkip> reply);
    void GoToShop();

    Ref<Text> questTitle, costAPText, skipTicketCountText, dueDataSkipTicketCountText;
    Ref<TextureImage> skipTicketImage, dueDataSkipTicketImage;
    Ref<Object> hardMark;
    Ref<DepartingParty> departingParty;
    Ref<RestrictionObject> restrictionObject;

    Cookie cookie;
    const QuestListData* questMaster = nullptr;
    const QuestBattleData* battleMaster = nullptr;

    DESCRIBE(MainQuestConfirm, (QuestPage), questTitle, costAPText, skipTicketCountText, dueDataSkipTicketCountText,
        skipTicketImage, dueDataSkipTicketImage, hardMark, departingParty, restrictionObject, OnClickEditButton,
        CoQuestStart, CoSkip)
};

} // namespace game
