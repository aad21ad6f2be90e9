/*
 * Keeps the list of decoders, to which static initialisers add, and runs a decoder so that a
 * damaged file ends in a log entry and a null instead of an exception. The text formats are
 * registered here.
 */
#include "engine/scene/Asset.h"

#include "engine/base/Log.h"

namespace engine {
namespace {

// Filled before main() and only read after.
std::vector<AssetDecoder>& Decoders()
{
    // Made at the first call, so the initialisers of different files can register in whatever
    // order they run.
    static std::vector<AssetDecoder> decoders;
    return decoders;
}

std::shared_ptr<Asset> DecodeText(const std::string&, Bytes bytes, AssetSource&)
{
    auto asset = std::make_shared<TextAsset>();
    asset->text = AsText(bytes);
    return asset;
}

const bool registered = [] {
    for (const char* extension : {".txt", ".json", ".csv", ".bytes"})
        RegisterDecoder({extension, AssetKind::Text, DecodeText, true});
    return true;
}();

} // namespace

std::shared_ptr<Asset> AssetDecoder::operator()(const std::string& path, Bytes bytes, AssetSource& source) const
{
    try {
        const std::shared_ptr<Asset> asset = decode(path, std::move(bytes), source);
        if (asset) {
            // "ui/Title" gives "Title". Without a slash rfind answers npos, and npos + 1 is 0, so
            // the whole path is the name.
            asset->name = path.substr(path.rfind('/') + 1);
            asset->kind = kind;
        }
        return asset;
    } catch (const std::exception& error) {
        Log::Error("{}{} is refused: {}", path, extension, error.what());
        return nullptr;
    }
}

bool RegisterDecoder(const AssetDecoder& decoder)
{
    Decoders().push_back(decoder);
    return true;
}

const std::vector<AssetDecoder>& AssetDecoders()
{
    return Decoders();
}

const AssetDecoder* FindDecoder(std::string_view extension)
{
    // If two have the same extension, the first registered is found. The pointer holds until the
    // list grows.
    const auto found = std::ranges::find(Decoders(), extension, &AssetDecoder::extension);
    return found == Decoders().end() ? nullptr : &*found;
}

} // namespace engine
