/*
 * Loads pictures by address and puts them on graphics, where the latest request wins.
 * `LoadPicture` takes the picture out of its bundle and, unless told to keep it, gives the bundle
 * back before reporting. `ShowPicture` goes through a `PictureSlot` beside the graphic, which
 * numbers its requests so that late answers can be dropped. The coroutines wait on these same
 * paths.
 */
#include "game/assets/Pictures.h"

#include "engine/assets/Bundle.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"

namespace game {
namespace {

constexpr float FADE_SECONDS = 0.1f;

// The dummy is looked for in the same bundle, not in the shared dummy bundle. Without a sprite the
// result is an empty picture.
Picture PictureIn(Bundle& bundle, const std::string& name)
{
    std::shared_ptr<Asset> asset = bundle.LoadAny(name);
    if (!asset)
        asset = bundle.LoadAny(DataLoader::IMAGE_DUMMY_ASSET_NAME);
    const std::shared_ptr<Sprite> sprite = AtlasAccessor::ConvertToSprite(asset);
    if (!sprite)
        Log::Warning("The bundle {} has no picture {}", bundle.Name(), name);
    return {sprite, sprite ? sprite->texture : nullptr};
}

// What the graphic beside it was last asked to show.
class PictureSlot : public Component {
public:
    // A picture already shown for this address is put again and reported within the call. An
    // address still loading, or one that failed, is requested anew.
    void Want(Graphic& graphic, const PictureAddress& address, PictureOptions options)
    {
        if (wanted == address && shown) {
            Put(graphic, shown, options.nativeSize);
            options.onShown(true);
            return;
        }
        Clear(graphic);
        wanted = address;
        // The number is taken after `Clear` has raised it. If a first request holds 1 and a second
        // 2, the answer to 1 changes nothing and its `onShown` is not called.
        const auto onLoaded = [this, graphic = Ref<Graphic>(&graphic), options, request = requests](
                                  const Picture& picture) {
            if (request != requests || !graphic)
                return;
            shown = picture;
            Put(*graphic, picture, options.nativeSize);
            graphic->FadeTo(picture ? 1 : 0, picture && Host().IsShown() ? FADE_SECONDS : 0);
            // Set before `onShown`, which may ask for another picture; set afterwards, it would
            // mark that new request as answered.
            hasAnswer = true;
            options.onShown(bool(picture));
        };
        LoadPicture(address, Guard(this, onLoaded), options);
    }

    void Clear(Graphic& graphic)
    {
        ++requests;
        hasAnswer = false;
        wanted.reset();
        shown = {};
        Put(graphic, {}, false);
        graphic.FadeTo(0, 0); // without a picture it would be a white rectangle
    }

    // A failed load counts as answered, so it does not hold up `CoAwaitPictures`.
    bool IsWaiting() const { return wanted && !hasAnswer; }

    int requests = 0;
    bool hasAnswer = false;
    Picture shown;

private:
    static void Put(Graphic& graphic, const Picture& picture, bool nativeSize)
    {
        if (auto* image = dynamic_cast<Image*>(&graphic)) {
            image->sprite = picture.sprite;
            if (nativeSize)
                image->SetNativeSize();
        } else {
            // The cast to a reference raises for a graphic that is neither kind.
            auto& raw = dynamic_cast<TextureImage&>(graphic);
            raw.texture = picture.texture;
            if (nativeSize)
                raw.SetNativeSize();
        }
    }

    std::optional<PictureAddress> wanted;

    DESCRIBE(PictureSlot, (Component))
};

REGISTER(PictureSlot)

} // namespace

// `onLoaded` is also called after a failed load, with an empty picture. With `keepsBundle` the
// caller must give the bundle back.
void LoadPicture(const PictureAddress& address, Callback<const Picture&> onLoaded, const PictureOptions& options)
{
    const auto deliver = [address, onLoaded, keepsBundle = options.keepsBundle](std::shared_ptr<Bundle> bundle) {
        const Picture picture = PictureIn(*bundle, address.asset);
        if (!keepsBundle)
            Share::Get().dataloader->UnLoadRequest(address.bundle);
        onLoaded(picture);
    };
    Share::Get().dataloader->LoadRequest(address.bundle, deliver, [onLoaded] { onLoaded({}); }, options.isHeavyCheck);
}

TaskOf<Picture> CoLoadPicture(PictureAddress address, PictureOptions options)
{
    Signal<Picture> loaded;
    LoadPicture(address, [loaded](const Picture& picture) { loaded(picture); }, options);
    co_return co_await loaded;
}

void ShowPicture(Graphic& graphic, const PictureAddress& address, PictureOptions options)
{
    graphic.Host().FindOrAdd<PictureSlot>().Want(graphic, address, std::move(options));
}

TaskOf<bool> CoShowPicture(Ref<Graphic> graphic, PictureAddress address, PictureOptions options)
{
    ShowPicture(*graphic, address, std::move(options));
    const Ref<PictureSlot> slot = graphic->Find<PictureSlot>();
    // Read after `ShowPicture`, which may raise the number. A later change means another request
    // or a clearing took over, and the answer is false.
    const int request = slot->requests;
    const auto isReplaced = [&] { return !slot || slot->requests != request; };
    co_await Until([&] { return isReplaced() || slot->hasAnswer; });
    co_return !isReplaced() && slot->shown;
}

Task CoAwaitPictures(Ref<Object> root, double mostSeconds)
{
    const double latest = Clock::RealTime() + mostSeconds;
    // Ends when the root is gone, the time is up or no slot below it waits; the caller is not told
    // which.
    co_await Until([&] {
        return !root || Clock::RealTime() > latest
            || std::ranges::none_of(root->AllBelow<PictureSlot>(), &PictureSlot::IsWaiting);
    });
}

void ClearPicture(Graphic& graphic)
{
    graphic.Host().FindOrAdd<PictureSlot>().Clear(graphic);
}

} // namespace game
