// The framework's files, tables of downloads and web requests.

#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/JsonRecords.h"
#include "engine/scene/Object.h"
#include "game/framework/obx/BundleVersionManager.h"
#include "game/framework/obx/CRC.h"
#include "game/framework/obx/DataLoader.h"
#include "game/framework/obx/ResourceUtil.h"
#include "game/framework/obx/SplitFileManager.h"
#include "game/framework/obx/WWWWrapper.h"
#include "tests/support/Peer.h"
#include "tests/support/Stage.h"

namespace game::Obx {

namespace {

using AssetBundleSystem::BundleVersionManager;
using testing::ElementsAre;

// Both are sixteen characters long, so a test can swap them to get a wrong pair that still has the
// right size.
constexpr auto KEY = "0123456789abcdef", IV = "fedcba9876543210";

struct ObxFiles : Stage {
    // JsonQuote supplies the quotes and escapes of the path, which is why {0} stands bare, both as
    // the key and as the "path" field. The stamp and type go in as they are and must not contain
    // quotes. ListOf("a", "1") gives {"a": {"path": "a", "type": "AB", "timestamp_and": "1",
    // "size_and": "7"}}.
    static std::string ListOf(std::string path, std::string stamp, std::string type = "AB")
    {
        return fmt::format(R"({{{0}: {{"path": {0}, "type": "{2}", "timestamp_and": "{1}", "size_and": "7"}}}})",
            JsonQuote(path), stamp, type);
    }

    const std::string file = Files::SavedFolder() + "/folder/file.bin";
    // The path has characters of several bytes in UTF-8, so a round trip also shows that text
    // isn't cut or converted on the way.
    const AssetVersionData record{.encrypt = true, .path = "画像/bg", .type = "AB", .crc_and = ""};
    Ref<BundleVersionManager> versions = NewObject("Versions").Add<BundleVersionManager>();
};

TEST_F(ObxFiles, SumsAreTheCataloguedOnesAlsoInPieces)
{
    // The digits 1 to 9 are the usual check input for CRCs. The digest is the CRC-32, cbf43926,
    // followed by the CRC-16, 6f91. ComputeHash goes on from what HashCore has taken in, and the
    // empty piece between must change nothing.
    Util::CRC crc;
    crc.HashCore(AsBytes("1234"));
    crc.HashCore({});
    EXPECT_EQ(ToHex(crc.ComputeHash(AsBytes("56789"))), "cbf439266f91");
    crc.HashFinal();
    // ComputeHash has started the sums afresh, so HashFinal closes over no bytes at all, which
    // gives 0 and 0xFFFF. The unary plus promotes the 16-bit sum to int, the type of the literal.
    EXPECT_EQ(std::pair(crc.CRC32Sum(), +crc.CRC16Sum()), std::pair(0u, 0xFFFF));
}

TEST_F(ObxFiles, RecordsRoundTripAndDamagedOnesAreRefused)
{
    for (const std::string key : {"", KEY}) {
        // Reads whatever the file holds at the time of the call, so the same lambda serves the
        // whole file and the cut ones below.
        const auto read = [&] { return FileUtils::ReadWithDecompress<AssetVersionData>(file, key, IV); };
        FileUtils::WriteWithCompress(file, record, key, IV);
        EXPECT_EQ(ToJson(read()), ToJson(record));
        EXPECT_THROW(FileUtils::ReadWithDecompress<AssetVersionData>(file, IV, KEY), Error);
        // The key is right here but the record type is not. The stored form carries its class
        // name, as the check on ToNrbf below shows, so one record can't be read as another.
        EXPECT_THROW(FileUtils::ReadWithDecompress<SplitFileSystem::SplitFileInfo>(file, key, IV), Error);
        const Bytes whole = FileUtils::Read(file);
        // Tries each proper beginning of the file, from no bytes to one byte short. The full
        // length is left out because it would read well.
        for (size_t length = 0; length < whole.size(); ++length) {
            Files::Write(file, ByteView(whole).first(length));
            EXPECT_THROW(read(), Error) << length;
        }
    }
    EXPECT_THAT(std::string(AsText(ToNrbf(record))), testing::HasSubstr("Obx.AssetVersionData"));
    EXPECT_EQ(AssetVersionData::Deserialize(AssetVersionData::Serialize(record))->path, record.path);
    // Unlike the file functions, Deserialize answers unreadable text with an empty result and
    // doesn't throw.
    EXPECT_FALSE(AssetVersionData::Deserialize("AAAA"));
}

TEST_F(ObxFiles, ADownloadIsStoredEncryptedOrNotAtAll)
{
    std::string error;
    // The outer parentheses keep the commas inside the braces from being taken as separators of
    // the macro's arguments.
    EXPECT_TRUE((WriteFileInfo{file, true, KEY, IV}.WriteFile(AsBytes("text"), error)));
    EXPECT_EQ(FileUtils::Decrypt(FileUtils::Read(file), KEY, IV), ToBytes("text"));
    // A key of five characters makes the write fail. The file from the first write is gone
    // afterwards too, so a caller can't mistake older contents for the new download.
    EXPECT_FALSE((WriteFileInfo{file, true, "short", IV}.WriteFile(AsBytes("text"), error)));
    EXPECT_FALSE(error.empty() || Files::IsFile(file));

    FileUtils::Write(file, {});
    FileUtils::Write(file + "x", {});
    // The search starts one folder above the files and still reaches them. The pattern has to fit
    // the whole name, so "file.binx" stays.
    FileUtils::Delete(Files::SavedFolder(), "*.bin");
    EXPECT_THAT(Files::List(Files::SavedFolder() + "/folder"), ElementsAre(file + "x"));
}

TEST_F(ObxFiles, VersionsTellWhatMustBeFetchedAndWhatMayGo)
{
    // With isPathHash set, the local name is a hash of the path: times 31 plus the next character,
    // in 32 bits with a sign. For "abcdefg" it overflows into this negative number.
    const std::string download = ResourceUtil::PlatformLocalPath() + "/-1206291356";
    versions->isPathHash = true;
    versions->SetList(ListOf("abcdefg", "1"));
    EXPECT_TRUE(versions->IsNeedDownload("abcdefg"));
    Files::WriteText(download, "");
    // Records the listed version as the stored one, in a .VD file beside the download. The true is
    // what IsEncrypt gives back later, as the list has no such field.
    versions->DataUpdate("abcdefg", true);
    // A record that can't be read must not keep the next SetList from finding the good one next to
    // it.
    Files::WriteText(download + "0.VD", "damaged");

    versions->SetList(ListOf("abcdefg", "1"));
    EXPECT_FALSE(versions->IsNeedDownload("abcdefg"));
    EXPECT_TRUE(versions->IsEncrypt("abcdefg") && versions->GetDiffList().empty());
    // The stamp no longer equals the recorded "1", so the entry counts as changed. Its type is now
    // MP4, for which no bundle load is asked.
    versions->SetList(ListOf("abcdefg", "2", "MP4"));
    EXPECT_TRUE(versions->IsNeedDownload("abcdefg") && versions->GetDiffList().Contains("abcdefg"));
    EXPECT_FALSE(versions->IsNeedBundleLoad("abcdefg"));

    versions->SetList("{}");
    // The list is empty by now, so nothing in it protects the download. The paths passed here are
    // spared, and the second call, which spares none, removes the file together with its record.
    versions->DeleteUnManagedFiles({"abcdefg"});
    EXPECT_TRUE(Files::IsFile(download + ".VD"));
    versions->DeleteUnManagedFiles({});
    EXPECT_FALSE(Files::IsFile(download) || Files::IsFile(download + ".VD"));
}

TEST_F(ObxFiles, NamesThatLeaveTheFolderAreRefused)
{
    auto& pieces = NewObject("Pieces").Add<SplitFileSystem::SplitFileManager>();
    // The last name needs its length given, since a plain literal would end at the zero character
    // and leave just "a".
    for (const std::string& name : std::vector<std::string>{"../Save.bin", "/etc/x", "a\\b", std::string("a\0b", 3)}) {
        EXPECT_THROW(versions->SetList(ListOf(name, "1")), Error) << name;
        pieces.Run(pieces.Init(fmt::format(R"({{"a": {{"SplitFileNameList": [{}]}}}})", JsonQuote(name))));
        // Init runs as a task and reports its refusal as a logged error where SetList throws.
        // Taking the errors empties the log, so the count is one for each name.
        EXPECT_EQ(TakeErrors().size(), 1) << name;
    }
    EXPECT_FALSE(versions->isReady() || pieces.IsTableExist("a"));
}

TEST_F(ObxFiles, PiecesAreAwaitedAndThenDeleted)
{
    struct Changed : SplitFileSystem::SplitFileManager {
        // Stands in for the comparison with stored tables: "new" has DivByte 1 and counts as
        // changed, "old" has none and doesn't, so "c" is never asked for.
        bool isFileDiffTable(const SplitFileSystem::SplitFileInfo& info) const override { return info.DivByte == 1; }
    };
    auto& pieces = NewObject("Pieces").Add<Changed>();
    pieces.Run(pieces.Init(
        R"({"new": {"CombineFileName": "new", "SplitFileNameList": ["a", "b"], "DivByte": 1},
            "old": {"SplitFileNameList": ["c"]}})"));
    StepUntil([&] { return pieces.IsInited(); });
    EXPECT_THAT(pieces.GetCombineFileNamesNeedDownLoad(), ElementsAre("a", "b"));
    EXPECT_EQ(pieces.GetCombineFileName("new.sfb"), "new");
    for (const std::string piece : {"a", "b"}) {
        Files::WriteText(LocalPathOf(piece), "");
        pieces.OnDownloaded(piece);
        Step(10);
        // After "a" alone its file must stay, because "b" is still awaited. Once both have come
        // they are combined and the pieces deleted.
        EXPECT_EQ(Files::IsFile(LocalPathOf("a")), piece == "a");
    }
    EXPECT_TRUE(pieces.GetCombineFileNamesNeedDownLoad().empty());
}

TEST_F(ObxFiles, TheLoadersBaseSplitsAListAndKeepsTheFirstStart)
{
    struct Loader : AssetBundleSystem::DataLoader {
        using DataLoader::requester;
        void LoadRequest(const Key&, const std::string& bundle, OnLoadSuccess success, OnLoadFailed, bool) override
        {
            // Answers at once and with a single bundle, so the order of the names in told is the
            // order in which the base asked for them.
            success({{bundle, nullptr}});
        }
        void DefaultOnSuccess(const Loaded& loaded) override { told += loaded.begin()->first; }
        void DefaultOnFailed(const Failed&) override {}
        std::string told;
    };
    Loader& loader = NewObject("Loader").Add<Loader>();
    // The override hides the base's overload for lists, hence the qualified call. No callbacks are
    // given, so the results go to DefaultOnSuccess, once per bundle.
    loader.DataLoader::LoadRequest(loader.Host(), std::vector<std::string>{"a", "b", "c"}, {}, {}, false);
    loader.LoadStart("key", [&] { loader.told += "1"; });
    // The key is already taken, so this start is dropped and the stored one adds "1".
    loader.LoadStart("key", [&] { loader.told += "2"; });
    loader.requester.at("key")();
    EXPECT_EQ(loader.told, "abc1");
    loader.NetworkConnectCheck();
    EXPECT_FALSE(loader.IsConnectionCheking());
    loader.ConfirmRetry();
    EXPECT_TRUE(loader.IsConnectionCheking());
}

struct WebRequest : ObxFiles {
    // Takes the next connection, waits for its request and promises a body of six bytes. With a
    // shorter beginning the transfer hangs until the test sends the rest or the request gives up.
    void AnswerNext(std::string_view status, std::string_view begun)
    {
        StepUntil([&] { return peer.Accept(); });
        StepUntil([&] { return !peer.Receive().empty(); });
        peer.Send(fmt::format("HTTP/1.1 {}\r\nContent-Length: 6\r\nConnection: close\r\n\r\n{}", status, begun));
    }

    test::Peer peer;
    // Needs the port, so peer has to be declared before it: members are initialised in the order
    // of their declaration.
    const std::string url = fmt::format("http://127.0.0.1:{}/file", peer.port);
};

TEST_F(WebRequest, AStalledTransferIsRetriedAndASlowOneIsNot)
{
    // One retry and a limit of five seconds. The first answer stops after "xx" and runs into the
    // limit. The second takes nine seconds in all but never pauses for more than three, so the
    // limit counts from the last bytes received. The "xx" must not turn up in the file.
    const auto request = WWWWrapper::DownloadFile(*versions, url, 1, 5, {file});
    AnswerNext("200 OK", "xx");
    AnswerNext("200 OK", "ab");
    for (const auto piece : {"c", "d", "ef"}) {
        StepSeconds(3);
        peer.Send(piece);
    }
    StepUntil([&] { return !request->isProcessing(); });
    EXPECT_EQ(std::tuple(request->isDone(), request->status(), request->error()), std::tuple(true, 200, ""));
    EXPECT_EQ(Files::ReadText(file), "abcdef");
    EXPECT_EQ(WWWWrapper::Load(*versions, "file://" + file, 0, 1)->WWW().Text(), "abcdef");
}

TEST_F(WebRequest, GivesUpAfterItsRetriesAndAtOnceOnAFailure)
{
    auto request = WWWWrapper::Load(*versions, url, 2, 5);
    AnswerNext("404 Not Found", "abcdef");
    StepUntil([&] { return !request->isProcessing(); });
    EXPECT_EQ(request->status(), 404);

    // Nobody answers this one, so it times out, tries once more and ends with the timeout message.
    request = WWWWrapper::Load(*versions, url, 1, 2);
    StepUntil([&] { return !request->isProcessing(); });
    EXPECT_EQ(request->error(), "内部タイムアウト");
    request->Dispose();
    EXPECT_EQ(std::tuple(request->error(), request->isTimeout()), std::tuple("Not Found WWW Process.", false));
    // One connection was taken for the 404 already. Two more belong to the request that timed out,
    // its first try and its retry. A further one would mean that the 404 had been retried.
    EXPECT_TRUE(peer.Accept() && peer.Accept() && !peer.Accept());
}

TEST_F(WebRequest, AVersionThatWasFetchedComesFromTheCache)
{
    const auto request = WWWWrapper::LoadFromCacheOrDownload(*versions, url, {1}, 0, 5);
    AnswerNext("200 OK", "abcdef");
    StepUntil([&] { return request->isDone(); });
    // The peer gives no second answer, so text that is there at once can't have come over the
    // network. Version 2 of the same address isn't stored and has to wait.
    EXPECT_EQ(WWWWrapper::LoadFromCacheOrDownload(*versions, url, {1}, 0, 5)->WWW().Text(), "abcdef");
    EXPECT_FALSE(WWWWrapper::LoadFromCacheOrDownload(*versions, url, {2}, 0, 5)->isDone());
}

} // namespace

} // namespace game::Obx
