// Tells whether the game holds a runtime permission. It never asks the player, and the platform's errors reach the
// caller. Nothing in the game uses it yet.
#pragma once

#include "engine/base/Enum.h"
#include "game/Prelude.h"

namespace game {

ENUM(Permission, READ_CALENDAR, WRITE_CALENDAR, CAMERA, READ_CONTACTS, WRITE_CONTACTS, GET_ACCOUNTS,
    ACCESS_FINE_LOCATION, ACCESS_COARSE_LOCATION, RECORD_AUDIO, READ_PHONE_STATE, CALL_PHONE, WRITE_CALL_LOG,
    ADD_VOICEMAIL, USE_SIP, PROCESS_OUTGOING_CALLS, BODY_SENSORS, SEND_SMS, RECEIVE_SMS, READ_SMS, RECEIVE_WAP_PUSH,
    RECEIVE_MMS, READ_EXTERNAL_STORAGE, WRITE_EXTERNAL_STORAGE)

namespace AndroidPermissionCheck {

// The system's name of a permission. Raises for a number that is none.
std::string GetConstantValue(Permission permission);
// READ_CALENDAR for an unknown name.
Permission GetPermission(const std::string& constantValue);

bool Check(Permission permission);
bool Check(const std::string& permission);
bool CheckGroupPermission_Storage();
void AllCheck();

} // namespace AndroidPermissionCheck
} // namespace game
