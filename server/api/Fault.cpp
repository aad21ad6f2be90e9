/*
 * Builds faults from descriptions, keeps them in order of arrival until a request's path matches,
 * and spoils responses accordingly. Faults::Take hands out a copy and counts down the entry that
 * stays behind. The copy then tells through SwallowsRequest whether the request is lost, and
 * through Spoil changes the response. BadCipher and BadPadding pass through Spoil without effect,
 * because SealReply has to apply them before it signs.
 */
#include "server/api/Fault.h"

#include <algorithm>

namespace server {
namespace {

Damage DamageNamed(const std::string& name)
{
    const std::map<std::string, Damage> damages = {{"NoAnswer", Damage::NoAnswer}, {"HangUp", Damage::HangUp},
        {"CutShort", Damage::CutShort}, {"Stall", Damage::Stall}, {"Empty", Damage::Empty},
        {"Corrupt", Damage::Corrupt}, {"NoHeaders", Damage::NoHeaders}, {"BadCipher", Damage::BadCipher},
        {"BadPadding", Damage::BadPadding}};
    if (!damages.contains(name))
        throw BadValue("there is no such damage");
    return damages.at(name);
}

} // namespace

// Members that are not named keep their defaults, so a bare path hits once. An unknown name raises
// instead of being passed over; that includes "edit", which is a function and can only be set in
// code.
Fault Fault::From(const Value& description)
{
    Fault fault;
    for (const auto& [key, value] : description.Members()) {
        if (key == "path")
            fault.path = value.Text();
        else if (key == "times")
            fault.times = value.Int();
        else if (key == "delay")
            fault.delay = std::chrono::milliseconds(value.Int());
        else if (key == "damage")
            fault.damage = DamageNamed(value.Text());
        else if (key == "status")
            fault.status = value.Int();
        else if (key == "result")
            fault.result = static_cast<Result>(value.Int());
        else if (key == "error")
            fault.error = value.Int();
        else if (key == "body")
            fault.body = value;
        else if (key == "subResult")
            fault.subResult = value.Int();
        else if (key == "subResultAt")
            fault.subResultAt = value.Int();
        else if (key == "flags")
            fault.flags = value.Int();
        else
            throw BadValue("a fault has no \"" + key + "\"");
    }
    return fault;
}

bool Fault::SwallowsRequest() const
{
    // The mere presence of a status counts, even if it is 200.
    return status || damage == Damage::NoAnswer || damage == Damage::HangUp;
}

void Fault::Spoil(HttpResponse& response) const
{
    // Replaces the whole response, so it must come before the delay and the damage, which then
    // apply to the error as well: 404 with Empty gives a 404 without a body.
    if (status)
        response = PlainText(*status, "The server was told to fail.");
    response.delay = delay;

    switch (damage) {
    case Damage::NoAnswer: response.delivery = Delivery::Never; break;
    case Damage::HangUp: response.delivery = Delivery::HangUp; break;
    case Damage::CutShort: response.delivery = Delivery::CutShort; break;
    case Damage::Stall: response.delivery = Delivery::Stall; break;
    case Damage::Empty: response.body.clear(); break;
    case Damage::NoHeaders: response.headers.clear(); break;
    case Damage::Corrupt:
        // Flips the lowest bit of the middle byte, byte 50 of 100, so the length stays the same.
        // An empty body has no byte to flip.
        if (!response.body.empty())
            response.body[response.body.size() / 2] ^= 1;
        break;
    default: break;
    }
}

void Faults::Add(Fault fault)
{
    // Take only counts down from positive numbers, so an entry with 0 would never be used up and
    // would act like Always.
    if (fault.times != 0)
        waiting.push_back(std::move(fault));
}

void Faults::Clear()
{
    waiting.clear();
}

Fault Faults::Take(const std::string& path)
{
    const auto match = std::ranges::find_if(waiting, [&](const Fault& f) { return path.find(f.path) != path.npos; });
    if (match == waiting.end())
        return {};

    // Copied before the countdown, because erasing destroys the entry. With times 3, the third
    // Take still returns the fault and removes it.
    const Fault fault = *match;
    if (match->times > 0 && --match->times == 0)
        waiting.erase(match);
    return fault;
}

} // namespace server
