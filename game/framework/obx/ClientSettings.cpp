/*
 * Supplies content addresses, the local resource version and debug options from the settings and
 * the stored preferences. A stored version comes before the configured one and is looked up anew
 * at each call, so a change through SetLocalResourceVersion shows at once.
 */
#include "game/framework/obx/ClientSettings.h"

#include "engine/io/Files.h"
#include "engine/io/Preferences.h"
#include "engine/io/Settings.h"
#include "game/framework/obx/StringExtensions.h"

namespace game::Obx {
namespace {

constexpr char VERSION_KEY[] = "LocalResourceVersion";

} // namespace

ClientSettings::ClientSettings()
    : BaseUrl(Settings::Text("content.url")),
      UseStreamingAssets(Settings::Find("content.useStreamingAssets") == "true"),
      localResourceVersion(Preferences::Get(VERSION_KEY))
{
    if (localResourceVersion.empty())
        localResourceVersion = Settings::Find("content.localResourceVersion").value_or("");
}

std::string ClientSettings::BuildAssetBundleUrl(std::string_view path)
{
    const ClientSettings& settings = Instance();
    return StringExtensions::UrlCombine(settings.UseStreamingAssets ? Files::PackagedFolder() : settings.BaseUrl, path);
}

std::string ClientSettings::LocalResourceVersion()
{
    // With nothing stored, the value found when the instance was built is the answer.
    return Preferences::Has(VERSION_KEY) ? Preferences::Get(VERSION_KEY) : Instance().localResourceVersion;
}

void ClientSettings::SetLocalResourceVersion(const std::string& version)
{
    Preferences::Set(VERSION_KEY, version);
    Preferences::Save();
}

void ClientSettings::DeleteLocalResourceVersion()
{
    Preferences::Delete(VERSION_KEY);
}

DebugSettings::DebugSettings()
{
    // Goes by the described fields: one named x is read from "debug.x", and without such an entry
    // it keeps its default.
    for (const Field& field : TypeOf<DebugSettings>().fields) {
        if (const auto value = Settings::Find(fmt::format("debug.{}", field.name)))
            ParseValue(field.In(this), *field.type, *value);
    }
}

} // namespace game::Obx
