/*
 * Turns the XML of a ".controller" file into a Controller and answers questions about its states.
 * The decoder is registered while the program's static objects are set up; playback then uses Find
 * for a state and ValueAt for the value of each track.
 */
#include "engine/animation/Controller.h"

#include "engine/scene/Template.h"

namespace engine {
namespace {

std::shared_ptr<Asset> Decode(const std::string& path, Bytes bytes, AssetSource& source)
{
    auto controller = std::make_shared<Controller>();
    ReadXmlRecord(controller.get(), TypeOf<Controller>(), path + ".controller", std::string(AsText(bytes)), source);
    return controller;
}

const bool registered = RegisterDecoder({".controller", AssetKind::Controller, Decode});

} // namespace

Vec4 AnimationTrack::ValueAt(float seconds, float length) const
{
    const size_t count = std::max(values.size(), colors.size());
    const auto value = [&](size_t i) { return i < colors.size() ? AsVector(colors[i]) : Vec4(values[i]); };
    // Three values over a state of 1 s fall at 0, 0.5 and 1 s. The loop below needs two values to
    // get here, so count - 1 is not 0.
    const auto time = [&](size_t i) { return i < times.size() ? times[i] : length * float(i) / float(count - 1); };

    for (size_t i = 1; i < count; ++i) {
        if (seconds < time(i))
            return glm::mix(value(i - 1), value(i), Eased(ease, InverseLerp(time(i - 1), time(i), seconds)));
    }
    // From the last time on the last value holds. Without `times`, a state of length 0 gets here
    // at once, as its values all fall at 0.
    return count > 0 ? value(count - 1) : Vec4(0);
}

AnimationState* Controller::Find(std::string_view state, int layer)
{
    for (AnimationState& candidate : states) {
        if (candidate.name == state && (layer == ANY_LAYER || candidate.layer == layer))
            return &candidate;
    }
    return nullptr;
}

float Controller::LengthOf(std::string_view state)
{
    const AnimationState* found = Find(state);
    return found ? found->length : 0;
}

bool Controller::HasParameter(std::string_view parameter) const
{
    return std::ranges::find(parameters, parameter) != parameters.end();
}

} // namespace engine
