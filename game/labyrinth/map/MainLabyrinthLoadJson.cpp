/*
 * Loads a map's layout as text from its bundle and parses it. The loader answers through a
 * callback, which passes the text to a signal that the coroutine waits for.
 */
#include "game/labyrinth/map/MainLabyrinthLoadJson.h"

#include "engine/assets/Bundle.h"
#include "engine/io/JsonRecords.h"
#include "engine/scene/Asset.h"
#include "engine/scene/Waits.h"
#include "game/assets/DataLoader.h"
#include "game/core/state/Share.h"

namespace game::MainLabyrinthLoadJson {

TaskOf<MapData> LoadJson(int mapId)
{
    // Map 7 has the asset "0007" in the bundle for "data/labyrinth/0007".
    const std::string asset = fmt::format("{:04}", mapId), name = BundleName("data/labyrinth/" + asset);
    Signal<std::string> text;
    Share::Get().dataloader->LoadRequest(name, [=](std::shared_ptr<Bundle> bundle) {
        const auto file = bundle->Load<TextAsset>(asset);
        Share::Get().dataloader->UnLoadRequest(name);
        text(file ? file->text : "");
    });
    const std::string json = co_await text;
    co_return FromJson<MapData>(std::string_view(json));
}

} // namespace game::MainLabyrinthLoadJson
