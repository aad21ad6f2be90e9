/*
 * Loads the pictures named in the table of names, and the two frames, into a map from name to
 * sprite, and answers every lookup from that map. CoInit has to finish before lookups can be
 * relied on; a picture that has not arrived counts as missing. The checker runs the same name
 * lookup over a list of icon kinds and notes which of them have no picture.
 */
#include "game/growth/evoltree/EvolTreeAtlasAccessor.h"

#include "engine/scene/Waits.h"
#include "game/assets/Pictures.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/units/EvolTreeData.h"

#include <fmt/format.h>
#include <set>

namespace game::EvolTree {

namespace {

constexpr auto PATH = "image/evoltree/icon";
constexpr auto FRAME = "ui_btn_tree_00_a", TREE_FRAME = "ui_btn_tree_00_b";
constexpr int DEFALUT_NO = 1;

} // namespace

REGISTER(EvolTreeAtlasAccessor)

TaskOf<bool> EvolTreeAtlasAccessor::CoInit()
{
    // A set, because rows may share a picture: each name is loaded once, and the count awaited
    // below matches the number of distinct names.
    std::set<std::string> names{FRAME, TREE_FRAME};
    for (const EvolTreeIconNameData& row : Tables().GetEvolTreeNameDataTable())
        names.insert(row.GetIconName());
    // The wait below counts entries, so those of an earlier call must go first, or it would end at
    // once.
    sprites.clear();
    for (const std::string& name : names) {
        LoadPicture(PictureAddress::In(PATH, name),
            Guard(this, [this, name](const Picture& picture) { sprites[name] = picture.sprite; }));
    }
    // An entry counts even if the sprite it brought is null, so one bad picture does not hold up
    // the rest.
    co_await Until([&] { return sprites.size() >= names.size(); });
    // The common frame stands for the whole bundle. Other pictures may be missing and the result
    // is still true.
    co_return SearchAtlas(FRAME) != nullptr;
}

std::string EvolTreeAtlasAccessor::FindSpriteName(IconStatus status, SkillParam::StatusType abilityType) const
{
    for (const EvolTreeIconNameData& row : Tables().GetEvolTreeNameDataTable()) {
        // The first row that matches decides. If its picture is missing the result is empty, but
        // no crash report is sent, as the kind itself is registered.
        if (row.evol_type == status && row.ability_type == abilityType)
            return SearchAtlas(row.GetIconName()) ? row.GetIconName() : "";
    }
    Utils::CrashReport("EvolTreeAtlasAccessor::GetSprite",
        fmt::format(
            "アイコン画像が無い:EvolTreeIconNameDataにデータが登録されていない -> abilityType={}, iconStatus={}",
            NameOf(abilityType), NameOf(status)));
    return "";
}

std::shared_ptr<Sprite> EvolTreeAtlasAccessor::GetSprite(IconStatus status, SkillParam::StatusType abilityType) const
{
    return SearchAtlas(FindSpriteName(status, abilityType));
}

std::shared_ptr<Sprite> EvolTreeAtlasAccessor::GetSpriteByFrame(IconStatus status) const
{
    return SearchAtlas(status == IconStatus::TREE ? TREE_FRAME : FRAME);
}

std::shared_ptr<Sprite> EvolTreeAtlasAccessor::SearchAtlas(const std::string& name) const
{
    const auto found = sprites.find(name);
    return found == sprites.end() ? nullptr : found->second;
}

std::string EvolTreeAtlasAccessor::GetSpriteName(IconStatus status)
{
    // The number is padded to three digits, so 1 ends the name as "001".
    return fmt::format("ui_btn_tree_{}_{:03}", ToIdentifier(status), DEFALUT_NO);
}

std::string EvolTreeIconChecker::Data::ToString() const
{
    return fmt::format("[Data: iconId={}, databaseMasterId={}, iconStatus={}, skillType={}, iconName={}]", iconId,
        databaseMasterId, NameOf(iconStatus), NameOf(skillType), iconName);
}

EvolTreeIconChecker::EvolTreeIconChecker(const EvolTreeAtlasAccessor& accessor, bool isAll)
{
    if (isAll) {
        for (const EvolTreeIconNameData& row : Tables().GetEvolTreeNameDataTable())
            dataList.push_back({row.id, 0, row.evol_type, row.ability_type});
    } else {
        ListKindsInUse();
    }
    for (Data& data : dataList) {
        data.iconName = accessor.FindSpriteName(data.iconStatus, data.skillType);
        data.haveIcon = !data.iconName.empty();
    }
    // Entries without a picture have an empty name and so come first. The full list keeps the
    // order of the table.
    if (!isAll)
        std::ranges::stable_sort(
            dataList, {}, [](const Data& data) { return std::tie(data.iconName, data.iconId, data.databaseMasterId); });
}

void EvolTreeIconChecker::ListKindsInUse()
{
    dataList = {{.iconStatus = IconStatus::SKILL}, {.iconStatus = IconStatus::TREE}};
    std::set<IconStatus> stats;
    for (const EvolTreeStatusData& row : Tables().GetEvolTreeStatusDataTable()) {
        // `second` is true just for the first row with a status, so each status is listed once,
        // under that row's id.
        if (stats.insert(row.iconStatus).second)
            dataList.push_back({0, row.status_id, row.iconStatus});
    }
    std::set<int> abilities;
    for (const EvolTreeIconData& row : Tables().GetEvolTreeIconDataTable()) {
        if (row.icon_type == IconType::ABILITY && abilities.insert(row.master_data_id).second)
            dataList.push_back({row.icon_id, row.master_data_id, IconStatus::ABILITY,
                Tables().GetAbilityDataTable().At(row.master_data_id).ability_type});
    }
}

std::vector<EvolTreeIconChecker::Data> EvolTreeIconChecker::Those(bool haveIcon) const
{
    std::vector<Data> those = dataList;
    std::erase_if(those, [=](const Data& data) { return data.haveIcon != haveIcon; });
    return those;
}

} // namespace game::EvolTree
