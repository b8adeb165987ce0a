#pragma once

#include <array>

namespace engine {

class Image;

/// Measures how much of the screen flashes, which can bring on seizures; saturated red does so by itself, however dark.
/// It goes by the mean colour of small fields, since edges flicker wherever the view shakes.
class FlashMeter {
public:
    /// The next picture of one second.
    void Add(const Image& picture);

    /// The share, 0 to 1, of the fields that have grown brighter or darker by a tenth of the full range more than three
    /// times, or have turned to saturated red or from it as often.
    float FlashingShare() const;

private:
    static constexpr int Columns = 32;
    static constexpr int Rows = 18;

    struct Trace {
        float value = -1;  ///< where it last turned from growing to shrinking, or back; below 0 at first
        bool matters = false;
        bool grows = false;
        int changes = 0;

        /// Only a change between two values of which one matters is counted.
        void Follow(float next, bool nextMatters, float leastChange);
    };
    struct Field {
        Trace brightness;
        Trace redness;
    };
    std::array<Field, Columns * Rows> fields;
};

}  // namespace engine
