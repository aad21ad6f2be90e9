// Whole files, and the one place where a name from a request becomes a path.
#pragma once

#include <filesystem>
#include <map>
#include <optional>
#include <string>

namespace server {

// Nothing for whatever is not a readable regular file.
std::optional<std::string> ReadFile(const std::filesystem::path& file);

// Replaces the file in one step, readable by its owner only, and makes its folder. Raises on failure.
// The new content outlasts a power cut, as the client's login does, which is worth nothing without its account.
void WriteFile(const std::filesystem::path& file, std::string_view bytes);

// The same for files that belong together, by their paths in the folder: all are replaced or none. Where a kill or an
// error came amid that, FinishWriting does the rest. It must come before they are read.
void WriteFiles(const std::filesystem::path& folder, const std::map<std::string, std::string>& files);
void FinishWriting(const std::filesystem::path& folder);

// Nothing when the address could lead out of the folder or to a hidden file.
std::optional<std::filesystem::path> Below(const std::filesystem::path& folder, std::string_view address);

// Holds a file of that name, which it makes, for this object alone. Raises while another has it, in any process.
class FileLock {
public:
    explicit FileLock(const std::filesystem::path& file);
    FileLock(const FileLock&) = delete;
    ~FileLock();

private:
    int descriptor;
};

// A new empty folder that goes with this object.
class TemporaryFolder {
public:
    TemporaryFolder();
    TemporaryFolder(const TemporaryFolder&) = delete;
    ~TemporaryFolder();

    const std::filesystem::path path;
};

} // namespace server
