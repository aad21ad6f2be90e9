/*
 * Checks the tasks that load models, sizes and versions out of asset bundles, against bundles
 * published on a test server. Publish builds the bundle files, places them on the server and only
 * then starts the loader, which has to be initialized before a task can be awaited. The loading
 * tasks report through callbacks that write to the trace, so one string shows which slots were
 * filled, with what and in which order.
 */
#include "tests/support/Online.h"

#include "engine/io/Files.h"
#include "engine/scene/Template.h"
#include "game/assets/DataLoader.h"
#include "game/boot/StartUp.h"
#include "game/core/state/Save.h"
#include "game/core/tasks/CoUtils.h"
#include "game/data/records/units/UnitListData.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/SampleTables.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::EndsWith;

class BundleTasks : public ServedGame {
protected:
    void Publish(const std::map<std::string, test::BundleEntries>& bundles)
    {
        std::map<std::string, std::string> files;
        for (const auto& [name, entries] : bundles)
            files[BundleName(name)] = test::BundleFile(entries);
        test::PublishBundleSet(server, files);
        StartLoader();
    }

    // Call this after the bundles are on the server. A test that publishes its own set by hand
    // calls it directly.
    void StartLoader()
    {
        Share::Get().dataloader->Initialize();
        StepUntil([] { return Share::Get().dataloader->IsInitialize(); });
    }

    // Each slot is written as its index, the model's name or "none", and a plus sign with the
    // camera's name if there is one.
    CoUtils::OnLoadObject Note()
    {
        return [this](int index, std::shared_ptr<Asset> model, std::shared_ptr<Asset> camera) {
            trace += fmt::format("{}:{}{} ", index, model ? model->name : "none", camera ? "+" + camera->name : "");
        };
    }

    const std::string figure = "<Object name='Figure'/>";
};

TEST_F(BundleTasks, DownloadSizesAreReadIn64BitsAndBadTextsAreZero)
{
    // The first size is 3 GiB and one byte less than 1 MiB. It does not fit in 32 bits, and it is
    // rounded down to 3072 MB. The version is read in spite of its line break, while "many" is no
    // number and gives 0.
    Publish({
        {"version", {{"version.txt", "12\n"}}},
        {"download_size_first", {{"download_size_first.txt", std::to_string((int64_t{3} << 30) + 1048575)}}},
        {"download_size_all", {{"download_size_all.txt", "many"}}},
    });
    EXPECT_EQ(Await(Utils::CoLoadAssetBundleVersion()), 12);
    Await(Utils::CoUpdateAssetBundleDownloadSizeFirstMB());
    Await(Utils::CoUpdateAssetBundleDownloadSizeAllMB());
    EXPECT_EQ(Utils::AssetBundleDownloadSizeFirstMB(), 3072);
    EXPECT_EQ(Utils::AssetBundleDownloadSizeAllMB(), 0);
}

TEST_F(BundleTasks, AMonsterMayBorrowAUnitsModelAndEmptySlotsArePassedOver)
{
    Publish({{"model/monster/7", {{"7.prefab", figure}}}, {"model/unit/2", {{"2.prefab", figure}}},
        {"model/monster/8", {{"other.prefab", figure}}}});
    // A negative id asks for a unit's model, so -2 loads unit 2. The 0 is an empty slot that gets
    // no callback, but the slots after it keep their indices 2 and 3. Bundle 8 exists without a
    // prefab of that name, which is reported as "none".
    Await(CoUtils::CoLoad({-2, 0, 7, 8}, CoUtils::MONSTER_MODELS, Note(), [&] { trace += "done"; }));
    EXPECT_EQ(trace, "0:2 2:7 3:none done");
}

TEST_F(BundleTasks, ASummonsCameraCountsOnlyBeforeItsModel)
{
    Publish({
        {"model/summon/0", {{"a/camera_0.controller", "<controller/>"}, {"a/body.prefab", figure}}},
        {"model/summon/1", {{"body.prefab", figure}, {"camera_1.controller", "<controller/>"}}},
    });
    // For summons 0 is a real id and -1 is the empty slot. In the second bundle the controller
    // comes after the model, so no camera is reported for it.
    Await(CoUtils::CoLoad({0, -1, 1}, CoUtils::SUMMON_MODELS, Note()));
    EXPECT_EQ(trace, "0:body+camera_0 2:body ");
}

TEST_F(BundleTasks, ASingleLoadGivesTheFirstAssetOrEndsQuietly)
{
    Publish({{"effect", {{"b.txt", ""}, {"a.txt", ""}}}});
    auto note = [&](std::shared_ptr<Asset> asset) { trace += asset->name; };
    // The bundle lists b before a, so "first" means the order in the bundle and not that of the
    // names. The missing bundle ends without a callback.
    Await(CoUtils::CoLoad2(BundleName("effect"), note));
    Await(CoUtils::CoLoad2(BundleName("missing"), note));
    EXPECT_EQ(trace, "b");
}

TEST_F(BundleTasks, ANewUnitsBundlesAreFetchedInOrder)
{
    PutRecord(&UnitListData::id, {.id = 2, .chara_id = 9, .identification_name = "ale", .is_adv_download = true});
    std::string body = BundleName("image/unit_body/0002");
    std::string file = test::BundleFile({{"9.prefab", figure}});
    test::PublishBundleSet(server,
        {{"sound/voice/ale", file}, {BundleName("sound/voice/ale"), file},
            {body, Files::ReadText(Files::PackagedFolder() + "/host/ab/v1/Android/" + body).value()},
            {"image/adv_face/ale", file}, {BundleName("model/unit/9"), file}});
    StartLoader();
    // What the loader fetched while starting must not be counted among the unit's bundles.
    server.ForgetRequests();
    // The unit is asked for twice, but each of its five bundles is fetched only once.
    Await(CoUtils::CoDownLoadUnitAssetBundles({2, 2}));
    using testing::HasSubstr;
    EXPECT_THAT(server.Paths(),
        ElementsAre(EndsWith("voice/ale"), EndsWith(BundleName("voice/ale")), HasSubstr("body"), HasSubstr("face"),
            HasSubstr("model")));
}

TEST_F(BundleTasks, ClearingTheDataAsksForTheBulkDownloadAgain)
{
    Share::Get().save.assetBundleBatchDownload = true;
    Share::Get().FileSave();
    EXPECT_TRUE(Utils::DataClear());
    // Clearing again, when the data has just been cleared, still counts as success.
    EXPECT_TRUE(Utils::DataClear());
    Restart();
    EXPECT_FALSE(Share::Get().save.assetBundleBatchDownload);
}

} // namespace
} // namespace game
