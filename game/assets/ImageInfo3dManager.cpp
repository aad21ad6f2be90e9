/*
 * Reads four lists of model placements from one bundle and answers lookups by master id from them.
 * `Init` starts a coroutine that runs one read per list side by side, waits for all four, then
 * calls the completion callback. Before that callback a list may still be empty, and a lookup then
 * logs a warning and gives the default placement.
 */
#include "game/assets/ImageInfo3dManager.h"

#include "engine/assets/Bundle.h"
#include "engine/io/JsonRecords.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

using ObjectData = ImageInfo3dManager::ObjectData;

constexpr const char* URL = "data/model_info";
constexpr const char* ASSET_ENHANCE_UNIT = "enhance_unit";
constexpr const char* ASSET_ENHANCE_SUMMON = "enhance_summon";
constexpr const char* ASSET_DETAIL_SUMMON = "detail_summon";
constexpr const char* ASSET_DETAIL_UNIT = "detail_unit";

// Ids are compared as text, so 7 matches a record named "7" but not "007". The first of several
// equal names wins. The result is a copy and stays good after a later `Init`.
ObjectData FindPlacement(const ImageInfo3dManager::JsonData& data, int masterId, std::string_view screen)
{
    const auto found = std::ranges::find(data.list, std::to_string(masterId), &ObjectData::name);
    if (found != data.list.end())
        return *found;
    Debug::LogWarning(fmt::format("{} ID:{} の位置情報がありません", screen, masterId));
    return {};
}

} // namespace

REGISTER(ImageInfo3dManager)

void ImageInfo3dManager::Init(Callback<> onComplete)
{
    Run(CoInit(onComplete));
}

Task ImageInfo3dManager::CoInit(Callback<> onComplete)
{
    Debug::Log("モデル位置情報の初期化を開始");
    // All four reads are started before the first is awaited, so their loads overlap. Each asset
    // name must stay paired with its own member, as nothing in the texts tells them apart here.
    const std::array reads = {Run(CoRead(ASSET_ENHANCE_UNIT, &enhanceUnit)),
        Run(CoRead(ASSET_ENHANCE_SUMMON, &enhanceSummon)), Run(CoRead(ASSET_DETAIL_SUMMON, &detailSummon)),
        Run(CoRead(ASSET_DETAIL_UNIT, &detailUnit))};
    for (const TaskHandle& read : reads)
        co_await read;
    onComplete();
    Debug::Log("モデル位置情報の初期化が完了");
}

// Empties the target first, so a text that fails to parse leaves an empty list and not the former
// one. `data` is written after a wait and must outlive the coroutine.
Task ImageInfo3dManager::CoRead(std::string assetName, JsonData* data)
{
    *data = {};
    Signal<std::shared_ptr<Bundle>> loaded;
    Share::Get().dataloader->LoadRequest(BundleName(URL), loaded);
    const std::shared_ptr<Bundle> bundle = co_await loaded;
    *data = FromJson<JsonData>(bundle->TextAt(assetName));
}

ObjectData ImageInfo3dManager::GetEnhanceUnitData(int masterId) const
{
    return FindPlacement(enhanceUnit, masterId, "EnhanceUnit");
}

ObjectData ImageInfo3dManager::GetEnhanceSummonData(int masterId) const
{
    return FindPlacement(enhanceSummon, masterId, "EnhanceSummon");
}

ObjectData ImageInfo3dManager::GetDetailSummonData(int masterId) const
{
    return FindPlacement(detailSummon, masterId, "DetailSummon");
}

ObjectData ImageInfo3dManager::GetDetailUnitData(int masterId) const
{
    return FindPlacement(detailUnit, masterId, "DetailUnit");
}

} // namespace game
