// A served game whose dialogs are answered by touch, and whose title is an empty scene.
#pragma once

#include "tests/support/Online.h"

namespace game {

class ApiFixture : public ServedGame {
public:
    using ServedGame::ServedGame;

    void AwaitDialog(const std::string& words);
    void Press(int button); // 0 is the top close button
    // Until the title has come and the error is over.
    void AwaitTitle();

    Signal<bool> Begin(TaskOf<bool> task);

    template <class T>
    T ResultOf(const Signal<T>& signal)
    {
        StepUntil([&] { return signal.HasCome(); });
        return signal.Result();
    }

protected:
    void Start() override;

private:
    int titlesLoaded = 0;
};

} // namespace game
