// One downloadable file, as the server's list and the ".VD" file beside the download describe it.
// Names and order of the fields are the format of both. Time stamps and CRCs are only ever compared.
#pragma once

#include "game/Prelude.h"

namespace game::Obx {

ENUM(DLDataType, GM, AB, ABM, ZIP, MP4, TXT, JSN, SFB, MAX)

struct AssetVersionData {
    using Value = std::optional<std::string>;

    // Of the platform that the game runs on.
    Value TimeStamp() const;
    Value CRC() const;
    int64_t FileSize() const; // 0 if it is no number

    bool Equals(const AssetVersionData& other) const; // never without a time stamp
    bool IsEnable() const;
    DLDataType GetDataType() const; // MAX for what names none
    bool IsDLData() const;

    // In Base64. A text that holds anything else gives nothing.
    static std::string Serialize(const AssetVersionData& data);
    static std::optional<AssetVersionData> Deserialize(std::string_view text);

    bool encrypt = false;
    Value path; // below the folder of the downloads
    Value type;
    Value timestamp_ios, timestamp_and, crc_ios, crc_and, size_ios, size_and;

    // By hand, as the stored name of the class has a dot.
    using Described = AssetVersionData;
    template <class List, class Self = AssetVersionData>
    static void Describe(List& list)
    {
        list.Begin("Obx.AssetVersionData");
        ENGINE_EACH(encrypt, path, type, timestamp_ios, timestamp_and, crc_ios, crc_and, size_ios, size_and)
    }
};

// The full path of a download. Raises for a name that would leave their folder.
std::string LocalPathOf(const std::string& name);

} // namespace game::Obx
