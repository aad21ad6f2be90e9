/*
 * Keeps the face sprites of a story in one map, keyed by character and expression. Load fetches a
 * single face by its address, while OnLoadedSprite fills in whatever faces a whole bundle has;
 * both turn the expression into a three-digit code through CODES. GetFace then only looks up, and
 * fetches nothing.
 */
#include "game/story/player/stage/FaceManager.h"

#include "engine/assets/Bundle.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/Waits.h"
#include "game/assets/BundleRequest.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/story/player/StoryAssets.h"

#include <filesystem>

namespace game::adv {
namespace {

constexpr std::pair<std::string_view, const char*> CODES[] = {{FaceManager::NORMAL, "001"}, {"笑い", "002"},
    {"悲しい", "003"}, {"怒り", "004"}, {"驚き", "005"}, {"苦笑い", "006"}, {"照れ", "007"}, {"ドヤ顔", "008"},
    {"目閉じ", "010"}};

const char* GetSprName(const std::string& expression)
{
    for (const auto& [name, code] : CODES) {
        if (name == expression)
            return code;
    }
    // An expression outside the table has no address to fetch from, so it is reported and its
    // entry in the map stays null.
    Log::Warning("not found expression:{}", expression);
    ReportFault("not found expression", expression);
    return nullptr;
}

} // namespace

Task FaceManager::Load(std::string key, std::string expression)
{
    const AdvCharacterData* data = FindCharacter(key);
    // The empty entry is made before the wait, so a second row that asks for the same face returns
    // here even while the first is still loading. A key that the table lacks goes on, as a mob's.
    if (key.empty() || (data && !data->facial_exp) || !dict.try_emplace({key, expression}).second)
        co_return;
    const Vec2 pixels(data ? MAINCHARA_SPRITESIZE : MOBCHARA_SPRITESIZE);
    if (const char* code = GetSprName(expression))
        dict[{key, expression}] =
            co_await CoLoadSprite(PictureAddress::GetAdvFaceURL(key, code), pixels, key + ":" + expression);
}

void FaceManager::OnLoadedSprite(const std::map<std::string, std::shared_ptr<Bundle>>& bundles)
{
    for (const auto& [name, bundle] : bundles) {
        const std::string key = CharacterName(name);
        for (const auto& [expression, code] : CODES) {
            // A bundle need not have all the expressions; those it lacks leave the map as it was.
            // For "笑い" the sprite's name ends in "_002".
            if (const auto face = bundle->Load<Sprite>(SpriteName(key, code)))
                dict[{key, std::string(expression)}] = face;
        }
        Share::Get().dataloader->UnLoadRequest(name);
    }
}

std::string FaceManager::BundleName(const std::string& key)
{
    return game::BundleName("image/face/" + key);
}

std::string FaceManager::CharacterName(std::string_view bundleName)
{
    return std::filesystem::path(bundleName).stem();
}

std::shared_ptr<Sprite> FaceManager::GetFace(const std::string& key, const std::string& expression) const
{
    // Looks up without inserting, since an entry made here would keep Load from ever fetching that
    // face.
    const auto found = dict.find({key, expression});
    return found == dict.end() ? nullptr : found->second;
}

} // namespace game::adv
