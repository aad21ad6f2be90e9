/*
 * Hands out training pictures from a map keyed by file name, which is filled one by one through
 * GetSprite or from whole bundles through OnLoadedBundle.
 */
#include "game/growth/training/TempAtlasAccessor.h"

#include "engine/assets/Bundle.h"
#include "engine/graphics/Sprite.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"

#include <filesystem>

namespace game {

REGISTER(TempAtlasAccessor)

void TempAtlasAccessor::GetSprite(int masterId, Callback<std::shared_ptr<Sprite>> callback)
{
    // Padded to four digits, so 7 becomes "0007".
    const std::string name = fmt::format("{:04}", masterId);
    if (const auto kept = sprites.find(name); kept != sprites.end()) {
        callback(kept->second);
        return;
    }
    LoadPicture(PictureAddress::In("image/training/" + name, name), Guard(this, [=, this](const Picture& picture) {
        // A failure is not kept, so the next request tries to load again.
        if (picture)
            sprites[name] = picture.sprite;
        callback(picture.sprite);
    }));
}

void TempAtlasAccessor::OnLoadedBundle(const std::map<std::string, std::shared_ptr<Bundle>>& bundles)
{
    for (const auto& [path, bundle] : bundles) {
        if (!bundle)
            Log::Error("アセットバンドル読み込みエラー:path={}", path);
        // A null bundle counts as empty, and its path is still given back below.
        for (const std::string& asset : bundle ? bundle->AssetNames() : std::vector<std::string>()) {
            // The stem drops folder and extension, which gives the same form of key that GetSprite
            // looks up.
            if (const auto sprite = bundle->Load<Sprite>(asset))
                sprites[std::filesystem::path(asset).stem()] = sprite;
        }
        Share::Get().dataloader->UnLoadRequest(path);
    }
}

} // namespace game
