// The books of downloads that come in pieces: which are awaited, when all of a file are there, and their deletion.
// It joins nothing. A table with a name that would leave the folder of the downloads is refused whole. Nothing in the
// game uses it yet.
#pragma once

#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "game/framework/obx/AssetVersionData.h"

#include <deque>
#include <map>
#include <set>

namespace game::Obx::SplitFileSystem {

namespace SplitFileDefine {
constexpr int DEFAULT_DIV_BYTE = 5 << 20, DEFAULT_READ_BYTE = DEFAULT_DIV_BYTE;
constexpr auto SPLIT_FILE_EXT = ".sfb";
} // namespace SplitFileDefine

struct SplitFileInfo {
    std::string CombineFileName; // also its key
    std::vector<std::string> SplitFileNameList;
    int DivByte = -1;
    AssetVersionData verData;

    DESCRIBE(SplitFileInfo, (), CombineFileName, SplitFileNameList, DivByte, verData)
};

class SplitFileManager : public Component {
public:
    void InitStart(); // loads no table
    Task Init(std::string json); // deletes the pieces that are there
    bool IsInited() const { return isInited; }

    bool IsTableExist(const std::string& name) const { return table && table->Contains(name); }
    bool IsIgnoreExist(const std::string& piece) const { return ignore.contains(piece); }
    std::vector<std::string> GetManagedCombineFile() const;
    std::vector<std::string> GetCombineFileNamesNeedDownLoad() const; // the pieces
    // The pieces of a combined file, and of any other its own name. Nothing before `Init`.
    std::optional<std::vector<std::string>> GetRelationFileList(const std::string& name) const;
    std::string GetCombineFileName(const std::string& file) const; // or ""
    void OnDownloaded(const std::string& piece);

protected:
    // Whether its pieces must be fetched.
    virtual bool isFileDiffTable(const SplitFileInfo& info) const { return false; }

private:
    struct SplitFileWork {
        bool loaded = false;
        std::string combined;
    };

    Task CoCheck();
    Task CoCombine(std::string key);

    std::optional<OrderedMap<std::string, SplitFileInfo>> table;
    std::map<std::string, SplitFileWork> work;
    std::set<std::string> ignore;
    std::deque<std::string> combineCheckQueue;
    TaskHandle checkRoutine;
    bool isInited = false;
};

} // namespace game::Obx::SplitFileSystem
