/*
 * Keeps bundle files on disk under a path made from two hashes: a folder for the hashed name, and
 * in it a file called after the version's hash. Read and Find need both parts, while Remove needs
 * the name alone. Clear takes the whole tree.
 */
#include "engine/assets/BundleCache.h"

#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"

namespace engine::BundleCache {
namespace {

std::string Root()
{
    return Files::SavedFolder() + "/bundles";
}

std::string FolderOf(const std::string& name)
{
    return Root() + "/" + ToHex(Crypto::Sha256(AsBytes(name)));
}

std::string FileOf(const std::string& name, const BundleHash& hash)
{
    return FolderOf(name) + "/" + ToHex(hash);
}

} // namespace

bool IsReady()
{
    // The folder is made with the first file, and a disk that refuses it shows as a failed download.
    return true;
}

std::optional<Bytes> Read(const std::string& name, const BundleHash& hash)
{
    return Files::Read(FileOf(name, hash));
}

std::optional<std::string> Find(const std::string& name, const BundleHash& hash)
{
    std::string file = FileOf(name, hash);
    return Files::IsFile(file) ? std::optional(std::move(file)) : std::nullopt;
}

void Store(const std::string& name, const BundleHash& hash, ByteView file)
{
    // Another hash means another file name, so writing alone would leave the old version beside
    // the new one.
    Remove(name);
    Files::Write(FileOf(name, hash), file);
}

void Remove(const std::string& name)
{
    Files::DeleteTree(FolderOf(name));
}

bool Clear()
{
    return Files::DeleteTree(Root());
}

} // namespace engine::BundleCache
