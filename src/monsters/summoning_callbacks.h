#pragma once

#include <optional>
#include <span>

#include "bullets/bullet_emitter.h"
#include "monsters/monster.h"
#include "monsters/on_enable_callback.h"

// Callbacks that shoot bullets, start effects or summon monsters when a clip switches on a part of the body.
namespace pellorin {

class MonsterBulletLaunch : public MonsterAnimationOnEnableCallback, public ISpellCardContent {
public:
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    MonsterBulletLaunch(std::string path, std::shared_ptr<BulletEmitter2> emitter)
        : MonsterAnimationOnEnableCallback(std::move(path)), BulletEmitter(std::move(emitter)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    void Initialize() override { BulletEmitter = BulletEmitter->Copy(); }
    void OnEnable() override;
    void Enter(pellorin::Monster& monster) override;  // shoots when a spell card begins, without a clip
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;
    std::string Describe() const override { return GetColoredDescription(*BulletEmitter); }
};

// Shoots bullets from each part of the monster's chain, beginning with the last part.
class ChainNodeBulletEmitter : public MonsterAnimationOnEnableCallback {
public:
    static constexpr float kVolleyInterval = 0.1f;  // seconds
    std::shared_ptr<BulletEmitter2> BulletEmitter;

    ChainNodeBulletEmitter(std::string path, std::shared_ptr<BulletEmitter2> emitter)
        : MonsterAnimationOnEnableCallback(std::move(path)), BulletEmitter(std::move(emitter)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    std::string_view Sound() const override { return "Shoot_0"; }
    void Initialize() override { BulletEmitter = BulletEmitter->Copy(); }
    void OnEnable() override;
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    size_t _chainIndex = 0;
    float _chainCounter = 0;
};

// Leaves foam in the water behind the monster.
class BubbleFx : public MonsterAnimationOnEnableCallback {
public:
    Vec2 Direction;
    int EmittingCountPerSeconds;

    BubbleFx(std::string path, Vec2 direction, int perSecond)
        : MonsterAnimationOnEnableCallback(std::move(path)),
          Direction(direction),
          EmittingCountPerSeconds(perSecond) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void Update(float dt) override;

private:
    void Bubble(Vec2 place) const;

    float _counter = 0;
};

// --- Effects of the monster's template; all monsters of the kind share their pool ---

// Starts an effect at the part that the clip switches on, or on the ground below this part.
class MonsterSummonFxAt : public MonsterAnimationOnEnableCallback {
public:
    std::shared_ptr<pellorin::Fx> Fx;
    bool SnapOnGround = false;

    MonsterSummonFxAt(std::string path, std::shared_ptr<pellorin::Fx> fx)
        : MonsterAnimationOnEnableCallback(std::move(path)), Fx(std::move(fx)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    std::string_view Sound() const override { return "Cast"; }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

class SummonFxAtHeroPosition : public MonsterAnimationOnEnableCallback {
public:
    std::shared_ptr<pellorin::Fx> Fx;
    // Effects per second while the clip switches on the part at `Path`. If 0, there is only one effect.
    float EmistionRate_CounterPerSeconds = 0;

    SummonFxAtHeroPosition(std::string path, std::shared_ptr<pellorin::Fx> fx)
        : MonsterAnimationOnEnableCallback(std::move(path)), Fx(std::move(fx)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sign() const override { return "Warn_Shoot"; }
    std::string_view Sound() const override { return "Cast"; }
    void OnEnable() override;
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;

protected:
    virtual void Summon(Vec2 position) { Fx->Launch(position); }
    virtual Vec2 GetPosition() const;

private:
    float _counter = 0;
};

// Starts an effect on the ground below the hero.
class SummonFxAtGround_AlignToHeroX : public SummonFxAtHeroPosition {
public:
    std::string Sfx;

    using SummonFxAtHeroPosition::SummonFxAtHeroPosition;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return Sfx.empty() ? "Cast" : ""; }

protected:
    void Summon(Vec2 position) override;
    Vec2 GetPosition() const override;
};

// --- Minions, which fight on the monster's side and die with it ---

// Summons minions, and stores them in the action to which the clip belongs. Spell cards can't use this
// callback, because their clips belong to no action.
class SummonMinion : public MonsterAnimationOnEnableCallback {
public:
    int Count, MaxCount;  // minions for each call, and greatest number of living minions

    SummonMinion(std::string path, MonsterData2& minion, int count, int maxCount)
        : MonsterAnimationOnEnableCallback(std::move(path)),
          Count(count),
          MaxCount(maxCount),
          _monsterData(minion) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    std::string_view Sound() const override { return "Summon"; }
    void OnEnable() override;
    bool CanExecute() override;
    void Die() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    // Returns the minions that this callback has created.
    std::span<const std::shared_ptr<pellorin::Monster>> Own() const;

    MonsterData2& _monsterData;
    std::optional<size_t> _first;  // index of this callback's first minion in the action's list
};

// Starts another effect where a bullet ends, in addition to its usual one.
class FxWhereItEnds : public IBulletEnd {
public:
    explicit FxWhereItEnds(std::shared_ptr<Fx> fx) : _fx(std::move(fx)) {}
    void Install(Object& root, bool isHero) override { _fx->Install(root, isHero); }
    void End(BulletHellManager&, const BulletPara& bullet) override { _fx->Launch(bullet.Position); }
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(*_fx); }

private:
    std::shared_ptr<Fx> _fx;
};

}  // namespace pellorin
