// The one way to a picture from a bundle. A load always answers, in a later frame, with an empty picture after a
// failure, which is logged. The bundle is given back at once; the picture stays good for whoever keeps it.
//
//     ShowPicture(*banner, PictureAddress::GetInfoBannerURL(id));
//     const Picture body = co_await CoLoadPicture(PictureAddress::In("image/event/3", "top"));
#pragma once

#include "engine/scene/Task.h"
#include "game/assets/PictureAddress.h"

namespace engine {
class Graphic;
class Sprite;
class Texture;
} // namespace engine

namespace game {

struct Picture {
    explicit operator bool() const { return sprite != nullptr; }

    std::shared_ptr<Sprite> sprite; // for an Image
    std::shared_ptr<Texture> texture; // for a TextureImage
};

struct PictureOptions {
    bool nativeSize = false; // the graphic takes the picture's size
    bool keepsBundle = false; // until the scene ends: for sheets, of which many small pictures are asked for
    bool isHeavyCheck = false; // a bundle that cannot be had is told to the player, and leads to the title
    Callback<bool> onShown; // whether there was a picture; not for a request that a newer one has replaced
};

TaskOf<Picture> CoLoadPicture(PictureAddress address, PictureOptions options = {});
void LoadPicture(const PictureAddress& address, Callback<const Picture&> onLoaded, const PictureOptions& options = {});

// For an Image or a TextureImage. It shows nothing until the picture has come, and then fades it in. The newest request
// wins, so a recycled row just asks again; asking for what is shown already changes nothing.
void ShowPicture(Graphic& graphic, const PictureAddress& address, PictureOptions options = {});
// The same, to wait for. False without a picture, also when a newer request has taken its place.
TaskOf<bool> CoShowPicture(Ref<Graphic> graphic, PictureAddress address, PictureOptions options = {});
// Until every picture that was asked for below this object has its answer, or for so long at most: for a window that
// opens complete.
Task CoAwaitPictures(Ref<Object> root, double mostSeconds = 3);
// Shows nothing, and voids the request that is under way.
void ClearPicture(Graphic& graphic);

} // namespace game
