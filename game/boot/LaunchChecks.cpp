/*
 * Stops a launch that could not work, before anything depends on it. CheckSettings collects all
 * the faults it finds and raises them in one sentence. DataFolderClaim then stands for the data
 * folder: it tries a write, takes a lock on the folder and holds it until it is destroyed.
 */
#include "game/boot/LaunchChecks.h"

#include "engine/base/Error.h"
#include "engine/format/Url.h"
#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/Prelude.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace game {
namespace {

bool IsWebAddress(const std::string& value)
{
    const Url url = Url::Parse(value).value_or(Url{});
    return (url.scheme == "http" || url.scheme == "https") && !url.host.empty();
}

bool IsAesKey(ByteView key)
{
    // Lets the cipher itself judge the key by encrypting nothing with it, so the permitted lengths
    // are not repeated here.
    return Crypto::Encrypt({}, key, Bytes(Crypto::AES_BLOCK_SIZE)).has_value();
}

} // namespace

void CheckSettings()
{
    std::vector<std::string> faults;
    const auto check = [&](const std::string& name, auto isRight) {
        // A missing setting is tested as an empty text, which none of the tests lets through.
        if (!isRight(Settings::Find(name).value_or("")))
            faults.push_back(name);
    };
    for (const char* host : {"api.url", "masterData.url", "content.url"})
        check(host, IsWebAddress);
    check("api.hmacKey", [](const std::string& hex) { return !FromHex(hex).value_or(Bytes()).empty(); });
    // These keys are written in hex, so 32 characters make 16 bytes. Text that is no hex becomes
    // an empty key and fails.
    for (const char* key : {"api.aesKeyClient", "api.aesKeyServer"})
        check(key, [](const std::string& hex) { return IsAesKey(FromHex(hex).value_or(Bytes())); });
    check("content.extension", [](const std::string& extension) { return !extension.empty(); });
    for (const std::string file :
        {"fileCache", "saves.Save", "saves.SaveQB", "saves.SaveLogin", "saves.SaveLink", "saves.SaveSort"}) {
        // Unlike the keys above, these are taken as they stand: 32 characters are 32 bytes.
        check(file + ".key", [](const std::string& key) { return IsAesKey(AsBytes(key)); });
        check(file + ".iv", [](const std::string& start) { return start.size() == Crypto::AES_BLOCK_SIZE; });
    }
    if (!faults.empty())
        Raise("Missing or wrong in the settings: {}. settings/local.json shows them all.", fmt::join(faults, ", "));
}

DataFolderClaim::DataFolderClaim(const std::string& folder)
{
    Files::UseDataFolder(folder);
    try {
        Files::WriteText(Files::TemporaryFolder() + "/probe", "probe");
    } catch (const Error& error) {
        Raise("The data folder {} is full or cannot be written: {}", folder, error.what());
    }
    // The lock sits on the folder itself and ends with the descriptor, so a crashed game leaves
    // none behind. O_CLOEXEC keeps a program started from here from inheriting it and holding the
    // folder longer.
    lockFile = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // A file system that has no locks is no reason not to play.
    if (flock(lockFile, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) {
        // The destructor does not run for an object whose constructor throws, so the descriptor is
        // closed by hand.
        close(lockFile);
        Raise("The data folder {} is in use by another game. TANDEM_DATA names another folder.", folder);
    }
}

DataFolderClaim::~DataFolderClaim()
{
    close(lockFile);
}

} // namespace game
