/*
 * Finds assets by kind and path, decodes them on first request and shares the result through the
 * `Store` service. `Load` looks in its table, then tries the decoders of that kind, whose bytes
 * come from `ReadFile`: kept files first, the packaged folder after. Decoders get the store
 * itself, so one asset can load others on the way. `LoadLater` does the same in a detached task.
 */
#include "engine/scene/Resources.h"

#include "engine/base/Memory.h"
#include "engine/base/Service.h"
#include "engine/io/Files.h"
#include "engine/scene/Object.h"
#include "engine/scene/Preparer.h"

namespace engine::Resources {
namespace {

// Sprites come back with every scene, by the hundred, and opening such a file costs more than all that follows.
constexpr size_t SMALL_FILE = 200;

std::string Folder()
{
    return Files::PackagedFolder() + "/resources/";
}

class Store final : public AssetSource {
public:
    std::shared_ptr<Asset> Load(std::string_view path, AssetKind kind) override
    {
        const std::string name(path);
        // The empty entry stands while the asset is decoded, so that one which names itself finds nothing.
        const auto [entry, isNew] = loaded[kind].try_emplace(name);
        if (!isNew)
            return entry->second;
        const std::shared_ptr<Asset> asset = Decode(name, kind);
        if (asset) {
            // Looked up anew, since loads made while decoding can rehash the table and invalidate
            // `entry`.
            loaded[kind][name] = asset;
            IsPrepared(*asset);
        } else {
            // A failure isn't remembered, so a later request tries again.
            loaded[kind].erase(name);
        }
        return asset;
    }

    void ReleaseUnused()
    {
        while (ReleaseSome()) {} // a sprite that goes may leave its texture unused
    }

    std::map<std::string, Bytes, std::less<>> keptFiles; // small ones, and those added

private:
    bool ReleaseSome()
    {
        size_t released = 0;
        for (auto& [kind, assets] : loaded) {
            released += std::erase_if(assets, [kind = kind](const auto& entry) {
                const auto& [path, asset] = entry;
                // A count of 1 is the table's own pointer. The empty entry of an asset still being
                // decoded counts 0 and so stays.
                return asset.use_count() == 1 && (kind != AssetKind::Template || path.starts_with("Scene/"));
            });
        }
        return released > 0;
    }

    std::shared_ptr<Asset> Decode(const std::string& path, AssetKind kind)
    {
        for (const AssetDecoder& decoder : AssetDecoders()) {
            if (decoder.kind != kind)
                continue;
            // The first decoder whose file exists decides; if it answers null, no other extension
            // is tried.
            if (std::optional<Bytes> bytes = ReadFile(path + std::string(decoder.extension)))
                return decoder(path, std::move(*bytes), *this);
        }
        return nullptr;
    }

    std::map<AssetKind, std::unordered_map<std::string, std::shared_ptr<Asset>>> loaded;
};

Task CoLoad(std::string path, AssetKind kind, Callback<std::shared_ptr<Asset>> done)
{
    co_await NextFrame();
    const std::shared_ptr<Asset> asset = Source().Load(path, kind);
    // A missing asset has nothing to prepare and passes at once.
    co_await Until([&] { return !asset || IsPrepared(*asset); });
    done(asset);
}

} // namespace

AssetSource& Source()
{
    return Service<Store>();
}

void LoadLater(std::string path, AssetKind kind, Callback<std::shared_ptr<Asset>> done)
{
    RunDetached(CoLoad(std::move(path), kind, std::move(done)));
}

std::optional<Bytes> ReadFile(std::string_view file)
{
    auto& kept = Service<Store>().keptFiles;
    if (const auto found = kept.find(file); found != kept.end())
        return found->second;
    std::optional<Bytes> bytes = Files::IsPlainPath(file) ? Files::Read(Folder() + std::string(file)) : std::nullopt;
    // A file of 200 bytes is kept, one of 201 is read again each time.
    if (bytes && bytes->size() <= SMALL_FILE)
        kept.emplace(file, *bytes);
    return bytes;
}

std::vector<std::string> List(std::string_view extension)
{
    const std::string folder = Folder();
    std::vector<std::string> paths;
    for (const std::string& file : Files::List(folder, Files::Depth::All)) {
        // Cuts off both ends: "UI/Button.png" below the folder, asked for with ".png", becomes
        // "UI/Button".
        if (file.ends_with(extension))
            paths.push_back(file.substr(folder.size(), file.size() - folder.size() - extension.size()));
    }
    return paths;
}

void ReleaseUnused()
{
    Service<Store>().ReleaseUnused();
    ++Service<Memory>().collections;
}

void AddFile(std::string file, std::string_view content)
{
    // Goes before a packed file of that name from now on, but an asset already decoded stays as it
    // is.
    Service<Store>().keptFiles[std::move(file)] = ToBytes(content);
}

} // namespace engine::Resources
