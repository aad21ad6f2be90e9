/*
 * Decodes and inspects pictures made in memory: a PNG from the engine's own encoder and a WebP
 * from libwebp, both showing the same two pixels. They are read whole, cut short, extended by a
 * chunk or with one bit flipped. A last case halves a bitmap written out by hand.
 */
#include "engine/graphics/Bitmap.h"

#include "engine/base/Error.h"

#include <gtest/gtest.h>
#include <webp/encode.h>

namespace engine {
namespace {

// Colours are held multiplied by their alpha. Blue at half alpha is therefore 128, 128 here, but
// 255, 128 in the straight pixels that the WebP is encoded from.
const Bitmap redAndHalfBlue = {2, 1, {255, 0, 0, 255, 0, 0, 128, 128}};

Bytes RedAndHalfBlueAsWebp()
{
    const uint8_t straight[] = {255, 0, 0, 255, 0, 0, 255, 128};
    uint8_t* file = nullptr;
    const size_t size = WebPEncodeLosslessRGBA(straight, 2, 1, sizeof straight, &file);
    const Bytes bytes(file, file + size);
    WebPFree(file);
    return bytes;
}

} // namespace

TEST(Bitmap, DecodesBothFormatsAndRefusesEveryCutFile)
{
    for (const Bytes& file : {EncodePng(redAndHalfBlue), RedAndHalfBlueAsWebp()}) {
        EXPECT_EQ(DecodePicture(file).pixels, redAndHalfBlue.pixels);
        for (size_t length = 0; length < file.size(); ++length)
            EXPECT_THROW(InspectPicture(ByteView(file).first(length)), Error) << length;
    }
}

TEST(Bitmap, ReadsTheDensityOfAWebp)
{
    Bytes file = RedAndHalfBlueAsWebp();
    EXPECT_EQ(InspectPicture(file).density, 1);
    // A RIFF chunk: four letters, the length 4 and a value, both lowest byte first. The value 0x96
    // is 150 and reads as a density of 1.5.
    for (const uint8_t byte : {'d', 'e', 'n', 's', '\4', '\0', '\0', '\0', '\x96', '\0', '\0', '\0'})
        file.push_back(byte);
    // The size at offset 4 has to count the 12 bytes just added.
    file[4] += 12;
    EXPECT_EQ(InspectPicture(file).density, 1.5f);
    EXPECT_EQ(DecodePicture(file).pixels, redAndHalfBlue.pixels);
}

TEST(Bitmap, IsHalvedAsAWhole)
{
    const Bitmap wide = {5, 1, {0, 0, 0, 0, 40, 0, 0, 0, 80, 0, 0, 0, 120, 0, 0, 0, 160, 0, 0, 0}};
    const Bitmap half = Halved(wide);
    EXPECT_EQ(half.width, 2);
    EXPECT_EQ(half.height, 1);
    // The middles of the two halves lie at 0.75 and 3.25.
    EXPECT_THAT(half.pixels, testing::ElementsAre(30, 0, 0, 0, 130, 0, 0, 0));
}

TEST(Bitmap, RefusesAPngWithAnyByteAltered)
{
    const Bytes file = EncodePng(redAndHalfBlue);
    for (size_t i = 0; i < file.size(); ++i) {
        Bytes altered = file;
        altered[i] ^= 0x40;
        EXPECT_THROW(InspectPicture(altered), Error) << i;
    }
}

} // namespace engine
