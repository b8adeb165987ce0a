#pragma once

#include <vector>

#include "game/framework/SingletonMono.hpp"

namespace game {

enum class HoleType { None, Down, Up };

/// Marks a hole that zombies could come out of. Nothing carries it.
class ZHole : public Component {
public:
    HoleType holeType = HoleType::None;

    static void Describe(ClassList<ZHole>& it);
};

/// Holds the holes at and below its object.
class HoleManager : public SingletonMono<HoleManager> {
public:
    std::vector<Ref<ZHole>> holesDown, holesUp;

    void Init();

    /// One by chance; none when the scene has no such hole.
    Ref<ZHole> getHoleDown() const { return AnyHoleOf(holesDown); }
    Ref<ZHole> getHoleUp() const { return AnyHoleOf(holesUp); }

    static void Describe(ClassList<HoleManager>&) {}

private:
    static Ref<ZHole> AnyHoleOf(const std::vector<Ref<ZHole>>& holes);
};

}  // namespace game
