/*
 * Tests bundles, their manifest and their cache against files built in memory. Open packs named
 * entries into a bundle, from which the tests load assets by name and kind. Damaged input has to
 * be refused piece by piece in a bundle, but as a whole in a manifest.
 */
#include "engine/assets/Bundle.h"

#include "engine/assets/BundleCache.h"
#include "engine/graphics/Texture.h"
#include "engine/io/Files.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextureImage.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/Fuzz.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class BundleTest : public Stage {
public:
    static std::string Png()
    {
        // Two pixels of four bytes, all 255.
        return std::string(AsText(EncodePng({.width = 2, .height = 1, .pixels = Bytes(8, 255)})));
    }

    static std::shared_ptr<Bundle> Open(const test::BundleEntries& entries)
    {
        return std::make_shared<Bundle>("image/sample", AsBytes(test::BundleFile(entries)));
    }
};

TEST_F(BundleTest, KeepsTheOrderAndFindsByNameAndKind)
{
    const auto bundle = Open({{"z/star.txt", "words"}, {"star.png", Png()}, {"Places.json", "{}"}});

    EXPECT_THAT(bundle->AssetNames(), ElementsAre("z/star.txt", "star.png", "Places.json"));
    // Folder and ending may be left out, and the kind asked for decides between the text and the
    // picture called "star". The wrong kind gives null, but a text that isn't there throws.
    EXPECT_EQ(bundle->TextAt("star"), "words");
    EXPECT_EQ(bundle->TextAt("Places.json"), "{}");
    EXPECT_EQ(bundle->Load<Texture>("star")->Width(), 2);
    EXPECT_EQ(bundle->LoadFirst(), bundle->LoadAny("star"));
    EXPECT_EQ(bundle->Load<Texture>("Places"), nullptr);
    EXPECT_THROW(bundle->TextAt("moon"), Error);
}

TEST_F(BundleTest, ATemplateUsesTheBundlesPicturesAndOutlivesIt)
{
    const auto effect =
        Open({{"effect.prefab", R"(<TextureImage name="Effect" texture="spark"/>)"}, {"spark.png", Png()}})
            ->Load<Template>("effect");

    EXPECT_EQ(Copy(effect->Root()).At<TextureImage>().texture->name, "spark");
}

TEST_F(BundleTest, ADamagedAssetIsRefusedByNameAndTheRestStays)
{
    const auto bundle = Open({{"cut.png", Png().substr(0, 40)}, {"whole.png", Png()}, {"notes.unknown", ""}});
    bundle->Prepare();

    // The cut picture is reported once, though loading is tried repeatedly, and the file of
    // unknown kind is passed over without an error.
    ASSERT_EQ(bundle->LoadAll().size(), 1u);
    EXPECT_EQ(bundle->LoadAll().front()->name, "whole");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("image/sample/cut.png")));
}

TEST_F(BundleTest, SurvivesDamagedFiles)
{
    test::Fuzz({ToBytes(test::BundleFile({{"a.png", Png()}, {"b/c.txt", "text"}}))},
        [](const Bytes& file) { Bundle("fuzzed", file).Prepare(); });
    // Complaints are expected here and dropped. What counts is getting through.
    TakeErrors();
}

TEST_F(BundleTest, AManifestIsTakenWholeOrNotAtAll)
{
    const std::string hash = "000102030405060708090a0b0c0d0e0f";
    // Both line endings are taken, and a name may hold spaces. The last two digits of the hash,
    // 0f, are byte 15.
    const auto manifest = BundleManifest::Parse(hash + " z\r\n" + hash + " a b\n");
    ASSERT_TRUE(manifest);
    EXPECT_THAT(manifest->Names(), ElementsAre("z", "a b"));
    EXPECT_EQ(manifest->HashOf("z")[15], 15);
    EXPECT_EQ(manifest->HashOf("unlisted"), BundleHash{});

    // In turn: no name, a digit too many, a sign that isn't hexadecimal, and a name listed twice.
    for (const std::string& text : {hash, hash + "0 a", "x" + hash.substr(1) + " a", hash + " a\n" + hash + " a"})
        EXPECT_FALSE(BundleManifest::Parse(text)) << text;
}

TEST_F(BundleTest, TheCacheKeepsOneVersionUnderANameOfItsOwn)
{
    // Used as a path, this name would lead out of the folder. The cache writes 64 hexadecimal
    // digits in its place, and finding a single file shows that the older version is gone.
    const std::string name = "../../Save";
    BundleCache::Store(name, {1}, AsBytes("old"));
    BundleCache::Store(name, {2}, AsBytes("new"));

    EXPECT_FALSE(BundleCache::Read(name, {1}));
    EXPECT_EQ(BundleCache::Read(name, {2}), ToBytes("new"));
    EXPECT_THAT(Files::List(Files::SavedFolder(), Files::Depth::All),
        ElementsAre(testing::MatchesRegex(".*/bundles/[0-9a-f]{64}/[0-9a-f]{32}")));
}

} // namespace
} // namespace engine
