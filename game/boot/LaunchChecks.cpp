#include "game/boot/LaunchChecks.h"

#include "engine/base/Error.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/Prelude.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace game {

void CheckSettings()
{
    std::vector<std::string> names = {"api.url", "api.hmacKey", "api.aesKeyClient", "api.aesKeyServer",
        "masterData.url", "content.url", "content.extension", "fileCache.key", "fileCache.iv"};
    for (const char* save : {"Save", "SaveQB", "SaveLogin", "SaveLink", "SaveSort"}) {
        names.push_back(fmt::format("saves.{}.key", save));
        names.push_back(fmt::format("saves.{}.iv", save));
    }
    std::erase_if(names, [](const std::string& name) { return !Settings::Find(name).value_or("").empty(); });
    if (!names.empty())
        Raise("The settings lack {}. settings/local.json shows them all.", fmt::join(names, ", "));
}

DataFolderClaim::DataFolderClaim(const std::string& folder)
{
    Files::UseDataFolder(folder);
    try {
        Files::WriteText(Files::TemporaryFolder() + "/probe", "probe");
    } catch (const Error& error) {
        Raise("The data folder {} is full or cannot be written: {}", folder, error.what());
    }
    lockFile = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // A file system that has no locks is no reason not to play.
    if (flock(lockFile, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        close(lockFile);
        Raise("The data folder {} is in use by another game. TANDEM_DATA names another folder.", folder);
    }
}

DataFolderClaim::~DataFolderClaim()
{
    close(lockFile);
}

} // namespace game
