// The costs and the settings of the session's room. On the page that creates a room it stands open as a form; in the
// lobby it is a pop-up, in which the host may change what a guest only reads. It changes nothing by itself.
#pragma once

#include "game/model/union/UnionRoom.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
class Text;
class Toggle;
} // namespace engine

namespace game {

class DropListExString;
class EntryItemView;
class MainManager;
class MainUnionBossBanner;

class MainUnionSetRoomWindow : public UIWindowBase {
public:
    static constexpr auto DEFAULT_COMMENT = "よろしくお願いします。";

    // On every entry of its page.
    Task CoInit(Ref<MainManager> manager);
    void SettingInRoom(bool isHost);

    // `changed` comes when the host has confirmed a change and the window has closed.
    void Open(Callback<> changed);
    void UpdateDetail(const UnionBattle::RoomDetail& detail);
    void Reset() { UpdateDetail({}); }
    // After a read of the room, which had these settings before. What the host has changed in the open window stays.
    void FollowRoom(const UnionBattle::RoomDetail& before);
    // The settings on show; a blank comment is the default one.
    UnionBattle::RoomDetail Chosen() const;

private:
    const UnionBattle::RoomData& Room() const;
    void SetComment(std::string text);
    void CallbackUpdateCheck();
    void OnClickToggle();
    void OnClick_Change();

    Ref<MainUnionBossBanner> banner;
    Ref<Object> difficultyMarks;
    Ref<Text> textUseAp;
    Ref<EntryItemView> item, item2;
    Ref<DropListExString> dropPower;
    Ref<Toggle> privateToggle, inviteToggle;
    Ref<InputField> inputField;
    Ref<Object> objHostButton, objGuestButton;
    Ref<ButtonEx> buttonChange;
    Color onColor, offColor; // of a switch's label

    Ref<MainManager> mainManager;
    Callback<> onChanged;
    bool isBulkInviteGroup = false; // it has no switch

    DESCRIBE(MainUnionSetRoomWindow, (UIWindowBase), banner, difficultyMarks, textUseAp, item, item2, dropPower,
        privateToggle, inviteToggle, inputField, objHostButton, objGuestButton, buttonChange, onColor, offColor,
        SetComment, OnClickToggle, OnClick_Change)
};

} // namespace game
