/*
 * Keeps pictures as rows of pixels in memory and decodes files as late as it can. Reading a file
 * settles only the size and stores a function that makes the pixels; the first request for the
 * bytes runs it, and unloading drops the result so that it can run again. A request for writable
 * bytes discards the function, because the file then no longer matches the picture. The change
 * count rises when a file's size is taken and with each request to write, but not when pixels are
 * decoded or unloaded.
 */
#include "engine/assets/Image.hpp"

#include <algorithm>
#include <array>
#include <cstring>
#include <memory>
#include <utility>

#include <stb_image.h>
#include <stb_image_write.h>

#include "engine/assets/ContentFile.hpp"
#include "engine/assets/Svg.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Numbers.hpp"

namespace engine {
namespace {

// A side of 0 passes. The upper limit also keeps later sums within an int: 4096 * 4096 * 4 is
// 67108864 bytes.
void CheckSize(int width, int height) {
    if (std::min(width, height) < 0 || std::max(width, height) > Image::LongestSide) {
        Fail("a picture of {} x {} pixels is not possible: a side has at most {}", width, height, Image::LongestSide);
    }
}

// Maps parts from 0 to 1 onto 0 to 255: 0.5 becomes 127.5 + 0.5 = 128.
std::array<std::uint8_t, Image::BytesPerPixel> BytesOf(const Colour& colour) {
    const auto byte = [](float part) { return Whole<std::uint8_t>(part * 255.f + 0.5f); };
    return {byte(colour.r), byte(colour.g), byte(colour.b), byte(colour.a)};
}

/// Files hold the top row first.
std::vector<std::uint8_t> UpsideDown(const std::uint8_t* pixels, int width, int height) {
    const std::ptrdiff_t rowLength = width * Image::BytesPerPixel;
    std::vector<std::uint8_t> turned;
    turned.reserve(static_cast<std::size_t>(rowLength * height));
    // `row` is one past the row being copied, so the last row goes first and the loop ends at 0.
    // Turning twice gives the first order back, which is why both decoding and writing a PNG can
    // use this.
    for (int row = height; row > 0; --row) {
        turned.insert(turned.end(), pixels + (row - 1) * rowLength, pixels + row * rowLength);
    }
    return turned;
}

/// The library reads more formats, but bytes from outside should meet as little of it as can be.
bool IsPngOrJpeg(std::span<const std::uint8_t> file) {
    const std::string_view text(reinterpret_cast<const char*>(file.data()), file.size());
    return text.starts_with("\x89PNG") || text.starts_with("\xFF\xD8");
}

// Reads the header alone, without decoding a pixel. A file of another format never reaches the
// library.
glm::ivec2 SizeOfPhoto(std::span<const std::uint8_t> file) {
    glm::ivec2 size;
    if (!IsPngOrJpeg(file) ||
        !stbi_info_from_memory(file.data(), Saturated<int>(std::ssize(file)), &size.x, &size.y, nullptr))
        Fail("it does not begin as a PNG or JPEG picture does");
    // Comes before any decoding, so a header that claims a huge picture costs no memory for its
    // pixels.
    CheckSize(size.x, size.y);
    return size;
}

std::vector<std::uint8_t> PixelsOfPhoto(std::span<const std::uint8_t> file) {
    int width = 0;
    int height = 0;
    // Four channels are asked for whatever the file holds, so a JPEG gets an opaque alpha. The
    // pointer gives the library's buffer back even if the copy below throws.
    const std::unique_ptr<stbi_uc, decltype(&stbi_image_free)> pixels(
        stbi_load_from_memory(file.data(), Saturated<int>(std::ssize(file)), &width, &height, nullptr,
                              Image::BytesPerPixel),
        &stbi_image_free);
    if (!pixels) Fail("the picture's pixels are damaged");
    return UpsideDown(pixels.get(), width, height);
}

// For a drawing that could not be read and so has no size of its own.
constexpr int CrossedBoxSide = 64;

/// Stands in for a drawing that is of no use.
std::vector<std::uint8_t> CrossedBox(int width, int height) {
    Image box(width, height, Colour::FromBytes(0x46, 0x52, 0x5f));
    for (int x = 0; x < width; ++x) {
        // The diagonal, scaled to the box: at 64 x 32, x = 10 gives row 5 and its mirror row 26,
        // beside the edges 0 and 31. As x stays below the width, y stays below the height.
        const int y = x * height / width;
        for (const int row : {0, y, height - 1 - y, height - 1}) box.SetPixel(x, row, Colour());
    }
    return {box.Bytes().begin(), box.Bytes().end()};
}

}  // namespace

Image::Image(int width, int height, const Colour& colour) : columns(width), rows(height) {
    // Has to come before the resize, where a negative product would turn into an enormous size.
    CheckSize(width, height);
    bytes.resize(static_cast<std::size_t>(width * height * BytesPerPixel));
    const auto pixel = BytesOf(colour);
    std::uint8_t* const end = bytes.data() + bytes.size();
    for (std::uint8_t* at = bytes.data(); at != end; at += BytesPerPixel) std::memcpy(at, pixel.data(), BytesPerPixel);
}

// Decodes at once and stores no function to make the pixels again, so `Unload` leaves such a
// picture alone.
Held<Image> Image::Decode(std::span<const std::uint8_t> file) {
    try {
        const auto image = Held<Image>::Make();
        image->TakeSizeOf(file);
        image->bytes = PixelsOfPhoto(file);
        return image;
    } catch (const Error&) {
        return nullptr;
    }
}

void Image::Read(const ContentFile& file) {
    filePath = file.Path();
    if (filePath.ends_with(".svg")) return TakeDrawing(file);
    TakeSizeOf(file.Bytes());
    // The function owns a copy of the compressed bytes, since it may run long after the caller is
    // done with the file.
    makePixels = [photo = std::vector(file.Bytes().begin(), file.Bytes().end())] { return PixelsOfPhoto(photo); };
}

void Image::TakeSizeOf(std::span<const std::uint8_t> photo) {
    const glm::ivec2 size = SizeOfPhoto(photo);
    columns = size.x;
    rows = size.y;
    ++changeCount;
}

void Image::TakeDrawing(const ContentFile& file) {
    try {
        // Parsed here, so that a bad drawing is reported on reading and not at first use. Copies
        // of the function share the one drawing.
        const auto drawing = std::make_shared<const Svg>(file.Text());
        columns = drawing->Width();
        rows = drawing->Height();
        makePixels = [drawing] { return drawing->Pixels(); };
    } catch (const Error& error) {
        file.Report(error.what());
        columns = rows = CrossedBoxSide;
        bytes = CrossedBox(columns, rows);
    }
    ++changeCount;
}

// Fills the cache although it is const. After a failure the crossed box has the size already
// announced, and the function stays: once unloaded, the picture tries again and logs again.
std::span<const std::uint8_t> Image::Bytes() const {
    if (!makePixels || IsLoaded()) return bytes;
    try {
        bytes = makePixels();
    } catch (const Error& error) {
        Log::Warning("{}: {}", filePath, error.what());
        bytes = CrossedBox(columns, rows);
    }
    return bytes;
}

void Image::Unload() {
    // A new vector gives the memory back, whereas `clear` would keep the capacity.
    if (makePixels) bytes = std::vector<std::uint8_t>();
}

std::vector<std::uint8_t> Image::ToPng() const {
    std::vector<std::uint8_t> file;
    // Asking for the bytes also loads them, which the direct use of `bytes` below relies on.
    if (Bytes().empty()) return file;
    const auto append = [](void* target, void* data, int size) {
        auto& written = *static_cast<std::vector<std::uint8_t>*>(target);
        written.insert(written.end(), static_cast<std::uint8_t*>(data), static_cast<std::uint8_t*>(data) + size);
    };
    stbi_write_png_to_func(append, &file, columns, rows, BytesPerPixel, UpsideDown(bytes.data(), columns, rows).data(),
                           columns * BytesPerPixel);
    return file;
}

// In a picture 10 pixels wide, the pixel at 3, 2 starts at byte (2 * 10 + 3) * 4 = 92.
std::size_t Image::OffsetOf(int x, int y) const {
    if (x < 0 || x >= columns || y < 0 || y >= rows) Fail("the picture {} has no pixel at {}, {}", name, x, y);
    return static_cast<std::size_t>((y * columns + x) * BytesPerPixel);
}

Colour Image::Pixel(int x, int y) const {
    const std::uint8_t* pixel = &Bytes()[OffsetOf(x, y)];
    return Colour::FromBytes(pixel[0], pixel[1], pixel[2], pixel[3]);
}

void Image::SetPixel(int x, int y, const Colour& colour) {
    std::ranges::copy(BytesOf(colour), BytesToChange().subspan(OffsetOf(x, y)).begin());
}

std::span<std::uint8_t> Image::BytesToChange() {
    // Must run before the function is dropped, or pixels not yet decoded would be lost.
    Bytes();
    makePixels = nullptr;
    ++changeCount;
    return bytes;
}

}  // namespace engine
