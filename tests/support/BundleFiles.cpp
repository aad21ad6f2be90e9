/*
 * Builds zip archives in memory and publishes them at the test server as a content set.
 * PublishBundleSet derives a manifest and a list of checksums from the files, wraps each list in
 * an archive of its own and publishes them beside the files.
 */
#include "tests/support/BundleFiles.h"

#include "engine/io/Compression.h"
#include "engine/io/Crypto.h"
#include "engine/io/Encoding.h"
#include "server/Server.h"

#include <zip.h>

namespace test {
namespace {

using namespace engine;

constexpr const char* SET_FOLDER = "/ab/v1/";

// Sizes the string from the source's own status, then reads it in a single call.
std::string ReadAll(zip_source_t* source)
{
    zip_stat_t status;
    zip_source_stat(source, &status);
    std::string content(status.size, '\0');
    zip_source_open(source);
    zip_source_read(source, content.data(), content.size());
    zip_source_close(source);
    return content;
}

} // namespace

std::string BundleFile(const BundleEntries& entries)
{
    const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> memory(
        zip_source_buffer_create(nullptr, 0, 0, nullptr), zip_source_free);
    // Closing the archive gives up one reference to the source; this second one keeps the written
    // bytes alive for ReadAll.
    zip_source_keep(memory.get());
    zip_t* archive = zip_open_from_source(memory.get(), ZIP_TRUNCATE, nullptr);
    for (const auto& [name, content] : entries) {
        // The buffer isn't copied: libzip reads it at zip_close, so the entries must live until
        // then.
        const zip_int64_t index =
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0), 0);
        zip_set_file_compression(archive, index, ZIP_CM_STORE, 0);
        // A fixed time instead of the present one keeps the archive's bytes from depending on when
        // the test runs.
        zip_file_set_mtime(archive, index, 0, 0);
    }
    zip_close(archive);
    return ReadAll(memory.get());
}

std::string PublishBundleSet(server::Server& server, const std::map<std::string, std::string>& files)
{
    std::string manifest, checksums;
    for (const auto& [name, file] : files) {
        // A manifest line is the first 32 hex digits of the file's SHA-256, a space and the name.
        // Checksum lines carry no name, so they correspond to the manifest by position alone, in
        // the map's sorted order.
        manifest += fmt::format("{} {}\n", ToHex(Crypto::Sha256(AsBytes(file))).substr(0, 32), name);
        checksums += fmt::format("{}\n", Crc32(AsBytes(file)));
        PublishBundle(server, name, file);
    }
    PublishBundle(server, "Android", BundleFile({{"assetbundlemanifest.txt", manifest}}));
    PublishBundle(server, "crc.bundle", BundleFile({{"crc.txt", checksums}}));
    return server.Url() + SET_FOLDER;
}

void PublishBundle(server::Server& server, const std::string& name, const std::string& file)
{
    server.PublishFile(fmt::format("{}Android/{}", SET_FOLDER, name), file);
}

} // namespace test
