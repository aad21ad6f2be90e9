// The faces of one story, by character and expression ("笑い"). Each is fetched once, while the script loads.
// One who has no standing picture is a mob, whose face shows in the message window.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace engine {
class Bundle;
class Sprite;
} // namespace engine

namespace game::adv {

class FaceManager : public Referent {
public:
    static constexpr auto NORMAL = "通常";
    static constexpr float MAINCHARA_SPRITESIZE = 256, MOBCHARA_SPRITESIZE = 200;

    // Nothing is fetched without a key, or for a character of a single face. A missing one is reported.
    Task Load(std::string key, std::string expression);
    // Null for what is not there.
    std::shared_ptr<Sprite> GetFace(const std::string& key, const std::string& expression) const;
    bool IsExist(const std::string& key, const std::string& expression) const { return !!GetFace(key, expression); }

    // Takes all the faces of whole bundles, given by their names, and releases those.
    void OnLoadedSprite(const std::map<std::string, std::shared_ptr<Bundle>>& bundles);
    static std::string BundleName(const std::string& key);
    static std::string CharacterName(std::string_view bundleName);
    static std::string SpriteName(const std::string& key, const std::string& code) { return "f_" + key + "_" + code; }

private:
    std::map<std::pair<std::string, std::string>, std::shared_ptr<Sprite>> dict;
};

} // namespace game::adv
