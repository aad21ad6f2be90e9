// The numbers that client and server have agreed on.
#pragma once

#include <cstdint>

namespace game::Protocol {

// The low half of a reply's result word.
enum class Result {
    SUCCESS,
    RETRY,
    MUST_UPDATE,
    MUST_UPDATE_BUNDLE,
    ERROR,
    IN_MAINTENANCE,
    ILLEGAL_TRANSITION,
    SESSION_DISABLED,
    API_MAINTENANCE,
};

// Its high half.
constexpr uint32_t FLAG_NOTIFICATION_UPDATE = 1 << 24;
constexpr uint32_t FLAG_DATA_UPDATE = 1 << 25;
constexpr uint32_t FLAG_APP_UPDATE = 1 << 26;
constexpr uint32_t FLAG_RESTART = 1 << 27;
constexpr uint32_t FLAG_NEW_DAY = 1 << 28;
constexpr uint32_t FLAG_BUNDLE_UPDATE = 1 << 29;
constexpr uint32_t FLAG_MASK = 0xFFFF0000;

// What the error dialogs show, in decimal.
enum class ErrorCode {
    // From the server.
    UNKNOWN_ERROR = 0x100099,
    DECRYPT_CLIENTKEY_ERROR = 0x100101,
    HMAC_NOT_MATCH = 0x100104,
    SQL_EXECUTE_ERROR = 0x100109,
    INVALID_PHASE_ID,
    INVALID_APP_REVISION,
    TOO_OLD_APP_REVISION,
    INVALID_DATA_IN_SESSION,
    VALIDATE_FAILED,
    INVALID_DATA,
    MASTER_DATA_EEROR,
    INVALID_DATA_REVISION,
    TOO_OLD_DATA_REVISION,
    INVALID_USER_DATA,

    // The client's own.
    EMPTY_RESPONSE = 0x200000,
    NOT_FOUND_COOKIE,
    LOGIN_DATA_ERROR,
    HASH_ERROR,
    DECRYPT_ERROR,
    PROTOCOL_ERROR,
    MSG_UNPACK_ERROR,
    DESERIALIZE_ERROR,
    NOT_FOUND_ERROR_CODE,
    URL_ERROR,
    MSG_PACK_ERROR,
    ENCRYPT_ERROR,
    SEND_HASH_ERROR,
    WWW_ERROR,
    SEND_ERROR,
    MAINTENANCE_DATA_ERROR,
};

} // namespace game::Protocol
