#include "game/debug/ServerID.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"

namespace game {

std::string GetServerName(ServerID id)
{
    constexpr std::array NAMES{
        "開発環境", "テスト環境", "サンドボックス", "録画環境", "開発環境2", "ステージング", "本番環境", "開発環境3"};
    return IsDefined(id) ? NAMES[ToInt(id)] : "未定義";
}

std::optional<Color> GetServerColor(ServerID id)
{
    constexpr std::array COLORS{0xD296FF, 0x96F4FF, 0xFFEB96, 0x96FFAC, 0xFF9696, 0xFF9696, 0xFD5B5B, 0x81C4FF};
    return IsDefined(id) ? std::optional(Color::Rgb(COLORS[ToInt(id)])) : std::nullopt;
}

ServerID GetSaveServerId()
{
    return ServerID{Share::Get().save.debugServer};
}

ServerID GetSaveBundleServerId()
{
    const int chosen = Share::Get().save.GetReserveInt(Save::ReserveIntIndex::DebugBundlePath);
    return chosen == -1 ? GetSaveServerId() : ServerID{chosen};
}

} // namespace game
