// Puts a picture that is loaded by id into a graphic, which stays invisible until it has come. The newest request wins.
// Screens use `ShowPicture` of Pictures.h, which also answers after a failure.
//
//     Utils::SetAssetImage(std::bind_front(&AtlasAccessor::GetItemIcon, &atlas), *icon, itemId);
#pragma once

#include "game/assets/AtlasAccessor.h"

namespace engine {
class Image;
class Text;
class TextureImage;
} // namespace engine

namespace game::Utils {

using PictureLoad = Callback<int, AtlasAccessor::CallbackObject>;

// With `retCall` the picture goes there instead, and showing it is up to that. A graphic that has gone gets nothing.
void SetAssetImage(const PictureLoad& load, Image& image, int id, AtlasAccessor::CallbackObject retCall = {});
void SetAssetRawImage(const PictureLoad& load, TextureImage& image, int id, AtlasAccessor::CallbackObject retCall = {});

// Hands over a picture, or null if there is none, and gives its bundle back. The bundle's name has no extension.
void LoadTexture(const std::string& asset, std::string_view bundle, Callback<std::shared_ptr<Texture>> onLoaded);

// A player's title with its counter, which is hidden at 0.
void SetDegree(const PictureLoad& load, TextureImage& image, int id, Text& counter, int value,
    AtlasAccessor::CallbackObject retCall = {});

} // namespace game::Utils
