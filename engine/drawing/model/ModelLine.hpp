#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Math.hpp"

// What the lines of a model or kit say, as plain data.

namespace engine {

/// A colour as it is written: by its digits or by a name.
struct ColourWord {
    std::string name;  ///< empty when the digits are given
    Colour colour;
    bool shines = false;  ///< it needs no light
};

/// Colours of which chance takes one.
using ColourChoice = std::vector<ColourWord>;

/// What a line hands down to the solids that it leads to. What is left out stays as it was.
struct ModelStyle {
    struct NamedColour {
        std::string name;
        ColourChoice choice;
    };

    std::vector<ColourChoice> bands;  ///< the solid's colours from its first ring on; the last serves the rest
    std::vector<NamedColour> names;
    std::optional<std::string> bone;
    std::optional<std::string> subMesh;
    std::optional<float> mottle;  ///< the share by which a face may be lighter or darker
    std::optional<float> wear;    ///< multiplies the colour of bevels
};

/// Where a line's solid or group stands, and how often.
struct ModelPlacing {
    struct Series {
        int count = 1;
        Vec3 step;
    };
    struct Scatter {
        int count = 1;
        Vec2 reach;  ///< along x and z, either way
    };

    Vec3 at;
    Vec3 turn;
    Vec3 scale{1};
    Vec3 askew;  ///< the degrees by which each copy may be turned further, either way
    Series repeat;
    Series rows;
    std::optional<Scatter> scatter;
    float chance = 1;         ///< that a copy is there
    bool isMirrored = false;  ///< every copy has a twin across x
    bool isFine = false;      ///< left out of the coarse level
};

/// One of the five solids, round its own origin.
struct ModelSolid {
    enum class Kind { Box, Slab, Loft, Pipe, Ball };

    Kind kind = Kind::Box;
    Vec3 size{1};  ///< of a box or ball; x is also a slab's width
    /// A slab's outline (z, y), a loft's rings (y, radius along x, radius along z, shift along z) or a pipe's path
    /// (x, y, z, radius).
    std::vector<Vec4> points;
    int sides = 8;
    float bevel = 0;
    float taper = 1;  ///< the width at the top, as a share of that at the bottom
    float rough = 0;  ///< how far each corner may move
    float rag = 0;    ///< how far the teeth of the last ring hang down
    float stain = 0;  ///< the share of faces that are bloody
};

struct ModelGroup;

struct ModelLine {
    enum class Kind {
        Solid,
        Use,      ///< places a group
        Include,  ///< runs the loose lines of a kit as if they stood here
        With,     ///< its style holds for the rest of the group
        Default   ///< the same, but only for what nobody has set
    };

    Kind kind = Kind::Solid;
    int number = 0;
    std::uint64_t seed = 0;  ///< of its words, so that a change to one line leaves the chance of the others alone
    ModelStyle style;
    ModelPlacing placing;
    ModelSolid solid;
    std::shared_ptr<const ModelGroup> group;
};

/// A named group, or the loose lines of a file.
struct ModelGroup {
    std::string file;
    std::vector<ModelLine> lines;
    int nesting = 0;  ///< how many levels of groups lie below it
};

}  // namespace engine
