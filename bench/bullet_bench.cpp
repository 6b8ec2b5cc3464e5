/*
 * Measures what flying bullets cost in three setups that share one world. CountBullets times a
 * frame with nothing in the air, then five pools, then a set like the last boss's, and subtracts
 * the empty time from both. CompareManyTargets sets 10,000 bullets against plain arrays with a
 * grid, and both sides ask which of 71 targets are touched. Each setup must be cleared away before
 * the next is timed.
 */
#include <array>

#include "bullets/bullet_motion.h"
#include "compare.h"
#include "host/app.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/battle_area.h"
#include "stages/final_boss/final_stage.h"

namespace bench {
namespace {

using host::Vec2;
using pellorin::BattleArea;

// The row titles spell out the totals, 5 * 1000 as "5,000 bullets", so a change here needs a
// change there.
constexpr int kPools = 5, kBullets = 1000;
constexpr int kBulletsInAll = 10000, kTargets = 71;
// The host gets the target's radius alone, while the bare loop compares the whole distance between
// the centres.
constexpr float kTargetRadius = 0.3f, kHitDistance = 0.5f;  // units

struct Stage : host::Component {
    void FixedUpdate(float) override { pellorin::BulletHellFaction::FixedUpdateAll(); }
};

// Distributes the bullets evenly over the stage, so that all keep flying.
Vec2 PlaceOf(int index, int count) {
    constexpr float kTurnAngle = 2.4f;  // radians from one to the next, on a spiral outwards
    const float turn = static_cast<float>(index) * kTurnAngle;
    // The square root keeps the density even: a quarter of the bullets lies within half the
    // radius, which is a quarter of the area. Index 0 lands in the centre, and count must not be
    // zero.
    return Vec2{std::cos(turn), std::sin(turn)} *
           (BattleArea::kHalfSize.y * 0.9f *
            std::sqrt(static_cast<float>(index) / static_cast<float>(count)));
}

// Searches the first bullet that touches each target.
struct Targets : host::Component {
    void Update(float) override {
        int touched = 0;
        for (int i = 0; i < kTargets; ++i) {
            touched +=
                pellorin::BulletHellFaction::Monster.CollideFirstWith(kTargetRadius, PlaceOf(i, kTargets))
                    .IsValid();
        }
        Use(static_cast<float>(touched));
    }
};

// The same with arrays and a grid.
struct Bare {
    static constexpr int kCells = 16;  // half a unit each, in both directions
    std::vector<Vec2> Places{kBulletsInAll}, Speeds{kBulletsInAll, Vec2{0.001f, 0}};
    // Parentheses matter here: braces would make a list with the single element 10000.
    std::vector<int> Next = std::vector<int>(kBulletsInAll);
    std::array<int, kCells * kCells> First{};

    static int Line(float place) { return static_cast<int>(place * 2 + kCells / 2); }
    static int CellOf(Vec2 place) { return Line(place.x) + Line(place.y) * kCells; }
    void Step() {
        // -1 marks an empty cell and also ends each chain, so the heads must be reset before the
        // bullets are linked in again. Next needs no reset, since the loop overwrites every entry.
        First.fill(-1);
        for (int i = 0; i < kBulletsInAll; ++i) {
            Places[i] += Speeds[i] * host::kFrameSeconds;
            int& first = First[CellOf(Places[i])];
            // Puts the bullet at the head of its cell's chain: if 7 was the head, bullet 12
            // replaces it and Next[12] becomes 7.
            Next[i] = std::exchange(first, i);
        }
        int touched = 0;
        for (int target = 0; target < kTargets; ++target) {
            touched += IsTouched(PlaceOf(target, kTargets));
        }
        Use(static_cast<float>(touched));
    }
    // A target reaches into the cells around its own.
    bool IsTouched(Vec2 place) const {
        // Half a unit is the width of one cell, so this looks one cell to each side, at three by
        // three cells.
        for (int y = Line(place.y - kHitDistance); y <= Line(place.y + kHitDistance); ++y) {
            for (int x = Line(place.x - kHitDistance); x <= Line(place.x + kHitDistance); ++x) {
                for (int bullet = First[x + y * kCells]; bullet >= 0; bullet = Next[bullet]) {
                    if ((Places[bullet] - place).LengthSquared() <= kHitDistance * kHitDistance) {
                        return true;
                    }
                }
            }
        }
        return false;
    }
};

void CompareManyTargets(host::Object& prefab) {
    for (int pool = 0; pool < kBulletsInAll / kBullets; ++pool) {
        auto bullets = std::make_shared<pellorin::BulletHellManagerLinner>();
        bullets->Init(kBullets, prefab);
        for (int i = 0; i < kBullets; ++i) {
            // Pool 3 gets the places 3, 13, 23 and so on, so each pool is spread over the whole
            // circle instead of holding one ring.
            bullets->Emit(PlaceOf(i * kBulletsInAll / kBullets + pool, kBulletsInAll), {0.001f, 0});
        }
    }
    host::CreateObject("Targets").Add<Targets>();
    Bare bare;
    for (int i = 0; i < kBulletsInAll; ++i) {
        bare.Places[i] = PlaceOf(i, kBulletsInAll);
    }
    Compare(
        "10,000 bullets against 71 targets, hits and the painter included", 3, [] { host::StepFrame(); },
        [&] { bare.Step(); });
}

// All bullet pools of the last boss, as a frame of his fight moves them: turrets, healing streams, and the
// shots of his actions. Each action searches its own shots.
struct LastBoss : host::Component {
    static constexpr int kActions = 4, kRings = 34;

    pellorin::final_boss::TurretBullets Turrets[2];
    std::vector<std::unique_ptr<pellorin::final_boss::BulletsEffect>> Streams;
    std::vector<std::shared_ptr<pellorin::final_boss::BulletPool>> Pools;
    // The lists that TriggerBullets gets in each frame: both turrets and both pools, but not the
    // streams.
    pellorin::final_boss::BulletList ToHero;

    void Start() override {
        constexpr const char* kPrefab = "LastBossBullet";
        for (pellorin::final_boss::TurretBullets& turret : Turrets) {
            turret.BulletInit(kPrefab);
            for (int ring = 0; ring < kRings; ++ring) {
                turret.Emit(4, {}, 1);
            }
            ToHero.push_back(turret.Bullets());
        }
        for (int i = 0; i < 2; ++i) {
            auto& stream =
                Streams.emplace_back(std::make_unique<pellorin::final_boss::BulletsEffect>(kPrefab));
            for (pellorin::final_boss::Bullet& bullet : stream->Bullets()->Bullets()) {
                stream->Emit(0, {});
                bullet.Tint = host::Color();
            }
        }
        for (int count : {1000, 1000}) {
            ToHero.push_back(
                Pools.emplace_back(std::make_shared<pellorin::final_boss::BulletPool>(kPrefab, count)));
            int index = -1;
            for (int i = 0; i < count; ++i) {
                pellorin::final_boss::Bullet& bullet = Pools.back()->Next(index);
                // The address of the entry stands for the action, so bullet 5 belongs to
                // Actions[1]. These pointers lead into this component, which therefore must not be
                // copied or moved once it has started.
                bullet.caller = &Actions[i % kActions];
                bullet.velocity = {0.001f, 0};
                bullet.Place(PlaceOf(i, count));
            }
        }
    }
    void Update(float dt) override {
        for (pellorin::final_boss::TurretBullets& turret : Turrets) {
            turret.Update(dt);
        }
        for (const auto& stream : Streams) {
            stream->Update(dt, {1000, 0});
        }
        for (const auto& pool : Pools) {
            // By reference, because a copy would have another address and match no bullet.
            for (const int& action : Actions) {
                pool->ForEachOfCaller(&action, [dt](pellorin::final_boss::Bullet& bullet) {
                    bullet.SpeedUp(1.02f, 1e-6f);
                    bullet.Move(dt);
                });
            }
        }
        pellorin::SceneDataFinalStage::TriggerBullets({100, 100}, ToHero, nullptr, 0.1f);
    }

private:
    int Actions[kActions] = {};
};

}  // namespace

// All costs of bullets in a frame: their movement, the ground, and passing them to the renderer.
void CountBullets() {
    host::StartHost();
    host::CreateObject("Main Camera").Add<host::Camera>();
    // Exists before the first measurement, so that its own call is part of the empty frame that is
    // subtracted.
    host::CreateObject("Stage").Add<Stage>();
    host::Object& prefab = host::CreateTemplate("Bullet");
    prefab.Add<host::Sprite>().Show("fx/bullet_monster");
    const double still = BestFrame(300);
    for (int pool = 0; pool < kPools; ++pool) {
        auto bullets = std::make_shared<pellorin::BulletHellManagerLinner>();
        bullets->Init(kBullets, prefab);
        for (int i = 0; i < kBullets; ++i) {
            const float turn = static_cast<float>(i) * 0.1f;
            bullets->Emit((BattleArea::DownLeft + BattleArea::UpRight) * 0.5f,
                          Vec2{std::cos(turn), std::sin(turn)} * 0.1f);
        }
    }
    const double usual = BestFrame(600) - still;
    Report("5,000 bullets: what they add to a frame", 500, usual * 1e6, "µs");
    pellorin::BulletHellFaction::ClearAll();
    // Must carry the name in kPrefab and exist before LastBoss starts, which passes that name on
    // to its bullets.
    host::CreateObject("LastBossBullet").Add<host::Sprite>().Show("fx/bullet_monster");
    host::Object& boss = host::CreateObject("Last boss");
    boss.Add<LastBoss>();
    Report("4,400 bullets of the last boss, beside those", 1.5, (BestFrame(600) - still) / usual, "");
    // Removed at once, or the boss's updates would be counted in the comparison that follows.
    host::DestroyNow(&boss);
    CompareManyTargets(prefab);
    pellorin::BulletHellFaction::ClearAll();
    host::EndWorld();
}

}  // namespace bench
