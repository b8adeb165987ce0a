#pragma once

#include <array>

namespace engine {

class Image;

/// Measures how much flashes within a second, which can bring on seizures; saturated red does so by itself, however
/// dark. It goes by the mean colour of small fields, since edges flicker wherever the view shakes.
class FlashMeter {
public:
    /// The largest share, 0 to 1, that flashed within one second, and the number of that second's last picture.
    struct Peak {
        float share = 0;
        int picture = 0;
    };

    /// The next picture; 60 make a second.
    void Add(const Image& picture);

    /// Our own rule, which is strict on what is spread wide: of the whole screen, what grows brighter or darker by a
    /// tenth of the full range more than three times, or turns to saturated red or from it as often.
    const Peak& OfScreen() const { return ofScreen; }

    /// The international rule: of any 10 degrees of sight, which are a third of the screen's width and height, what
    /// flashes more than three times. A flash is a change by a tenth of the full light, or to saturated red, and the
    /// change back.
    const Peak& OfSight() const { return ofSight; }
    static constexpr float TooMuchOfSight = 0.25f;

private:
    // A third of each is whole.
    static constexpr int Columns = 33;
    static constexpr int Rows = 18;

    struct Level {
        float value;
        bool matters;  ///< only a change between two levels of which one matters is counted
    };
    struct Trace {
        Level lowest{2, false};  ///< since the last change, as the highest; all levels lie between 0 and 1
        Level highest{-1, false};
        bool grows = false;
        std::array<int, 7> changes{};  ///< the pictures that brought the last ones, latest first; 0 for none

        void Follow(const Level& next, float leastChange, int picture);
        /// In the second that ends with the picture.
        bool ChangedMoreThan(int times, int picture) const;
    };
    struct Field {
        Trace brightness;
        Trace light;
        Trace redness;
    };

    /// Finds the largest share of any area of so many columns and rows that changed more often, by this trace or in
    /// redness.
    void Measure(Peak& peak, int columns, int rows, Trace Field::*trace, int mostChanges) const;

    std::array<Field, Columns * Rows> fields;
    int pictures = 0;
    Peak ofScreen;
    Peak ofSight;
};

}  // namespace engine
