/*
 * Reads one list of picture placements per screen, one after another, into a map that the lookups
 * search. `Init` empties the map first, so pointers handed out earlier must no longer be used. A
 * list that could not be read has no entry, which the lookups tell apart from a list that merely
 * lacks the id.
 */
#include "game/assets/ImageInfoManager.h"

#include "engine/assets/Bundle.h"
#include "engine/io/JsonRecords.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

constexpr const char* PATH_IMAGE_INFO = "data/image_info";
// The position is the `ImageInfoType` value, so the order must follow that enum: entry 2,
// "SummonDetail.json", becomes the list of SUMMON_DETAIL.
constexpr std::array nameImageInfo = {"UnitDetail.json", "UnitMyPage.json", "SummonDetail.json",
    "UnitDetailViewMode.json", "SummonDetailViewMode.json", "GachaUnit.json"};

} // namespace

REGISTER(ImageInfoManager)

void ImageInfoManager::Init(Callback<> onComplete)
{
    Run(CoInit(onComplete));
}

Task ImageInfoManager::CoInit(Callback<> onComplete)
{
    placements.clear();
    for (size_t type = 0; type < nameImageInfo.size(); ++type) {
        Signal<std::shared_ptr<Bundle>> loaded;
        Share::Get().dataloader->LoadRequest(BundleName(PATH_IMAGE_INFO), loaded);
        const std::shared_ptr<Bundle> bundle = co_await loaded;
        // Finding the text and parsing it both happen inside `Try`, before the entry is added, so
        // a bad text adds nothing and the loop goes on to the next.
        Try([&] { placements.emplace(ImageInfoType(type), GetList(bundle->TextAt(nameImageInfo[type]))); });
    }
    onComplete();
}

// Points into the stored list, at the first record with that id. A missing list is logged by the
// other overload, a missing id here.
const ImageInfoParam* ImageInfoManager::GetList(ImageInfoType type, int id) const
{
    const std::vector<ImageInfoParam>* list = GetList(type);
    if (!list)
        return nullptr;
    if (const auto found = std::ranges::find(*list, id, &ImageInfoParam::id); found != list->end())
        return &*found;
    Debug::LogWarning(fmt::format("対象のID{}は存在しませんでした", id));
    return nullptr;
}

const std::vector<ImageInfoParam>* ImageInfoManager::GetList(ImageInfoType type) const
{
    if (const auto found = placements.find(type); found != placements.end())
        return &found->second;
    Debug::LogError("対象のファイルは読み込まれていませんでした");
    return nullptr;
}

std::vector<ImageInfoParam> ImageInfoManager::GetList(std::string_view json)
{
    return FromJson<ImageInfoParams>(json).list;
}

} // namespace game
