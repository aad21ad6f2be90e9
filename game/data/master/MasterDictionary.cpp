#include "game/data/master/MasterDictionary.h"

#include "game/Prelude.h"
#include "game/core/utils/CrashReport.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

void RaiseMissingMasterData(const std::string& tableName, const std::string& key)
{
    const std::string message =
        fmt::format("マスターデータが見つかりませんでした。[データ名]{}[キー]{}", tableName, key);
    Utils::CrashReport("MasterData Erorr", message);
    CommonDialog().PresetOpenOk("エラー", "データエラーが発生しました\nタイトルに戻ります",
        {.useTopClose = false, .onClose = [](ButtonResultID) { ChangeScene("Title"); }});
    throw Error(message);
}

} // namespace game
