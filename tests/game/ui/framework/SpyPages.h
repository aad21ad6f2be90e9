// The Main scene with pages that only note what is done to them.
#pragma once

#include "tests/support/MainScene.h"

namespace game {

class SpyPage : public BasePage {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;
    void Exit(PageParam param) override;
    void Dispose() override;
    void Function(std::any param) override;

    bool refuses = false; // to be left
    bool dawdles = false; // the test finishes Init and Exit
    BasePageParam entered, left;

private:
    void Note(std::string_view what) const;

    DESCRIBE(SpyPage, (BasePage), dawdles)
};

// Every page is a SpyPage. The test enters the scene.
class SpyPages : public BeforeMainScene {
protected:
    void Start() override;

    static SpyPage& Spy() { return Page<SpyPage>(); }
    static SubPage Current() { return Pages().GetCurrentPageId(); }
    // "Present.Init Present.Exit …" since the last call.
    static std::string TakeNotes();
};

} // namespace game
