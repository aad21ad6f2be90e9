// The tutorial step that the player has reached, and the first-time pop-ups that were shown.
#pragma once

#include "game/model/TutorialPopupID.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveTutorialSet : ReceiveServerClass {
    int id = 0; // the step the server recorded, which need not be the one sent

    DESCRIBE(ReceiveTutorialSet, (), id)
};

struct SendTutorialSet : Request<ConnectID::TUTORIAL_SET, ReceiveTutorialSet> {
    int id = 0;

    DESCRIBE(SendTutorialSet, (), id)
};

struct ReceiveTutorialGetLatest : ReceiveServerClass {
    int id = 0;

    DESCRIBE(ReceiveTutorialGetLatest, (), id)
};

struct SendTutorialGetLatest : Request<ConnectID::TUTORIAL_GET_LATEST, ReceiveTutorialGetLatest> {};

struct ReceiveSetPopUpStatus : ReceiveServerClass {
    TutorialPopupID popupId{};

    DESCRIBE(ReceiveSetPopUpStatus, (), popupId)
};

struct SendSetPopUpStatus : Request<ConnectID::TUTORIAL_SET_POPUPSTATUS, ReceiveSetPopUpStatus> {
    TutorialPopupID popupId = TutorialPopupID::PARTY_SET;

    DESCRIBE(SendSetPopUpStatus, (), popupId)
};

} // namespace game
