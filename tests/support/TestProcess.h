// One test of this program, which may be a disabled one, in a process of its own. Its output goes to a file.
#pragma once

#include <optional>
#include <string>
#include <sys/types.h>
#include <vector>

namespace game {

class TestProcess {
public:
    // `variables` are added to the environment, each as NAME=value. `input` becomes the standard input.
    TestProcess(
        const std::string& testName, std::string outputFile, std::vector<std::string> variables, int input = -1);
    TestProcess(const TestProcess&) = delete;
    ~TestProcess(); // ends it, if it still runs

    bool HasEnded();
    // False if it is still running after that time.
    bool AwaitEnd(double realSeconds);
    bool WasKilled() const { return status && *status == 9; }
    std::string Output() const;

    pid_t id = 0;
    std::optional<int> status; // as waitpid tells it, once it has ended

private:
    std::string outputFile;
};

} // namespace game
