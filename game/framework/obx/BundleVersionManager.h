// Compares the server's list of files with what lies on the device, which a ".VD" file beside each download records.
//
// A list with a name that would leave the folder of the downloads is refused whole; a damaged ".VD" file counts as
// missing. Errors of the disk and of the JSON reach the caller, but for `DataUpdate`.
#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/framework/obx/AssetVersionData.h"

namespace game::Obx::AssetBundleSystem {

class BundleVersionManager : public Component {
public:
    using Table = OrderedMap<std::string, AssetVersionData>;

    static constexpr auto VERSION_DATA_EXT = ".VD";

    static void DeleteAll();

    void SetList(std::string_view json); // and loads
    void Load();
    void Dispose();
    bool isReady() const { return hasList; }
    void AddVerionData(const AssetVersionData& data); // raises if it is listed
    void DataUpdate(const std::string& path, bool encrypt); // after a download
    Table GetDiffList() const;
    void DeleteUnManagedFiles(const std::vector<std::string>& spare) const;

    std::optional<AssetVersionData> ReadFile(const std::string& path, bool isHash) const;
    void WriteFile(const AssetVersionData& data, bool isHash);
    static std::string GetDLFileFullPath(const std::string& path, bool isHash);

    bool IsNeedDownload(const std::string& path) const;
    // These three are true for a file that is not listed.
    bool IsNeedBundleLoad(const std::string& path) const;
    bool IsNeedEncrypt(const std::string& path) const;
    bool IsCombineFile(const std::string& path) const;
    bool IsEncrypt(const std::string& path) const;
    bool IsManagementFile(const std::string& path) const { return newTable.Contains(path); }
    int64_t GetFileSize(const std::string& path) const;

    Table currentTable, newTable;
    bool isPathHash = false; // files lie under a hash of their paths
    std::string aesKey, aesIV; // kept for the owner

private:
    static std::string VDFilePath(const std::string& path, bool isHash);
    bool IsListedAs(const std::string& path, std::initializer_list<DLDataType> types) const;

    bool hasList = false;
};

} // namespace game::Obx::AssetBundleSystem
