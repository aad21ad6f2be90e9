// Posts a message to the support desk as a web form. The game's server has no part in it, and nothing is retried.
#pragma once

#include "engine/format/Url.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::InquirySender {

constexpr char CS_INQUIRY[] = "3";
constexpr char CS_CHAT_REPORT[] = "5";

struct Data {
    std::string csId = "-1"; // the kind of message
    std::string playerId = "-1";
    std::string playerName = "none";
    std::string mailAddress = "none"; // for the answer
    int categoryNo = 1;
    std::string device = "none";
    std::string os_data = "none";
    std::string accrual_date = "0"; // when the problem happened
    std::string msg = "none";
};

// Where the support desk takes inquiries and reports, and where opinions. Without a desk in the settings a post fails.
std::string SupportAddress();
std::string OpinionAddress();

// Any answer without an HTTP error is a success, and twenty seconds without one a failure.
// If `host` goes first, the post is dropped and nothing is called.
void SendInquiryToServerAsync(
    std::string address, Data data, Component& host, Callback<> onSuccessed = {}, Callback<> onFailed = {});

void TellFailure();

// Any other form, likewise.
TaskOf<bool> CoPost(std::string address, FormFields fields);

} // namespace game::InquirySender
