// A developer's echo, which runs one value of every kind through packing, framing and parsing.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct RepeatValues {
    struct TempClass {
        int tempInt = 0;
        std::string tempStr;

        DESCRIBE(TempClass, (), tempInt, tempStr)
    };

    int i = 0;
    float f = 0;
    double d = 0;
    bool b = false;
    std::string s;
    std::vector<int> nums;
    std::vector<std::string> list;
    TempClass tempClass;
    std::vector<TempClass> tempClassList;

    DESCRIBE(RepeatValues, (), i, f, d, b, s, nums, list, tempClass, tempClassList)
};

struct ReceiveRepeat : ReceiveServerClass, RepeatValues {
    std::string ToString() const;
};

struct SendRepeat : Request<ConnectID::SAMPLE_REPEAT, ReceiveRepeat>, RepeatValues {
    void SetTestData();
};

} // namespace game
