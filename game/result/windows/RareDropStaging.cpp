/*
 * Looks up the name, rarity and picture of a thing by its category, then stages them in one
 * coroutine: load the pictures, play the motion, wait for a tap, clear up. CoReveal makes the
 * window and waits for the staging, which CoOpenRareDrop does. The two sides of the tap meet in
 * the signal tapped, which onClickClose fires and the coroutine waits for.
 */
#include "game/result/windows/RareDropStaging.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/gacha/result/UnitIntroduce.h"
#include "game/sound/SoundManager.h"
#include "game/ui/icons/ShowBadge.h"
#include "game/ui/windows/OnTop.h"

namespace game {
namespace {

using KindParam::Category;

constexpr auto BACKGROUND = "std_bg_08";

struct Subject {
    std::string name;
    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    std::optional<PictureAddress> picture;
};

Subject SubjectOf(Category type, int id)
{
    // The records call their name field differently, so it comes in as a member pointer. The
    // rarity has the same name in these tables.
    const auto of = [id](const auto& table, auto name, PictureAddress (*address)(int)) {
        return Subject{table.At(id).*name, table.At(id).rarity, address(id)};
    };
    using Address = PictureAddress;
    switch (type) {
    case Category::Unit:
        return of(Tables().GetUnitListDataTable(), &UnitListData::unit_name, Address::GetUnitWholeBodyURL);
    case Category::Summon:
        return of(Tables().GetSummonListDataTable(), &SummonListData::summon_name, Address::GetSummonBodyURL);
    case Category::Weapon:
        return of(Tables().GetWeaponListDataTable(), &WeaponListData::name, Address::GetWeaponBodyURL);
    case Category::Accessory:
        return of(Tables().GetAccessoryListDataTable(), &AccessoryListData::name, Address::GetAccessoryBodyURL);
    case Category::Material:
        return of(Tables().GetMaterialListDataTable(), &MaterialListData::name, Address::GetMaterialBodyURL);
    // Any other category gets an empty name, rarity N and no picture, and the staging then skips
    // the loading.
    default: return {};
    }
}

} // namespace

REGISTER(RareDropStaging)

Task RareDropStaging::CoReveal(Ref<MainManager> manager, Category type, int id)
{
    const Ref<RareDropStaging> window = co_await CoCreateOnTop<RareDropStaging>(manager);
    co_await window->Run(window->CoOpenRareDrop(type, id, BACKGROUND));
    // The introduction starts after the staging has hidden its window, over the same background.
    if (type == Category::Unit)
        co_await UnitIntroduce::CoGreet(manager, id, BACKGROUND);
}

Task RareDropStaging::CoOpenRareDrop(Category type, int id, std::string bg)
{
    const Subject subject = SubjectOf(type, id);
    textName->text = subject.name;
    ShowBadge(*imageRare, sprImageRares.at(ToInt(subject.rarity)));
    Show(obj);
    Hide(objTouchScreen);
    // The animated part stays hidden while the large picture loads, so the motion does not start
    // without it.
    Hide(animWindow);
    ShowPicture(*backBg, PictureAddress::GetBgURL(bg));
    if (subject.picture)
        co_await CoShowPicture(rawImageDrop, *subject.picture, {.nativeSize = true});

    Show(animWindow);
    animWindow->Play("RareDrop@Open");
    PlaySound("NewItemA");
    PlaySound("NewItemB");
    co_await Until([this] { return animWindow->IsEndAnim(); });

    Show(objTouchScreen);
    // The signal is made anew for this wait, so a tap from an earlier reveal cannot end it.
    tapped = {};
    co_await tapped;
    PlaySound("Select");
    ClearPicture(*rawImageDrop);
    ClearPicture(*backBg);
    Hide(obj);
}

} // namespace game
