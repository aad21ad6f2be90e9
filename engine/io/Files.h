// The client's folders and whole-file access to them. Paths are absolute, with "/" between their parts.
//
// Anything may be read, but only what lies below the data folder may be written or deleted. A world has a data folder
// of its own that goes with it, until UseDataFolder names a lasting one: no test can touch a player's saves.
// Main thread only, but for ReadOnAnyThread.
#pragma once

#include "engine/base/Bytes.h"

#include <optional>
#include <string>

namespace engine::Files {

// Keeps the saved and the temporary folder below `folder` from now on.
void UseDataFolder(const std::string& folder);
// Where a player's data belongs on this machine: $TANDEM_DATA, or "tandem" in the user's data folder.
std::string PlayerDataFolder();

// These have no "/" at the end. The first two exist once they have been asked for.
std::string SavedFolder();
std::string TemporaryFolder();
std::string PackagedFolder(); // "pack" beside the program

// For names from outside. A plain name stays inside its folder: it is not empty, "." or "..", and has no slash,
// backslash or control character. A plain path is plain names joined by "/".
bool IsPlainName(std::string_view name);
bool IsPlainPath(std::string_view path);

bool IsFile(const std::string& path);
bool IsFolder(const std::string& path);
int64_t Size(const std::string& path); // 0 when missing

// Nothing when the file is missing or cannot be read.
std::optional<Bytes> Read(const std::string& path);
std::optional<Bytes> ReadOnAnyThread(const std::string& path); // one of many megabytes would cost a frame
std::optional<std::string> ReadText(const std::string& path);

// A write always survives the end of the program. To survive a power cut too it must wait for the disk, which can take
// longer than a frame.
enum class Sync { Later, Now };

// Replaces the file in one step, making its folders first. Raises on failure, and the old content then stays.
void Write(const std::string& path, ByteView content, Sync sync = Sync::Later);
void WriteText(const std::string& path, std::string_view text);

// These answer whether they succeeded. Deleting what isn't there succeeds.
bool MakeFolder(const std::string& path);
bool Move(const std::string& from, const std::string& to);
bool Delete(const std::string& path);
bool DeleteTree(const std::string& path);

enum class Depth { Top, All };
// The full paths of a folder's files, sorted, without those that an ended game was writing. A missing folder has none.
std::vector<std::string> List(const std::string& folder, Depth depth = Depth::Top);

int64_t FreeMegabytes();

// For tests. A full disk has no free space and fails every write half way.
void SimulateFullDisk(bool full);
void SimulateFailingReads(bool failing);
void SimulateFailingSyncs(bool failing);

} // namespace engine::Files
