/*
 * Checks the small helpers of the framework on a bare stage: joining paths and addresses, deleting
 * downloads, walking child objects, cutting a packed texture into sprites and comparing versions.
 * Each test builds its own objects and shares no state with the others beyond the fixture. The
 * version test is the one that depends on order, as it changes the device's version and the stored
 * resource version between its checks and needs a step before the result is there.
 */
#include "engine/device/Device.h"
#include "engine/graphics/Texture.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "engine/ui/Image.h"
#include "game/framework/obx/AppVersionManager.h"
#include "game/framework/obx/ClientSettings.h"
#include "game/framework/obx/ObxExtensions.h"
#include "game/framework/obx/PathEx.h"
#include "game/framework/obx/ResourceUtil.h"
#include "game/framework/obx/StringExtensions.h"
#include "game/framework/obx/TextureUnPacker.h"
#include "tests/support/Stage.h"

namespace game::Obx {
namespace {

using ObxFramework = Stage;

TEST_F(ObxFramework, PathsAndAddressesGetOneSeparator)
{
    using namespace StringExtensions;
    // The columns are the two parts, the combined path and the combined address. A second part
    // that starts with a slash replaces the first in a path, while an address keeps both. An empty
    // part gives an empty address.
    const std::tuple<const char*, const char*, const char*, const char*> cases[] = {
        {"a", "b", "a/b", "a/b"},
        {"a/", "b", "a/b", "a/b"},
        {"a/", "//b", "//b", "a//b"},
        {"", "b", "b", ""},
        {"a", "", "a", ""},
    };
    for (const auto& [first, second, path, url] : cases) {
        EXPECT_EQ(PathEx::Combine(first, second), path);
        EXPECT_EQ(UrlCombine(first, second), url);
    }
    // The parameter without a value is left out. The second call finds a question mark already
    // there and joins with an ampersand.
    EXPECT_EQ(AddQueryString(AddQueryParameter("u", {{"a", std::nullopt}, {"b", "1"}}), "c", 2), "u?b=1&c=2");
}

TEST_F(ObxFramework, DeletingTheDownloadsSparesTheSaves)
{
    const std::string save = Files::SavedFolder() + "/Save.bin";
    Files::WriteText(save, "kept");
    Files::WriteText(ResourceUtil::PlatformLocalPath() + "/image/bg.bundle", "gone");
    ResourceUtil::LocalDataDeleteAll();
    EXPECT_THAT(Files::List(Files::SavedFolder(), Files::Depth::All), testing::ElementsAre(save));
}

TEST_F(ObxFramework, DescendantsBelowAHiddenChildAreLeftOut)
{
    Object& root = NewObject("Root");
    Object& hidden = NewObject("Hidden", &root);
    Object& inner = NewObject("Inner", &hidden);
    Object& shown = NewObject("Shown", &root);
    // Inner isn't hidden itself but lies below an object that is. With true the hidden ones are
    // listed as well, a parent before its children.
    Hide(hidden);
    EXPECT_THAT(ObxExtensions::GetChildren(root), testing::ElementsAre(&shown));
    EXPECT_THAT(ObxExtensions::GetChildren(root, true), testing::ElementsAre(&hidden, &inner, &shown));
}

TEST_F(ObxFramework, APackedTextureFillsTheShownImagesByName)
{
    auto& unpacker = NewObject("Sheet").Add<TextureUnPacker>();
    // Two entries share a name, and the first one wins: the image below gets its 8 by 4 and not
    // the 2 by 2.
    unpacker.metaList = {{"star", {0, 0, 8, 4}}, {"star", {8, 0, 2, 2}}};
    unpacker.CreateSpriteAll(Texture::FromPixels("sheet", {16, 16, Bytes(16 * 16 * 4)}));
    const auto addImage = [&](const char* spriteName) -> Image& {
        auto& info = NewObject(spriteName, &unpacker.Host()).Add<SpriteInfo>();
        info.textureUnPacker = &unpacker;
        info.spriteName = spriteName;
        return info.Host().Add<Image>();
    };
    Image &star = addImage("star"), &hidden = addImage("star"), &unknown = addImage("moon");
    Hide(hidden.Host());
    // Given a sprite beforehand, to show that a name the sheet lacks clears the image and doesn't
    // leave the old picture.
    unknown.sprite = unpacker.Find("star");

    TextureUnPacker::UpdateSpriteAll(unpacker.Host());
    EXPECT_EQ(star.sprite, unpacker.metaList[0].sprite);
    EXPECT_EQ(star.Host().MeasuredSize(), Vec2(8, 4));
    EXPECT_FALSE(hidden.sprite || unknown.sprite);
}

TEST_F(ObxFramework, AnyOtherVersionCountsAsOld)
{
    Service<Device>().gameVersion = "1.4";
    Settings::Override("content.localResourceVersion", "20180209150000");
    auto& versions = NewObject("Versions").Add<AppVersionManager>();
    EXPECT_EQ(versions.GetClientVersion(), "1.4.20180209150000");

    Service<Device>().gameVersion = "1.3";
    ClientSettings::SetLocalResourceVersion("");
    versions.CheckLatestVersion();
    // The check doesn't finish within the call, so the results may be read after the next step and
    // not before.
    EXPECT_FALSE(versions.IsAllCheked());
    Step();
    EXPECT_TRUE(versions.IsAllCheked() && versions.IsOldApp_MinorUpdate() && versions.IsOldRes_NeedUpdate());
    // Just the second number differs, which makes it a minor update and not a major one.
    EXPECT_FALSE(versions.IsOldApp_MajorUpdate());

    EXPECT_FALSE(AppVersionManager::VersionData("1.2.3", "").enable);
    // The stamp has thirteen digits where fourteen are needed, so the earliest date stands in for
    // it.
    EXPECT_EQ(AppVersionManager::VersionData("1.2", "2018020915000").ResVersion(), "00010101000000");
}

} // namespace
} // namespace game::Obx
