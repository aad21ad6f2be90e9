// Looks a room up by its number, shows it, and enters it.
#pragma once

#include "game/multiplayer/union/net/RoomRequests.h"
#include "game/ui/framework/SharedObject.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
}

namespace game {

class MainManager;
class RoomInfo;
class RoomPartyPanel;

class CoopSearchRoomWindow : public UIWindowBase {
public:
    static constexpr SharedObject SHARED = SharedAs("CoopSearchRoomWindow");

    Task CoInit(Ref<MainManager> manager);
    void Open();
    void Dispose();

private:
    // Takes an optional, so the same method can be handed a room or the lack of one.
    void DrawRoom(std::optional<MainUnionRoomFindParam> room);
    Task CoClickSearchButton();
    Task CoClickEntryButton();
    // Hands `Close` an empty callback, so nothing in this window runs on account of the closing.
    void OnEditButton() { Close({}, false); }

    Ref<Object> search, result;
    Ref<InputField> inputField;
    Ref<RoomInfo> roomInfo;
    Ref<RoomPartyPanel> partyPanel;

    Ref<MainManager> mainManager;
    // Holds the room by value, so it does not depend on the lifetime of the reply it came from.
    std::optional<MainUnionRoomFindParam> found;

    // `mainManager` and `found` are left out here: the manager arrives through `CoInit`.
    DESCRIBE(CoopSearchRoomWindow, (UIWindowBase), search, result, inputField, roomInfo, partyPanel,
        CoClickSearchButton, CoClickEntryButton, OnEditButton)
};

} // namespace game
