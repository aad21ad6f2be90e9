// Assets that were downloaded together: a zip archive whose entries, in their order, are the assets.
//
// Whoever holds the pointer keeps the bundle loaded. An asset taken from it is one shared thing however often it is
// asked for, and outlives the bundle. A damaged asset is logged with its name and counts as missing.
#pragma once

#include "engine/scene/Asset.h"

namespace engine {

class Bundle final : public AssetSource {
public:
    // Any thread. Raises, with the name, if `file` is no sound archive.
    Bundle(std::string name, ByteView file);

    // Any thread, as long as no other knows the bundle: does the decoding that would otherwise cost a frame.
    void Prepare();
    // Whether all that has been decoded can be drawn at no further cost. Asked once a frame, it will be.
    bool IsReady() const;

    const std::string& Name() const { return name; }
    // In order, with folder and extension.
    std::vector<std::string> AssetNames() const;

    // An asset's name may be given with or without its folder and extension. One of another kind counts as none.
    std::shared_ptr<Asset> Load(std::string_view assetName, AssetKind kind) override;
    using AssetSource::Load;
    std::shared_ptr<Asset> LoadAny(std::string_view assetName);
    std::shared_ptr<Asset> LoadFirst();
    std::vector<std::shared_ptr<Asset>> LoadAll();
    // Raises if there is no such text.
    const std::string& TextAt(std::string_view assetName);

    // Empties the bundle and destroys what was taken from it.
    void DestroyAssets();

private:
    struct Entry {
        bool IsCalled(std::string_view assetName) const;

        std::string file;
        std::string path; // without the extension
        const AssetDecoder* decoder = nullptr;
        std::optional<Bytes> undecoded;
        std::shared_ptr<Asset> asset;
    };

    const std::shared_ptr<Asset>& Decode(Entry& entry);

    std::string name;
    std::vector<Entry> entries;
};

} // namespace engine
