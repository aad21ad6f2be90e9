/*
 * Exercises file storage on a real folder, then the preferences and settings that are kept in it.
 * The tests write through Files and afterwards look at what is left on disk, above all after a
 * write that failed or a path that leads elsewhere. The fixture destroys the services before and
 * after each test, and the data folder goes with them.
 */
#include "engine/io/Files.h"

#include "engine/base/Error.h"
#include "engine/base/Service.h"
#include "engine/io/Preferences.h"
#include "engine/io/Settings.h"

#include <fstream>

namespace engine {
namespace {

using testing::ElementsAre;

struct DataFolder : testing::Test {
    DataFolder() { DestroyServices(); }
    ~DataFolder() override { DestroyServices(); }

    static std::string Saved(const std::string& name) { return Files::SavedFolder() + "/" + name; }
};

TEST_F(DataFolder, AFullDiskLeavesTheOldFileAndNothingElse)
{
    Files::WriteText(Saved("deep/file"), "old");
    Files::SimulateFullDisk(true);
    EXPECT_THROW(Files::WriteText(Saved("deep/file"), "newer"), Error);
    EXPECT_EQ(Files::ReadText(Saved("deep/file")), "old");
    // The listing below leaves this file out although it exists, so half-written files do not turn
    // up as saved ones.
    std::ofstream(Saved("deep/other.new")); // a game that ended while it wrote
    EXPECT_THAT(Files::List(Files::SavedFolder(), Files::Depth::All), ElementsAre(Saved("deep/file")));
    EXPECT_THAT(Files::List(Files::SavedFolder()), ElementsAre());
}

TEST_F(DataFolder, NothingOutsideItIsChanged)
{
    const std::string outside = Saved("outside");
    Files::WriteText(outside, "kept");
    // From here on Saved() answers within the new folder. The path taken before now lies beyond
    // it, and the one with dots climbs out to it.
    Files::UseDataFolder(Saved("out"));
    for (const std::string& path : {outside, Saved("../../outside")}) {
        EXPECT_THROW(Files::WriteText(path, "changed"), Error);
        EXPECT_FALSE(Files::Delete(path));
        EXPECT_FALSE(Files::DeleteTree(path));
        EXPECT_FALSE(Files::Move(path, Saved("inside")));
    }
    EXPECT_FALSE(Files::DeleteTree(Saved("..")));
    EXPECT_EQ(Files::ReadText(outside), "kept");
}

TEST_F(DataFolder, GoesWithItsWorldUnlessItWasNamed)
{
    const std::string folder = Files::SavedFolder();
    DestroyServices();
    EXPECT_FALSE(Files::IsFolder(folder));
}

TEST_F(DataFolder, NamesFromOutsideMustBePlain)
{
    using namespace std::string_view_literals;
    EXPECT_TRUE(Files::IsPlainPath("movie/開幕..mp4"));
    // The sv suffix keeps the full length of "a\0b". As a plain C string it would end at the zero
    // and be tested as "a".
    for (std::string_view name : {""sv, "/etc"sv, "a/../b"sv, "a//b"sv, "a/"sv, "a\\b"sv, "a\0b"sv, "."sv})
        EXPECT_FALSE(Files::IsPlainPath(name)) << name;
}

TEST_F(DataFolder, PreferencesLastOnceSaved)
{
    Preferences::Set("kept", "1");
    Preferences::Save();
    Preferences::Set("lost", "2");
    // The store is read back before the services go, because the folder goes with them. Written
    // into the fresh folder, it is the only place "kept" can come from.
    const Bytes store = Files::Read(Saved("Preferences.bin")).value();
    DestroyServices();
    Files::Write(Saved("Preferences.bin"), store);
    EXPECT_EQ(Preferences::Get("kept"), "1");
    EXPECT_FALSE(Preferences::Has("lost"));
}

TEST_F(DataFolder, SettingsAreFoundByDottedNames)
{
    Files::WriteText(Saved("settings.json"), R"({"api": {"host": "a", "port": 80}, "servers": [{"on": true}]})");
    // The override is made before the file is loaded and still wins over the file's "a".
    Settings::Override("api.host", "b");
    Settings::Load(Saved("settings.json"));
    EXPECT_EQ(Settings::Text("api.host"), "b");
    EXPECT_EQ(Settings::Number("api.port"), 80);
    EXPECT_EQ(Settings::Find("servers.0.on"), "true");
    EXPECT_THROW(Settings::Text("api.key"), Error);
    EXPECT_THROW(Settings::Number("api.host"), Error);
}

} // namespace
} // namespace engine
