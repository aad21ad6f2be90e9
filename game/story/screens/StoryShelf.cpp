/*
 * Turns the master tables and the player's progress into shelves: a list of covers, and under each
 * cover's id its sections with their titles. Quests are matched by scenario keys, whose parts name
 * the chapter, section or event. The main story walks the whole quest table and marks what is
 * open, while characters and events are built up only as far as the progress reaches. The movies
 * are a fixed list without sections. The order of the tables and of the progress decides the order
 * on screen.
 */
#include "game/story/screens/StoryShelf.h"

#include "engine/format/Numbers.h"
#include "engine/format/Strings.h"
#include "game/core/utils/HasTable.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestChapterData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

constexpr int TUTORIAL_QUEST = 9999;
constexpr int MAX_SECTION_NUM = 3; // of a character's finished chapter
constexpr int LARGEST_NUMBER = 999; // in a key; the server's are counted up to

// A key's parts. Those from `firstNumber` on, `count` of them, are numbers.
struct Key {
    // "a_b_2_3" with firstNumber 2 and count 2 gives the numbers 2 and 3. A part that is missing,
    // no number or above the limit makes the whole key invalid; further parts are allowed.
    static std::optional<Key> Parse(const std::string& text, char separator, size_t firstNumber, size_t count)
    {
        Key key{Split(text, separator)};
        for (size_t i = firstNumber; i < firstNumber + count; ++i) {
            const std::optional<int> number = i < key.parts.size() ? ParseInt(key.parts[i]) : std::nullopt;
            if (!number || *number > LARGEST_NUMBER)
                return std::nullopt;
            key.numbers.push_back(*number);
        }
        return key;
    }

    std::vector<std::string> parts;
    std::vector<int> numbers;
};

const QuestListData* FindQuestOf(const std::string& scenario)
{
    return Tables().GetQuestListDataTable().FindFirst(
        [&](const QuestListData& quest) { return quest.scenario_id == scenario; });
}

std::string Bracketed(std::string_view name)
{
    return fmt::format("「{}」", name);
}

// A section begins wherever the label changes.
std::vector<TitleNodeData>& TitlesOf(StoryShelf& shelf, const std::string& id, const std::string& label)
{
    // Only the last section is compared, so a label that returns after another one starts a second
    // section. The result refers into the list and holds until a section is added to it.
    std::vector<StorySection>& sections = shelf.sections[id];
    if (sections.empty() || sections.back().text != label)
        sections.push_back({label});
    return sections.back().titles;
}

// A row for the quest's story or, with the key of an epilogue, one for before the battle and one for after it.
void AddQuest(std::vector<TitleNodeData>& titles, const QuestListData& quest, const std::string& number,
    const std::string& epilogue, bool isRelease = true)
{
    const std::string title = Bracketed(quest.quest_name);
    // Number "1-2" becomes "1-2前" and "1-2後" when there is an epilogue, and stays "1-2" without
    // one.
    titles.push_back({quest.scenario_id, epilogue.empty() ? number : number + "前", title, isRelease});
    if (!epilogue.empty())
        titles.push_back({epilogue, number + "後", title, isRelease});
}

std::string SectionLabel(int number)
{
    return fmt::format("{}節", number);
}

// Its cover has the id "0", by which the page's title recognises it.
StoryShelf Opening()
{
    return {.covers = {{"0", "OP", PictureAddress::GetBgURL("bac_999_02")}},
        .sections = {{"0",
            {{SectionLabel(1), {{"op_1_1", "1-1", "「神との戦い（チュートリアル）」"}}},
                {SectionLabel(2), {{"op_2_1", "2-1", "「少女の声（チュートリアル）」"}}}}}}};
}

int LastMainQuest()
{
    int last = 0;
    for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
        // The tutorial's high number would otherwise win the maximum.
        if (quest.quest_type == QuestType{} && quest.quest_id != TUTORIAL_QUEST)
            last = std::max(last, quest.quest_id);
    }
    return last;
}

// Shows the first stage that only this chapter has, or else its first.
std::optional<PictureAddress> PictureOfChapter(const QuestListData& firstQuest)
{
    const auto& quests = Tables().GetQuestListDataTable();
    // A stage is the chapter's own if no quest of another chapter uses it, where chapter 0 does
    // not count. If chapter 2 has stages 5 and 6 and chapter 1 also uses 5, the picture comes from
    // 6.
    const QuestListData* own = quests.FindFirst([&](const QuestListData& quest) {
        return quest.chapter == firstQuest.chapter && !quests.FindFirst([&](const QuestListData& other) {
            return other.stage_id == quest.stage_id && other.chapter != 0 && other.chapter != quest.chapter;
        });
    });
    const QuestStageData* stage = Tables().GetQuestStageDataTable().Find((own ? *own : firstQuest).stage_id);
    if (!stage || stage->bg_id.empty())
        return std::nullopt;
    return PictureAddress::GetBgURL(stage->bg_id);
}

// Finds the chapter's cover or adds it. The quest that adds it also gives the picture, and the
// cover starts closed until OfMainStory meets an open quest. Use the reference before the next
// cover is added.
StoryCover& ChapterCover(StoryShelf& shelf, int chapter, const QuestListData& quest)
{
    const std::string id = std::to_string(chapter);
    const auto cover = std::ranges::find(shelf.covers, id, &StoryCover::id);
    if (cover != shelf.covers.end())
        return *cover;
    return shelf.covers.emplace_back(StoryCover{id, id + "<size=28>章</size>", PictureOfChapter(quest), false});
}

std::string CharacterOf(const Key& key)
{
    return key.parts[0] + "_" + key.parts[1];
}

void AddCharacterCover(StoryShelf& shelf, const std::string& character, int& lastCharaId)
{
    if (!Utils::HasTable<UnitListData>("ユニットリストデータがない"))
        return;
    for (const UnitListData& unit : Tables().GetUnitListDataTable()) {
        // Several units can belong to one character. The first match adds the cover, and the
        // following ones with the same chara_id are passed over, also across calls, as the caller
        // keeps the number.
        if (unit.chara_id == lastCharaId || unit.identification_name != character || !unit.is_chara_quest)
            continue;
        shelf.covers.push_back({character, unit.unit_name, PictureAddress::GetUnitIconURL(unit.id)});
        lastCharaId = unit.chara_id;
    }
}

void AddCharacterSection(StoryShelf& shelf, const std::string& character, int chapter, int section)
{
    const std::string key = fmt::format("{}_{}_{}", character, chapter, section);
    for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
        if (quest.scenario_id != key)
            continue;
        // An epilogue's key names its own character and chapter, which may differ from the
        // quest's. Its row therefore goes to the shelf place named by that key, while the first
        // row stays with the quest's character.
        const std::optional<Key> epilogue = Key::Parse(quest.epilogue_id, '_', 2, 2);
        std::vector<TitleNodeData> titles;
        AddQuest(titles, quest, fmt::format("{}-{}", chapter, section), epilogue ? quest.epilogue_id : "");
        TitlesOf(shelf, character, SectionLabel(chapter)).push_back(titles.front());
        if (epilogue)
            TitlesOf(shelf, CharacterOf(*epilogue), SectionLabel(epilogue->numbers[0])).push_back(titles.back());
    }
}

std::string EventKey(const std::string& event, int number)
{
    // Pads to two digits: event "x" and number 3 give "x-03".
    return fmt::format("{}-{:02}", event, number);
}

// The event is found through the quest of the story reached, or after a prologue through the first.
std::optional<PictureAddress> EventBanner(const std::string& progress, const Key& key)
{
    const QuestListData* quest = FindQuestOf(key.parts[1] == "00" ? EventKey(key.parts[0], 1) : progress);
    if (!quest || quest->event_id == 0)
        return std::nullopt;
    return PictureAddress::In(
        fmt::format("image/event/{}", quest->event_id), fmt::format("quest_banner_{}", quest->event_id));
}

void AddEventTitles(std::vector<TitleNodeData>& titles, const std::string& event, int reached)
{
    titles.push_back({EventKey(event, 0), "1-0", Bracketed("プロローグ")});
    for (int number = 1; number <= reached; ++number) {
        // An epilogue takes the number after its quest. If number 1 has one, its key is number 2,
        // and the row reads "1-1後". A number without a quest of its own gets no row here.
        if (const QuestListData* quest = FindQuestOf(EventKey(event, number)))
            AddQuest(titles, *quest, fmt::format("1-{}", number),
                quest->epilogue_id.empty() ? "" : EventKey(event, number + 1));
    }
}

} // namespace

StoryShelf StoryShelf::OfMainStory(int releaseQuestId)
{
    // A server that names the quest which comes next has no number for the one after the last.
    const int last = LastMainQuest();
    // If the last quest is 120, a release of 119 opens 120 as well, while 118 stays 118.
    const int lastOpen = releaseQuestId == last - 1 ? last : releaseQuestId;

    StoryShelf shelf = Opening();
    for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
        // Only keys that begin with three numbers belong to the main story; those of characters
        // and events are passed over.
        const std::optional<Key> key = Key::Parse(quest.scenario_id, '_', 0, 3);
        if (!key)
            continue;
        // Where several quests share a scenario, the first in the table decides for them all.
        const bool isRelease = FindQuestOf(quest.scenario_id)->quest_id <= lastOpen;
        StoryCover& chapter = ChapterCover(shelf, key->numbers[0], quest);
        // One open quest is enough to open the chapter.
        chapter.isRelease |= isRelease;
        // "1_2_3" goes to chapter 1, section "2節", as "2-3". Only a key of four parts brings its
        // epilogue along.
        AddQuest(TitlesOf(shelf, chapter.id, SectionLabel(key->numbers[1])), quest, key->parts[1] + "-" + key->parts[2],
            key->parts.size() == 4 ? quest.epilogue_id : "", isRelease);
    }

    // A section is open from the last one that has an open scenario backwards.
    bool isReached = false;
    // Drops sections without an open scenario from the end, and stops at the first chapter that
    // keeps one. If chapter 3 is open up to its section 2, sections 3 and 4 go, while closed
    // titles further back remain as locked rows.
    for (auto cover = shelf.covers.rbegin(); cover != shelf.covers.rend() && !isReached; ++cover) {
        std::vector<StorySection>& sections = shelf.sections[cover->id];
        while (!sections.empty() && std::ranges::none_of(sections.back().titles, &TitleNodeData::isRelease))
            sections.pop_back();
        isReached = !sections.empty();
    }
    return shelf;
}

StoryShelf StoryShelf::OfCharacters(const std::vector<std::string>& progress)
{
    StoryShelf shelf;
    // Stands for no character yet; it lives outside the loop so that two entries for one character
    // in a row add one cover.
    int lastCharaId = -1;
    for (const std::string& text : progress) {
        const std::optional<Key> key = Key::Parse(text, '_', 2, 2);
        if (!key)
            continue;
        AddCharacterCover(shelf, CharacterOf(*key), lastCharaId);
        const int lastChapter = key->numbers[0], lastSection = key->numbers[1];
        // Progress "a_b_3_2" gives two sections in each of the chapters 1 to 3. "a_b_3_1" gives
        // three in chapters 1 and 2 and one in chapter 3. A section without a quest adds nothing.
        const int earlierSections = lastSection == 1 || key->parts[0] == "jes" ? MAX_SECTION_NUM : lastSection;
        for (int chapter = 1; chapter <= lastChapter; ++chapter) {
            for (int section = 1; section <= (chapter == lastChapter ? lastSection : earlierSections); ++section)
                AddCharacterSection(shelf, CharacterOf(*key), chapter, section);
        }
    }
    return shelf;
}

StoryShelf StoryShelf::OfEvents(const std::vector<std::string>& progress)
{
    StoryShelf shelf;
    for (const std::string& text : progress) {
        const std::optional<Key> key = Key::Parse(text, '-', 1, 1);
        const ScenarioData* scenario = Tables().GetScenarioDataTable().Find(text);
        // Progress needs both a numbered key and an entry in the scenario table, whose title names
        // the cover and its one section.
        if (!key || !scenario)
            continue;
        const std::string& event = key->parts[0];
        shelf.covers.push_back({event, scenario->title, EventBanner(text, *key)});
        AddEventTitles(TitlesOf(shelf, event, scenario->title), event, key->numbers[0]);
    }
    return shelf;
}

StoryShelf StoryShelf::OfMovies()
{
    // The ids are the indexes by which the story page picks the file to play.
    return {.covers = {{"0", "OP\nアニメ", PictureAddress::GetBgURL("bac_028_01")},
                {"1", "OP\nムービー", PictureAddress::GetBgURL("std_bg_11")}}};
}

} // namespace game
