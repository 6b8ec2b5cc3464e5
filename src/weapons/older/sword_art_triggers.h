#pragma once

#include "engine/input_name.h"
#include "framework/locomotion.h"
#include "hero/animation_graph.h"

// Sword arts are special attacks that the hero learns from older dishes. He needs an older sword in his hand.
// Each art has its own combination of keys and its own clip. Its slash causes damage while the clip plays.
namespace redev::quastel {
class HeroManager;
class TriggerAttack_2;
}  // namespace redev::quastel

namespace redev::quastel::arms {

// Contains several slashes, and shows only one of them at a time.
class SlashFxManager : public Component {
public:
    std::vector<Ref<Object>> SwingFx;

    void Fields(FieldList& fields) override { fields.Add("SwingFx", SwingFx); }
    void Isolate(const Object* target);  // shows this slash and hides all others; null: hides all slashes
};

bool HoldsSword();  // returns whether the hero has an older sword in his main hand

class SwordArtTrigger : public Component, public IDescribeForUI {
public:
    Ref<arms::SlashFxManager> SlashFxManager;
    Ref<Object> Slash;  // one of the slashes in SlashFxManager

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override { Show(false); }
    void Describe(std::string& text) const override;

protected:
    virtual void UpdateWith(HeroManager& hero, float dt) = 0;  // called each frame
    virtual ClipPlayer& Playing() const = 0;     // returns the last clip that this sword art has played
    virtual std::string_view Words() const = 0;  // returns the description for menus, untranslated
    virtual std::string Numbers(TriggerAttack_2& slash) const;

    void Play(HeroManager& hero, const Clip* clip);

private:
    void Show(bool on);

    bool _shows = false;
};

// Starts the falling slash when the player presses Down and the attack key. If `AirOnly` is set, this only
// works while the hero is in the air.
class SwordArtSlashAnimatorTrigger : public SwordArtTrigger {
public:
    static inline ClipPlayer Play;

    std::string Input = "Down";
    bool GroundedOnly = false, AirOnly = false, DebugLog = false;

    void Fields(FieldList& fields) override;
    void Start() override;

protected:
    void UpdateWith(HeroManager& hero, float dt) override;
    ClipPlayer& Playing() const override { return Play; }
    std::string_view Words() const override;

private:
    InputName _inputName = InputName::None;
};

// The player presses the attack key during a dash. In the air the hero can do this only once before he lands.
class SwordArtDashSlashAnimatorTrigger : public SwordArtTrigger {
protected:
    void UpdateWith(HeroManager& hero, float dt) override;
    ClipPlayer& Playing() const override;
    std::string_view Words() const override;
    std::string Numbers(TriggerAttack_2& slash) const override;

private:
    int _counter = 0;
    float _counterCooldown = 0;  // seconds until the next dash slash
};

// Keys: Up together with the attack. The hero can do this only once before he lands.
class SwordArtJumperSlashAnimatorTrigger : public SwordArtTrigger {
public:
    static constexpr int MaxCastCount = 1;
    static inline ClipPlayer play;

protected:
    void UpdateWith(HeroManager& hero, float dt) override;
    ClipPlayer& Playing() const override { return play; }
    std::string_view Words() const override;

private:
    bool _falling = false;
};

// The rising slash of the older hero. It is played by his own animator.
class SwordJumperSlashAnimatorTrigger : public Component {
public:
    static constexpr std::string_view SwordFallingSlash = "SwordJumperSlash";

    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override { fields.Add("Animator", Animator); }
    void Update(float dt) override;
};

}  // namespace redev::quastel::arms
