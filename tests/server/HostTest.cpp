/*
 * Runs a real server on a temporary folder and talks to it through a Device, whose results carry
 * curl's error codes. The fixture lays out a small host folder, and Start puts a new server and a
 * new client in place of the old ones while the state folder stays, so calling it again acts as a
 * restart. Time comes from a field of the fixture, which a test moves by hand. The tests compare
 * served files with what was written, inject faults and delays, unpack the zip of master data
 * after changes and restarts, and try TLS and a port that is taken.
 */
#include "server/base/Crypto.h"
#include "server/base/Days.h"
#include "server/base/Files.h"
#include "tests/support/ServerDevice.h"

#include <curl/curl.h>
#include <future>
#include <zip.h>

namespace server {
namespace {

using namespace std::chrono_literals;

class ServerHost : public testing::Test {
protected:
    // The files have to be there before Start, and the tests below likewise restart the server
    // after each change under host/master. The file called secret lies beside host, not in it, as
    // bait for paths that climb out.
    ServerHost()
    {
        WriteFile(folder.path / "host/ab/v1/big", big);
        WriteFile(folder.path / "host/master/A.json", "first a");
        WriteFile(folder.path / "host/master/B.json", "first b");
        WriteFile(folder.path / "secret", "not for the host");
        Start();
    }

    void Start(bool tls = false)
    {
        // emplace destroys the old server before it builds the next, so two servers do not work on
        // the same state folder at once. The clock reads the field now at each call, which lets a
        // test change the time of a running server.
        server.emplace(Options{.state = folder.path / "state",
            .pack = folder.path,
            .settings = PackBesideProgram() / "settings.json",
            .tls = tls,
            .clock = [this] { return now; }});
        device.emplace(*server);
    }

    // Asks for the master data as a client that holds the given version, 0 for none, and returns
    // the zip's entries by name. The header must carry the body's digest under this device's own
    // key.
    Fields Download(int64_t version)
    {
        const Fetched zip = device->Fetch(fmt::format("/master_data/download/?version={}&num=0", version));
        EXPECT_EQ(zip.headers.at("Content-Hash"), Digest(zip.body));

        Fields entries;
        // The 0 leaves the buffer with zip.body, which therefore has to outlive the archive.
        // ZIP_CHECKCONS makes libzip refuse an archive whose directory and entries disagree.
        zip_t* archive = zip_open_from_source(
            zip_source_buffer_create(zip.body.data(), zip.body.size(), 0, nullptr), ZIP_CHECKCONS, nullptr);
        for (int index = 0; index < zip_get_num_entries(archive, 0); ++index) {
            // An entry is read in one go of at most 256 bytes, so longer test data would arrive
            // cut off.
            char text[256];
            zip_file_t* file = zip_fopen_index(archive, index, 0);
            entries[zip_get_name(archive, index, 0)].assign(text, zip_fread(file, text, sizeof text));
            zip_fclose(file);
        }
        // Discarding closes the archive without trying to write anything back.
        zip_discard(archive);
        return entries;
    }

    std::string Digest(const std::string& text) { return ToHex(Sign(text, device->keys.hmac)); }

    // Five million random bytes. The tests compare them inside EXPECT_TRUE, as EXPECT_EQ would
    // print both bodies on a failure. The order of these fields matters too: they are destroyed
    // from the last to the first, so the server is gone before its folder.
    const std::string big = RandomBytes(5'000'000);
    TemporaryFolder folder;
    // This is 2018-01-01 00:00 UTC, or 09:00 in Japan, and the expected Date header and season
    // ends below are worked out from it.
    int64_t now = 1'514'764'800; // a Monday morning in Japan
    std::optional<Server> server;
    std::optional<Device> device;
};

TEST_F(ServerHost, ServesItsFolderAndNothingBesideIt)
{
    const Fetched fetched = device->Fetch("/ab/v1/big?t=2018");
    EXPECT_TRUE(fetched.body == big);
    EXPECT_EQ(fetched.headers.at("Date"), "Mon, 01 Jan 2018 00:00:00 GMT");

    // Joining an absolute path to a folder with the operator / of std::filesystem drops the
    // folder, so a path that stays absolute without its first slash has to be tried as well.
    const std::string absolute = "/" + (folder.path / "secret").string();
    // A folder, a missing file, and three ways out. From host/ab, two encoded steps up lead to the
    // folder that holds secret.
    for (const std::string path : {"/ab", "/missing", "/../secret", "/ab/%2e%2e/%2e%2e/secret", absolute.c_str()})
        EXPECT_GE(device->Fetch(path).status, 400) << path;

    EXPECT_EQ(device->Fetch("/Apis/mail/", "cs_id=3").status, 200);
    EXPECT_EQ(server->Requests().back().http.body, "cs_id=3");
}

TEST_F(ServerHost, FilesFailAsTold)
{
    // Each fault is met by a new Device, so nothing that a failed transfer left in a client
    // reaches the next case.
    const auto fetchWith = [&](Fault fault) {
        server->Fail(fault);
        return Device(*server).Fetch("/ab/v1/big");
    };
    EXPECT_EQ(fetchWith({.status = 404}).status, 404);
    EXPECT_EQ(fetchWith({.damage = Damage::CutShort}).error, CURLE_PARTIAL_FILE);
    EXPECT_EQ(fetchWith({.damage = Damage::HangUp}).error, CURLE_GOT_NOTHING);
    // The size is right and the bytes are not, so curl reports no error and only a look at the
    // content tells.
    const std::string corrupt = fetchWith({.damage = Damage::Corrupt}).body;
    EXPECT_TRUE(corrupt.size() == big.size() && corrupt != big);

    server->Fail({.damage = Damage::NoAnswer});
    // Without a short limit, the request that gets no answer would hold up the test.
    device->timeoutMilliseconds = 200;
    EXPECT_EQ(device->Fetch("/ab/v1/big").error, CURLE_OPERATION_TIMEDOUT);
}

TEST_F(ServerHost, ALateAnswerHoldsUpNoOther)
{
    server->Fail({.path = "late", .delay = 1s});
    const auto start = std::chrono::steady_clock::now();
    auto late = std::async([&] { return Device(*server).Fetch("/late", "").status; });
    // Goes on only when the late request has reached the server. Otherwise the quick one might be
    // served first and prove nothing.
    while (server->Paths().empty())
        std::this_thread::sleep_for(1ms);

    EXPECT_EQ(device->Fetch("/master/A.json").body, "first a");
    // A wait of zero seconds only looks: the late answer is still pending although the other one
    // has already come.
    EXPECT_EQ(late.wait_for(0s), std::future_status::timeout);
    EXPECT_EQ(late.get(), 200);
    EXPECT_GE(std::chrono::steady_clock::now() - start, 1s);
}

// Follows the version through two restarts. The first, with nothing changed, keeps version 1, and
// the second finds a new B.json and makes it 2. From version 1 the client gets B.json alone, and
// from version 2 no file at all; the hash entry lists the files left out, each with its digest.
TEST_F(ServerHost, MasterDataComesWholeFirstAndThenAsItsChanges)
{
    EXPECT_EQ(Download(0), (Fields{{"version", "1"}, {"hash", ""}, {"A.json", "first a"}, {"B.json", "first b"}}));

    Start();
    EXPECT_EQ(server->DataVersion(), 1);
    WriteFile(folder.path / "host/master/B.json", "second b");
    Start();
    const std::string lineOfA = "A.json," + Digest("first a") + "\n";
    EXPECT_EQ(Download(1), (Fields{{"version", "2"}, {"hash", lineOfA}, {"B.json", "second b"}}));
    EXPECT_EQ(Download(2), (Fields{{"version", "2"}, {"hash", lineOfA + "B.json," + Digest("second b") + "\n"}}));
}

TEST_F(ServerHost, ASeasonOutlivesARestartButNotItsEnd)
{
    WriteFile(folder.path / "host/master/A.json", R"("2145884399" "2145797999")");
    // The file's two numbers lie a day apart, and so do those that replace them. The passes run on
    // 1, 8 and 15 January. The first end is 14 January 23:59:59 in Japan, so the second pass keeps
    // it, while the third is past it and gets an end 14 days later.
    for (const int64_t end : {1'515'941'999, 1'515'941'999, 1'517'151'599}) {
        Start();
        EXPECT_EQ(Download(0)["A.json"], fmt::format("\"{}\" \"{}\"", end, end - Day));
        now += 7 * Day;
    }
}

TEST_F(ServerHost, ItsCertificateIsRefusedUnlessTrusted)
{
    Start(true);
    EXPECT_EQ(device->Fetch("/ab/v1/big").error, CURLE_PEER_FAILED_VERIFICATION);
    // The same device and the same server, so the certificate file alone turns the refusal into a
    // success.
    device->trustedCertificate = server->CertificateFile();
    EXPECT_TRUE(device->Fetch("/ab/v1/big").body == big);
}

TEST_F(ServerHost, ATakenPortIsReported)
{
    // The fixture's server still holds its port, so the second one has to fail while it is being
    // constructed.
    EXPECT_THROW(Server({.port = server->Port()}), std::runtime_error);
}

} // namespace
} // namespace server
