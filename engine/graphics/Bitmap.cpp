/*
 * Reads PNG and WebP pictures into RGBA pixels of eight bits a channel, halves them and writes
 * them as PNG. InspectPicture finds size and density from the file's structure without decoding
 * pixels, and DecodePicture runs it first, so truncated or oversized files raise before pixel
 * memory is taken. Decoded colours are multiplied by their alpha; Halved depends on that and
 * EncodePng undoes it.
 */
#include "engine/graphics/Bitmap.h"

#include "engine/base/Error.h"

#include <png.h>
#include <webp/decode.h>
#include <zlib.h>

#include <algorithm>
#include <cmath>
#include <filesystem>
#include <fstream>

namespace engine {
namespace {

constexpr uint32_t LARGEST_SIDE = 8192;
constexpr std::string_view PNG_SIGNATURE = "\x89PNG\r\n\x1a\n";
constexpr size_t CHUNK_FRAME = 12; // length, type and checksum
constexpr size_t WEBP_HEADER = 12, WEBP_CHUNK_HEADER = 8;
// 72 dots per inch, about 2834.65 per metre.
constexpr float DOTS_PER_METRE_AT_DENSITY_ONE = 72 / 0.0254f;

bool IsPng(ByteView file)
{
    return AsText(file).starts_with(PNG_SIGNATURE);
}

void ReadChunk(std::string_view type, ByteView content, PictureInfo& info)
{
    if (type == "IHDR" && content.size() >= 8) {
        // Cut to one above the limit, so that a huge value fits an int and InspectPicture still
        // refuses it.
        info.width = int(std::min(png_get_uint_32(&content[0]), LARGEST_SIDE + 1));
        info.height = int(std::min(png_get_uint_32(&content[4]), LARGEST_SIDE + 1));
    } else if (type == "pHYs" && content.size() == 9 && content[8] == PNG_RESOLUTION_METER) {
        // The file holds whole dots per metre, so densities come out slightly off. 5669 dots give
        // 1.9999, which rounding to hundredths makes 2.
        const float density =
            std::round(float(png_get_uint_32(&content[0])) / DOTS_PER_METRE_AT_DENSITY_ONE * 100) / 100;
        info.density = density > 0 ? density : 1;
    }
}

// Expects the signature to have been checked. Walks the chunks and succeeds only on reaching IEND;
// a file that ends earlier counts as cut short.
PictureInfo InspectPng(ByteView file)
{
    PictureInfo info;
    for (ByteView rest = file.subspan(PNG_SIGNATURE.size()); rest.size() >= CHUNK_FRAME;) {
        const size_t length = png_get_uint_32(rest.data());
        // The loop condition guarantees that this subtraction does not wrap.
        if (length > rest.size() - CHUNK_FRAME)
            break;
        // The checksum covers type and content but not the length. For 13 bytes of content it is
        // taken over 17 bytes from 4 and stored at 21; the next chunk starts at 25.
        if (crc32_z(0, &rest[4], length + 4) != png_get_uint_32(&rest[length + 8]))
            Raise("its checksum is wrong");
        const std::string_view type = AsText(rest.subspan(4, 4));
        if (type == "IEND")
            return info;
        ReadChunk(type, rest.subspan(8, length), info);
        rest = rest.subspan(length + CHUNK_FRAME);
    }
    Raise("it is cut short");
}

uint32_t ReadLittleEndian(ByteView bytes)
{
    return bytes[0] | bytes[1] << 8 | bytes[2] << 16 | uint32_t(bytes[3]) << 24;
}

// From a chunk that only this game knows; other readers pass over it.
float DensityOfWebp(ByteView file)
{
    // 64 bits keep the position from wrapping when a large length is added. The extra 4 ensures
    // that a value can be read after the chunk header.
    for (uint64_t at = WEBP_HEADER; at + WEBP_CHUNK_HEADER + 4 <= file.size();) {
        const uint32_t length = ReadLittleEndian(file.subspan(at + 4));
        const ByteView content = file.subspan(at + WEBP_CHUNK_HEADER);
        // The value counts hundredths: 150 means 1.5. Zero is raised to 1, so the density stays
        // above zero.
        if (AsText(file.subspan(at, 4)) == "dens" && length == 4)
            return float(std::max(ReadLittleEndian(content), 1u)) / 100;
        // A chunk of odd length is followed by one byte of padding.
        at += WEBP_CHUNK_HEADER + uint64_t{length} + length % 2;
    }
    return 1;
}

PictureInfo InspectWebp(ByteView file)
{
    PictureInfo info;
    if (!AsText(file).starts_with("RIFF") || !WebPGetInfo(file.data(), file.size(), &info.width, &info.height))
        Raise("it is neither PNG nor WebP");
    // WebPGetInfo looks at the headers alone, so a truncated file can pass it. The size in the
    // container leaves out the first 8 bytes.
    if (ReadLittleEndian(file.subspan(4)) > file.size() - 8)
        Raise("it is cut short");
    info.density = DensityOfWebp(file);
    return info;
}

void DecodePng(ByteView file, Bitmap& bitmap)
{
    png_image image = {.version = PNG_IMAGE_VERSION};
    if (!png_image_begin_read_from_memory(&image, file.data(), file.size()))
        Raise("{}", image.message);
    // Must be set before PNG_IMAGE_SIZE, which depends on the format.
    image.format = PNG_FORMAT_RGBA;
    // Takes the size libpng itself read, since that decides how much it writes. It is checked
    // again before memory is taken, and giving up at this point requires freeing the image by
    // hand.
    bitmap = {int(image.width), int(image.height)};
    if (image.width > LARGEST_SIDE || image.height > LARGEST_SIDE) {
        png_image_free(&image);
        Raise("it is too large");
    }
    bitmap.pixels.resize(PNG_IMAGE_SIZE(image));
    if (!png_image_finish_read(&image, nullptr, bitmap.pixels.data(), 0, nullptr))
        Raise("{}", image.message);
}

// Needs width and height already set, as DecodePicture does from InspectPicture.
void DecodeWebp(ByteView file, Bitmap& bitmap)
{
    bitmap.pixels.resize(size_t(bitmap.width) * bitmap.height * 4);
    if (!WebPDecodeRGBAInto(file.data(), file.size(), bitmap.pixels.data(), bitmap.pixels.size(), bitmap.width * 4))
        Raise("its pixels cannot be decoded");
}

// These run over millions of pixels within bounds that they set themselves.
[[clang::no_sanitize("address", "undefined")]] void MultiplyByAlpha(Bytes& pixels)
{
    for (uint8_t *pixel = pixels.data(), *end = pixel + pixels.size(); pixel < end; pixel += 4) {
        // Adding 127 rounds to the nearest value: 200 at alpha 128 gives 100. Opaque pixels are
        // left as they are.
        for (int channel = 0; channel < 3 && pixel[3] != 255; ++channel)
            pixel[channel] = uint8_t((pixel[channel] * pixel[3] + 127) / 255);
    }
}

[[clang::no_sanitize("address", "undefined")]] void DivideByAlpha(Bytes& pixels)
{
    for (uint8_t *pixel = pixels.data(), *end = pixel + pixels.size(); pixel < end; pixel += 4) {
        // Rounds down, so 100 at alpha 128 gives 199 where 200 went in. Alpha 0 is skipped because
        // it cannot divide, and the min catches colours above their alpha.
        for (int channel = 0; channel < 3 && pixel[3] != 255 && pixel[3] != 0; ++channel)
            pixel[channel] = uint8_t(std::min(pixel[channel] * 255 / pixel[3], 255));
    }
}

// Where the pixels of a shorter side lie on the longer one: between two pixels, and how far towards the second.
struct Between {
    size_t first, second;
    uint32_t share; // of 256
};

// `count` must be at least 1 and not above `over`, or a place could fall below zero.
std::vector<Between> Spread(int count, int over)
{
    std::vector<Between> places;
    for (int i = 0; i < count; ++i) {
        // Matches the centres of pixels. For 2 over 4 the places are 0.5 and 2.5: pixels 0 and 1,
        // then 2 and 3, each with a share of 128. At the last pixel `second` stays on `first`.
        const float place = (float(i) + 0.5f) * float(over) / float(count) - 0.5f;
        const auto first = size_t(place);
        places.push_back({first, std::min(first + 1, size_t(over) - 1), uint32_t((place - float(first)) * 256)});
    }
    return places;
}

// `to` must have its size set and its pixels allocated. All four channels are mixed alike, which
// is right only for colours multiplied by alpha; otherwise the hidden colour of clear pixels would
// show at edges.
[[clang::no_sanitize("address", "undefined")]] void Shrink(const Bitmap& from, Bitmap& to)
{
    const std::vector<Between> columns = Spread(to.width, from.width);
    const size_t rowSize = size_t(from.width) * 4;
    uint8_t* target = to.pixels.data();
    for (const Between& row : Spread(to.height, from.height)) {
        const uint8_t* upper = &from.pixels[row.first * rowSize];
        const uint8_t* lower = &from.pixels[row.second * rowSize];
        for (const Between& column : columns) {
            const size_t left = column.first * 4, right = column.second * 4;
            for (int channel = 0; channel < 4; ++channel) {
                const auto mixed = [&](const uint8_t* pixels) {
                    return pixels[left + channel] * (256 - column.share) + pixels[right + channel] * column.share;
                };
                *target++ = uint8_t((mixed(upper) * (256 - row.share) + mixed(lower) * row.share + (1 << 15)) >> 16);
            }
        }
    }
}

} // namespace

// The colours come as stored, so after DecodePicture they are multiplied by alpha.
std::array<uint8_t, 4> Bitmap::At(int x, int y) const
{
    if (x < 0 || y < 0 || x >= width || y >= height)
        Raise("The pixel {}, {} lies outside a picture of {} x {}", x, y, width, height);
    const uint8_t* pixel = &pixels[(size_t(y) * width + x) * 4];
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

PictureInfo InspectPicture(ByteView file)
{
    const PictureInfo info = IsPng(file) ? InspectPng(file) : InspectWebp(file);
    if (std::min(info.width, info.height) < 1 || std::max(info.width, info.height) > int(LARGEST_SIDE))
        Raise("it is empty or too large");
    return info;
}

Bitmap DecodePicture(ByteView file)
{
    const PictureInfo info = InspectPicture(file);
    Bitmap bitmap = {info.width, info.height};
    IsPng(file) ? DecodePng(file, bitmap) : DecodeWebp(file, bitmap);
    MultiplyByAlpha(bitmap.pixels);
    return bitmap;
}

Bitmap Halved(const Bitmap& bitmap)
{
    // Odd sides round down, but a side of 1 stays 1: 5 x 1 becomes 2 x 1.
    Bitmap half = {std::max(bitmap.width / 2, 1), std::max(bitmap.height / 2, 1)};
    half.pixels.resize(size_t(half.width) * half.height * 4);
    Shrink(bitmap, half);
    return half;
}

Bytes EncodePng(const Bitmap& bitmap)
{
    // A copy, because DivideByAlpha works in place and the caller's bitmap must stay as it is.
    Bytes straight = bitmap.pixels;
    DivideByAlpha(straight);
    png_image image = {.version = PNG_IMAGE_VERSION,
        .width = uint32_t(bitmap.width),
        .height = uint32_t(bitmap.height),
        .format = PNG_FORMAT_RGBA,
        .flags = PNG_IMAGE_FLAG_FAST};
    // An upper bound for the buffer; writing sets `size` to the bytes used, and the resize below
    // cuts off the rest.
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    Bytes file(size);
    if (!png_image_write_to_memory(&image, file.data(), &size, false, straight.data(), 0, nullptr))
        Raise("A picture cannot be encoded: {}", image.message);
    file.resize(size);
    return file;
}

void SavePng(const Bitmap& bitmap, const std::string& path)
{
    // Made absolute first, since a bare file name has an empty parent path.
    std::filesystem::create_directories(std::filesystem::absolute(path).parent_path());
    std::ofstream file(path, std::ios::binary);
    // The flush brings write errors out before the stream is tested.
    if (!(file << AsText(EncodePng(bitmap)) << std::flush))
        Raise("{} cannot be written", path);
}

} // namespace engine
