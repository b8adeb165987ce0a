#pragma once

#include <optional>
#include <span>
#include <string_view>

#include "game/battle/zombies/ZombieModel.hpp"
#include "game/battle/zombies/animation/AnimGlobalState.hpp"

namespace game {

struct ZombieRecord;

/// How the battle starts a kind of zombie.
enum class StartKind {
    None,      ///< it cannot come on
    Walker,    ///< at its spawn point, with a way point and a course
    Brute,     ///< at its spawn point, straight for the player
    Crawler,   ///< on the ceiling route of its spawn point's number
    Flyer,     ///< on the fly route of that number
    Troll,     ///< on a route of its own choice
    Butcher,   ///< by a jump, in a scene that has a place for that
    Standing,  ///< at its spawn point, however others appear there
};

/// How much of a boss a kind is. Each rank has all that is said of the ranks before it.
enum class BossRank {
    None,
    Star,      ///< no skill takes its head or burns more than a share of its health
    Boss,      ///< it comes on once, and not again among a boss's servants
    Champion,  ///< its death wins the battle, and it leaves no body
    Trophy,    ///< its death counts for the achievements of boss killers
};

/// The missions that settle a kind's model whatever their waves say.
enum class AlwaysIn { None, Endless, EndlessAndAR };

/// When a battle's load settles a kind's model. One without a step is settled with its template.
struct KindLoading {
    int step = 0;
    std::string_view caption;  ///< on the loading screen; may be empty
    AlwaysIn alwaysIn = AlwaysIn::None;
};

/// What moves a model on the stage of the previews.
enum class StageMotion { Clips, Animator, SnakeHeads };

/// How a kind is introduced before a battle.
struct KindStage {
    std::string_view name;  ///< in English; empty for one that is never introduced
    StageMotion motion = StageMotion::Clips;
    float scale = 200;
    std::optional<float> y, z;  ///< in place of the stage point's
};

/// What is true of all zombies of a kind. Its behaviour is in its class.
struct ZombieKind {
    ZombieModel model = ZombieModel::None;
    StartKind start = StartKind::None;
    int nameId = 1013;  ///< the text id of its name; else it goes by that of the common zombie
    BossRank boss = BossRank::None;

    // Its looks.
    std::string_view prefab;                ///< its template
    std::string_view bundle;                ///< that brings the template; empty for a built-in one
    std::string_view meshes;                ///< what the names of its meshes' objects begin with
    std::string_view meshFolder;            ///< empty for one that has its highest level of detail alone
    std::optional<AnimGlobalState> family;  ///< none for one that has no animation tables

    // What can happen to it.
    bool burns = false;  ///< it is seen to burn
    /// What its loose limbs in "Zombies/ZombiePartAsset" begin with; empty when it keeps them.
    std::string_view pieces;
    bool leavesNoBody = false;

    // Where it is met.
    bool isInEveryEndless = false;  ///< endless and AR missions draw their waves as they go
    KindLoading loading;
    KindStage stage;
    std::string_view warning;      ///< the picture that warns of it among a battle's zombies; may be empty
    std::string_view bossWarning;  ///< the one for a battle whose boss it is; may be empty

    /// Whether it is seen to lose its head and limbs.
    bool LosesLimbs() const { return !pieces.empty(); }

    static std::span<const ZombieKind> All();
    /// One without a template for a model that no zombie has.
    static const ZombieKind& Of(ZombieModel model);
    static const ZombieKind& Of(const ZombieRecord& zombie);
};

}  // namespace game
