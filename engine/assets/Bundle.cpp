#include "engine/assets/Bundle.h"

#include "engine/base/Error.h"
#include "engine/io/Compression.h"
#include "engine/scene/Preparer.h"
#include "engine/scene/Resources.h"

namespace engine {
namespace {

std::string_view WithoutFolder(std::string_view path)
{
    return path.substr(path.rfind('/') + 1);
}

std::string_view ExtensionOf(std::string_view file)
{
    const std::string_view name = WithoutFolder(file);
    return name.substr(std::min(name.rfind('.'), name.size()));
}

// A template in a bundle may use the bundle's own pictures and the game's.
class BundleThenResources final : public AssetSource {
public:
    explicit BundleThenResources(Bundle& bundle) : bundle(bundle) {}

    std::shared_ptr<Asset> Load(std::string_view path, AssetKind kind) override
    {
        const std::shared_ptr<Asset> own = bundle.Load(path, kind);
        return own ? own : Resources::Source().Load(path, kind);
    }

private:
    Bundle& bundle;
};

} // namespace

Bundle::Bundle(std::string bundleName, ByteView file) : name(std::move(bundleName))
{
    std::optional<std::vector<ZipEntry>> files = Unzip(file);
    if (!files || file.empty())
        Raise("The bundle {} is damaged", name);
    for (auto& [fileName, content] : *files) {
        const std::string_view extension = ExtensionOf(fileName);
        entries.push_back({.file = fileName,
            .path = fileName.substr(0, fileName.size() - extension.size()),
            .decoder = FindDecoder(extension),
            .undecoded = std::move(content)});
    }
}

void Bundle::Prepare()
{
    for (Entry& entry : entries) {
        if (entry.decoder && entry.decoder->anyThread && Decode(entry))
            entry.asset->Prepare();
    }
}

bool Bundle::IsReady() const
{
    const auto isWaiting = [](const Entry& entry) { return entry.asset && !IsPrepared(*entry.asset); };
    return std::ranges::count_if(entries, isWaiting) == 0; // none goes unasked
}

std::vector<std::string> Bundle::AssetNames() const
{
    std::vector<std::string> names;
    for (const Entry& entry : entries)
        names.push_back(entry.file);
    return names;
}

std::shared_ptr<Asset> Bundle::Load(std::string_view assetName, AssetKind kind)
{
    const auto found = std::ranges::find_if(entries,
        [&](const Entry& entry) { return entry.decoder && entry.decoder->kind == kind && entry.IsCalled(assetName); });
    return found == entries.end() ? nullptr : Decode(*found);
}

std::shared_ptr<Asset> Bundle::LoadAny(std::string_view assetName)
{
    const auto found = std::ranges::find_if(entries, [&](const Entry& entry) { return entry.IsCalled(assetName); });
    return found == entries.end() ? nullptr : Decode(*found);
}

std::shared_ptr<Asset> Bundle::LoadFirst()
{
    return entries.empty() ? nullptr : Decode(entries.front());
}

std::vector<std::shared_ptr<Asset>> Bundle::LoadAll()
{
    std::vector<std::shared_ptr<Asset>> assets;
    for (Entry& entry : entries) {
        if (Decode(entry))
            assets.push_back(entry.asset);
    }
    return assets;
}

const std::string& Bundle::TextAt(std::string_view assetName)
{
    if (const std::shared_ptr<TextAsset> asset = Load<TextAsset>(assetName))
        return asset->text;
    Raise("The bundle {} has no text {}", name, assetName);
}

void Bundle::DestroyAssets()
{
    for (const Entry& entry : std::exchange(entries, {})) {
        if (entry.asset)
            entry.asset->Destroy();
    }
}

bool Bundle::Entry::IsCalled(std::string_view assetName) const
{
    return assetName == path || assetName == file || assetName == WithoutFolder(path)
        || assetName == WithoutFolder(file);
}

const std::shared_ptr<Asset>& Bundle::Decode(Entry& entry)
{
    // The bytes go first, so that an asset which names itself finds nothing.
    std::optional<Bytes> bytes = std::exchange(entry.undecoded, std::nullopt);
    if (bytes && entry.decoder) {
        BundleThenResources source(*this);
        entry.asset = (*entry.decoder)(name + "/" + entry.path, std::move(*bytes), source);
    }
    return entry.asset;
}

} // namespace engine
