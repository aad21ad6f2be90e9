/*
 * Fetches scripts, pictures and sprites for a story, and looks up its characters. Scripts and
 * textures first pass `CoIsListed`, and come back empty if the bundle is not listed. Sprites are
 * cut from what `CoLoadTexture` answers.
 */
#include "game/story/player/StoryAssets.h"

#include "engine/assets/Bundle.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Share.h"
#include "game/core/utils/HasTable.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/framework/kro/Debug.h"

namespace game::adv {
namespace {

// Asking for a bundle that the host doesn't list would end at the title.
TaskOf<bool> CoIsListed(std::string bundle)
{
    const DataLoader& loader = *Share::Get().dataloader;
    // Asked earlier, the loader could make a listed bundle look unlisted.
    co_await Until([&] { return loader.IsInitialize(); });
    co_return loader.Manager().GetHash(bundle) != BundleHash{};
}

} // namespace

TaskOf<std::string> CoLoadScript(std::string scenario)
{
    const ScenarioData* data = Tables().GetScenarioDataTable().Find(scenario);
    // The row's group names the bundle, and the scenario the asset in it: "a_1" of group "a" is
    // read from "adv/story/a".
    const std::string name = data ? BundleName("adv/story/" + data->group) : "";
    if (!co_await CoIsListed(name))
        co_return "";

    Signal<std::string> text;
    // The text is sent before the bundle is released. A bundle without the asset sends an empty
    // text, so that the wait below still ends.
    Share::Get().dataloader->LoadRequest(name, [name, scenario, text](std::shared_ptr<Bundle> bundle) {
        const auto script = bundle->Load<TextAsset>(scenario);
        text(script ? script->text : "");
        Share::Get().dataloader->UnLoadRequest(name);
    });
    co_return co_await text;
}

TaskOf<std::shared_ptr<engine::Texture>> CoLoadTexture(PictureAddress address)
{
    if (!co_await CoIsListed(address.bundle))
        co_return nullptr;
    co_return (co_await CoLoadPicture(address, {.isHeavyCheck = true})).texture;
}

TaskOf<std::shared_ptr<Sprite>> CoLoadSprite(PictureAddress address, Vec2 pixels, std::string reason)
{
    const auto texture = co_await CoLoadTexture(address);
    if (!texture) {
        Debug::LogError(address.asset + ": テクスチャ読み込みに失敗");
        ReportFault("テクスチャ読み込みに失敗", reason);
    }
    // The cut runs from corner to corner: `pixels` of 512 by 256 takes x from 0 to 512 and y from
    // 0 to 256.
    co_return Sprite::Cut(texture, Rect::Between({0, 0}, pixels));
}

const AdvCharacterData* FindCharacter(const std::string& key)
{
    // Without the table every key answers null, just as an unknown one does.
    const bool hasTable = Utils::HasTable<AdvCharacterData>("ADVキャラデータがない");
    return hasTable ? Tables().GetAdvCharacterDataTable().Find(key) : nullptr;
}

} // namespace game::adv
