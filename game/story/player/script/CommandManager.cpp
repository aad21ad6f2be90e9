/*
 * Reads scripts into commands kept by scenario and row, loads what they need, and clears
 * everything when the story ends. Reading feeds itself: making a Jump reserves the section it
 * leads to, and SrcLoad works through that queue until nothing is added.
 */
#include "game/story/player/script/CommandManager.h"

#include "engine/format/Strings.h"
#include "engine/io/Json.h"
#include "game/story/player/StoryAssets.h"
#include "game/story/player/script/CommandPlayer.h"
#include "game/story/player/stage/ObjectManager.h"

namespace game::adv {

REGISTER(CommandManager)

namespace {

constexpr int FIRST_ROW = 2; // as in a sheet under its heading

std::string LabelOf(JsonValue element)
{
    const std::optional<JsonValue> label = element.Find("Label");
    return label ? label->AsText() : "";
}

} // namespace

bool SourceCommand::HasRows(const std::string& scenario) const
{
    const OneSourceCommand* source = dict.Find(scenario);
    return source && !source->dict.empty();
}

void CommandManager::Init(Adv& advClass)
{
    objMgr->Init(advClass, *cmdPlayer);
}

Task CommandManager::SrcLoad(std::string scenario)
{
    AddReservCommand(std::move(scenario), "");
    // Jumps in a circle still come to an end: a row met again makes no new command, so it reserves
    // nothing.
    for (; !ReservLoadList.empty(); ReservLoadList.pop_front())
        co_await SrcLoadInternal(ReservLoadList.front());
}

void CommandManager::AddReservCommand(std::string scenario, std::string label)
{
    ReservLoadList.push_back({std::move(scenario), std::move(label)});
}

Task CommandManager::SrcLoadInternal(Section section)
{
    const std::string script = co_await CoLoadScript(section.scenario);
    try {
        if (!script.empty())
            SourceParce(section, script);
    } catch (const std::exception& error) {
        Log::Warning("The script {} is damaged: {}", section.scenario, error.what());
    }
}

void CommandManager::SourceParce(const Section& section, const std::string& json)
{
    const JsonDocument document(json);
    const bool wantsAll = section.label.empty();
    bool isWanted = wantsAll;
    int row = FIRST_ROW;
    for (const JsonValue element : document.Root().Items()) {
        // A row without a label belongs to the section above it. With the labels A, none, B,
        // asking for A takes the first two rows.
        if (const std::string label = LabelOf(element); !wantsAll && !label.empty())
            isWanted = label == section.label;
        if (isWanted && element.IsObject())
            ParseSection(section.scenario, row, element);
        // Rows left out are counted too, so numbers match places in the script. Three rows get 2,
        // 3 and 4, and MaxRow becomes 5.
        ++row;
    }
    cmds.dict[section.scenario].MaxRow = row;
}

void CommandManager::ParseSection(const std::string& scenario, int row, JsonValue element)
{
    auto& rows = cmds.dict[scenario].dict;
    // The count lets the player pass the command that many times without ending it.
    if (const auto* known = rows.Find(row))
        return known->cmd->RefCountUp();

    ScriptRow source{*this, scenario, row};
    for (const JsonMember& member : element.Members()) {
        const auto* param = EnumInfoOf<CommandParam>().Find(member.name);
        // MAX is itself a name in the enum, and would index one past the cells.
        if (param && param->value < std::ssize(source.cells))
            source.cells[param->value] = member.value.AsText();
    }
    if (Contains(source[CommandParam::Opt], "//"))
        return;
    // A refused row leaves a gap in the numbers, which the player's FindFrom steps over.
    if (std::shared_ptr<Command> cmd = CommandGenerator::GenCommand(source))
        rows.Add(row, {std::move(cmd)});
}

Task CommandManager::CmdLoad(std::string scenario, std::string label)
{
    for (auto& [key, source] : cmds.dict) {
        if (!scenario.empty() && key != scenario)
            continue;
        std::string_view section;
        for (auto& [row, entry] : source.dict) {
            if (!entry.cmd->LabelName().empty())
                section = entry.cmd->LabelName();
            // Marked before the wait, not after: a Jump calls CmdLoad from within its own Load,
            // and would otherwise load itself again without end. Rows outside the section are not
            // marked, as the test for it comes first.
            if ((label.empty() || section == label) && !std::exchange(entry.isLoaded, true))
                co_await entry.cmd->Load();
        }
    }
}

Command* CommandManager::SearchCommand(const std::string& scenario, const std::string& label) const
{
    if (const OneSourceCommand* source = cmds.dict.Find(scenario)) {
        for (const auto& [row, entry] : source->dict) {
            if (entry.cmd->LabelName() == label)
                return entry.cmd.get();
        }
    }
    return nullptr;
}

void CommandManager::StopAll()
{
    StopTasks();
    // The player must let go first, since it keeps a pointer to cmds from SetCmd.
    cmdPlayer->StopAll();
    cmds = {};
    objMgr->StopAll();
    isEnd = true;
}

void CommandManager::OnUpdate()
{
    if (cmdPlayer->IsSkip())
        StopAll();
}

} // namespace game::adv
