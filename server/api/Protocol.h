// The numbers of the game API, written down apart from the client's so that each checks the other.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>

namespace server {

constexpr int64_t CurrentAppRevision = 1518102000;
constexpr int AndroidPlatform = 2;
constexpr size_t LoginKeySize = 32;

enum class Result : uint16_t {
    Success,
    Retry,
    MustUpdate,
    MustUpdateBundle,
    Error,
    InMaintenance,
    IllegalTransition,
    SessionDisabled,
    ApiMaintenance,
};

// The upper half of a reply's result word.
namespace Flag {
constexpr uint32_t NotificationUpdate = 1 << 24;
constexpr uint32_t DataUpdate = 1 << 25;
constexpr uint32_t AppUpdate = 1 << 26;
constexpr uint32_t Restart = 1 << 27;
constexpr uint32_t NewDay = 1 << 28;
constexpr uint32_t BundleUpdate = 1 << 29;
} // namespace Flag

enum class SubResult {
    Success = 0,
    AlreadyExecuted = 1,
    NoStamina = 2,
    NoItem = 3,
    NoGold = 4,
    Defeat = 5,
    SystemMax = 6,
    NoDiamond = 7,
    NoOpen = 9,
    EquipmentMax = 11,
    BannedWord = 12,
    TransferFailed = 13,
    DataUnlinked = 14,
    DataLinkExecuted = 15,
    LabyrinthEquip = 20,
};

enum class ErrorCode {
    Unknown = 0x100099,
    Undecryptable = 0x100101,
    WrongSignature = 0x100104,
    InvalidPhaseId = 0x10010A,
    InvalidAppRevision = 0x10010B,
    TooOldAppRevision = 0x10010C,
    InvalidSession = 0x10010D,
    ValidateFailed = 0x10010E, // the body has not the endpoint's shape
    InvalidData = 0x10010F, // it has, but asks for what cannot be
    MasterData = 0x100110,
    InvalidDataRevision = 0x100111,
};

// Ends a request with an Error reply and leaves the player as before. The text goes to the client and to the log.
struct Refusal : std::runtime_error {
    Refusal(ErrorCode code, const std::string& text) : std::runtime_error(text), code(code) {}
    ErrorCode code;
};

inline void Require(bool condition, const char* text, ErrorCode code = ErrorCode::InvalidData)
{
    if (!condition)
        throw Refusal(code, text);
}

} // namespace server
