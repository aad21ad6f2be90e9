// What the tests precompile beyond Precompiled.h.
#include <gmock/gmock.h>
#include <gtest/gtest.h>
