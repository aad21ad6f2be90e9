/*
 * Checks the cache that downloads movie files by a version list and keeps copies on the device.
 * The list gives a name, a hash and a number on each line; loading it flags the entries that
 * differ from the list stored before, and a checked load compares a file with its listed hash. The
 * tests publish files on a local server, load the list first and then ask for files, with a
 * restart where the stored list has to be read back.
 */
#include "tests/support/Game.h"

#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/core/state/FileLoader.h"
#include "game/data/records/app/CommonConstant.h"
#include "server/Server.h"

namespace game {
namespace {

class FileCache : public BareGame {
protected:
    void Start() override
    {
        // The address is set before the game starts, and the version 1 in the table matches the v1
        // folder that Publish writes to.
        Settings::Override("content.url", server.Url());
        BareGame::Start();
        SetTable(&CommonConstant::key, {{.key = "LATEST_BUNDLE_VERSION", .val = 1}});
    }

    static FileLoader& Loader() { return Share::Get().fileLoader; }
    // The spaces around the first comma are there on purpose: the loader has to ignore them when
    // it reads the name and the hash.
    static std::string Line(std::string name, std::string content)
    {
        return name + " , " + FileLoader::HashOf(AsBytes(content)) + ",1\r\n";
    }
    void Publish(std::string name, std::string content) { server.PublishFile("/ab/v1/movie/" + name, content); }

    bool LoadList(std::string list)
    {
        Publish("version.txt", list);
        return Await(Loader().CoLoadVersion());
    }

    std::string Flagged() const
    {
        std::string names;
        for (const auto& [name, entry] : Loader().GetVersionList())
            names += entry.isUpdate ? name : "";
        return names;
    }

    server::Server server;
};

TEST_F(FileCache, ChangesSinceTheLastRunAreFlaggedLineByLine)
{
    ASSERT_TRUE(LoadList("a,h1,1\nb,h2,1"));
    Restart();
    // Line ends of all three kinds are accepted, and the spaces in the first line make no
    // difference, so a is unchanged. The hash of b is new and c was not listed before.
    ASSERT_TRUE(LoadList("a, h1, 1\rb,h3,1\r\nc,h4,x\n"));
    EXPECT_EQ(Flagged(), "bc");
    // Lists are compared line by line, so swapping a and b flags both although their hashes are
    // the same. Only c keeps its place and its hash.
    ASSERT_TRUE(LoadList("b,h3,1\na,h1,1\nc,h4,0"));
    EXPECT_EQ(Flagged(), "ba");
}

TEST_F(FileCache, TheStoredListIsEncryptedAndADamagedOneCountsAsAbsent)
{
    ASSERT_TRUE(LoadList("opening,h1,1"));
    std::string stored = Files::List(FileLoader::DirectoryPath()).at(0);
    // Neither the path of the stored file nor its contents may give away the words that a plain
    // list would show.
    EXPECT_THAT(stored + Files::ReadText(stored).value(), testing::Not(testing::ContainsRegex("version|opening")));

    Files::WriteText(stored, "damaged");
    ASSERT_TRUE(LoadList("opening,h1,1"));
    EXPECT_EQ(Flagged(), "opening");
}

TEST_F(FileCache, AListThatFailsOrIsDamagedChangesNothing)
{
    ASSERT_TRUE(LoadList("a,h1,1"));
    // A line with too few fields and a name listed twice each make the whole list fail, and the
    // list loaded before stays in use.
    EXPECT_FALSE(LoadList("b,h1"));
    EXPECT_FALSE(LoadList("b,h1,1\nb,h2,1"));
    server.Fail({.path = "version.txt", .status = 500});
    EXPECT_FALSE(LoadList("b,h1,1"));
    EXPECT_TRUE(Loader().GetVersionList().Contains("a"));
}

TEST_F(FileCache, AFileIsFetchedOnceAndAgainWhenItsCopyIsSpoilt)
{
    Publish("op.mp4", "movie");
    ASSERT_TRUE(LoadList(Line("op.mp4", "movie")));
    EXPECT_TRUE(Await(Loader().CoLoad("op.mp4", true)));
    EXPECT_TRUE(Await(Loader().CoLoad("op.mp4", true)));
    EXPECT_EQ(server.Requests("op.mp4").size(), 1u);

    // With false as the last argument the result is a bare path that can be written to; with true
    // it is a file address, or empty if the copy does not match its hash.
    Files::WriteText(Loader().GetUrl("op.mp4", true, false), "spoilt");
    EXPECT_EQ(Loader().GetUrl("op.mp4", true, true), "");
    EXPECT_TRUE(Await(Loader().CoLoad("op.mp4", true)));
    EXPECT_EQ(Loader().GetUrl("op.mp4", true, true), "file://" + FileLoader::DirectoryPath() + "/op.mp4");
}

TEST_F(FileCache, ACheckedLoadFailsForAWrongOrUnlistedFile)
{
    // The list below carries the hash of other contents, so the download itself succeeds and only
    // the check fails.
    Publish("op.mp4", "another movie");
    Publish("unlisted.mp4", "movie");
    ASSERT_TRUE(LoadList(Line("op.mp4", "movie")));
    EXPECT_FALSE(Await(Loader().CoLoad("op.mp4", true)));
    EXPECT_TRUE(Await(Loader().CoLoad("unlisted.mp4", false)));
    EXPECT_FALSE(Await(Loader().CoLoad("unlisted.mp4", true)));
}

TEST_F(FileCache, ANameNeverLeavesTheFolder)
{
    ASSERT_TRUE(LoadList("a,h1,1"));
    server.ForgetRequests();
    // The length given with the last name keeps the zero character inside it; without the length
    // the string would end after the first letter.
    for (std::string name :
        {std::string("../Save.bin"), std::string("/etc/passwd"), std::string("a\\b"), std::string("a\0b", 3)}) {
        EXPECT_EQ(Loader().GetUrl(name, false, false), "");
        EXPECT_FALSE(Await(Loader().CoLoad(name, false, true)));
        Loader().DeleteFile(name);
    }
    EXPECT_TRUE(server.Paths().empty());
    // The first name points at this file, so it would be gone if DeleteFile had followed the path.
    EXPECT_TRUE(Files::IsFile(Files::SavedFolder() + "/Save.bin"));
}

TEST_F(FileCache, ARequestThatIsNeverAnsweredFails)
{
    Publish("version.txt", "");
    server.Fail({.path = "version.txt", .damage = server::Damage::NoAnswer});
    // The load has to give up by itself, since no reply will ever end it.
    EXPECT_FALSE(Await(Loader().CoLoadVersion()));
}

} // namespace
} // namespace game
