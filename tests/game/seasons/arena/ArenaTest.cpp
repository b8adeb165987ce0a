/*
 * Plays arena fights on the booted game and checks covers, gear, damage, scoring, bot decisions
 * and the player's controls. A test boots a fight, usually settles the fighters in a quiet state,
 * sets fields directly and then steps frames or calls the action under test. Where the outcome
 * depends on chance, the next draws are scripted in the order in which the code takes them. The
 * fighters share one battle and one random source, so what a step leaves behind, such as hit
 * points, protection or the last state, carries over unless it is reset.
 */
#include "engine/app/App.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/drawing/Camera.hpp"
#include "engine/drawing/Drawable.hpp"
#include "engine/drawing/Particles.hpp"
#include "engine/drawing/SkinnedRenderer.hpp"
#include "engine/navigation/NavAgent.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/hits/FastCollider.hpp"
#include "game/battle/hud/BattleScreens.hpp"
#include "game/battle/hud/MainUIEvent.hpp"
#include "game/battle/hud/RadaObjectController.hpp"
#include "game/config/gear/ConfigDamageLimitByGear.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/seasons/arena/GearLook.hpp"
#include "game/seasons/arena/PVPMoveIcon.hpp"
#include "game/seasons/arena/PvPBattleBox.hpp"
#include "tests/game/seasons/arena/Arena.hpp"

namespace game {
namespace {

using State = BattlePlayer::State;
using enum BattlePlayer::State;
using ::testing::Contains;

// Delivers the hit straight to the collider on the named bone. Aim and obstacles play no part, and
// the caller decides which part of the body is struck.
void Hit(BattlePlayer& victim, BattlePlayer& shooter, std::string_view bone) {
    const Ref<SceneObject> part = victim.Object().Descendant(bone);
    part->Get<FastCollider>()->BeHit({shooter.Object(), part, part->Position(), 5});
}

/// In its cover, and out of the decisions of this test.
void Settle(BattlePlayer& fighter) {
    // A dead fighter holds no cover, so it has to come back and finish appearing before it can be
    // put into hiding.
    if (fighter.IsIn(STATE_DEAD)) fighter.RespawnNow();
    EXPECT_TRUE(RunUntil([&] { return !fighter.IsIn(STATE_DEAD) && !fighter.IsIn(STATE_APPEAR); }));
    fighter.sm->SwitchState(STATE_HIDE);
    // The fields are set after the switch, so nothing done on entering the state can override
    // them. The long timer keeps the fighter from moving on during the test.
    fighter.timer = 1000;
    fighter.inShadow = false;
    fighter.Hp = fighter.MaxHP;
    // Protection left over from a respawn would swallow the hits that follow.
    fighter.timeEndProtected = 0;
}

// ---- A whole fight

TEST(ArenaFight, NobodySharesACoverAndNoBotStaysStuckWhileAnIdlePlayerComesLast) {
    const Fighters& fighters = BootToArena(10);
    ASSERT_EQ(fighters.size(), 11U);
    const Ref<BattlePlayer> player = Player().battlePlayer;

    // A fighter's entry starts as state 0 since frame 0, so the first frame needs no special case.
    std::map<BattlePlayer*, std::pair<int, int>> lastChange;  // of the state, and when
    int longestStay = 0;
    // At 60 frames a second this is a minute and a half of fighting.
    for (int frame = 0; frame < 90 * 60; ++frame) {
        RunFrames();
        for (const Ref<BattlePlayer> fighter : fighters) {
            const int state = fighter->sm->cur_state();
            auto& [lastState, since] = lastChange[&*fighter];
            // The exchange stores the new state and returns the old one, so the start frame moves
            // only when the two differ. The stay is then the current frame minus that start.
            if (std::exchange(lastState, state) != state) since = frame;
            if (fighter != player) longestStay = std::max(longestStay, frame - since);
            const Ref<BattleObstacle> cover = fighter->hidingObs();
            // A fighter holds a cover in every state but death, also while it runs, because the
            // next cover is taken at the start of the run.
            ASSERT_EQ(static_cast<bool>(cover), state != STATE_DEAD) << frame;
            // A cover names a single holder. If two fighters claimed the same one, this would fail
            // for one of them.
            if (cover) ASSERT_EQ(cover->hidingPlayer, fighter) << frame;
        }
    }

    int kills = 0, deaths = 0, best = 0;
    for (const Ref<BattlePlayer> fighter : fighters) {
        kills += fighter->killCount;
        deaths += fighter->DeadCount;
        best = std::max(best, fighter->Score);
    }
    // The limit is 40 seconds in one state. The idle player is left out of the measure, since
    // hiding throughout is what it does.
    EXPECT_LT(longestStay, 40 * 60);
    EXPECT_EQ(kills, deaths);
    EXPECT_GT(kills, 6);
    // A plain kill scores 40, so a best score above 80 takes more than two of them.
    EXPECT_GT(best, 80);
    EXPECT_EQ(player->Score, 0);
}

TEST(ArenaFight, HasNoMoreBotsThanCoversForEverybodyToComeBackTo) {
    // Asking for 40 bots gets fewer. Counting the player, the fighters number one less than the
    // covers, so a cover stays free even when everybody is standing.
    EXPECT_EQ(BootToArena(40).size(), Gameplay::instance()->GetBattleObstacles().size() - 1);
}

TEST(ArenaGear, ShowsOnItsPartOfTheBodyAndTheLastPieceOnTheBareSkinToo) {
    // The gear table mixes two materials, which lets the colours tell the pieces apart.
    const Ref<SkinnedRenderer> body = BootToArena(1)[0]->skin;
    const auto colourOf = [&](PlayerMaterialEnum part) {
        return body->materials.at(static_cast<std::size_t>(part))->colour;
    };
    EXPECT_NE(colourOf(PlayerMaterialEnum::Head), colourOf(PlayerMaterialEnum::Legs));
    EXPECT_EQ(colourOf(PlayerMaterialEnum::NotUse), colourOf(PlayerMaterialEnum::Legs));
}

// ---- Hits and scores

TEST(ArenaHits, TakeWhatGunAndGearSayAndScoreTheBestOfAShot) {
    const Fighters& fighters = BootToArena(3);
    BattlePlayer &shooter = *fighters[0], &victim = *fighters[1], &other = *fighters[2];
    for (const Ref<BattlePlayer> fighter : fighters) Settle(*fighter);
    // A round 100 makes the effect of the draw and of the gear limits easy to read off.
    shooter.currentWeapon->rec.damage = 100;
    EXPECT_EQ(victim.MaxHP, 600);

    // The limits lie on either side of the gun's 100: the first lifts a bullet to 130, the second
    // cuts it to 50.
    DamageLimitByGearRecord low{.MinDamage = 130, .MaxDamage = 500}, high{.MinDamage = 1, .MaxDamage = 50};
    const struct {
        Row<DamageLimitByGearRecord> limit;
        // The draw shifts the damage: -10 turns 100 into 90, and 9 turns it into 109. With a draw
        // of 0 the gear limit alone decides.
        double chance;
        int damage;
    } bullets[] = {{nullptr, -10, 90}, {nullptr, 9, 109}, {low, 0, 130}, {high, 0, 50}};
    for (const auto& bullet : bullets) {
        victim.Hp = victim.MaxHP;
        victim.damageLimited = bullet.limit;
        // A bullet uses up one draw, so the script is renewed for each case.
        Random::Shared().Script({bullet.chance});
        Hit(victim, shooter, "Bip001 Spine2");
        EXPECT_EQ(victim.MaxHP - victim.Hp, bullet.damage);
    }

    // One shot that hits a head and two bodies counts as its best hit, a kill as the kill alone.
    const auto scoreOf = [&](auto shot) {
        const int before = shooter.Score;
        // Hits gather in this field until the check after the shot pays them out. Clearing it
        // keeps points from earlier direct hits out of the result.
        shooter.curPVPScoreInShot = 0;
        shot();
        shooter.CheckPVPScoreAfterShot();
        RunFrames(1);
        return shooter.Score - before;
    };
    victim.damageLimited = nullptr;
    EXPECT_EQ(scoreOf([&] {
                  Hit(victim, shooter, "Bip001 Spine2");
                  Hit(victim, shooter, "Bip001 Head");
                  Hit(other, shooter, "Bip001 Spine2");
              }),
              2);
    // With one hit point left, the next hit kills wherever it lands. A kill by the head pays 60
    // and one by the leg 40, without the points of the hit itself.
    victim.Hp = other.Hp = 1;
    EXPECT_EQ(scoreOf([&] { Hit(victim, shooter, "Bip001 Head"); }), 60);
    EXPECT_EQ(scoreOf([&] { Hit(other, shooter, "Bip001 L Calf"); }), 40);
    EXPECT_EQ(shooter.killCount, 2);
    EXPECT_TRUE(victim.IsIn(STATE_DEAD));
    EXPECT_EQ(scoreOf([&] { Hit(victim, shooter, "Bip001 Head"); }), 0) << "the dead take no hits";

    // A grenade takes its share whatever the gear, and two kills count once.
    for (BattlePlayer* target : {&victim, &other}) Settle(*target);
    // The limit of 50 would stop a bullet, yet the full 360 comes off and 600 becomes 240.
    victim.damageLimited = high;
    victim.TakeDamage(shooter, 360);
    EXPECT_EQ(victim.Hp, 240);
    // The second 360 exceeds the 240 left, and 600 is exactly what the other has, so both die. The
    // shot pays 40, not 80.
    EXPECT_EQ(scoreOf([&] {
                  victim.TakeDamage(shooter, 360);
                  other.TakeDamage(shooter, 600);
              }),
              40);

    Settle(victim);
    // The protection is a moment on the game clock, and hits before it cost no health and earn no
    // score.
    victim.timeEndProtected = Clock::GameTime() + 5;
    EXPECT_EQ(scoreOf([&] { Hit(victim, shooter, "Bip001 Head"); }), 0);
    EXPECT_EQ(victim.Hp, victim.MaxHP);
    Hit(shooter, shooter, "Bip001 Head");
    EXPECT_EQ(shooter.Hp, shooter.MaxHP) << "nobody hits himself";

    victim.timeEndProtected = 0;
    // Once the fight is won, even damage equal to full health changes nothing. The protection was
    // cleared first, so it cannot be the cause.
    Gameplay::instance()->WinAtOnce();
    EXPECT_EQ(scoreOf([&] { victim.TakeDamage(shooter, 600); }), 0) << "what goes off behind the result";
    EXPECT_EQ(victim.Hp, victim.MaxHP);
}

// ---- What a bot does next

TEST(ArenaBot, WeighsWhatItSeesAndHas) {
    const Fighters& fighters = BootToArena(3);
    BattlePlayer &bot = *fighters[0], &near = *fighters[1], &far = *fighters[2];
    for (const Ref<BattlePlayer> fighter : fighters) Settle(*fighter);
    // The player is the fourth fighter. In shadow it stays off the bot's list of targets, which
    // leaves the two placed by hand.
    Player().battlePlayer->inShadow = true;
    // High above the quay nothing stands between them.
    bot.Object().SetPosition({0, 60, 0});
    near.Object().SetPosition({0, 60, 8});
    far.Object().SetPosition({0, 60, 16});
    const auto haveBot = [&](int grenades, int aidKits) {
        bot.SetGrenadesCount(grenades);
        bot.SetAidKitCount(aidKits);
        // Grenades and kits won in the fight count apart from the bot's own, so they are zeroed to
        // make the stock exactly what was asked for.
        bot.SetGrenadeBattleBonus(0);
        bot.SetAidKitBattleBonus(0);
        bot.EvaluateSitutation();
    };

    haveBot(1, 1);
    // The scores are running totals, so a state's weight is the step up to its entry. Here hiding
    // weighs 5, shooting 300, running 5 and the grenade 100. An entry equal to the one before it
    // has no weight and cannot be drawn.
    EXPECT_THAT(bot.stateScores, ElementsAre(0, 0, 0, 5, 305, 310, 310, 310, 410, 410));
    EXPECT_THAT(bot.shootable, ElementsAre(fighters[1], fighters[2]));
    // A draw picks the first state whose total lies above it: 4 is below 5 and hides, 5 and 304
    // are below 305 and shoot, 305 runs, and 310 skips the equal totals and reaches the grenade.
    const struct {
        double draw;
        State chosen;
    } draws[] = {{4, STATE_HIDE}, {5, STATE_SHOOT}, {304, STATE_SHOOT}, {305, STATE_RUN}, {310, STATE_GRENADE}};
    for (const auto& [draw, chosen] : draws) {
        // The choice also depends on the last state, so it is cleared before each draw.
        bot.aiHistoryState = -1;
        Random::Shared().Script({draw});
        EXPECT_EQ(bot.chooseStateAfterEvaluation(), chosen) << draw;
    }

    // It declines to run again, and takes up the grenade that comes after.
    bot.percent_avoid_continuous_run = 50;
    for (const auto& [chance, chosen] : {std::pair{50., STATE_RUN}, {49., STATE_GRENADE}}) {
        bot.aiHistoryState = STATE_RUN;
        // The first draw, 306, lands on running. The second is held against the 50 per cent: 50
        // lets the bot run again, while 49 is below it and passes the choice to the next state
        // with weight.
        Random::Shared().Script({306, chance});
        EXPECT_EQ(bot.chooseStateAfterEvaluation(), chosen);
    }

    // Shot from behind, with an empty clip and a quarter of its health, the bot finds more reasons
    // to act.
    bot.gotShootFromBehind = true;
    bot.currentWeapon->bullets = 0;
    bot.Hp = bot.MaxHP / 4;
    haveBot(0, 1);
    // Running now weighs 110, from 305 to 415, and two further states weigh 200 each. With no
    // grenade left, that step is flat.
    EXPECT_THAT(bot.stateScores, ElementsAre(0, 0, 0, 5, 305, 415, 415, 615, 615, 815));
    haveBot(0, 0);
    // Without a kit one of the 200s goes, and 815 becomes 615.
    EXPECT_EQ(bot.scoreTotal, 615);

    // One who comes out counts as four metres nearer.
    far.Object().SetPosition({0, 60, 11});
    far.sm->SwitchState(STATE_SHOOT);
    bot.EvaluateSitutation();
    EXPECT_THAT(bot.shootable, ElementsAre(fighters[2], fighters[1]));
}

TEST(ArenaBot, WhoseWayIsBlockedForGoodStillComesToACover) {
    BattlePlayer& bot = *BootToArena(1)[0];
    Settle(bot);
    // With the agent off, path finding cannot carry the bot to its cover.
    bot.navAgent->SetOn(false);
    const Ref<BattleObstacle> from = bot.hidingObs();
    bot.sm->SwitchState(STATE_RUN);
    // The new cover is claimed on entering the run, before a step is taken.
    EXPECT_NE(bot.hidingObs(), from);
    ASSERT_TRUE(RunUntil([&] { return bot.IsIn(STATE_HIDE); }, 13 * 60));
    // This holds the bot in hiding while the half second brings it to rest.
    bot.timer = 1000;
    RunSeconds(0.5);
    EXPECT_LT(glm::distance(bot.Object().Position(), bot.hidingObs()->Object().Position()), 0.5f);
}

// ---- The player

class ArenaPlayer : public ::testing::Test {
protected:
    // Each test gets a new fight of two bots and the player, with everybody settled in cover.
    ArenaPlayer() : fighters(BootToArena(2)), player(*Player().battlePlayer) {
        for (const Ref<BattlePlayer> fighter : fighters) Settle(*fighter);
    }
    // The flag stays as set until the next call, so a test that holds the trigger has to let it go
    // itself.
    void HoldTrigger(bool isHeld) const { Hud()->isFireBtnPressed = isHeld; }
    bool Reaches(State state) const {
        return RunUntil([&] { return player.IsIn(state); });
    }

    // Members are initialised in the order of their declaration. The fighters must stay first,
    // because their initialiser boots the fight in which the player is then looked up.
    const Fighters& fighters;
    BattlePlayer& player;
};

TEST_F(ArenaPlayer, RunsToTheFreeCoverThatTheyLookAtAndGetsItsBox) {
    const Ref<BattleObstacle> from = player.hidingObs();
    Ref<BattleObstacle> to;
    // Several neighbours may be free, and the last one found is taken.
    for (const Ref<BattleObstacle> link : from->links)
        if (!link->hidingPlayer) to = link;
    ASSERT_TRUE(to);
    const Ref<PlayerController> controller = ZSystem::instance()->player;
    // The direction is measured from the camera, not from the fighter's body, because the view
    // decides which cover is looked at.
    const Vec3 way = to->Object().Position() - controller->mainCamera->Object().Position();
    controller->SetPlayerRotation(Facing(way));
    ASSERT_TRUE(RunUntil([&] { return player.lookingObs == to; }));
    RunFrames();
    EXPECT_TRUE(Hud()->obSwitchDir->IsActive());

    // The box is put back so that there is surely one to collect on arrival.
    to->battleBox->ReSpawn();
    Hud()->SwitchBtnOnClick();
    EXPECT_TRUE(player.IsIn(STATE_RUN));
    EXPECT_EQ(to->hidingPlayer, Ref<BattlePlayer>(player));
    EXPECT_FALSE(from->hidingPlayer) << "free at once";
    // Changing guns on the way must not keep the run from ending in the cover.
    player.SwitchGun();

    const int score = player.Score;
    ASSERT_TRUE(Reaches(STATE_HIDE));
    EXPECT_LT(glm::distance(player.Object().Position(), to->Object().Position()), 1);
    EXPECT_FALSE(to->isBattleBoxVisible);
    // The gift is left to chance, so any of its three forms will do: a grenade, a kit or a higher
    // score.
    EXPECT_TRUE(player.grenadeBattleBonus() == 1 || player.aidKitBattleBonus() == 1 || player.Score > score);

    // Each way on has its sign, which hides while somebody holds the cover.
    RunSeconds(1.5);
    const std::vector<Ref<PVPMoveIcon>> signs = Scenes::All<PVPMoveIcon>(Which::Active);
    EXPECT_EQ(signs.size(), to->links.size());
    for (const Ref<PVPMoveIcon> sign : signs) {
        EXPECT_THAT(to->links, Contains(sign->obstacle));
        // A sign is switched off, not removed, so the number of signs still matches the links when
        // a neighbour is taken.
        EXPECT_EQ(sign->moveicon->IsOn(), !sign->obstacle->hidingPlayer);
    }
}

TEST_F(ArenaPlayer, ShootsWhileTheTriggerIsHeldAndReloadsWhenTheClipIsEmpty) {
    player.ChooseWeapon(0);
    const int clip = player.currentWeapon->rec.maxClip;
    HoldTrigger(true);
    ASSERT_TRUE(Reaches(STATE_SHOOT));
    EXPECT_FALSE(player.inShadow);
    RunSeconds(1);
    // The fire rate is the time between shots in milliseconds, so a value of 100 would mean ten
    // shots a second. The margin of 2 allows for the start and end of the second.
    const double perSecond = 1000. / player.currentWeapon->rec.fireRate;
    EXPECT_NEAR(clip - player.currentWeapon->bullets, perSecond, 2);
    player.SwitchGun();
    EXPECT_EQ(player.currentWeapon, Row(player.weapons[0])) << "not while it shoots";

    ASSERT_TRUE(Reaches(STATE_RELOAD));
    // The clip fills at the end of the reload, so it is still empty on entering the state.
    EXPECT_EQ(player.currentWeapon->bullets, 0);
    // The trigger is let go so that the fighter returns to hiding and does not open fire again.
    HoldTrigger(false);
    ASSERT_TRUE(Reaches(STATE_HIDE));
    EXPECT_EQ(player.currentWeapon->bullets, clip);
    player.Reload();
    EXPECT_TRUE(player.IsIn(STATE_HIDE)) << "the clip is full";
    player.SwitchGun();
    EXPECT_EQ(player.currentWeapon, Row(player.weapons[1]));

    // A pump gun fires no faster when the trigger is pulled ten times a second.
    const int shells = player.currentWeapon->bullets;
    for (int frame = 0; frame < 120; ++frame) {
        // Five frames down and one up make ten pulls a second, twenty in the two seconds. About
        // two shells may go, so the gun's own pace sets the limit.
        HoldTrigger(frame % 6 < 5);
        RunFrames();
    }
    EXPECT_NEAR(shells - player.currentWeapon->bullets, 2, 1);
}

TEST_F(ArenaPlayer, SpendsWhatTheFightGaveBeforeTheirOwn) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetAidKitCount(3);
    hub->SetGrenadesCount(3);
    player.SetAidKitBattleBonus(1);
    player.SetGrenadeBattleBonus(1);
    player.Hp = 10;
    player.Heal();
    EXPECT_EQ(player.Hp, player.MaxHP);
    // The kit won in the fight was used, and the hub still has its three. The next one has to come
    // from there.
    EXPECT_EQ(hub->aidKitCount(), 3);
    player.Heal();
    EXPECT_EQ(hub->aidKitCount(), 2);

    // The first throw spends the bonus and leaves 3, the second takes one from the hub and leaves
    // 2.
    for (const int left : {3, 2}) {
        player.ThrowGrenade();
        EXPECT_TRUE(player.IsIn(STATE_GRENADE));
        ASSERT_TRUE(Reaches(STATE_HIDE));
        EXPECT_EQ(hub->grenadesCount(), left);
    }
}

TEST_F(ArenaPlayer, SeesWhatAKitAndAReloadHaveDone) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const MainUIEvent& hud = *Hud();
    hub->SetAidKitCount(3);
    player.Hp = player.MaxHP / 10;
    // Health was written directly, so the screen has to be told that it changed.
    hub->player->isChangeHP = true;
    player.currentWeapon->bullets = 1;
    RunFrames(2);
    EXPECT_TRUE(hud.btnAidEffect->IsActive() && hud.btnReloadEffect->IsActive());

    Hud()->BtnAidKitOnClick();
    // Filling the clip by hand skips the reload and its wait, and the screen notices by itself.
    player.currentWeapon->bullets = player.currentWeapon->rec.clipSize();
    RunFrames(2);
    EXPECT_EQ(hud.healthNum->Text(), ToText(player.MaxHP));
    EXPECT_FALSE(hud.btnAidEffect->IsActive() || hud.btnReloadEffect->IsActive());
}

TEST_F(ArenaPlayer, SpendsNoKitWhenDead) {
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->SetAidKitCount(3);
    player.Hp = 1;
    Hit(player, *fighters[0], "Bip001 Head");
    // The button is pressed after a deadly hit, so neither the stock nor the health of 0 may move.
    Hud()->BtnAidKitOnClick();
    EXPECT_EQ(hub->aidKitCount(), 3);
    EXPECT_EQ(player.Hp, 0);
}

TEST_F(ArenaPlayer, FightsOnWhileAnotherWindowHasTheFocus) {
    App::Focus(false);
    // Losing the focus must neither pause the fight nor slow the clock.
    RunFrames(2);
    EXPECT_EQ(ZSystem::instance()->gameCurState(), GameState::GAME_STATE_ACTION_PHRASE);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(ArenaPlayer, SeesAnArrowTowardEachWhoHitThem) {
    const Ref<BattlePlayer> first = fighters[0], second = fighters[1];
    Hit(player, *first, "Bip001 Spine2");
    RunSeconds(1.2);
    // The first shooter hits again after more than a second, and the second for the first time.
    // Both a renewed and a new arrow have to point at their shooter.
    for (const Ref<BattlePlayer> shooter : {second, first}) Hit(player, *shooter, "Bip001 Spine2");
    for (const Ref<BattlePlayer> shooter : {second, first}) EXPECT_TRUE(shooter->radar->PointsTo(shooter->Object()));
}

TEST_F(ArenaPlayer, FallsAndComesBackProtectedAfterElevenSecondsOrWhenPaidFor) {
    for (const bool isPaidFor : {false, true}) {
        player.Hp = 1;
        Hit(player, *fighters[0], "Bip001 Head");
        ASSERT_TRUE(player.IsIn(STATE_DEAD));
        // Death gives up the cover at once, leaving it to others.
        EXPECT_FALSE(player.hidingObs());
        if (isPaidFor) player.RespawnNow();
        if (!isPaidFor) {
            RunSeconds(2);
            EXPECT_FALSE(Hud()->IsActive()) << "the panel stands in its place";
            Gunfire::instance()->DrawBullet({}, 0.1f, -1);
            RunFrames(2);
            EXPECT_THAT(Gunfire::instance()->listPointTrail, IsEmpty()) << "shots are seen all the same";
        }
        // Two of the eleven seconds have already run above, so about nine remain. A paid return
        // takes no time.
        EXPECT_NEAR(FightUntil([&] { return player.IsIn(STATE_HIDE); }), isPaidFor ? 0 : 9, 0.1);
        EXPECT_EQ(player.Hp, player.MaxHP);
        EXPECT_TRUE(player.InProtect());
        EXPECT_TRUE(player.inShadow);
        // Without this the protection from the first return would stop the deadly hit of the
        // second round.
        player.timeEndProtected = 0;
    }
    EXPECT_EQ(player.DeadCount, 2);
    TakeLog();
}

}  // namespace
}  // namespace game
