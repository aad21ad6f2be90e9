/*
 * Stores files so that an interruption leaves the old content or the new, and not a mixture.
 * WriteFile does this for one file with a draft and a rename. WriteFiles gathers several in a
 * folder whose rename makes the set count, and FinishWriting moves them into place. After an
 * interruption FinishWriting has to run before the files are read, since a set may be half moved.
 * Below, FileLock and TemporaryFolder deal with paths, exclusive use and scratch space.
 */
#include "server/base/Files.h"

#include <cstdlib>
#include <fcntl.h>
#include <fstream>
#include <sys/file.h>
#include <unistd.h>

namespace server {
namespace fs = std::filesystem;
namespace {

constexpr auto Changes = "changes"; // all that one request changed, complete

fs::path MakeUniqueFolder()
{
    std::string name = fs::temp_directory_path() / "tandem-server-XXXXXX";
    if (!mkdtemp(name.data()))
        throw std::runtime_error("no temporary folder can be made");
    return name;
}

bool Flush(const fs::path& path)
{
    // Reading rights are enough for fsync and let folders be flushed in the same way. If opening
    // fails, fsync fails on -1 and the result is false.
    const int descriptor = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isOnDisk = fsync(descriptor) == 0;
    close(descriptor);
    return isOnDisk;
}

} // namespace

std::optional<std::string> ReadFile(const fs::path& file)
{
    std::error_code error;
    const auto size = fs::file_size(file, error);
    if (error)
        return std::nullopt;

    std::string bytes(size, '\0');
    if (!std::ifstream(file, std::ios::binary).read(bytes.data(), std::ssize(bytes)))
        return std::nullopt;
    return bytes;
}

void WriteFile(const fs::path& file, std::string_view bytes)
{
    fs::create_directories(file.parent_path());
    // The draft lies beside its target, so the rename stays within one file system and replaces
    // the old file in one step.
    const fs::path draft = file.string() + ".new";
    std::ofstream stream(draft, std::ios::binary);
    // Set before any content is written, so that other users cannot open the draft to read it.
    fs::permissions(draft, fs::perms::owner_read | fs::perms::owner_write);
    // The stream's flush must come first: fsync only covers what has left the stream's own buffer.
    if (!stream.write(bytes.data(), std::ssize(bytes)).flush() || !Flush(draft))
        throw std::runtime_error(file.string() + " cannot be written");
    fs::rename(draft, file);
    Flush(file.parent_path()); // the new name is the folder's content
}

void WriteFiles(const fs::path& folder, const std::map<std::string, std::string>& files)
{
    // An older set has to land first, or it would later overwrite the newer files written here.
    FinishWriting(folder); // what an error held up
    const bool isOneStep = files.size() < 2;
    const fs::path drafts = folder / "changes.new";
    fs::remove_all(drafts); // left by a disk that was full
    for (const auto& [name, bytes] : files)
        WriteFile((isOneStep ? folder : drafts) / name, bytes);
    if (isOneStep)
        return;
    // The set counts from this rename on. Until then the drafts are ignored and the next call
    // removes them.
    fs::rename(drafts, folder / Changes);
    Flush(folder);
    try {
        FinishWriting(folder);
    } catch (const fs::filesystem_error&) {
        // They count as replaced: the next call does the rest, or the next start.
    }
}

void FinishWriting(const fs::path& folder)
{
    const fs::path changes = folder / Changes;
    if (!fs::exists(changes))
        return;
    // Can be repeated after an interruption: files already moved are gone from here, and the
    // folder itself goes last. A directory is visited before its contents, so each target's parent
    // exists in time.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(changes)) {
        const fs::path target = folder / entry.path().lexically_relative(changes);
        if (entry.is_directory())
            fs::create_directories(target);
        else
            fs::rename(entry, target);
    }
    fs::remove_all(changes);
}

std::optional<fs::path> Below(const fs::path& folder, std::string_view address)
{
    const auto holds = [address](std::string_view piece) { return address.find(piece) != address.npos; };
    // "/." stops climbing out with "/../" and names that start with a dot. Without the test for
    // "//", "//etc" would leave "/etc", an absolute path that replaces the folder when joined. The
    // zero byte needs its length, or the piece would be empty and found everywhere.
    if (!address.starts_with('/') || holds("/.") || holds("//") || holds({"\0", 1}))
        return std::nullopt;
    return folder / address.substr(1);
}

FileLock::FileLock(const fs::path& file)
{
    fs::create_directories(file.parent_path());
    descriptor = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, S_IRUSR | S_IWUSR);
    // A file system that has no locks is no reason not to play.
    if (flock(descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(descriptor);
        throw std::runtime_error(file.string() + " is held by another server");
    }
}

FileLock::~FileLock()
{
    // Closing gives up the lock; the file stays.
    close(descriptor);
}

TemporaryFolder::TemporaryFolder() : path(MakeUniqueFolder()) {}

TemporaryFolder::~TemporaryFolder()
{
    // Takes the error in place of an exception, which must not leave a destructor.
    std::error_code ignored;
    fs::remove_all(path, ignored);
}

} // namespace server
