#include "game/assets/AssetImages.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"

namespace game::Utils {
namespace {

using Loaded = AtlasAccessor::Param;

void Put(Image& image, const Loaded& loaded)
{
    image.sprite = loaded.AsSprite();
}

void Put(TextureImage& image, const Loaded& loaded)
{
    image.texture = loaded.AsTexture();
}

void LoadInto(const PictureLoad& load, auto& image, int id, AtlasAccessor::CallbackObject retCall)
{
    image.color = Color::Clear();
    load(id, Guard(&image, [&image, retCall](const Loaded& loaded) {
        if (retCall) {
            retCall(loaded);
            return;
        }
        Put(image, loaded);
        image.color = Color::White();
    }));
}

} // namespace

void SetAssetImage(const PictureLoad& load, Image& image, int id, AtlasAccessor::CallbackObject retCall)
{
    LoadInto(load, image, id, std::move(retCall));
}

void SetAssetRawImage(const PictureLoad& load, TextureImage& image, int id, AtlasAccessor::CallbackObject retCall)
{
    LoadInto(load, image, id, std::move(retCall));
}

void LoadTexture(const std::string& asset, std::string_view bundle, Callback<std::shared_ptr<Texture>> onLoaded)
{
    const std::string name = BundleName(bundle);
    Share::Get().dataloader->LoadRequestOrDummy(asset, name, [name, onLoaded](std::shared_ptr<Asset> loaded) {
        Share::Get().dataloader->UnLoadRequest(name);
        onLoaded(std::dynamic_pointer_cast<Texture>(loaded));
    });
}

void SetDegree(const PictureLoad& load, TextureImage& image, int id, Text& counter, int value,
    AtlasAccessor::CallbackObject retCall)
{
    SetAssetRawImage(load, image, id, std::move(retCall));
    counter.Host().SetActive(value != 0);
    if (value != 0)
        counter.text = std::to_string(value);
}

} // namespace game::Utils
