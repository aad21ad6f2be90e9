/*
 * Passes calls on to the Notifications service and keeps its errors from the game. Questions go
 * through Ask, which returns a prepared answer on failure; commands run inside Try and have no
 * result.
 */
#include "game/device/AndroidNotification.h"

#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/format/Numbers.h"

namespace game {

namespace {

// The answer parameter starts as the fallback. If the service or the call throws, the assignment
// never happens and the fallback is returned.
template <class Answer>
Answer Ask(Answer (Notifications::*question)(), Answer answer)
{
    Try([&] { answer = (Service<Notifications>().*question)(); });
    return answer;
}

} // namespace

std::string AndroidNotification::GetToken() const
{
    return Ask(&Notifications::PushToken, std::string());
}

int AndroidNotification::GetNotificationId() const
{
    return Ask(&Notifications::OpenedBy, 0);
}

bool AndroidNotification::GetEnableNotification() const
{
    // With true as the fallback, a failed query does not keep SendLocalNotification from trying.
    return Ask(&Notifications::IsAllowed, true);
}

void AndroidNotification::CreateChannel(const std::string& name) const
{
    Try([&] { Service<Notifications>().CreateChannel(name); });
}

void AndroidNotification::SendLocalNotification(const Fields& fields) const
{
    if (Service<Device>().platform != Platform::Android || !GetEnableNotification())
        return;
    // The fields are read inside Try as well, so a missing key, for which at() throws, means that
    // nothing is scheduled.
    Try([&] {
        Service<Notifications>().Schedule(
            RequireInt(fields.at("id")), {fields.at("title"), fields.at("message"), RequireInt(fields.at("time"))});
    });
}

void AndroidNotification::CancelLocalNotification(int id) const
{
    Try([&] { Service<Notifications>().Cancel(id); });
}

void AndroidNotification::ClearNotificationAll() const
{
    Try([] { Service<Notifications>().ClearShown(); });
}

} // namespace game
