#pragma once

#include <memory>
#include <string>
#include <vector>

#include "host/animation/animator.h"
#include "monsters/on_enable_callback.h"

// Bullets that follow a list of steps: they wait, appear, glide, rest. Each bullet is an object of its own.
// The drone boss keeps sixteen in a block of three columns.
namespace pellorin {

class TimeNode;

class BulletNode {
public:
    Ref<Object> Transform;
    int Index = 0;            // decides the bullet's place in the block
    float Time = 0;           // seconds since the volley began
    float TimeThrehold = 0;   // the time at which the current step may end
    Vec2 Position, Velocity;  // `Velocity` smooths the movement
    std::vector<std::shared_ptr<TimeNode>> Timeline;

    void Begin();  // starts the list at its first step
    void Update(float dt);
    void Play(std::string_view state) const;

private:
    size_t _timelineIndex = 0;
};

// A step in a bullet's list. The last step of a list never ends.
class TimeNode {
public:
    virtual ~TimeNode() = default;
    virtual void Initialize(BulletNode& /*bullet*/) {}  // when the list begins
    virtual void Enter(BulletNode& /*bullet*/) {}
    virtual void Update(BulletNode& /*bullet*/, float /*dt*/) {}
    virtual bool CanNext(const BulletNode& bullet) const = 0;
};

// The volley of a spell card, shared by all callbacks of the card's clip.
class YellowAkumaBulletManager {
public:
    static constexpr int kBulletCount = 16;
    static constexpr const char* BulletPrefab = "NodeBullet";  // below the boss's template

    ~YellowAkumaBulletManager();
    bool Initialized() const;
    void Initialize(const Monster& monster);
    // The bullets appear one after the other, climb into their block, and glide across one by one.
    void Start(Vec2 from, Vec2 to);
    void End();  // lets the bullets fall
    void Update(float dt);
    void Clear(int orbs);  // each bullet leaves this many orbs of experience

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
