/*
 * Checks how reply files turn into values. The first tests write small files to a temporary folder
 * and read them at a fixed time, so each placeholder has a result that can be worked out by hand.
 * The others go through the replies and notices that come with the program and look for any that
 * fail to load or lack a page.
 */
#include "server/rules/ReplyFiles.h"

#include "server/base/Days.h"
#include "server/base/Files.h"
#include "server/base/MessagePack.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

class ServerReplyFiles : public testing::Test {
protected:
    // Reads the text as the reply /a/b at second 1000. Facts are faked by the length of their
    // name, so four gives 4 and two gives 3. The shared file is there for references and ends in a
    // comment that the reader has to accept.
    Value Read(const std::string& text)
    {
        WriteFile(folder.path / "shared/pair.json", R"([1, "@now+2m"] // a comment)");
        WriteFile(folder.path / "a/b.json", text);
        return ReplyFiles(folder.path).Read("/a/b", 1000, [](const std::string& name) { return name.size(); });
    }

    TemporaryFolder folder;
};

TEST_F(ServerReplyFiles, FillInTimesFactsOtherFilesAndCases)
{
    // Dates are written in Japan's time: second 1000 is 09:16:40 there, and a day is added.
    EXPECT_EQ(
        Read(R"(["@now-1s", "@date+1d", "@four", "http://text"])"), List(999, "1970-01-02 09:16:40", 4, "http://text"));
    // Midnight in Japan lies nine hours before second 0, and one more hour is taken off.
    EXPECT_EQ(Read(R"("@today-1h")"), -10 * Hour);
    // A number after the dot picks one element, here 1000 plus two minutes.
    EXPECT_EQ(Read(R"(["@/shared/pair", "@/shared/pair.1"])"), List(List(1, 1120), 1120));
    // The fact two is 3 and finds its case. The fact none is 4, has no case, and falls to else.
    EXPECT_EQ(Read(R"({"@switch": "@two", "3": [true], "else": [false]})"), List(true));
    EXPECT_EQ(Read(R"({"@switch": "@none", "3": [true], "else": [false]})"), List(false));
}

TEST_F(ServerReplyFiles, ABadOneIsNamed)
{
    // Broken JSON, a file that refers to itself, a missing one, a path that leaves the folder, and
    // an unknown unit of time.
    for (const char* text : {"[1,", R"("@/a/b")", R"("@/missing")", R"("@/../x")", R"("@now+1y")"})
        EXPECT_THAT([&] { Read(text); }, ThrowsMessage<std::runtime_error>(HasSubstr("a/b"))) << text;
}

TEST(ServerSamples, EveryReplyFileGivesABody)
{
    Server server;
    const std::filesystem::path folder = PackBesideProgram() / "replies";
    int endpoints = 0;
    // A copy of each path, because its extension is cut off to form the endpoint's name. Files in
    // shared are skipped, as they are no endpoints.
    for (std::filesystem::path file : std::filesystem::recursive_directory_iterator(folder)) {
        if (file.extension() != ".json" || file.parent_path().filename() == "shared")
            continue;
        const auto body = server.SampleBody("/" + file.replace_extension().lexically_relative(folder).string());
        EXPECT_TRUE(Unpack(std::string(body.begin(), body.end())).Is<Value::Array>()) << file;
        ++endpoints;
    }
    // Without this, an empty folder would pass.
    EXPECT_GT(endpoints, 0);
}

TEST(ServerSamples, EveryNoticeHasItsPage)
{
    const auto body = Server().SampleBody("/information/list");
    for (const Value notices = Unpack(std::string(body.begin(), body.end())); const Value& notice : notices.Items()) {
        if (const std::string page = fmt::format("replies/pages/{}.html", notice[0].Int());
            !exists(PackBesideProgram() / page))
            ADD_FAILURE() << "content/replies/shared/notices.json needs content/" << page;
    }
}

} // namespace
} // namespace server
