// A union room without its pages: it hosts or joins one, and then goes into the battle or reports a win at once.
// "Prefab/Debug/DebugUnionRoom" is its window, for the Main scene. Refusals are told by their names.
#pragma once

#include "engine/controls/InputField.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"

namespace game {

class MainManager;

class DebugUnionRoom : public Component {
public:
    // For a union battle that was entered without a room. Ends when the handed-over record has the session of a
    // room of one, or the server has refused.
    static Task CoProvideRoom(Object& host);

    void OpenDebugWindow(MainManager* manager);
    // These do nothing while a room is held.
    void Close();
    void DoCreate(bool quick);
    void DoFindById(bool quick);

    int RoomId = 0, QuestId = 0;
    int64_t SessionId = 0;

private:
    void Begin(bool quick, Task task);
    Task CoCreateStatusClose();
    Task CoFindByIdJoinStatus(int roomId);
    Task CoSendSupportList();
    TaskOf<bool> CoAwaitStart(bool isHost); // false if the room has gone
    Task CoAnnounceRoom(bool isHost);
    Task QuestStart(bool isHost);
    Task CoQuickClear();

    bool doBattle = false, isQuickClear = false;
    TaskHandle run;
    Ref<MainManager> mainManager;
    Ref<Object> obj;
    Ref<InputField> field, questField;
    Ref<Text> foundText;

    DESCRIBE(DebugUnionRoom, (Component), obj, field, questField, foundText, Close, DoCreate, DoFindById)
};

} // namespace game
