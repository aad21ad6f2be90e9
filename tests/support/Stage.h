// The fixture of every test that needs a world. It runs frames back to back, works the screen as a player would, and
// fails the test if anything logs an error that the test did not take.
#pragma once

#include "engine/base/Log.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <gmock/gmock.h>

namespace engine {

class Text;

class Stage : public testing::Test {
public:
    Stage();
    ~Stage() override;

    // A frame waits for work on other threads, so that a slow machine sees the same game as a fast one. What keeps one
    // waiting long although no thread works counts as hanging, and gets only a little real time in the next ones.
    void Step(int frames = 1);
    void StepSeconds(double seconds);
    // Until the condition holds; false, with a failure, if it doesn't within `seconds` of game time. Without a number
    // it waits long enough, also for what a server sends unasked: that is no pending work, and takes real time.
    bool StepUntil(const std::function<bool()>& condition, std::optional<double> seconds = {});
    // Until nothing moves or loads any more.
    void Settle();

    // A finger on the middle of the object, whatever lies over it.
    void Tap(const Object& object);
    void TapAt(Vec2 screenPoint);
    void Hold(const Object& object, double seconds);
    // Over `frames`; the finger rests before it lifts unless `fling` is set.
    void Drag(const Object& object, Vec2 pixels, int frames = 6, bool fling = false);
    void Type(std::string text);
    // Whether a finger on its middle would press the object, or the control that it is part of.
    bool CanTap(const Object& object) const;

    // The last shown text that contains these words.
    Text* FindText(std::string_view words) const;
    bool Sees(std::string_view words) const { return FindText(words) != nullptr; }
    // These wait until a text that reads exactly so, or an object of that name, can be tapped, and then tap it.
    bool TapText(std::string_view text, std::optional<double> seconds = {});
    bool TapNamed(std::string_view name, std::optional<double> seconds = {});
    // All the texts on show, for the message of a failure.
    std::string TextsOnShow() const;

    // An interface root to put things under.
    Object& Ui();
    // A copy of a template given as text.
    Object& SpawnXml(std::string_view xml, Object* parent = nullptr);

    // Ends the world and begins a new one, as quitting and starting again does.
    void NewWorld();

    // The errors and exceptions logged since the last call, which no longer fail the test.
    // TANDEM_LOG=1 in the environment prints the whole log.
    std::vector<std::string> TakeErrors();

    std::string trace; // for callbacks to write to

protected:
    void TearDown() override;
    virtual void AfterFrame() {}

private:
    bool TapWhenReachable(const std::function<std::vector<Object*>()>& candidates, std::optional<double> seconds);

    Ref<Object> ui;
    std::mutex errorsMutex;
    std::vector<std::string> errors;
    Log::Listener listener;
    int templatesMade = 0;
    bool isWorkHanging = false;
    std::optional<World> world; // ended in TearDown, while the members of derived fixtures still stand
};

} // namespace engine
