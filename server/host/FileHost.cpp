/*
 * Answers a path with bytes put there in memory, or else with the file below the folder. The exact
 * path is tried first and its form in version 1 second, so a version's own files win. Both tries
 * go through Find, so bytes put below "/ab/v1/" also serve other versions.
 */
#include "server/host/FileHost.h"

#include "server/base/Files.h"

namespace server {
namespace {

// "/ab/v12/x" becomes "/ab/v1/x". A path without a slash after the digits comes back unchanged.
std::string InFirstVersion(const std::string& path)
{
    constexpr std::string_view Versioned = "/ab/v";
    const size_t end = path.find_first_not_of("0123456789", Versioned.size());
    const bool hasVersion = path.starts_with(Versioned) && end != path.npos && path[end] == '/';
    return hasVersion ? "/ab/v1" + path.substr(end) : path;
}

std::string ContentType(const std::filesystem::path& path)
{
    const Fields types = {{".html", "text/html; charset=utf-8"}, {".txt", "text/plain; charset=utf-8"},
        {".png", "image/png"}, {".mp4", "video/mp4"}};
    const std::string type = FieldOf(types, path.extension());
    return type.empty() ? "application/octet-stream" : type;
}

} // namespace

FileHost::FileHost(std::filesystem::path folder) : folder(std::move(folder)) {}

HttpResponse FileHost::Get(const std::string& path) const
{
    std::optional<std::string> bytes = Find(path);
    if (!bytes)
        bytes = Find(InFirstVersion(path));
    if (!bytes)
        return PlainText(404, "There is no such file.");
    return {.headers = {{"Content-Type", ContentType(path)}}, .body = std::move(*bytes)};
}

void FileHost::Put(const std::string& path, std::string bytes)
{
    replaced[path] = std::move(bytes);
}

std::optional<std::string> FileHost::Find(const std::string& path) const
{
    if (replaced.contains(path))
        return replaced.at(path);
    // A path that Below refuses gets the same 404 as a missing file.
    const auto file = Below(folder, path);
    return file ? ReadFile(*file) : std::nullopt;
}

} // namespace server
