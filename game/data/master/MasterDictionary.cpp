/*
 * The failing side of a table look-up: one message serves both the report and the raised error,
 * and the throw comes last because it ends the function.
 */
#include "game/data/master/MasterDictionary.h"

#include "game/Prelude.h"
#include "game/core/state/Trouble.h"
#include "game/core/utils/CrashReport.h"

namespace game {

void RaiseMissingMasterData(const std::string& tableName, const std::string& key)
{
    const std::string message =
        fmt::format("マスターデータが見つかりませんでした。[データ名]{}[キー]{}", tableName, key);
    Utils::CrashReport("MasterData Erorr", message);
    TellDataError();
    throw Error(message);
}

} // namespace game
