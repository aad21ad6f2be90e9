#include "game/data/master/MasterDictionary.h"

#include "game/Prelude.h"

namespace game {

void RaiseMissingMasterData(const std::string& tableName, const std::string& key)
{
    const std::string message =
        fmt::format("マスターデータが見つかりませんでした。[データ名]{}[キー]{}", tableName, key);
    NOT_BUILT("the report and the dialog for missing master data");
    throw Error(message);
}

} // namespace game
