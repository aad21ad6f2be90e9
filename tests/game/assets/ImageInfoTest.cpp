/*
 * Checks how the two placement managers answer lookups once their JSON lists have loaded. A test
 * may first publish a bundle of its own; it then adds a manager to a fresh object, waits for the
 * Init callback and asks for entries by id. One manager answers an unknown id with null, the other
 * with default values. Publishing comes before the manager is created, so that Init finds the new
 * files.
 */
#include "engine/scene/Object.h"
#include "game/assets/ImageInfo3dManager.h"
#include "game/assets/ImageInfoManager.h"
#include "tests/game/assets/LoaderFixture.h"
#include "tests/support/BundleFiles.h"

namespace game {
namespace {

using Type = ImageInfoManager::ImageInfoType;

class ImageInfoTest : public LoaderFixture {
public:
    template <class Manager>
    Manager& Initialized()
    {
        auto& manager = NewObject("Placements").Add<Manager>();
        manager.Init([this] { trace += "done"; });
        Settle();
        // The exchange empties the trace while comparing, so the helper can run twice in one test;
        // a callback that came twice would read "donedone" and fail.
        EXPECT_EQ(std::exchange(trace, ""), "done");
        return manager;
    }

    void Publish(const std::string& bundle, const test::BundleEntries& entries)
    {
        test::PublishBundleSet(server, {{BundleName(bundle), test::BundleFile(entries)}});
        // Start has already initialized the loader, so it must run again to take up the set just
        // published.
        Loader().Initialize();
        Settle();
    }
};

TEST_F(ImageInfoTest, TheSampleGamePlacesItsFigures)
{
    EXPECT_TRUE(Initialized<ImageInfoManager>().GetList(Type::UNIT_MYPAGE, 2));
    EXPECT_EQ(Initialized<ImageInfo3dManager>().GetDetailSummonData(90003).name, "90003");
}

TEST_F(ImageInfoTest, PicturesAreFoundByIdAndBadFilesDoNotHoldUpTheStart)
{
    Publish("data/image_info",
        {{"UnitDetail.json", R"({"list": [{"id": 101, "pos": {"x": 0, "y": -120}, "scl": {"x": 1.5, "y": 2}}]})"},
            {"UnitMyPage.json", "{"}});
    const auto& manager = Initialized<ImageInfoManager>();

    const ImageInfoParam* placement = manager.GetList(Type::UNIT_DETAIL, 101);
    ASSERT_TRUE(placement);
    EXPECT_EQ(placement->pos, Vec2(0, -120));
    EXPECT_EQ(placement->scl, Vec2(1.5f, 2));
    EXPECT_FALSE(manager.GetList(Type::UNIT_DETAIL, 102));
    EXPECT_FALSE(manager.GetList(Type::UNIT_MYPAGE));
    EXPECT_EQ(TakeErrors().size(), 5u);
}

TEST_F(ImageInfoTest, ModelsAreFoundByPlainNumberOrGetTheDefaults)
{
    Publish("data/model_info",
        {{"detail_unit.json", R"({"list": [{"name": "0101"}, {"name": "101", "rotation": {"y": 1, "w": 0.5}}]})"}});
    const auto& manager = Initialized<ImageInfo3dManager>();

    // The entry "0101" has no rotation, so this value proves that "101" was the one matched. The
    // omitted x and z read as 0.
    EXPECT_EQ(manager.GetDetailUnitData(101).rotation, Vec4(0, 1, 0, 0.5f));
    EXPECT_EQ(manager.GetEnhanceUnitData(101).rotation, Vec4(0));
    EXPECT_EQ(manager.GetEnhanceUnitData(101).scale, Vec3(1));
    EXPECT_EQ(TakeErrors().size(), 3u);
}

} // namespace
} // namespace game
