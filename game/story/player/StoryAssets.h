// How a story gets at its scripts, pictures and characters. Nothing here waits for ever or raises: what a script names
// and the content host lacks comes empty, and the story goes on without it.
#pragma once

#include "engine/scene/Task.h"
#include "game/assets/PictureAddress.h"
#include "game/core/utils/CrashReport.h"

namespace engine {
class Sprite;
class Texture;
} // namespace engine

namespace game {
struct AdvCharacterData;
}

namespace game::adv {

// A bundle that the host lists and cannot deliver leads to the title.
TaskOf<std::string> CoLoadScript(std::string scenario);
TaskOf<std::shared_ptr<engine::Texture>> CoLoadTexture(PictureAddress address);
// So many pixels of a picture, from its lower left corner. A missing one is reported, with `reason`.
TaskOf<std::shared_ptr<Sprite>> CoLoadSprite(PictureAddress address, Vec2 pixels, std::string reason);

// Null for one who has no standing picture.
const AdvCharacterData* FindCharacter(const std::string& key);

using Utils::ReportFault;

} // namespace game::adv
