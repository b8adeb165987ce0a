#include "engine/drawing/Particles.hpp"
#include "engine/scene/ObjectPool.hpp"
#include "game/battle/effects/EffectPoolManager.hpp"
#include "game/battle/zombies/animation/AnimationManager.hpp"
#include "game/battle/zombies/body/ZombieDissolve.hpp"
#include "game/battle/zombies/body/ZombieEffect.hpp"
#include "game/battle/zombies/body/ZombieHieghtController.hpp"
#include "game/battle/zombies/body/ZombieSbApEffControl.hpp"
#include "game/config/gear/ConfigSkillSpAb.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "tests/game/battle/zombies/Bodies.hpp"

namespace game {
namespace {

/// The names of the effects that a flush takes from the pool.
std::vector<std::string> Flush() {
    const Ref<ObjectPool> pool = EffectPoolManager::instance()->pool;
    pool->ReturnAll();
    ZombieEffect::instance()->Update();
    std::vector<std::string> names;
    for (const Ref<SceneObject> effect : pool->Out()) names.push_back(effect->name);
    return names;
}

std::string NameOfCopy(EffectID effect) {
    const std::string path = ZUtil::GetPathEffByID(effect);
    return path.substr(path.rfind('/') + 1) + std::string(CopySuffix);
}

bool ShowsAnAbility(Ref<ZombieBase> zombie) {
    return static_cast<bool>(zombie->Object().Below<Particles>(Which::Active));
}

TEST(ZombieEffects, WaitForTheFlush_WhereTheLastRequestForAPointCounts) {
    const Ref<ZombieBase> zombie = Meet(DoorBearer);
    const Ref<ZombieEffect> effects = ZombieEffect::instance();
    const Ref<ZombiePartDetectOnHit> shield = PartOf(zombie, ZombiePart::Shield);
    effects->PlayEffectExplosionZombie({1, 0, 0});
    effects->PlayEffectByPart({2, 0, 0}, ZombiePart::Shield, shield);
    effects->PlayEffectZombiePartDead({1, 0, 0});
    zombie->zombieEquipment->ShieldId = 402;
    effects->PlayEffectByPart({3, 0, 0}, ZombiePart::Shield, shield);
    EXPECT_THAT(Flush(), ElementsAre(NameOfCopy(EffectID::ZombiePartDead), NameOfCopy(EffectID::GunHitWoodShield),
                                     NameOfCopy(EffectID::GunHitIronShield)));
    EXPECT_THAT(Flush(), IsEmpty());
}

TEST(Abilities, IceHitsOnce_ThenEachSecond_AndHoldsForTheSkinsSeconds) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    zombie->curLArmHP = zombie->curRArmHP = zombie->curLLegHP = zombie->curRLegHP = 500;
    const SkillSpAbConfig ice{.totalDam = 20, .timeAlive = 5, .damPerSecond = 3};
    zombie->zombieSbApEffControl->InitializeSpAb(ice, {}, Skill_Type::Ice, true, 3);
    EXPECT_EQ(zombie->curTotalHP, 980);
    RunSeconds(2.9);
    EXPECT_TRUE(zombie->beingFrozen);
    EXPECT_TRUE(ShowsAnAbility(zombie));
    RunSeconds(2);
    EXPECT_FALSE(zombie->beingFrozen);
    EXPECT_FALSE(ShowsAnAbility(zombie));
    EXPECT_EQ(zombie->curTotalHP, 971);
}

TEST(Abilities, LightningSlowsUntilItEndsOrAnotherTakesItsPlace_AndOnlyTheFireAbilityKillsOutright) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    const SkillSpAbConfig ability{.totalDam = 1, .instancekill = 1, .timeAlive = 2, .specialEff = 30};
    const auto cast = [&](Skill_Type type) {
        zombie->zombieSbApEffControl->InitializeSpAb(ability, {}, type, true, 0);
    };
    cast(Skill_Type::Lightning);
    RunSeconds(1.5);
    EXPECT_FLOAT_EQ(zombie->animManager->curAnimSpeed, 0.3f);
    RunSeconds(0.6);
    EXPECT_EQ(zombie->animManager->curAnimSpeed, 1);

    cast(Skill_Type::Lightning);
    cast(Skill_Type::FireEnvir);
    EXPECT_EQ(zombie->animManager->curAnimSpeed, 1);
    EXPECT_FALSE(zombie->isDead());
    cast(Skill_Type::Fire);
    EXPECT_TRUE(zombie->isDead());
}

TEST(Dissolve, EatsTheZombieAway_WhichIsWholeInItsNextLife) {
    const Ref<ZombieBase> zombie = Meet(Drifter);
    const Ref<ZombieDissolve> dissolve = zombie->Object().Get<ZombieDissolve>();
    dissolve->m_fDestruktionSpeed = 0.4f;
    const Ref<Renderer> skin = zombie->skinnedMesh.at(0)->Get<Renderer>();
    const Ref<Material> flesh = skin->SharedMaterial();
    dissolve->Dissolve();
    RunSeconds(1.7);
    EXPECT_EQ(skin->SharedMaterial()->dissolveFrom, "_Amount");
    EXPECT_NEAR(skin->ownValues.Number("_Amount").value(), 0.68f, 0.01f);
    RunSeconds(0.1);
    EXPECT_FALSE(zombie->IsLiving());

    zombie->OnZombieInit.Raise();
    EXPECT_EQ(skin->SharedMaterial(), flesh);
}

TEST(RaisedGround, LiftsAZombieInAThirdOfASecond_WithoutHoldingItBack) {
    const Ref<SceneObject> zombie = Scenes::Make("Zombie");
    const Ref<ZombieHieghtController> lift = zombie->Add<ZombieHieghtController>();
    lift->ObjEnter(0.5f);
    for (int frame = 0; frame < 20; ++frame) {
        zombie->Move({0.1f, 0, 0});
        lift->ObjStay(0.5f);
        RunFrames();
    }
    EXPECT_THAT(zombie->Position(), IsNear(Vec3(2, 0.5f, 0), 1e-4f));
    zombie->Move({0.1f, -0.04f, 0});  // towards its way below that ground
    lift->ObjStay(0.5f);
    EXPECT_EQ(zombie->Position().y, 0.5f);
    lift->ObjExit();
    RunFrames(20);
    EXPECT_EQ(zombie->Position().y, 0);
}

}  // namespace

}  // namespace game
