#include "server/base/Files.h"

#include <cstdlib>
#include <fcntl.h>
#include <fstream>
#include <set>
#include <sys/file.h>
#include <unistd.h>

namespace server {
namespace fs = std::filesystem;
namespace {

fs::path MakeUniqueFolder()
{
    std::string name = fs::temp_directory_path() / "tandem-server-XXXXXX";
    if (!mkdtemp(name.data()))
        throw std::runtime_error("no temporary folder can be made");
    return name;
}

bool Flush(const fs::path& path)
{
    const int descriptor = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isOnDisk = fsync(descriptor) == 0;
    close(descriptor);
    return isOnDisk;
}

fs::path DraftOf(const fs::path& file)
{
    return file.string() + ".new";
}

void WriteDraft(const fs::path& file, const std::string& bytes)
{
    fs::create_directories(file.parent_path());
    const fs::path draft = DraftOf(file);
    std::ofstream stream(draft, std::ios::binary);
    fs::permissions(draft, fs::perms::owner_read | fs::perms::owner_write);
    if (!stream.write(bytes.data(), std::ssize(bytes)).flush() || !Flush(draft))
        throw std::runtime_error(file.string() + " cannot be written");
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
    WriteFiles({{file, std::string(bytes)}});
}

void WriteFiles(const std::map<fs::path, std::string>& files)
{
    for (const auto& [file, bytes] : files)
        WriteDraft(file, bytes);
    std::set<fs::path> folders;
    for (const auto& [file, bytes] : files) {
        fs::rename(DraftOf(file), file);
        folders.insert(file.parent_path());
    }
    for (const fs::path& folder : folders)
        Flush(folder); // the new names are its content
}

std::optional<fs::path> Below(const fs::path& folder, std::string_view address)
{
    const auto holds = [address](std::string_view piece) { return address.find(piece) != address.npos; };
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
    close(descriptor);
}

TemporaryFolder::TemporaryFolder() : path(MakeUniqueFolder()) {}

TemporaryFolder::~TemporaryFolder()
{
    std::error_code ignored;
    fs::remove_all(path, ignored);
}

} // namespace server
