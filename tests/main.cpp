#include <gmock/gmock.h>

// Mesa keeps a few allocations until the process ends, in a library that is unloaded by then.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:<unknown module>\n";
}

extern "C" const char* __lsan_default_options()
{
    return "print_suppressions=0";
}

int main(int argc, char** argv)
{
    testing::InitGoogleMock(&argc, argv);
    return RUN_ALL_TESTS();
}
