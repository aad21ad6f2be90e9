// All that the server knows of one player. Plain data: the rules change it, Players keeps it in a file.
//
// Units, summons, materials and items are known by their master ids; a unit's unique id is its master id, as nobody
// owns a unit twice. Weapons and accessories share one series of unique ids.
#pragma once

#include "server/base/Stored.h"
#include "server/player/Ventures.h"

#include <array>
#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace server {

constexpr int PartyCount = 20;
constexpr int PartySize = 6;
constexpr int LendingSlots = 6;
constexpr int TreeIcons = 12;
constexpr int Missions = 3;
constexpr int TutorialPopups = 7;
constexpr int TutorialNameStep = 50;
constexpr int TutorialFinished = 240;

enum class Kind { None, Unit, Summon, Weapon, Accessory, Material, Item, Gold, Diamond, Stamp, AutoItem, MagicStone };

constexpr bool IsEquipment(Kind kind)
{
    return kind == Kind::Weapon || kind == Kind::Accessory;
}

struct Goods {
    Kind kind = Kind::None;
    int id = 0;
    int count = 1;
    STORED(Goods, kind, id, count)
};

struct Unit {
    int64_t exp = 0;
    int limit = 0;
    int technic = 0;
    int64_t weapon = 0;
    int64_t accessory = 0;
    int treeLevel = 1;
    std::array<bool, TreeIcons> treeIcons{};
    bool isFavorite = false;
    int64_t obtained = 0;
    STORED(Unit, exp, limit, technic, weapon, accessory, treeLevel, treeIcons, isFavorite, obtained)
};

struct Summon {
    int arousal = 0;
    int64_t obtained = 0;
    STORED(Summon, arousal, obtained)
};

struct Equipment {
    Kind kind = Kind::Weapon;
    int id = 0;
    int strength = 0;
    int ability = 0;
    bool isFavorite = false;
    int64_t obtained = 0;
    STORED(Equipment, kind, id, strength, ability, isFavorite, obtained)
};

struct Party {
    std::array<int64_t, PartySize> units{};
    int summon = 0;
    std::string name;
    STORED(Party, units, summon, name)
};

struct Present {
    enum class Source { Operator = 1, Exchange = 2, Shop = 4, Starlight = 14 };

    Goods goods;
    std::string title;
    std::string message;
    Source source = Source::Operator;
    int64_t sent = 0;
    int64_t deadline = 0; // 0: none
    int64_t received = 0; // 0: still in the box
    STORED(Present, goods, title, message, source, sent, deadline, received)
};

struct QuestRecord {
    bool isCleared = false;
    std::array<bool, Missions> missions{};
    int64_t lastDay = 0;
    int triesThatDay = 0;
    STORED(QuestRecord, isCleared, missions, lastDay, triesThatDay)
};

// Why a result says that something dropped, as the client numbers it.
enum class DropReason { Ordinary, Mvp, Host, TreasureHunter, Boost = 7, Participation = 9, Contribution = 11 };

struct Drop {
    int wave = 0;
    int enemy = 0;
    Goods goods;
    DropReason reason{};
    STORED(Drop, wave, enemy, goods, reason)
};

// From /quest/start to /quest/end.
struct QuestRun {
    int questId = 0; // 0: none
    bool isHard = false;
    int party = 0;
    int64_t supporter = 0;
    std::string device;
    bool isPaid = false;
    int continues = 0;
    std::vector<Drop> drops;
    STORED(QuestRun, questId, isHard, party, supporter, device, isPaid, continues, drops)
};

struct Draw {
    int unitId = 0;
    int gachaId = 0;
    int64_t time = 0;
    STORED(Draw, unitId, gachaId, time)
};

// Keys and codes are kept as fingerprints only. Empty: there is none.
struct Credentials {
    std::string ownKey;
    std::string linkedKey;
    std::string transferKey; // handed out, not yet activated
    std::string linkKey; // likewise
    std::string transferCode;
    std::string linkCode;
    std::set<std::string> transferredKeys;
    std::set<std::string> unlinkedKeys;
    STORED(Credentials, ownKey, linkedKey, transferKey, linkKey, transferCode, linkCode, transferredKeys, unlinkedKeys)
};

struct Preferences {
    std::array<bool, 3> pushes{true, true, true}; // events, raids, invitations
    std::array<bool, TutorialPopups> seenPopups{};
    bool hasAgreed = false;
    int birthMonth = 0; // since the year 0; 0: not given
    int64_t bundleVersion = 0;
    std::set<int> readNotices, seenGachas;
    STORED(Preferences, pushes, seenPopups, hasAgreed, birthMonth, bundleVersion, readNotices, seenGachas)
};

struct DeedCount {
    int ever = 0;
    int64_t lastDay = 0;
    int thatDay = 0;
    int thisSeason = 0;
    STORED(DeedCount, ever, lastDay, thatDay, thisSeason)
};

struct Progress {
    std::map<int, QuestRecord> quests; // a quest has a record once it was started
    std::map<int, QuestRecord> hardQuests;
    std::set<int> readEvents;
    std::map<int, int64_t> unlockedEvents; // by a key, until when
    int announcedChapter = 1;
    std::map<int, int64_t> rewardedAchievements; // when
    std::map<int, int64_t> rewardedThisSeason; // likewise, the limited ones
    std::map<std::string, DeedCount> deeds;
    std::set<int> seenRecipes;
    STORED(Progress, quests, hardQuests, readEvents, unlockedEvents, announcedChapter, rewardedAchievements,
        rewardedThisSeason, deeds, seenRecipes)
};

// A count that begins anew with each period.
struct Tally {
    int64_t periodEnd = 0; // 0: it never does
    int count = 0;

    int Within(int64_t end) const { return end == periodEnd ? count : 0; }
    void Add(int64_t end, int more) { *this = {end, Within(end) + more}; }
    STORED(Tally, periodEnd, count)
};

// What the first visit to the home page brings each day.
struct Mornings {
    enum class Review { None, First, Second };

    int64_t firstDay = 0, lastDay = 0;
    int count = 0;
    Review nextReview = Review::First;
    int reviewMorning = 3; // the earliest on which it is asked for
    bool hidesStartDash = false;
    int announcedEvent = 0, hiddenEvent = 0;
    std::map<int, int64_t> dailyPacks; // that were bought, and the last day of each
    std::map<int, int64_t> packBatches; // the day on which each of them last brought something
    STORED(Mornings, firstDay, lastDay, count, nextReview, reviewMorning, hidesStartDash, announcedEvent, hiddenEvent,
        dailyPacks, packBatches)
};

// What has a limit, by the id of its master row.
struct Purchases {
    std::map<int, Tally> packs;
    std::map<int, Tally> exchanged;
    Tally yen; // of a month
    std::map<int, int> store;
    std::set<std::string> receipts; // their fingerprints
    std::map<int, int> singleDraws;
    std::map<int, int> multipleDraws;
    std::map<int, Tally> paidDraws, freeDraws, freeMultipleDraws; // of a day
    std::vector<Draw> draws;
    std::map<int, std::vector<int>> presentedUnits; // by the campaign's event
    std::set<int> sharedCampaigns;
    STORED(Purchases, packs, exchanged, yen, store, receipts, singleDraws, multipleDraws, paidDraws, freeDraws,
        freeMultipleDraws, draws, presentedUnits, sharedCampaigns)
};

// A unit elected for the labyrinth. Its hit points are the client's word, and mean nothing before its first sortie.
struct CorpsUnit {
    int id = 0;
    int64_t weapon = 0, accessory = 0;
    bool isWeaponFixed = false, isAccessoryFixed = false; // it has been carried into a battle
    int64_t maxHp = 0, hp = 0;
    int sorties = 0, maxSorties = 0;
    STORED(CorpsUnit, id, weapon, accessory, isWeaponFixed, isAccessoryFixed, maxHp, hp, sorties, maxSorties)
};

struct CorpsParty {
    std::array<int, PartySize> units{};
    int summon = 0;
    std::array<int, 3> stigmas{};
    std::string name;
    STORED(CorpsParty, units, summon, stigmas, name)
};

struct MagicStone {
    int level = 1;
    int64_t obtained = 0;
    STORED(MagicStone, level, obtained)
};

// A battle or a story on a floor of the labyrinth.
struct Place {
    bool isCleared = false;
    std::array<bool, Missions> missions{};
    std::array<int, 4> monsters{}; // as a lost battle left them: the wave, or 0, and their hit points
    STORED(Place, isCleared, missions, monsters)
};

struct Labyrinth {
    int64_t seasonEnd = 0; // 0: the player has never been here
    std::map<int, Place> places; // of this season, by icon
    std::array<int, 3> bonus{}; // likewise: blue, red, green

    std::vector<CorpsUnit> corps; // the last election, also when it has run out
    int64_t electionEnd = 0;
    std::array<CorpsParty, 9> parties;

    std::set<int> savePoints;
    std::map<int, MagicStone> stones;
    QuestRun run; // its quest id is an icon's
    STORED(Labyrinth, seasonEnd, places, bonus, corps, electionEnd, parties, savePoints, stones, run)
};

// What the tables have no rows for at present (rules/Withdrawals.h).
struct Withdrawn {
    std::map<int, Unit> units;
    std::map<int, Summon> summons;
    std::map<int64_t, Equipment> equipment;
    std::map<int, int> materials, items;
    std::map<int, MagicStone> stones;
    STORED(Withdrawn, units, summons, equipment, materials, items, stones)
};

struct Player {
    int64_t id = 0;
    Credentials credentials;
    std::string name;
    std::string comment;
    int title = 0;
    int tutorialStep = TutorialNameStep;
    Preferences preferences;

    int64_t exp = 0;
    int ap = 0;
    int64_t apTime = 0; // when the point now being regained began
    int gold = 0;
    int paidDiamonds = 0;
    int freeDiamonds = 0;

    std::map<int, Unit> units;
    std::map<int, Summon> summons;
    std::map<int64_t, Equipment> equipment;
    std::map<Kind, std::set<int>> formerEquipment; // what was sold or used up, for the picture book
    int64_t lastEquipmentId = 1000;
    int equipmentSlots = 0;
    std::map<int, int> materials;
    std::map<int, int> items;
    std::set<int> stamps;
    Withdrawn withdrawn;

    std::array<Party, PartyCount> parties;
    std::array<int, LendingSlots> lentSummons{};
    int64_t partner = 0;

    std::map<int, Present> presents;
    Ventures ventures;
    Mornings mornings;
    Progress progress;
    QuestRun run;
    Purchases purchases;
    Labyrinth labyrinth;

    STORED(Player, id, credentials, name, comment, title, tutorialStep, preferences, exp, ap, apTime, gold,
        paidDiamonds, freeDiamonds, units, summons, equipment, formerEquipment, lastEquipmentId, equipmentSlots,
        materials, items, stamps, withdrawn, parties, lentSummons, partner, presents, ventures, mornings, progress, run,
        labyrinth, purchases)
};

} // namespace server
