// Holds what was measured against its limits. Of several repetitions the best counts; the others tell of the machine.
#pragma once

#include <benchmark/benchmark.h>

#include <map>
#include <string>

namespace bench {

class Verdict : public benchmark::ConsoleReporter {
public:
    static constexpr const char* BEST = "best"; // of a benchmark that only reports statistics of its repetitions

    Verdict() : ConsoleReporter(OO_None) {}

    void ReportRuns(const std::vector<Run>& runs) override;

    // Prints what is over its limit, or that nothing is, and answers which.
    bool IsGood();

private:
    std::map<std::string, double> excesses; // by benchmark and figure: the best measured, divided by the limit
};

} // namespace bench
