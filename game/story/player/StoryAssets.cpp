#include "game/story/player/StoryAssets.h"

#include "engine/assets/Bundle.h"
#include "engine/base/Clock.h"
#include "engine/device/CrashReports.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"
#include "game/assets/AssetBundleManagerAsync.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/ScenarioData.h"
#include "game/framework/kro/Date.h"
#include "game/framework/kro/Debug.h"

namespace game::adv {

TaskOf<std::shared_ptr<Asset>> CoLoadAsset(PictureAddress address)
{
    DataLoader& loader = *Share::Get().dataloader;
    co_await Until([&] { return loader.IsInitialize(); });
    if (loader.Manager().GetHash(address.bundle) == BundleHash{})
        co_return nullptr;

    Signal<std::shared_ptr<Asset>> loaded;
    loader.LoadRequest(address.bundle, [&loader, address, loaded](std::shared_ptr<Bundle> bundle) {
        loaded(bundle->LoadAny(address.asset));
        loader.UnLoadRequest(address.bundle);
    });
    co_return co_await loaded;
}

TaskOf<std::shared_ptr<Sprite>> CoLoadSprite(PictureAddress address, Vec2 pixels, std::string reason)
{
    const auto texture = std::dynamic_pointer_cast<engine::Texture>(co_await CoLoadAsset(address));
    if (!texture) {
        Debug::LogError(address.asset + ": テクスチャ読み込みに失敗");
        ReportFault("テクスチャ読み込みに失敗", reason);
    }
    co_return Sprite::Cut(texture, Rect::Between({0, 0}, pixels));
}

const AdvCharacterData* FindCharacter(const std::string& key)
{
    if (Tables().IsCreateTable<AdvCharacterData>())
        return Tables().GetAdvCharacterDataTable().Find(key);
    ReportFault("ADVキャラデータがない");
    return nullptr;
}

void ReportFault(std::string_view what, std::string_view reason)
{
    Service<CrashReports>().Send({
        .title = fmt::format("{}: {}", Kro::Date::GetDateTime(Clock::UnixTime()), what),
        .reason = std::string(reason),
    });
}

} // namespace game::adv
