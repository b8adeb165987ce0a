/*
 * Turns the checked text of a drawing into straight-alpha RGBA bytes, bottom row first. `Pixels`
 * asks the `PictureCache` first, under a hash of the text, and calls `Rasterise` only on a miss.
 * There librsvg draws through Cairo into a buffer of words, which `InImageOrder` then converts.
 * Failures of librsvg end in `FailWith`, which throws.
 */
#include <chrono>
#include <memory>

#include <librsvg/rsvg.h>

#include "engine/assets/Image.hpp"
#include "engine/assets/PictureCache.hpp"
#include "engine/assets/Svg.hpp"
#include "engine/core/Error.hpp"

namespace engine {
namespace {

/// What is drawn faster than this is not worth a file.
constexpr std::chrono::milliseconds SlowDrawing{10};

template <class T, class Release>
std::unique_ptr<T, Release> Owned(T* object, Release release) {
    // A null object is never released, so a failed call's result can be wrapped before it is
    // checked.
    return {object, release};
}

[[noreturn]] void FailWith(GError* error) {
    const auto owned = Owned(error, g_error_free);
    Fail("{}", owned ? owned->message : "it cannot be drawn");
}

/// No bundle can make up a drawing that gets another one's name.
std::string CacheNameOf(const std::string& drawing) {
    // The version is hashed too, so another librsvg does not find pictures that this one drew.
    const std::string source = LIBRSVG_VERSION + drawing;
    return Owned(g_compute_checksum_for_string(G_CHECKSUM_SHA256, source.data(), std::ssize(source)), g_free).get();
}

/// Cairo's words hold alpha, red, green and blue from the top byte down, with the alpha multiplied in.
void WriteStraight(std::uint32_t word, std::uint8_t* pixel) {
    const std::uint32_t alpha = word >> 24;
    for (int part = 0; part < 3; ++part) {
        const std::uint32_t value = word >> (16 - 8 * part) & 255;
        // Undoes the multiplication: a value of 64 at alpha 128 becomes 64 * 255 / 128 = 127.
        // Alpha 0 is left out, as it would divide by zero.
        pixel[part] = static_cast<std::uint8_t>(alpha == 255 || alpha == 0 ? value : value * 255 / alpha);
    }
    pixel[3] = static_cast<std::uint8_t>(alpha);
}

/// A clear pixel takes a neighbour's colour, or filtering would draw a dark rim round every shape.
std::uint32_t NeighbourOf(const std::uint32_t* word, int x, int y, int width, int height) {
    if (x > 0 && word[-1]) return word[-1];
    if (x + 1 < width && word[1]) return word[1];
    if (y > 0 && word[-width]) return word[-width];
    return y + 1 < height ? word[width] : 0;
}

std::vector<std::uint8_t> InImageOrder(const std::vector<std::uint32_t>& words, int width, int height) {
    std::vector<std::uint8_t> bytes(words.size() * Image::BytesPerPixel);
    std::uint8_t* pixel = bytes.data();
    for (int y = height - 1; y >= 0; --y) {
        const std::uint32_t* word = words.data() + y * width;
        for (int x = 0; x < width; ++x, ++word, pixel += Image::BytesPerPixel) {
            WriteStraight(*word ? *word : NeighbourOf(word, x, y, width, height), pixel);
            // The neighbour lent only its colour; the pixel itself stays clear.
            if (!*word) pixel[3] = 0;
        }
    }
    return bytes;
}

}  // namespace

std::vector<std::uint8_t> Svg::Pixels() const {
    const std::string name = CacheNameOf(text);
    if (auto kept = PictureCache::Find(name, static_cast<std::size_t>(width * height * Image::BytesPerPixel))) {
        return std::move(*kept);
    }
    const auto start = std::chrono::steady_clock::now();
    std::vector<std::uint8_t> pixels = Rasterise();
    // The clock covers the drawing alone, not the search in the cache.
    if (std::chrono::steady_clock::now() - start > SlowDrawing) PictureCache::Keep(name, pixels);
    return pixels;
}

std::vector<std::uint8_t> Svg::Rasterise() const {
    GError* error = nullptr;
    const auto* source = reinterpret_cast<const guint8*>(text.data());
    const auto drawing = Owned(rsvg_handle_new_from_data(source, text.size(), &error), g_object_unref);
    if (!drawing) FailWith(error);

    // Starts out clear, and is declared before the surface that draws into it, so it is freed
    // after it.
    std::vector<std::uint32_t> words(static_cast<std::size_t>(width * height));
    auto* target = reinterpret_cast<unsigned char*>(words.data());
    const auto surface = Owned(
        cairo_image_surface_create_for_data(target, CAIRO_FORMAT_ARGB32, width, height, width * Image::BytesPerPixel),
        cairo_surface_destroy);
    const auto painter = Owned(cairo_create(surface.get()), cairo_destroy);
    const RsvgRectangle whole{0, 0, static_cast<double>(width), static_cast<double>(height)};
    if (!rsvg_handle_render_document(drawing.get(), painter.get(), &whole, &error)) FailWith(error);
    // Cairo may hold drawing back until this call, and the words are read directly next.
    cairo_surface_flush(surface.get());
    return InImageOrder(words, width, height);
}

}  // namespace engine
