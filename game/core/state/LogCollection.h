// Records values between Start and End. Once it is full, the last place always holds the latest value.
#pragma once

#include <vector>

namespace game {

template <class T>
class LogCollection {
public:
    static constexpr size_t capacity = 1000;

    void Start()
    {
        logList.clear();
        isLog = true;
    }

    void Update(const T& value)
    {
        if (!isLog)
            return;
        if (logList.size() == capacity)
            logList.pop_back();
        logList.push_back(value);
    }

    void End() { isLog = false; }
    const std::vector<T>& Get() const { return logList; } // oldest first

private:
    std::vector<T> logList;
    bool isLog = false;
};

} // namespace game
