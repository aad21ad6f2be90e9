/*
 * Fetches the changes to the master data, checks them, stores them and hands the texts to the
 * tables. CoLoad drives one pass after another: download, unpack, apply, then load. Each step
 * answers with a code, which ends the load, or with nothing, which means that the device's copy
 * does not fit the server's answer. In that case the stored version is deleted and the next pass
 * starts from there.
 */
#include "game/net/master/MasterDataManager.h"

#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "engine/io/Settings.h"
#include "game/data/kinds/AppRevision.h"
#include "game/data/master/Catalogue.h"
#include "game/data/master/MasterArchive.h"
#include "game/data/master/MasterCache.h"
#include "game/net/api/Http.h"
#include "game/net/api/Network.h"
#include "game/net/messages/base/SendServerClass.h"

namespace game {
namespace {

// One full download mends any damage on the device. A server that still asks for more is at fault itself.
constexpr int MAX_RESTARTS = 2;

// Serves for the downloaded body and for each kept table. A key that is missing or not hexadecimal
// raises inside Try and so counts as a mismatch, not as an error of its own.
bool HasDigest(ByteView content, ByteView digest)
{
    bool matches = false;
    Try([&] {
        const Bytes key = FromHex(Settings::Text("api.hmacKey")).value();
        matches = Crypto::SameDigest(Crypto::HmacSha256(content, key), digest);
    });
    return matches;
}

// A file that this client does not know is kept, but not read.
void Offer(const std::string& name, Bytes content, MasterTexts& texts)
{
    if (FindMasterFile(name) && !texts.try_emplace(name, std::move(content)).second)
        Raise("The master data has {} twice", name);
}

bool CheckLocalHashAndCache(const MasterArchive& archive, bool updatedOnly, MasterTexts& texts)
{
    bool isSound = false;
    Try([&] {
        // The archive lists the unchanged tables with their digests. The first one that is absent
        // or differs ends the check with isSound still false, and so does anything that raises.
        for (const auto& [name, digest] : archive.Unchanged()) {
            std::optional<Bytes> kept = MasterCache::LoadBytes(name);
            if (!kept || !HasDigest(*kept, digest))
                return;
            if (!updatedOnly)
                Offer(name, std::move(*kept), texts);
        }
        isSound = true;
    });
    return isSound;
}

// The version comes last: after a failure the next load asks for the same changes.
bool SaveAndCache(const MasterArchive& archive, int64_t serverVersion, MasterTexts& texts)
{
    return Try([&] {
        for (const std::string& name : archive.Changed()) {
            Bytes content = archive.ReadTable(name);
            MasterCache::Save(name, content);
            Offer(name, std::move(content), texts);
        }
        MasterCache::SaveVersion(serverVersion);
    });
}

} // namespace

void MasterDataManager::Load(bool updatedOnly, Callback<CODE> onResult)
{
    Run(CoLoad(updatedOnly, std::move(onResult)));
}

Task MasterDataManager::CoLoad(bool updatedOnly, Callback<CODE> onResult)
{
    // With two restarts allowed there are up to three passes.
    for (int restarts = 0; restarts <= MAX_RESTARTS; ++restarts) {
        version = MasterCache::LoadVersion();
        // New for each pass. Texts left from an abandoned pass would make Offer raise because of a
        // name it has twice.
        MasterTexts texts;
        const Reply reply = co_await CoDownload();
        auto archive = std::make_unique<MasterArchive>();
        std::optional<CODE> code = Unpack(reply, *archive);
        co_await NextFrame(); // as each of these steps takes a good part of one
        // An empty code never equals SUCCESS, so a failed unpacking and a mismatch both skip what
        // follows. After a restart every table is offered, even if only the updated ones were
        // asked for.
        if (code == CODE::SUCCESS)
            code = Apply(*archive, updatedOnly && restarts == 0, texts);
        archive.reset();
        co_await NextFrame();
        if (code == CODE::SUCCESS)
            co_await Tables().CoLoad(std::move(texts));
        // Any code is final, errors included. Only an empty one reaches the deletion below and
        // another pass.
        if (code) {
            onResult(*code);
            co_return;
        }
        MasterCache::DeleteVersion();
    }
    onResult(CODE::ERROR_SAVE_LOCAL);
}

TaskOf<MasterDataManager::Reply> MasterDataManager::CoDownload()
{
    const std::string url = fmt::format("{}/master_data/download/?version={}&app_revision={}&platform_type={}&num=0",
        Settings::Text("masterData.url"), version, AppRevision::APP_REVISION, SendServerClass::GetPlatform());
    Signal<Reply> arrived;
    Api().ConnectNative(url, std::nullopt, [arrived](const Kro::Http::Param& param) {
        Reply reply;
        // An empty body is left out, so that Unpack reports missing data and not a wrong digest. A
        // header that is no hexadecimal text likewise leaves no digest.
        if (!param.WWWBytes().empty())
            reply.body = param.WWWBytes();
        if (const auto header = param.GetWWW().Header("CONTENT-HASH"))
            reply.digest = FromHex(*header);
        arrived(std::move(reply));
    });
    co_return co_await arrived;
}

MasterDataManager::CODE MasterDataManager::Unpack(const Reply& reply, MasterArchive& archive)
{
    if (!reply.body || !reply.digest)
        return CODE::ERROR_SERVER_DATA;
    // The signature covers the body as it arrived, so it is checked before anything is written or
    // extracted.
    if (!HasDigest(*reply.body, *reply.digest))
        return CODE::ERROR_SERVER_HASH;
    if (!Try([&] { archive.Write(*reply.body); }))
        return CODE::ERROR_SAVE_ZIP;
    return Try([&] { archive.Extract(); }) ? CODE::SUCCESS : CODE::ERROR_UNZIP;
}

std::optional<MasterDataManager::CODE> MasterDataManager::Apply(
    const MasterArchive& archive, bool updatedOnly, MasterTexts& texts)
{
    // The kept tables are checked even when the version has not changed, which is how damage on
    // the device is found.
    if (!CheckLocalHashAndCache(archive, updatedOnly, texts))
        return std::nullopt;
    const int64_t serverVersion = archive.GetVersion();
    if (serverVersion <= 0)
        return CODE::ERROR_NOT_FOUND_SERVER_VERSION;
    // If the device holds 12 and the server offers 11, everything is fetched anew. With 12 on both
    // sides nothing is saved, and with 13 offered the changed tables are stored before the version
    // moves on.
    if (version > serverVersion)
        return std::nullopt;
    if (version < serverVersion && !SaveAndCache(archive, serverVersion, texts))
        return CODE::ERROR_SAVE_LOCAL;
    version = serverVersion;
    return CODE::SUCCESS;
}

} // namespace game
