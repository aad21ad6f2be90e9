/*
 * Keeps the dated texts of the tables in memory and, in the history, the digest and version of
 * each. Load dates the folder's files and hands those whose digest differs to Publish, which
 * raises the version and saves the history. Renew moves the season's end and loads again. Download
 * compares the device's version with each file's and zips the result.
 */
#include "server/host/MasterData.h"

#include "server/base/Crypto.h"
#include "server/base/Files.h"
#include "server/base/Json.h"
#include "server/host/Season.h"

#include <charconv>
#include <fmt/format.h>
#include <zip.h>

namespace server {
namespace fs = std::filesystem;
namespace {

constexpr int FastestCompression = 1;

std::string ReadAll(zip_source_t* source)
{
    zip_stat_t status;
    if (zip_source_stat(source, &status) < 0 || zip_source_open(source) < 0)
        throw std::runtime_error("the archive cannot be read back");
    std::string bytes(status.size, '\0');
    zip_source_read(source, bytes.data(), bytes.size());
    zip_source_close(source);
    return bytes;
}

std::string Zip(const Fields& entries)
{
    const std::unique_ptr<zip_source_t, decltype(&zip_source_free)> memory(
        zip_source_buffer_create(nullptr, 0, 0, nullptr), zip_source_free);
    zip_source_keep(memory.get()); // closing the archive gives up one reference
    zip_t* archive = zip_open_from_source(memory.get(), ZIP_TRUNCATE, nullptr);
    // libzip neither copies nor frees these texts and reads them only in zip_close, so they must
    // be references into `entries`, not copies local to the loop.
    for (const auto& [name, text] : entries) {
        const auto index =
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, text.data(), text.size(), 0), 0);
        zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, FastestCompression);
    }
    if (zip_close(archive) < 0) {
        // A failed zip_close leaves the archive open, so it has to be released separately.
        zip_discard(archive);
        throw std::runtime_error("the archive cannot be written");
    }
    return ReadAll(memory.get());
}

} // namespace

MasterData::MasterData(fs::path folder, fs::path historyFile, std::string hmacKey, int64_t now)
    : folder(std::move(folder)), historyFile(std::move(historyFile)), hmacKey(std::move(hmacKey))
{
    // The history must be there before Renew and Load compare with it. The parameters of the same
    // names have been moved from, hence `this->`. Without a history file the season's end is 0, so
    // Renew starts a season and loads.
    if (fs::exists(this->historyFile))
        history = Restore<History>(ReadJson(this->historyFile));
    if (!Renew(now))
        Load();
}

bool MasterData::Renew(int64_t now)
{
    if (now <= history.seasonEnd && history.seasonEnd <= SeasonEndAt(now)) // unless the clock was set back
        return false;
    // Must precede Load, which writes this date into the texts.
    history.seasonEnd = SeasonEndAt(now);
    Load();
    return true;
}

void MasterData::Load()
{
    Fields changed;
    // With an error code, a missing folder counts as an empty one instead of raising.
    std::error_code noFolder;
    for (const fs::path& file : fs::directory_iterator(folder, noFolder)) {
        if (file.extension() != ".json")
            continue;
        const std::string name = file.filename();
        files[name] = Dated(ReadFile(file).value_or(""), history.seasonEnd);
        // A new name gets an empty revision here, whose digest matches nothing, so the file counts
        // as changed. The digest covers the dated text, so a new season changes each file that
        // holds such a date.
        if (history.files[name].digest != Digest(files[name]))
            changed[name] = files[name];
    }
    // The first start publishes even without files, so versions begin at 1.
    if (!changed.empty() || history.version == 0)
        Publish(changed);
}

void MasterData::Publish(const Fields& changedFiles)
{
    // Raised once for the whole batch, and before the loop, which records the new number for each
    // file.
    ++history.version;
    for (const auto& [name, text] : changedFiles) {
        files[name] = text;
        history.files[name] = {Digest(text), history.version};
    }
    WriteFile(historyFile, ToJson(Store(history)));
}

HttpResponse MasterData::Download(const HttpRequest& request) const
{
    const std::string text = FieldOf(request.query, "version");
    int64_t held = 0;
    // An empty or overlong number is refused. A device that holds nothing sends 0 and gets all
    // files.
    if (std::from_chars(text.data(), text.data() + text.size(), held).ec != std::errc())
        return PlainText(400, "The query needs the version that the device holds.");

    Fields entries = {{"version", fmt::to_string(history.version)}, {"hash", ""}};
    for (const auto& [name, content] : files) {
        const Revision& revision = history.files.at(name);
        // For a device at version 5, a file changed at 6 is sent whole, and one changed at 5 only
        // adds its name and digest to "hash".
        if (revision.version > held)
            entries[name] = content;
        else
            entries["hash"] += fmt::format("{},{}\n", name, revision.digest);
    }
    const std::string archive = Zip(entries);
    return {.headers = {{"Content-Type", "application/zip"}, {"Content-Hash", Digest(archive)}}, .body = archive};
}

std::string MasterData::Digest(const std::string& text) const
{
    return ToHex(Sign(text, hmacKey));
}

} // namespace server
