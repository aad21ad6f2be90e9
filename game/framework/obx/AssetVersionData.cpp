/*
 * Picks the values of the running platform out of a download's record, compares records and turns
 * them into text and back. Equals builds on the platform getters, so a change that concerns only
 * the other platform normally goes unnoticed.
 */
#include "game/framework/obx/AssetVersionData.h"

#include "engine/device/Device.h"
#include "engine/format/Numbers.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/Nrbf.h"
#include "game/framework/obx/ResourceUtil.h"

namespace game::Obx {

namespace {

bool IsAndroid()
{
    return Service<Device>().platform == Platform::Android;
}

bool IsSet(const AssetVersionData::Value& value)
{
    return value && !value->empty();
}

} // namespace

AssetVersionData::Value AssetVersionData::TimeStamp() const
{
    // Without an iOS time stamp the Android one stands in; CRC and size have no such fallback.
    return IsAndroid() || !IsSet(timestamp_ios) ? timestamp_and : timestamp_ios;
}

AssetVersionData::Value AssetVersionData::CRC() const
{
    return IsAndroid() ? crc_and : crc_ios;
}

int64_t AssetVersionData::FileSize() const
{
    return ParseLong((IsAndroid() ? size_and : size_ios).value_or("")).value_or(0);
}

bool AssetVersionData::Equals(const AssetVersionData& other) const
{
    // Two records that both lack a time stamp are unequal, so such a file keeps counting as
    // changed.
    return type == other.type && path == other.path && IsSet(TimeStamp()) && TimeStamp() == other.TimeStamp()
        && CRC() == other.CRC() && FileSize() == other.FileSize();
}

bool AssetVersionData::IsEnable() const
{
    return IsSet(timestamp_and) && IsSet(crc_and);
}

DLDataType AssetVersionData::GetDataType() const
{
    const DLDataType named = ParseEnum<DLDataType>(type.value_or("")).value_or(DLDataType::MAX);
    // A parsed value that is no constant of the enum also ends up as MAX, so callers have one case
    // for unknown types.
    return IsDefined(named) ? named : DLDataType::MAX;
}

bool AssetVersionData::IsDLData() const
{
    return GetDataType() != DLDataType::ABM && GetDataType() != DLDataType::MAX;
}

std::string AssetVersionData::Serialize(const AssetVersionData& data)
{
    return ToBase64(ToNrbf(data));
}

std::optional<AssetVersionData> AssetVersionData::Deserialize(std::string_view text)
try {
    // If the Base64 decoding gives nothing, FromNrbf gets an empty buffer; an Error raised here
    // ends as an empty result.
    return FromNrbf<AssetVersionData>(FromBase64(text).value_or(Bytes()));
} catch (const Error&) {
    return std::nullopt;
}

std::string LocalPathOf(const std::string& name)
{
    // The check comes before the join because BundleVersionManager gets its paths for downloads
    // and their records from here.
    if (!Files::IsPlainPath(name))
        Raise("\"{}\" is no name for a download", name);
    return ResourceUtil::PlatformLocalPath() + "/" + name;
}

} // namespace game::Obx
