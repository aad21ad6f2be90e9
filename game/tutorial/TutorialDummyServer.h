// The ready-made replies that screens take during the tutorial, in place of asking the server. They decide what a new
// player owns and sees there. Each call makes new objects.
//
// The logins need the master tables, and Qst_QuestEnd the two units that a login gave; without them they raise.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game::TutorialDummyServer {

// By the part of the tutorial: home page, quest, evolution, and the last step.
enum class ID {
    Myp_Login,
    Myp_Mypage,
    Myp_PresentList,
    Myp_PresentReceive,
    Myp_UnitEquip,
    Qst_Login,
    Qst_Mypage,
    Qst_QuestMap,
    Qst_HeaderFooter,
    Qst_QuestMap2,
    Qst_SupportList,
    Qst_QuestStart,
    Qst_QuestEnd,
    Qst_HeaderFooter2,
    Evo_Login,
    Evo_Mypage,
    Evo_QuestMap,
    Evo_EvoltreeSet,
    Evo_EvoltreeSetAll,
    Last_Mypage,
};

// Null for a number that is no id.
std::shared_ptr<ReceiveServerClass> GetReceive(ID id);

// Null also if the reply is of another class.
template <class Reply>
std::shared_ptr<Reply> GetReceive(ID id)
{
    return std::dynamic_pointer_cast<Reply>(GetReceive(id));
}

} // namespace game::TutorialDummyServer
