#include "game/data/master/CSVAccessor.h"

#include "engine/scene/Waits.h"
#include "game/Prelude.h"
#include "game/data/master/Catalogue.h"
#include "game/data/master/Workbook.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/ProgressBar.h"

namespace game {
namespace {

// A smaller file is parsed in the frame that built the tables of the one before.
constexpr size_t largeFileBytes = 500'000;

std::optional<Workbook> Parse(const MasterFile& file, std::string_view json)
{
    try {
        return Workbook(json);
    } catch (const std::exception&) {
        Log::CurrentException(file.name);
        return std::nullopt;
    }
}

void ShowProgress(float share)
{
    GlobalUI::Get().progressBar->Set(true, "Loading...", share);
}

void HideProgress()
{
    GlobalUI::Get().progressBar->Show(false);
}

} // namespace

CSVAccessor& Tables()
{
    return Service<CSVAccessor>();
}

Task CSVAccessor::CoLoad(MasterTexts texts)
{
    ShowProgress(0);
    float counter = 1; // the bar runs one file ahead
    for (const MasterFile& file : MasterFiles()) {
        const auto text = texts.find(file.name);
        if (text == texts.end())
            continue;
        co_await CoLoadData(&file, std::move(text->second));
        ShowProgress(++counter / texts.size());
    }
    HideProgress();
}

Task CSVAccessor::CoLoadData(const MasterFile* file, Bytes json)
{
    // Every return to the title loads all files. Reading the same text again would only pile up replaced tables.
    const size_t hash = std::hash<std::string_view>()(AsText(json));
    if (textHashes[file] == hash)
        co_return;
    if (json.size() > largeFileBytes)
        co_await NextFrame();
    const std::optional<Workbook> workbook = Parse(*file, AsText(std::exchange(json, {})));
    if (!workbook)
        co_return;
    co_await NextFrame();
    if (Try([&] { file->store(*workbook, *this); }))
        textHashes[file] = hash;
}

void CSVAccessor::LoadFile(const MasterFile& file, std::string_view json)
{
    textHashes.erase(&file);
    if (const std::optional<Workbook> workbook = Parse(file, json))
        Try([&] { file.store(*workbook, *this); });
}

void CSVAccessor::Store(const AnyTable& table)
{
    const auto [place, isNew] = cache.try_emplace(table.record, table);
    if (!isNew)
        replaced.push_back(std::exchange(place->second, table));
}

const void* CSVAccessor::TableOf(const std::type_info& record, const std::type_info& key) const
{
    const auto found = cache.find(&record);
    if (found == cache.end())
        RaiseMissingMasterData("Object", RecordName(record));
    if (*found->second.key != key)
        Raise("The table of {} has another type of key", RecordName(record));
    return found->second.rows.get();
}

} // namespace game
