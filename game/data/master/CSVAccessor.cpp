/*
 * Turns the JSON of master files into tables and keeps the current one of each row class. CoLoad
 * takes the files in the order of MasterFiles and gives each text to CoLoadData, which skips a
 * text it has already read and otherwise lets CoRead parse it over several frames. Tables are
 * handed over only after the whole text was read, so a failure while parsing changes nothing.
 * TableOf is the checked lookup behind GetTable.
 */
#include "game/data/master/CSVAccessor.h"

#include "engine/base/Clock.h"
#include "engine/scene/Waits.h"
#include "game/Prelude.h"
#include "game/core/state/Trouble.h"
#include "game/data/master/MasterFileReader.h"

namespace game {
namespace {

// How much text this frame has read. Bytes are counted rather than time, so that a load takes the same frames on every
// machine.
class ReadingPace {
public:
    void Count(size_t read)
    {
        // The exchange notes the current frame and yields the one noted before; if they differ, a
        // new frame has begun and its count starts at zero.
        if (std::exchange(frame, Clock::Frame()) != Clock::Frame())
            bytes = 0;
        bytes += read;
    }

    // A count left over from an earlier frame does not hold up this one.
    bool IsFrameFull() const { return frame == Clock::Frame() && bytes >= BYTES_PER_FRAME; }

private:
    static constexpr size_t BYTES_PER_FRAME = 500'000;

    int64_t frame = 0;
    size_t bytes = 0;
};

// The text is taken by value so that it lives in the coroutine across frames while the reader
// works on a view of it.
Task CoRead(CSVAccessor* tables, const MasterFile* file, Bytes json)
{
    MasterFileReader reader(*file, AsText(json));
    ReadingPace& pace = Service<ReadingPace>();
    while (!reader.IsDone()) {
        // Checked before each piece, so a frame may exceed the limit by the last piece read. The
        // pace is shared between files, so several small ones fit into one frame.
        if (pace.IsFrameFull())
            co_await NextFrame();
        pace.Count(reader.ReadSome());
    }
    reader.StoreIn(*tables);
}

} // namespace

CSVAccessor& Tables()
{
    return Service<CSVAccessor>();
}

Task CSVAccessor::CoLoad(MasterTexts texts)
{
    ShowLoadingProgress(0);
    float counter = 1; // the bar runs one file ahead
    for (const MasterFile& file : MasterFiles()) {
        const auto text = texts.find(file.name);
        if (text == texts.end())
            continue;
        // Only the bytes are moved out; the entry stays in the map, so size() below remains the
        // full count. With four texts the bar shows 2/4 after the first file.
        co_await CoLoadData(&file, std::move(text->second));
        ShowLoadingProgress(++counter / texts.size());
    }
    ShowLoadingProgress(std::nullopt);
}

Task CSVAccessor::CoLoadData(const MasterFile* file, Bytes json)
{
    // Every return to the title loads all files. Reading the same text again would only pile up replaced tables.
    const size_t hash = std::hash<std::string_view>()(AsText(json));
    if (textHashes[file] == hash)
        co_return;
    try {
        co_await CoRead(this, file, std::move(json));
        // Noted only after the tables are stored, so a text that failed is tried again at the next
        // load.
        textHashes[file] = hash;
    } catch (const std::exception&) {
        Log::CurrentException(file->name);
    }
}

void CSVAccessor::LoadFile(const MasterFile& file, std::string_view json)
{
    // Without its hash the file is read again by the next CoLoad, even if that brings the same
    // text as the last one did.
    textHashes.erase(&file);
    try {
        MasterFileReader reader(file, json);
        while (!reader.IsDone())
            reader.ReadSome();
        reader.StoreIn(*this);
    } catch (const std::exception&) {
        Log::CurrentException(file.name);
    }
}

void CSVAccessor::Store(const AnyTable& table)
{
    const auto [place, isNew] = cache.try_emplace(table.record, table);
    // On a first load the table is simply added. Otherwise the new one takes over the entry and
    // the old one moves to the replaced tables, which keeps its rows alive.
    if (!isNew)
        replaced.push_back(std::exchange(place->second, table));
}

const void* CSVAccessor::TableOf(const std::type_info& record, const std::type_info& key) const
{
    const auto found = cache.find(&record);
    if (found == cache.end())
        RaiseMissingMasterData("Object", RecordName(record));
    // GetTable casts the result without a check of its own, so a wrong key type has to be stopped
    // here.
    if (*found->second.key != key)
        Raise("The table of {} has another type of key", RecordName(record));
    return found->second.rows.get();
}

} // namespace game
