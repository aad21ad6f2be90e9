// Every row of the sample tables as an icon, with the marks spread over them. Look at the sheets after changing the
// art.
#include "engine/graphics/Screen.h"
#include "engine/layout/Layout.h"
#include "game/core/rules/Rewards.h"
#include "game/data/master/AllRecords.h"
#include "tests/game/ui/icons/IconFixture.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using FrontInfo = IconBase::FrontInfo;
using KindParam::Category;

// The sheet is created with the first Add, so grid is null before that. ExpectEveryPicture follows
// grid without a check and needs at least one icon added.
class IconSheet : public IconFixture {
public:
    template <class Icon>
    Icon& Add()
    {
        if (!grid) {
            Object& sheet = SpawnXml(R"(<Image name="Sheet" from="ui/PanelLight" inset="0">
                <Grid name="Grid" left="0" right="0" top="0" bottom="0" padding="0 90 0 0"
                    columns="17" cell="110 110" spacing="9 36"/></Image>)",
                &Ui());
            grid = &sheet.At("Grid");
        }
        return Spawn<Icon>(Icon::PATH, grid);
    }

    int Count() const { return grid ? grid->ChildCount() : 0; }

    void ExpectEveryPicture(const std::string& name)
    {
        // 17 cells of 110 and 16 gaps of 9 take 2014, which fits this width.
        Service<Screen>().width = 2060;
        Service<Screen>().height = 1136;
        const std::vector<IconBase*> icons = grid->AllBelow<IconBase>();
        // This wait is the check itself: a row whose picture never arrives leaves the condition
        // false.
        StepUntil([&] { return std::ranges::all_of(icons, [](IconBase* icon) { return Shows(icon->picture); }); });
        StepSeconds(0.2);
        Shot(name);
    }

    Ref<Object> grid;
};

TEST_F(IconSheet, UnitsAndSummons)
{
    for (const UnitListData& row : Tables().GetUnitListDataTable()) {
        // Read before Add, so it is the index of the icon about to be made. As the grid has 17
        // columns, each n % 17 comparison below puts its mark in one fixed column.
        const int n = Count();
        UnitIconParam param;
        // The evolution n % 11 runs from 0 to 10 and so passes through the glowing stages, which
        // begin at 6.
        param.Set(row.id, 1 + 4 * n, 800 * n, 310, 96, 5, n % 5, n % 11, n % 17 == 11, 0);
        CharaIcon& icon = Add<CharaIcon>();
        icon.UpdateIcon(param);
        // The first twelve show their rarity; from n = 12 on the values 0 to 11 are gone through
        // in turn.
        icon.ChangeUPUIUnit(n < 12 ? UnitSortStatus::RARITY : static_cast<UnitSortStatus>(n % 12));
        icon.SetFrontInfo(n % 17 == 10 ? FrontInfo::EDIT : FrontInfo::NONE);
        SetActive(icon.imagePoint, n % 17 == 3);
    }
    for (const SummonListData& row : Tables().GetSummonListDataTable()) {
        SummonIconParam param;
        param.Set(row.id, Count() % 4, Count() % 17 == 11, 0);
        Add<CharaIcon>().UpdateIcon(param);
    }
    ExpectEveryPicture("charas");
}

TEST_F(IconSheet, Equipment)
{
    for (const WeaponListData& row : Tables().GetWeaponListDataTable()) {
        const int n = Count();
        WeaponIconParam param;
        param.SetIcon(row.id, n % 11, 0, n % 17 == 11, n % 7 == 6, n % 5 == 4, 0);
        ItemIcon& icon = Add<ItemIcon>();
        icon.UpdateIcon(param);
        // Contents 0 to 7 are the ones a weapon knows; accessories below have six, hence n % 6.
        icon.SetStatusWeapon(n % 8);
        if (n % 17 == 9)
            icon.SetCounter(n);
    }
    for (const AccessoryListData& row : Tables().GetAccessoryListDataTable()) {
        if (row.id == 0) // stands for "none"
            continue;
        const int n = Count();
        AccessoryIconParam param;
        param.SetIcon(row.id, n % 17 == 11, false, n % 5 == 4, 0);
        // Set after SetIcon, since that call overwrites some flags.
        param.flagSelect = n % 7 == 6;
        ItemIcon& icon = Add<ItemIcon>();
        icon.UpdateIcon(param);
        icon.SetStatusAccessory(n % 6);
    }
    ExpectEveryPicture("equipment");
}

TEST_F(IconSheet, Goods)
{
    // Count moves on within this function: the first item is darkened by index 0, but gets its
    // number after Add, by index 1, which is 24.
    const auto add = [&](Category category, int masterId) {
        const std::shared_ptr<IconParam> param = Utils::GetSimpleIconParam(category, masterId);
        param->flagDark = Count() % 17 == 11;
        ItemIcon& icon = Add<ItemIcon>();
        // The parameter is held by its base type, and the result tells whether the icon knew the
        // kind behind it.
        EXPECT_TRUE(icon.UpdateAnyIcon(*param));
        icon.SetNumber(std::array{1, 24, 350, 9999, 12000}[Count() % 5]);
    };
    // Gold and diamonds are not listed in a table here, so they are added by hand with id 0.
    add(Category::Gold, 0);
    add(Category::Diamond, 0);
    for (const MaterialListData& row : Tables().GetMaterialListDataTable())
        add(Category::Material, row.id);
    for (const ItemListData& row : Tables().GetItemListDataTable())
        add(Category::Item, row.id);
    for (const MagicStoneListData& row : Tables().GetTable<MagicStoneListData>())
        add(Category::MagicStone, row.id);
    ExpectEveryPicture("goods");
}

} // namespace
} // namespace game
