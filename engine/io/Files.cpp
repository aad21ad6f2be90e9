/*
 * Gives whole-file access in which every change is first held against the data folder. The state
 * sits in one Disk service: the folders and the failures that tests switch on. DataFolder makes a
 * throw-away folder on first use unless UseDataFolder named one before. Write goes through a file
 * beside the target and a rename, and reports errno, so the helpers below it must leave the cause
 * there when they fail.
 */
#include "engine/io/Files.h"

#include "engine/base/Error.h"
#include "engine/base/Service.h"
#include "engine/format/Strings.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace engine::Files {
namespace {

namespace fs = std::filesystem;

// Only a folder that DataFolder made itself is removed at the end. UseDataFolder changes
// dataFolder alone, so a named folder is never deleted here, and a throw-away one made earlier
// still is.
struct Disk {
    ~Disk()
    {
        std::error_code ignored;
        if (!throwAwayFolder.empty())
            fs::remove_all(throwAwayFolder, ignored);
    }

    // Absolute, normalized and without "/" at the end; empty until it is first needed or named.
    std::string dataFolder;
    std::string throwAwayFolder;
    std::string packagedFolder;
    bool full = false;
    bool readsFail = false;
    bool syncsFail = false;
};

// Owns an open file and closes it once, which is why it cannot be copied. The number is negative
// when opening failed, so callers check it before use. New files can be read and written by their
// owner only.
class Descriptor {
public:
    Descriptor(const std::string& path, int flags) : number(open(path.c_str(), flags | O_CLOEXEC, S_IRUSR | S_IWUSR)) {}
    Descriptor(const Descriptor&) = delete;
    ~Descriptor()
    {
        if (number >= 0)
            close(number);
    }

    const int number;
};

// The system reads a path only to its first zero.
bool IsWhole(const std::string& path)
{
    return path.find('\0') == path.npos;
}

const std::string& DataFolder()
{
    Disk& disk = Service<Disk>();
    if (disk.dataFolder.empty()) {
        std::string folder = fs::absolute(fs::temp_directory_path() / "tandem-XXXXXX").lexically_normal();
        // mkdtemp replaces the X letters in place, so `folder` holds the real name afterwards.
        // Nothing is stored when it fails.
        if (!mkdtemp(folder.data()))
            Raise("Cannot make the data folder {}", folder);
        disk.dataFolder = disk.throwAwayFolder = folder;
    }
    return disk.dataFolder;
}

std::string SubFolder(std::string_view name)
{
    const std::string folder = fmt::format("{}/{}", DataFolder(), name);
    std::error_code ignored;
    // Raises nothing on failure; the trouble then shows when something is written there.
    fs::create_directories(folder, ignored);
    return folder;
}

bool MayChange(const std::string& path)
{
    // The "/" at the end matters: with the data folder "/a/data", "/a/database/x" is refused.
    // Normalizing comes first, so "/a/data/../x" counts as "/a/x" and is refused too. The size
    // check refuses the data folder itself, which keeps DeleteTree from removing it.
    const std::string root = DataFolder() + "/";
    const std::string normal = fs::path(path).lexically_normal();
    return IsWhole(path) && normal.size() > root.size() && normal.starts_with(root);
}

// Calls read or write until all of `size` bytes have passed.
template <class Byte, class Call>
bool Transfer(Call call, const Descriptor& file, Byte* data, size_t size)
{
    // One call may pass fewer bytes than asked, so the rest is asked for again. An interrupted
    // call is repeated. A count of 0 means that the file ended early, and errno says nothing then,
    // hence the order of the checks.
    for (size_t done = 0; done < size;) {
        const ssize_t count = call(file.number, data + done, size - done);
        if (count > 0)
            done += count;
        else if (count == 0 || errno != EINTR)
            return false;
    }
    return true;
}

bool Flush(const Descriptor& file)
{
    if (!Service<Disk>().syncsFail)
        return fsync(file.number) == 0;
    // Write builds its message from errno, so the simulated failure sets it as a real one would.
    errno = EIO;
    return false;
}

// What a write leaves behind when the game ends in the middle of it.
constexpr char UNFINISHED[] = ".new";

bool WriteNew(const std::string& path, ByteView content, Sync sync)
{
    // O_TRUNC clears what an interrupted write left under this name, and O_NOFOLLOW refuses a link
    // in its place.
    const Descriptor file(path, O_WRONLY | O_CREAT | O_TRUNC | O_NOFOLLOW);
    const bool full = Service<Disk>().full;
    // A simulated full disk leaves a real half-written file: 5 of 10 bytes. Write then has to
    // clean up as after a true failure.
    if (file.number < 0 || !Transfer(write, file, content.data(), full ? content.size() / 2 : content.size()))
        return false;
    if (full)
        errno = ENOSPC;
    return !full && (sync == Sync::Later || Flush(file));
}

} // namespace

void UseDataFolder(const std::string& folder)
{
    std::string normal = fs::absolute(folder).lexically_normal();
    // SubFolder and MayChange add their own "/", so "/data/x/" is kept as "/data/x".
    if (normal.ends_with('/'))
        normal.pop_back();
    Service<Disk>().dataFolder = normal;
}

std::string PlayerDataFolder()
{
    // Only names the folder: it is neither made nor used until it is passed to UseDataFolder.
    if (const char* chosen = getenv("TANDEM_DATA"))
        return chosen;
    if (const char* data = getenv("XDG_DATA_HOME"); data && *data)
        return fmt::format("{}/tandem", data);
    const char* home = getenv("HOME");
    return fmt::format("{}/.local/share/tandem", home ? home : ".");
}

std::string SavedFolder()
{
    return SubFolder("saved");
}

std::string TemporaryFolder()
{
    return SubFolder("temporary");
}

std::string PackagedFolder()
{
    std::string& folder = Service<Disk>().packagedFolder;
    // On Linux this link leads to the running program, so the answer doesn't depend on the working
    // folder. It is looked up once and kept.
    if (folder.empty())
        folder = fs::read_symlink("/proc/self/exe").parent_path() / "pack";
    return folder;
}

bool IsPlainName(std::string_view name)
{
    // The letter is taken as unsigned, or on machines with a signed char the bytes of non-English
    // UTF-8 letters would be negative and count as control characters.
    const auto forbidden = [](unsigned char letter) { return letter < ' ' || letter == '/' || letter == '\\'; };
    return !name.empty() && name != "." && name != ".." && std::ranges::none_of(name, forbidden);
}

bool IsPlainPath(std::string_view path)
{
    return std::ranges::all_of(Split(path, '/'), IsPlainName);
}

bool IsFile(const std::string& path)
{
    std::error_code ignored;
    return IsWhole(path) && fs::is_regular_file(path, ignored);
}

bool IsFolder(const std::string& path)
{
    std::error_code ignored;
    return fs::is_directory(path, ignored);
}

int64_t Size(const std::string& path)
{
    std::error_code error;
    const uintmax_t size = fs::file_size(path, error);
    // On an error file_size gives the largest number, which would turn into -1 here.
    return error ? 0 : static_cast<int64_t>(size);
}

std::optional<Bytes> Read(const std::string& path)
{
    // The simulated failure is looked up here because the Disk service belongs to the main thread.
    // ReadOnAnyThread must not touch it, and so never fails on purpose.
    return Service<Disk>().readsFail ? std::nullopt : ReadOnAnyThread(path);
}

std::optional<Bytes> ReadOnAnyThread(const std::string& path)
{
    if (!IsWhole(path))
        return {};
    const Descriptor file(path, O_RDONLY | O_NONBLOCK); // or a pipe would hold the game up
    struct stat status;
    // Asks the opened file and not its path, so the type and size belong to what is then read.
    // Pipes, devices and folders are refused; a file that shrinks meanwhile gives nothing.
    if (file.number < 0 || fstat(file.number, &status) != 0 || !S_ISREG(status.st_mode))
        return {};
    Bytes content(status.st_size);
    if (!Transfer(read, file, content.data(), content.size()))
        return {};
    return content;
}

std::optional<std::string> ReadText(const std::string& path)
{
    if (const auto content = Read(path))
        return std::string(AsText(*content));
    return {};
}

void Write(const std::string& path, ByteView content, Sync sync)
{
    if (!MayChange(path))
        Raise("Refused to write outside the data folder: {}", path);
    const std::string folder = fs::path(path).parent_path();
    MakeFolder(folder);
    // The file lies in the same folder, hence on the same file system, where rename replaces the
    // target in one step. With Sync::Now the content is flushed before the rename, so the final
    // name never points to content that may still get lost.
    const std::string beside = path + UNFINISHED;
    if (WriteNew(beside, content, sync) && rename(beside.c_str(), path.c_str()) == 0) {
        // The new name is the folder's content. Some file systems cannot flush that, and the file is whole either way.
        if (sync == Sync::Now)
            Flush(Descriptor(folder, O_RDONLY | O_DIRECTORY));
        return;
    }
    // Taken before unlink, which may change errno.
    const std::string reason = std::generic_category().message(errno);
    unlink(beside.c_str());
    Raise("Cannot write {}: {}", path, reason);
}

void WriteText(const std::string& path, std::string_view text)
{
    Write(path, AsBytes(text));
}

bool MakeFolder(const std::string& path)
{
    std::error_code ignored;
    // create_directories answers false for a folder that was there already, so IsFolder is asked
    // first. An existing folder thus succeeds even outside the data folder.
    return IsFolder(path) || (MayChange(path) && fs::create_directories(path, ignored));
}

bool Move(const std::string& from, const std::string& to)
{
    // Both ends are checked before anything is made. A file already at `to` is replaced.
    return MayChange(from) && MayChange(to) && MakeFolder(fs::path(to).parent_path())
        && rename(from.c_str(), to.c_str()) == 0;
}

bool Delete(const std::string& path)
{
    return MayChange(path) && (unlink(path.c_str()) == 0 || errno == ENOENT);
}

bool DeleteTree(const std::string& path)
{
    if (!MayChange(path))
        return false;
    std::error_code error;
    fs::remove_all(path, error);
    return !error;
}

std::vector<std::string> List(const std::string& folder, Depth depth)
{
    std::vector<std::string> files;
    std::error_code error;
    // A folder that cannot be opened gives the end iterator at once, and an error on the way ends
    // the walk, so the list may then be short.
    for (fs::recursive_directory_iterator entry(folder, error), end; entry != end; entry.increment(error)) {
        if (depth == Depth::Top)
            entry.disable_recursion_pending();
        if (entry->is_regular_file(error) && entry->path().extension() != UNFINISHED)
            files.push_back(entry->path());
    }
    // The file system gives its entries in no fixed order.
    std::ranges::sort(files);
    return files;
}

int64_t FreeMegabytes()
{
    std::error_code error;
    const fs::space_info space = fs::space(SavedFolder(), error);
    // The shift rounds down to whole megabytes: 3500000 bytes count as 3.
    return error || Service<Disk>().full ? 0 : static_cast<int64_t>(space.available >> 20);
}

void SimulateFullDisk(bool full)
{
    Service<Disk>().full = full;
}

void SimulateFailingReads(bool failing)
{
    Service<Disk>().readsFail = failing;
}

void SimulateFailingSyncs(bool failing)
{
    // Reaches only writes with Sync::Now, as others don't flush.
    Service<Disk>().syncsFail = failing;
}

} // namespace engine::Files
