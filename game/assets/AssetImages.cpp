/*
 * Loads a picture by id and puts it into an Image or a TextureImage, which is made transparent
 * until the answer comes. Both setters run through LoadInto, where a counter kept as a component
 * beside the graphic tells a late answer from the newest one. LoadTexture skips that counter and
 * hands the texture of Pictures.h straight on.
 */
#include "game/assets/AssetImages.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"

namespace game::Utils {
namespace {

using Loaded = AtlasAccessor::Param;

// How often the graphic beside it has been given a picture to wait for.
class AssetImageRequests : public Component {
public:
    int count = 0;

    DESCRIBE(AssetImageRequests, (Component))
};

REGISTER(AssetImageRequests)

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
    const Ref<AssetImageRequests> requests = image.Host().template FindOrAdd<AssetImageRequests>();
    // The count goes up before the load starts, so even an immediate answer matches. After two
    // quick requests the closures hold 1 and 2 while the shared count is 2, so the first answer is
    // dropped whenever it comes.
    load(id, Guard(&image, [&image, retCall, requests, own = ++requests->count](const Loaded& loaded) {
        if (own != requests->count)
            return;
        // The graphic is still transparent here, so a retCall that shows the picture has to
        // restore the colour too.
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
    LoadPicture(PictureAddress::In(std::string(bundle), asset),
        [onLoaded](const Picture& picture) { onLoaded(picture.texture); });
}

void SetDegree(const PictureLoad& load, TextureImage& image, int id, Text& counter, int value,
    AtlasAccessor::CallbackObject retCall)
{
    SetAssetRawImage(load, image, id, std::move(retCall));
    // The counter text is left untouched at 0, since nobody sees it then.
    counter.Host().SetActive(value != 0);
    if (value != 0)
        counter.text = std::to_string(value);
}

} // namespace game::Utils
