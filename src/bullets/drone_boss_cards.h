#pragma once

#include "bullets/card_parts.h"
#include "combat/range.h"
#include "components/game/fx_pool.h"
#include "monsters/bullet_nodes.h"

// The spell cards of the drone boss.
namespace pellorin {

class PlatformSpace;

// --- Callbacks of parts that a clip switches on ---

// Chooses another place for the boss to stand on.
class UpdatePlatformSpace : public MonsterAnimationOnEnableCallback {
public:
    std::shared_ptr<PlatformSpace> Platform;

    UpdatePlatformSpace(std::string path, std::shared_ptr<PlatformSpace> platform)
        : MonsterAnimationOnEnableCallback(std::move(path)), Platform(std::move(platform)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
};

// Throws a drop of silver to a place near the part that the clip has switched on. The drop hangs there for a
// moment, and then shoots at the hero.
class SummonFx : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return "Cast"; }
    void OnEnable() override;
};

// Quicksilver shoots up from the ground below the hero, more and more often.
class QuickSilverFountain : public MonsterAnimationOnEnableCallback {
public:
    Range EmissionRateCountPerSeconds;
    std::shared_ptr<Fx> StartingFx;

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override;
    void OnEnable() override { _time = 0; }
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    float _counter = 0, _time = 0;  // seconds until the next fountain; seconds since the start
};

// --- Effects as long as a spell card runs ---

// Sixteen bullets move across the room. When the spell card breaks, the floor of the room disappears and the
// boss gets her barrier back.
class YellowAkumaStartUpdator : public SpellCardUpdator {
public:
    std::shared_ptr<YellowAkumaBulletManager> BulletManager;
    std::string PathToDeActivate, PathToPlayParticle;  // paths of objects in the stage
    std::string BreakSFx;

    void Update(SpellCardData&, float dt) override { BulletManager->Update(dt); }
    void Exit(SpellCardData& card) override;
};

// When the spell card breaks, the camera may leave this part of the stage (its "camera tunnel") again.
class ReleaseCameraAfterCard : public SpellCardUpdator {
public:
    void Exit(SpellCardData& card) override;
};

// Waves of silver roll over the ground, which rises. The boss floats above the ground and throws silver. If
// she dies in this spell card, the exit of the room opens.
class DroneBossSpellCard3 : public SpellCardUpdator {
public:
    void Enter(SpellCardData& card) override;
    void Update(SpellCardData& card, float dt) override;
    void Exit(SpellCardData& card) override;
    void Die(SpellCardData& card) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    struct Wave {
        Ref<Object> Transform;
        float Delay;  // seconds until this wave begins
    };

    std::vector<Wave> _instances;
    // Seconds until the boss throws again; static, so a new fight doesn't reset it.
    static inline float _counter = 0;
    Ref<Object> _ground;
    Vec2 _vel;
};

}  // namespace pellorin
