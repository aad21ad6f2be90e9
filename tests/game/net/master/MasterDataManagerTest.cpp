/*
 * Follows master data from the fetched archive to its files on the device and the tables read from
 * them. `MasterDataFixture` points the manager at a url and waits for the result code. Its derived
 * classes set that url in their constructors: one to the full test server, the other to a small
 * listener that signs any archive, so that odd archives get past the signature check. A further
 * fixture plays online and sees new data arrive along with a reply.
 */
#include "game/net/master/MasterDataManager.h"

#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Settings.h"
#include "game/data/master/Common.h"
#include "game/data/master/MasterCache.h"
#include "game/data/records/player/AutoNameData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/messages/social/FriendMessages.h"
#include "server/http/HttpListener.h"
#include "tests/support/BundleFiles.h"
#include "tests/support/Online.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using CODE = MasterDataManager::CODE;

// A table of one row with id 1, in the sheet form the game reads. The name is inserted unescaped,
// so it must not hold quotes or backslashes.
std::string Names(const std::string& name)
{
    return R"({"sheetList":[{"rawCount":1,"keyList":["id","name"],"valueList":["1",")" + name + R"("]}]})";
}

class MasterDataFixture : public BareGame {
protected:
    CODE Load(bool updatedOnly = false)
    {
        Settings::Override("masterData.url", url);
        Signal<CODE> result;
        Share::Get().masterDataManager->Load(updatedOnly, result);
        StepUntil([&] { return result.HasCome(); });
        // Checked after each load, failed ones included: nothing may be left in the temporary
        // folder.
        EXPECT_THAT(Files::List(Files::TemporaryFolder(), Files::Depth::All), IsEmpty());
        return result.Result();
    }

    static int64_t Version() { return Share::Get().masterDataManager->Version(); }
    // Reads the row that `Names` writes, the one with id 1.
    static std::string FirstName() { return Tables().GetAutoNameDataTable().At(1).name; }

    std::string url;
};

class MasterData : public MasterDataFixture {
protected:
    // Members are built before this body runs, so the server already has its address.
    MasterData() { url = server.Url(); }

    server::Server server;
};

TEST_F(MasterData, TheFirstStartFetchesAllAndTheNextReadsItFromTheDevice)
{
    ASSERT_EQ(Load(), CODE::SUCCESS);
    EXPECT_EQ(Version(), server.DataVersion());
    EXPECT_EQ(Common::CONTINUE_DIAMOND_COST(), 50);
    // Neither the file's name nor its bytes may give away which table it holds.
    EXPECT_THAT(MasterCache::PathOf("UnitListData"), Not(HasSubstr("Unit")));
    EXPECT_THAT(Files::ReadText(MasterCache::PathOf("UnitListData")).value(), Not(HasSubstr("unit_name")));

    // Taken before the restart, so an equal time afterwards proves that the second load did not
    // write the file again.
    const auto written = std::filesystem::last_write_time(MasterCache::PathOf("UnitListData"));
    Restart();
    ASSERT_EQ(Load(), CODE::SUCCESS);
    EXPECT_EQ(Tables().GetUnitListDataTable().At(2).unit_name, "アレックス");
    EXPECT_EQ(std::filesystem::last_write_time(MasterCache::PathOf("UnitListData")), written);
    // One request for each load: the second still asks the server, but finds its tables on the
    // device.
    EXPECT_EQ(server.Requests().size(), 2u);
}

TEST_F(MasterData, AnUpdateReplacesOnlyWhatChanged)
{
    Load();
    // The address is compared after each update, because an unchanged table has to stay the same
    // object.
    const auto* units = &Tables().GetUnitListDataTable();
    for (const bool updatedOnly : {true, false}) {
        const std::string name = updatedOnly ? "ミチル" : "コハク";
        server.PublishData({{"AutoName.json", Names(name)}});
        ASSERT_EQ(Load(updatedOnly), CODE::SUCCESS);
        EXPECT_EQ(FirstName(), name);
        EXPECT_EQ(&Tables().GetUnitListDataTable(), units);
        EXPECT_EQ(Version(), server.DataVersion());
    }
}

TEST_F(MasterData, WhatIsDamagedOnTheDeviceIsFetchedAnew)
{
    Load();
    // In order: a file that can be deciphered but has other content, one that cannot, one that is
    // gone, and a version number the tables do not belong to.
    const std::function<void()> damages[] = {
        [] { MasterCache::Save("AutoName", AsBytes(Names("cheat"))); },
        [] { Files::WriteText(MasterCache::PathOf("AutoName"), "no cipher"); },
        [] { Files::Delete(MasterCache::PathOf("AutoName")); },
        [] { MasterCache::SaveVersion(99); },
    };
    for (const auto& damage : damages) {
        // The restart comes before the damage, so that tables still in memory cannot hide it.
        Restart();
        damage();
        server.ForgetRequests();
        ASSERT_EQ(Load(true), CODE::SUCCESS);
        EXPECT_EQ(FirstName(), "アオバ");
        EXPECT_EQ(Version(), server.DataVersion());
        // The first request finds that the device's tables do not fit, the second fetches them
        // anew.
        EXPECT_EQ(server.Requests().size(), 2u);
    }
}

TEST_F(MasterData, AnAnswerThatWasTamperedWithIsRefused)
{
    const std::pair<server::Damage, CODE> cases[] = {
        {server::Damage::Corrupt, CODE::ERROR_SERVER_HASH},
        {server::Damage::NoHeaders, CODE::ERROR_SERVER_DATA},
    };
    for (const auto& [damage, code] : cases) {
        server.Fail({.damage = damage});
        EXPECT_EQ(Load(), code);
        // A refused answer must not leave a table behind, as a later start would read it.
        EXPECT_THAT(Files::List(Files::SavedFolder()), Not(testing::Contains(MasterCache::PathOf("AutoName"))));
    }
}

TEST_F(MasterData, ALostLineIsMendedUnseen)
{
    server.Fail({.damage = server::Damage::HangUp});
    EXPECT_EQ(Load(), CODE::SUCCESS);
    EXPECT_EQ(FirstName(), "アオバ");
}

class MasterDataInPlay : public OnlineGame {};

TEST_F(MasterDataInPlay, AReplyThatTellsOfNewDataBringsItInFirst)
{
    const Signal<CODE> loaded;
    Share::Get().masterDataManager->Load(false, loaded);
    StepUntil([&] { return loaded.HasCome(); });
    server.PublishData({{"AutoName.json", Names("ミチル")}});

    // The table is read straight after this call, so the new data has to be in place by the time
    // the reply is handed over.
    Ask(SendFriendList{}, Network::MasterDataOnlyFlag);
    EXPECT_EQ(Tables().GetAutoNameDataTable().At(1).name, "ミチル");
    server.ForgetRequests();
    Ask(SendFriendList{}, Network::MasterDataOnlyFlag);
    // With the version now up to date, the same call brings no further fetch.
    EXPECT_THAT(server.Paths(), ElementsAre("/friend/list"));
}

// Against a host that signs whatever archive the test gives it.
class MasterDataArchives : public MasterDataFixture {
protected:
    MasterDataArchives() { url = fmt::format("http://127.0.0.1:{}", host.Port()); }

    CODE LoadFrom(const test::BundleEntries& entries) { return LoadBody(test::BundleFile(entries)); }

    CODE LoadBody(const std::string& body)
    {
        {
            // The listener's handler reads the response under the same lock, since it does not run
            // in step with the test.
            const std::lock_guard lock(mutex);
            response = {.headers = {{"content-hash", Digest(body)}}, .body = body};
        }
        return Load();
    }

    static std::string Digest(const std::string& text)
    {
        // The same keyed digest signs a whole archive in its header and a single table in the
        // archive's "hash" entry.
        return ToHex(Crypto::HmacSha256(AsBytes(text), FromHex(Settings::Text("api.hmacKey")).value()));
    }

    // These three are declared before `host` because its handler uses them: they are built first
    // and destroyed last, so a late request still finds them.
    std::mutex mutex;
    server::HttpResponse response;
    std::vector<std::string> askedVersions;
    server::HttpListener host{0, std::nullopt, [this](const server::HttpRequest& request) {
                                  const std::lock_guard lock(mutex);
                                  askedVersions.push_back(server::FieldOf(request.query, "version"));
                                  return response;
                              }};
};

TEST_F(MasterDataArchives, ABadArchiveGivesItsCode)
{
    EXPECT_EQ(LoadBody("no zip"), CODE::ERROR_UNZIP);
    // An entry that leads out of the folder fails the whole archive, unlike the merely odd names
    // in the next test.
    EXPECT_EQ(LoadFrom({{"version", "1"}, {"hash", ""}, {"../AutoName.json", "{}"}}), CODE::ERROR_UNZIP);
    EXPECT_EQ(LoadFrom({{"hash", ""}}), CODE::ERROR_NOT_FOUND_SERVER_VERSION);
    EXPECT_EQ(LoadFrom({{"version", "-1"}, {"hash", ""}}), CODE::ERROR_NOT_FOUND_SERVER_VERSION);
    Files::SimulateFullDisk(true);
    EXPECT_EQ(LoadFrom({{"version", "1"}, {"hash", ""}}), CODE::ERROR_SAVE_ZIP);
    // Switched off again at once, as it would make later writes fail too.
    Files::SimulateFullDisk(false);
    EXPECT_EQ(TakeErrors().size(), 3u);
}

TEST_F(MasterDataArchives, OnlyPlainNamesAtTheTopAreKeptKnownOrNot)
{
    // A table the game does not know is kept under its name. A name with a folder or a colon is
    // passed over, and the load still succeeds.
    ASSERT_EQ(LoadFrom({{"version", "1"}, {"hash", ""}, {"Future.json", "kept"}, {"deep/AutoName.json", Names("a")},
                  {"C:Drive.json", "b"}}),
        CODE::SUCCESS);
    EXPECT_EQ(MasterCache::LoadBytes("Future"), ToBytes("kept"));
    EXPECT_FALSE(MasterCache::LoadBytes("C:Drive"));
    // The nested file must not be taken for the table of the same name at the top.
    EXPECT_FALSE(Tables().IsCreateTable<AutoNameData>());
}

TEST_F(MasterDataArchives, WhatAKilledLoadLeftIsNotTakenForNew)
{
    // Plants a file where a load unpacks its archive. If the folder were not emptied first, the
    // file would be stored under the new version.
    Files::WriteText(Files::TemporaryFolder() + "/unzip/AutoName.json", Names("stale"));
    ASSERT_EQ(LoadFrom({{"version", "1"}, {"hash", ""}}), CODE::SUCCESS);
    EXPECT_FALSE(MasterCache::LoadBytes("AutoName"));
}

TEST_F(MasterDataArchives, TablesOfTheVersionHeldAreIgnored)
{
    LoadFrom({{"version", "3"}, {"hash", ""}, {"AutoName.json", Names("first")}});
    // Success here means only that there was nothing newer; the second table is not stored.
    ASSERT_EQ(LoadFrom({{"version", "3"}, {"hash", ""}, {"AutoName.json", Names("second")}}), CODE::SUCCESS);
    EXPECT_EQ(FirstName(), "first");
}

TEST_F(MasterDataArchives, AFailureWhileStoringLeavesTheOldVersion)
{
    LoadFrom({{"version", "3"}, {"hash", ""}, {"AutoName.json", Names("first")}});
    // One line of the list: file name, comma, digest, line end. The digest is that of the table
    // already on the device.
    const std::string listed = "AutoName.json," + Digest(Names("first")) + "\r\n";
    // The table turns up both as one to keep and as a new one, and storing it fails on that.
    EXPECT_EQ(LoadFrom({{"version", "4"}, {"hash", listed}, {"AutoName.json", Names("both")}}), CODE::ERROR_SAVE_LOCAL);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("twice")));
    // The number must stay at 3 in memory and on the device, or the next load would take the
    // failed update for done.
    EXPECT_EQ(Version(), 3);
    EXPECT_EQ(MasterCache::LoadVersion(), 3);
}

TEST_F(MasterDataArchives, AServerThatNeverFitsIsGivenUp)
{
    MasterCache::SaveVersion(7);
    // No table can match this digest, so fetching again cannot help.
    EXPECT_EQ(LoadFrom({{"version", "8"}, {"hash", "AutoName.json," + Digest("unknown")}}), CODE::ERROR_SAVE_LOCAL);
    const std::lock_guard lock(mutex);
    // The first request names the version held, the next two ask from 0, and then the load gives
    // up instead of going round for ever.
    EXPECT_THAT(askedVersions, ElementsAre("7", "0", "0"));
}

} // namespace
} // namespace game
