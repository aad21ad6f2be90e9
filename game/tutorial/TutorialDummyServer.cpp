/*
 * Builds each canned reply from fixed constants, the master tables and the player state held in
 * Share. GetReceive picks a builder by id, and the builders that depend on progress take a Part or
 * a count of cleared quests, so the login, home page and header replies of one stage agree with
 * each other. The replies also have to agree across stages: what PresentList offers and QuestEnd
 * awards must turn up in the logins after them. QuestEnd and Login read Share when they are
 * called, so their content depends on what the client has stored by then.
 */
#include "game/tutorial/TutorialDummyServer.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveLogin.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/framework/kro/Date.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/home/HomeMessages.h"
#include "game/net/messages/info/PresentMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/net/messages/quest/QuestMessages.h"
#include "game/net/messages/units/EvolTreeMessages.h"
#include "game/net/messages/units/PartyMessages.h"
#include "game/net/messages/units/UnitMessages.h"

namespace game::TutorialDummyServer {
namespace {

// The weapon comes as a present in the home part; the quest brings the rewards and a rank with one more AP.
enum class Part { Home, Quest, Evolution };

// Each number is a master id and, in the login's lists, the unique id of the same thing as well.
// That works because a list holds no master id twice.
constexpr int HERO = 2, HEROINE = 6;
constexpr int PARTY_SUMMON = 39, SPARE_SUMMON = 41, DROPPED_SUMMON = 33, LENT_SUMMON = 31;
constexpr int WEAPON = 19;
constexpr int FIRST_AP = 20;
// QuestEnd announces these gains and the evolution part's status and units already include them,
// so both sides must use the same constants.
constexpr int QUEST_EXP = 30, QUEST_UNIT_EXP = 210, QUEST_GOLD = 1000;

// Adds a record, an empty one by default, and returns it for filling in. The list holds pointers,
// so the reference stays good when more records are appended.
template <class Record>
Record& Append(SharedList<Record>& list, Record record = {})
{
    return *list.emplace_back(std::make_shared<Record>(std::move(record)));
}

// Fills the four status fields that every such reply class must have. Home and Quest give 20 AP
// with no experience or gold; Evolution gives 21 AP, 30 experience and 1000 gold.
template <class Reply>
std::shared_ptr<Reply> WithStatus(Part part)
{
    const bool isRewarded = part == Part::Evolution;
    auto reply = std::make_shared<Reply>();
    reply->nowAp = reply->maxAp = isRewarded ? FIRST_AP + 1 : FIRST_AP;
    reply->userExp = isRewarded ? QUEST_EXP : 0;
    reply->gold = isRewarded ? QUEST_GOLD : 0;
    return reply;
}

void AddBelongings(ReceiveMainLogin& login, Part part)
{
    // The same 210 that UnitReward adds to each unit, so the login after the quest confirms the
    // total that the result showed.
    const int64_t exp = part == Part::Evolution ? QUEST_UNIT_EXP : 0;
    // The reference is kept because the weapon is put on further down, after the heroine has been
    // appended.
    StockUnitInfo& hero = Append(login.unitList, {.uniqueId = HERO, .masterId = HERO, .exp = exp});
    Append(login.unitList, {.uniqueId = HEROINE, .masterId = HEROINE, .exp = exp});
    for (const int summon : {PARTY_SUMMON, SPARE_SUMMON})
        Append(login.summonList, {.uniqueId = summon, .masterId = summon});
    // The amounts come from the master table, so the materials follow it when it changes.
    for (const ItemInfo& item : EvolTreeInfo::GetItems(HERO, 1))
        Append(login.materialList, {item.id, item.num, Kro::Date::GetUnixTime()});

    // From the quest on, the present counts as received and worn. The hero's weaponUid has to be
    // the unique id of an entry in weaponList.
    if (part != Part::Home) {
        Append(login.weaponList, {.uniqueId = WEAPON, .masterId = WEAPON});
        hero.weaponUid = WEAPON;
    }
    // The summon that QuestEnd lists as booty.
    if (part == Part::Evolution)
        Append(login.summonList, {.uniqueId = DROPPED_SUMMON, .masterId = DROPPED_SUMMON});
}

auto Login(Part part)
{
    auto reply = WithStatus<ReceiveMainLogin>(part);
    AddBelongings(*reply, part);
    reply->publicId = Share::Get().saveLogin.publicUserId;
    reply->maxEquip = Common::MIN_STOCK_EQUIP_ITEM();
    // Every party gets the same members, though only the first is given a name. The ids must be
    // among those that AddBelongings hands out.
    reply->edit.fill({HERO, 0, 0, HEROINE, 0, 0, PARTY_SUMMON});
    reply->partyName.front() = "パーティ1";
    // Sent back as the client has it, so this reply brings no step of its own.
    reply->tutorialId = Share::Get().param.tutorialId;
    return reply;
}

auto Mypage(Part part)
{
    auto reply = WithStatus<ReceiveMainMypage>(part);
    // Matches the single entry of PresentList, which has been taken by the time of the later
    // parts.
    reply->presentCount = part == Part::Home ? 1 : 0;
    return reply;
}

auto PresentList()
{
    auto reply = std::make_shared<ReceivePresentList>();
    Present::ListData& present = Append(reply->list);
    present.presentId = 1;
    present.objectType = Present::Enum::PresentObject::Type::WEAPON;
    present.objectTypeId = WEAPON;
    present.objectNum = 1;
    present.title = "ワイルドブレード";
    present.message = "チュートリアルバトルのプレゼントです";
    present.sendUnixTime = Kro::Date::GetUnixTime();
    // One month after the call, so the present cannot have run out when the list is shown.
    present.deadLineUnixTime = Kro::Date::GetUnixTime(Clock::Now().MonthsLater(1));
    return reply;
}

auto PresentReceive()
{
    auto weapon = std::make_shared<Present::Object::ReceiveObject::Equipment>();
    weapon->uniqueId = 1;
    weapon->masterId = WEAPON;
    weapon->updateUnixTime = Kro::Date::GetUnixTime();
    auto reply = std::make_shared<ReceivePresentReceive>();
    reply->receiveCount = 1;
    Append(reply->objectList, {KindParam::Category::Weapon, {weapon}});
    return reply;
}

// Two quests, of which each opens when the one before is cleared.
auto QuestMap(int clearedCount)
{
    auto reply = std::make_shared<ReceiveQuestMap>();
    reply->chapterNum = 1;
    // With 0 cleared, only quest 1 is listed, as new. With 1, quest 1 is cleared and quest 2 is
    // new. With 2, the limit keeps a third quest out and both are cleared.
    for (int id = 1; id <= std::min(clearedCount + 1, 2); ++id) {
        ReceiveQuestMap::MainQuest& quest = Append(reply->mainQuestList);
        quest.questId = id;
        quest.clearFlag = id <= clearedCount;
        quest.newFlag = !quest.clearFlag;
    }
    return reply;
}

auto Supporters()
{
    using ElementParam::Element;
    auto reply = std::make_shared<ReceiveSupportList>();
    const SupportList::User lender{
        .userId = 1, .name = "ソルタン", .level = 1, .lastLoginUnixTime = Kro::Date::GetUnixTime()};
    reply->data.userList[lender.userId] = std::make_shared<SupportList::User>(lender);
    // Every element below MAX gets an entry, if only an empty one, so that a lookup by element
    // finds a list.
    for (int element = 0; element < ToInt(Element::MAX); ++element)
        reply->data.summonInfoList[Element(element)] = {};
    // The summon points to its lender by userId, which must be a key of userList.
    Append(reply->data.summonInfoList[Element::FIRE], {.userId = lender.userId, .masterId = LENT_SUMMON});
    return reply;
}

auto QuestStart()
{
    auto reply = std::make_shared<ReceiveQuestStart>();
    Append(reply->dropList, {.wave = 1, .enemyNo = 2, .droptype = 1, .dropMotion = 2});
    return reply;
}

// The new total is the owned experience plus the gain, 0 + 210 = 210 after the quest login. It
// raises if no login has given the unit yet.
PartyExpNet UnitReward(int masterId, int posId)
{
    const auto unit = Share::Get().param.FindUnitByMasterId(masterId);
    if (!unit)
        Raise("The tutorial's unit {} is not owned", masterId);
    return {masterId, masterId, unit->exp + QUEST_UNIT_EXP, QUEST_UNIT_EXP, posId};
}

auto QuestEnd()
{
    const UserInfo& user = Share::Get().param.userInfo;
    auto reply = std::make_shared<ReceiveQuestEnd>();
    // The player's real battle results are passed on. If fewer are stored than the reply has
    // missions, at() throws.
    for (size_t index = 0; index < reply->mission.size(); ++index)
        reply->mission[index].clear = Share::Get().saveQB.mission.isMissionSuccess.at(index);
    reply->nowExp = user.exp;
    reply->addExp = QUEST_EXP;
    Append(reply->partyExp, UnitReward(HERO, 0));
    Append(reply->partyExp, UnitReward(HEROINE, 1));
    // The total after the reward: 0 + 1000, the amount that WithStatus gives in the evolution
    // part.
    reply->nowGold = user.Gold() + QUEST_GOLD;
    reply->addGold = QUEST_GOLD;
    Append(reply->bootyNet.listDrop,
        {.masterId = DROPPED_SUMMON,
            .dropType = KindParam::Category::Summon,
            .treasureColor = TreasureColor::SILVER,
            .isNew = true});
    return reply;
}

// Serves both evolution tree replies, whose classes need an info with these two fields. The flags
// are copied as passed; the reply for the whole tree comes with level 2 and none set.
template <class Reply>
std::shared_ptr<Reply> Tree(int level, EvolTreeInfo::Acquires acquires)
{
    auto reply = std::make_shared<Reply>();
    reply->info.evoltreeLv = level;
    reply->info.acquires.assign(acquires.begin(), acquires.end());
    return reply;
}

} // namespace

// The switch has no default, so a compiler can warn of an id without a case. A number cast to ID
// that matches none falls through to the null at the end.
std::shared_ptr<ReceiveServerClass> GetReceive(ID id)
{
    switch (id) {
    case ID::Myp_Login: return Login(Part::Home);
    case ID::Myp_Mypage: return Mypage(Part::Home);
    case ID::Myp_PresentList: return PresentList();
    case ID::Myp_PresentReceive: return PresentReceive();
    case ID::Myp_UnitEquip: return std::make_shared<ReceiveEquipUnit>();
    case ID::Qst_Login: return Login(Part::Quest);
    case ID::Qst_Mypage: return Mypage(Part::Quest);
    case ID::Qst_QuestMap: return QuestMap(0);
    case ID::Qst_HeaderFooter: return WithStatus<ReceiveMainGetFrameInfo>(Part::Quest);
    case ID::Qst_QuestMap2: return QuestMap(1);
    case ID::Qst_SupportList: return Supporters();
    case ID::Qst_QuestStart: return QuestStart();
    case ID::Qst_QuestEnd: return QuestEnd();
    // Already the evolution status, because this header is drawn after the quest and must show its
    // rewards.
    case ID::Qst_HeaderFooter2: return WithStatus<ReceiveMainGetFrameInfo>(Part::Evolution);
    case ID::Evo_Login: return Login(Part::Evolution);
    case ID::Evo_Mypage:
    case ID::Last_Mypage: return Mypage(Part::Evolution);
    case ID::Evo_QuestMap: return QuestMap(2);
    case ID::Evo_EvoltreeSet: return Tree<ReceiveEvolTreeSet>(1, {false, true});
    case ID::Evo_EvoltreeSetAll: return Tree<ReceiveEvolTreeSetAll>(2, {});
    }
    return nullptr;
}

} // namespace game::TutorialDummyServer
