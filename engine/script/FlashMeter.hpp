#pragma once

#include <array>

namespace engine {

class Image;

/// Measures how much of the screen flashes, which can bring on seizures. It goes by the mean brightness of small
/// fields, since edges flicker wherever the view shakes.
class FlashMeter {
public:
    /// The next picture of one second.
    void Add(const Image& picture);

    /// The share, 0 to 1, of the fields that have grown brighter or darker by a tenth of the full range more than three
    /// times.
    float FlashingShare() const;

private:
    static constexpr int Columns = 32;
    static constexpr int Rows = 18;

    struct Field {
        float brightness =
            -1;  ///< where it last turned from growing brighter to growing darker, or back; below 0 at first
        bool grows = false;
        int changes = 0;

        void Follow(float next);
    };
    std::array<Field, Columns * Rows> fields;
};

}  // namespace engine
