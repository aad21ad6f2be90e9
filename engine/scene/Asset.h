// An asset is something loaded from a file and shared: whoever holds its pointer keeps it alive.
// Each class of asset has a `static constexpr AssetKind KIND` and registers a decoder for its file extension.
#pragma once

#include "engine/base/Bytes.h"
#include "engine/base/Describe.h"

namespace engine {

ENUM(AssetKind, Template, Sprite, Texture, Text, Sound, Material, Controller, Font, Scene)

class Asset {
public:
    virtual ~Asset() = default;

    // Any thread, as long as no other knows the asset: does ahead of time what its first use would have to.
    virtual void Prepare() {}
    // Its bundle was unloaded together with what was taken from it.
    virtual void Destroy() {}

    std::string name; // the file's, without folder and extension
    AssetKind kind{};
};

// Where a decoder finds the assets that a file names: the packed resources, or a bundle and then those.
class AssetSource {
public:
    // Null if there is none of that kind, or if it is damaged (which is logged with its name).
    virtual std::shared_ptr<Asset> Load(std::string_view path, AssetKind kind) = 0;

    template <class T>
    std::shared_ptr<T> Load(std::string_view path)
    {
        return std::dynamic_pointer_cast<T>(Load(path, T::KIND));
    }

protected:
    ~AssetSource() = default;
};

struct AssetDecoder {
    // Raises if the bytes are damaged. `path` has no extension.
    using Decode = std::shared_ptr<Asset> (*)(const std::string& path, Bytes bytes, AssetSource& source);

    std::string_view extension; // ".png"
    AssetKind kind;
    Decode decode;
    bool anyThread = false; // it needs neither `source` nor anything else of the world

    // Decodes and names the asset. A damaged one is logged and answers null.
    std::shared_ptr<Asset> operator()(const std::string& path, Bytes bytes, AssetSource& source) const;
};

// For a static initialiser: `const bool registered = RegisterDecoder({".png", AssetKind::Texture, Decode, true});`
bool RegisterDecoder(const AssetDecoder& decoder);
const std::vector<AssetDecoder>& AssetDecoders();
const AssetDecoder* FindDecoder(std::string_view extension);

// A ".txt", ".json", ".csv" or ".bytes" file.
class TextAsset : public Asset {
public:
    static constexpr AssetKind KIND = AssetKind::Text;
    std::string text;
};

} // namespace engine
