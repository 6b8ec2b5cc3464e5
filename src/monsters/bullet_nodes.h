#pragma once

#include <memory>
#include <string>
#include <vector>

#include "host/animation/animator.h"
#include "monsters/on_enable_callback.h"

// Bullets that follow a list of steps: they wait, appear, glide, and rest. Each bullet is an object of its
// own. The drone boss has sixteen such bullets, which form a block with three columns.
namespace pellorin {

class TimeNode;

class BulletNode {
public:
    Ref<Object> Transform;
    int Index = 0;            // decides the bullet's column and row in the block of bullets
    float Time = 0;           // seconds since the bullets were started
    float TimeThrehold = 0;   // the time at which the current step may end
    Vec2 Position, Velocity;  // `Velocity` is how fast `Position` moves now
    std::vector<std::shared_ptr<TimeNode>> Timeline;

    void Begin();  // starts the list at its first step
    void Update(float dt);
    void Play(std::string_view state) const;

private:
    size_t _timelineIndex = 0;
};

// A step in a bullet's `Timeline`. The last step never ends.
class TimeNode {
public:
    virtual ~TimeNode() = default;
    virtual void Initialize(BulletNode& /*bullet*/) {}  // called when the list of steps begins
    virtual void Enter(BulletNode& /*bullet*/) {}
    virtual void Update(BulletNode& /*bullet*/, float /*dt*/) {}
    virtual bool CanNext(const BulletNode& bullet) const = 0;
};

// All bullets of one spell card. The callbacks of the card's clip share them.
class YellowAkumaBulletManager {
public:
    static constexpr int kBulletCount = 16;
    static constexpr const char* BulletPrefab = "NodeBullet";  // path in the boss's template

    ~YellowAkumaBulletManager();
    bool Initialized() const;
    void Initialize(const Monster& monster);
    // The bullets appear one after the other, and rise until they form a block. Then they glide to the other
    // side, one by one.
    void Start(Vec2 from, Vec2 to);
    void End();  // lets the bullets fall
    void Update(float dt);
    void Clear(int orbs);  // each bullet leaves this many experience orbs

private:
    std::vector<BulletNode> _bullets;
};

// --- Callbacks of the spell card's clip ---

class YellowAkumaPart : public MonsterAnimationOnEnableCallback {
public:
    YellowAkumaPart(std::string path, std::shared_ptr<YellowAkumaBulletManager> bullets)
        : MonsterAnimationOnEnableCallback(std::move(path)), BulletManager(std::move(bullets)) {}

protected:
    std::shared_ptr<YellowAkumaBulletManager> BulletManager;
};

class YellowAkumaStart : public YellowAkumaPart {
public:
    using YellowAkumaPart::YellowAkumaPart;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

class YellowAkumaEnd : public YellowAkumaPart {
public:
    using YellowAkumaPart::YellowAkumaPart;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override { BulletManager->End(); }
};

}  // namespace pellorin
