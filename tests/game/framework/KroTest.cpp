/*
 * Tests the framework's saving, encryption, text, date and drawing helpers, largely by exact
 * values. The save tests write through one File and usually read through a fresh one, so nothing
 * is carried over but the file on disk. The fixture also collects each log line, which lets a test
 * check what was reported and how often.
 */
#include "engine/base/Random.h"
#include "engine/io/Files.h"
#include "game/framework/kro/Aes.h"
#include "game/framework/kro/Date.h"
#include "game/framework/kro/Debug.h"
#include "game/framework/kro/File.h"
#include "game/framework/kro/FileUtils.h"
#include "game/framework/kro/Gacha.h"
#include "game/framework/kro/NetUtils.h"
#include "game/framework/kro/StringByte.h"
#include "game/framework/kro/Utils.h"
#include "tests/support/Stage.h"

namespace game::Kro {
namespace {

using testing::ElementsAre;

struct Progress {
    int wave = 0;
    StringByte voice{8};
    DESCRIBE(Progress, (), wave, voice)
};

struct KroFramework : Stage {
    // Makes a new File on the same path each time, so a load can't profit from what an earlier
    // object remembers.
    File MakeFile(const std::string& key = "0123456789abcdef", const std::string& iv = "fedcba9876543210")
    {
        File file;
        file.SetFileName(path, key, iv);
        return file;
    }

    // The saved wave, or -1 when the file is refused.
    static int LoadWave(File file)
    {
        // The -1 marks a progress that was not touched. A refused load has to return false and
        // also leave the values alone, so tests must not save a wave of -1.
        Progress progress{.wave = -1};
        const bool loaded = file.Load(progress);
        EXPECT_EQ(loaded, progress.wave != -1);
        return progress.wave;
    }

    std::string path = Utils::CurrentPath("Save.bin");
    std::vector<std::string> lines;
    Log::Listener listener{[this](const Log::Entry& entry) { lines.push_back(entry.text); }};
};

TEST_F(KroFramework, ASaveIsReadOnlyWithItsKey)
{
    EXPECT_EQ(LoadWave(MakeFile()), -1);
    ASSERT_TRUE(MakeFile().Save(Progress{.wave = 3}));
    EXPECT_EQ(LoadWave(MakeFile()), 3);
    EXPECT_EQ(Files::ReadText(path)->find("wave"), std::string::npos);
    // This key has 16 characters as well, so the load fails because the key is a different one and
    // not for its length.
    EXPECT_EQ(LoadWave(MakeFile("another key here")), -1);
    EXPECT_EQ(LoadWave(MakeFile("", "")), -1);
}

TEST_F(KroFramework, AFailedSaveLeavesTheOldOne)
{
    MakeFile().Save(Progress{.wave = 3});
    // Twenty characters are no valid AES key length, so the save must fail before it touches the
    // file.
    EXPECT_FALSE(MakeFile("a key of 20 letters!").Save(Progress{.wave = 4}));
    Files::SimulateFullDisk(true);
    EXPECT_FALSE(MakeFile().Save(Progress{.wave = 5}));
    EXPECT_EQ(LoadWave(MakeFile()), 3);
}

TEST_F(KroFramework, TheChecksumNoticesEveryChangedByte)
{
    // The digits 1 to 9 are the customary check input for a CRC, and the result pins down which
    // variant is used.
    EXPECT_EQ(FileUtils::GetCRC16(AsBytes("123456789")), 0x6F91u);
    MakeFile("", "").Save(Progress{.wave = 3});
    EXPECT_EQ(LoadWave(MakeFile("", "")), 3);
    const Bytes good = *Files::Read(path);
    // Flips one bit in every third byte, each time in a fresh copy, so a single change has to be
    // enough for the file to be refused.
    for (size_t position = 0; position < good.size(); position += 3) {
        Bytes damaged = good;
        damaged[position] ^= 1;
        Files::Write(path, damaged);
        EXPECT_EQ(LoadWave(MakeFile("", "")), -1) << position;
    }
}

TEST_F(KroFramework, OnlyTheFirstLoadComparesTheLayout)
{
    File file = MakeFile();
    file.Save(Progress{});
    // The second voice has room for 9 bytes where the file was saved with 8. It is refused until a
    // load has succeeded, and accepted by the same File afterwards. A refused load doesn't count
    // as the first.
    Progress usual, longer{.voice = StringByte(9)};
    EXPECT_FALSE(file.Load(longer));
    EXPECT_TRUE(file.Load(usual));
    EXPECT_TRUE(file.Load(longer));
}

TEST_F(KroFramework, KeysAreCountedInCharacters)
{
    // The first key has 16 characters but 18 bytes in UTF-8 and is accepted. In the second pair
    // the 15 characters of the other text are one too few.
    EXPECT_TRUE(Aes::IsKeyCheck("あ123456789abcdef", ""));
    EXPECT_FALSE(Aes::IsKeyCheck("0123456789abcdef", "0123456789abcde"));
    EXPECT_EQ(Aes::Encrypt(Bytes(3), Bytes(16), std::nullopt), Aes::Encrypt(Bytes(3), Bytes(16), Bytes(16)));
}

TEST_F(KroFramework, AStringByteKeepsItsCapacity)
{
    StringByte text(4);
    EXPECT_EQ(text.Get(), std::string(4, '\0'));
    text.Set("あ");
    // Two of these letters take 6 bytes, more than the 4 there are. The new text is refused as a
    // whole and logged, and the old one stays.
    text.Set("ああ");
    EXPECT_EQ(text.Get(), "あ");
    EXPECT_THAT(lines, ElementsAre("str.length=ああ (4/6)"));
    text.Clear();
    EXPECT_TRUE(text.IsZero());
    text.length = 1000; // as a damaged file could have it
    EXPECT_EQ(text.Get().size(), 4u);
}

TEST_F(KroFramework, TheSwitchedOffLogSaysSoOnce)
{
    Debug::LogError("heard");
    DebugAll::SetLog(false);
    // The first suppressed call is replaced by the notice and the following ones are silent. The
    // exception's own text is lost.
    Debug::LogException(Error("lost"));
    Debug::Log("a");
    Debug::LogWarning("b");
    EXPECT_THAT(lines, ElementsAre("heard", "[KRO]Debug.Log() off"));
}

TEST_F(KroFramework, ConversionsAreLenient)
{
    // Digits are joined and everything between them is skipped, so 12.7 becomes 127. A minus
    // counts only before the first digit, and a number too large for an int gives 0.
    const std::pair<const char*, int> cases[] = {
        {"a-12", -12}, {"1-2", 12}, {"12.7", 127}, {"--5", -5}, {"-", 0}, {"99999999999", 0}};
    for (const auto& [text, number] : cases)
        EXPECT_EQ(Utils::StringToInt(text), number) << text;
    // The sum must not overflow before it is limited to 12. When the limits contradict each other,
    // as with 3 and 1, the lower one wins.
    EXPECT_EQ(Utils::AddInt(INT_MAX, 10, 0, 12), 12);
    EXPECT_EQ(Utils::AddInt(0, 0, 3, 1), 3);
    // Tabs and line feeds are dropped and the quotation mark is escaped, but the carriage return
    // is kept.
    EXPECT_EQ(Utils::DoubleQuotation("a\"\t\n\r"), "\"a\\\"\r\"");
    EXPECT_EQ(NetUtils::UrlDecode("a+b%20c"), "a b c");
    // The key is searched as plain text, so it is also found at the end of uid.
    EXPECT_EQ(NetUtils::FindKeyInt("x=1&uid=25&y=3", "id="), 25);
    EXPECT_EQ(NetUtils::Bin2Hex(NetUtils::Hex2Bin("0aFF").value()), "0AFF");
    // An odd number of digits gives no value, while a character that is no hex digit throws.
    EXPECT_FALSE(NetUtils::Hex2Bin("abc"));
    EXPECT_THROW(NetUtils::Hex2Bin("zz"), Error);
}

TEST_F(KroFramework, DatesShowLocallyAndAreRememberedInUtc)
{
    Clock::PinZoneOffset(9 * 3600);
    EXPECT_EQ(Date::GetDateTime(0), "1970/01/01 09:00");
    EXPECT_EQ(Date::GetDateTime(INT64_MAX), "9999/12/31 09:00");
    EXPECT_EQ(Date::GetUnixTime({1970, 1, 1, 9}), 0);
    // Year 1 means that no date has been set yet.
    EXPECT_EQ(Date::Get().year, 1);
    Date::Set(86399);
    // The nine hours are not added here, unlike in GetDateTime: 86399 is the last second of the
    // first day in UTC.
    EXPECT_EQ(Date::Get(), (DateTime{1970, 1, 1, 23, 59, 59}));
}

TEST_F(KroFramework, ADrawOnABoundaryGoesToTheLaterKey)
{
    // A weight of 1 covers 1000 draws, in the order listed and not by key. So 7 has 0 to 999, 3
    // has 1000 to 2999, and 5 starts at 3000. A draw beyond the sum of the weights still gives the
    // last key.
    const Gacha::Weights weights{{7, 1}, {3, 2}, {5, 1}};
    for (const auto& [draw, key] : {std::pair{999, 7}, {1000, 3}, {2999, 3}, {3000, 5}, {9999, 5}}) {
        Random::Script({static_cast<double>(draw)});
        EXPECT_EQ(Gacha::Key(weights), key) << draw;
    }
    EXPECT_EQ(Gacha::Key({}), -1);
    // A weight of 0 is passed over even if the only other one is less than a thousandth.
    EXPECT_EQ(Gacha::Key({{1, 0}, {2, 0.0005f}}), 2);
}

} // namespace
} // namespace game::Kro
