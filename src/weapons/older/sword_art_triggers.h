#pragma once

#include "engine/input_name.h"
#include "framework/locomotion.h"
#include "hero/animation_graph.h"

// Sword arts: special attacks that the hero learns from older dishes. He needs an older sword in his hand,
// and each art has its own key combination. An art is a clip of the hero; its slash does damage while the
// clip plays.
namespace redev::quastel {
class HeroManager;
class TriggerAttack_2;
}  // namespace redev::quastel

namespace redev::quastel::arms {

// Shows only one of several slashes at a time.
class SlashFxManager : public Component {
public:
    std::vector<Ref<Object>> SwingFx;

    void Fields(FieldList& fields) override { fields.Add("SwingFx", SwingFx); }
    void Isolate(const Object* target);  // null: hides all
};

bool HoldsSword();  // whether the hero has an older sword in his main hand

class SwordArtTrigger : public Component, public IDescribeForUI {
public:
    Ref<arms::SlashFxManager> SlashFxManager;
    Ref<Object> Slash;  // one of the manager's slashes

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override { Show(false); }
    void Describe(std::string& text) const override;

protected:
    virtual void UpdateWith(HeroManager& hero, float dt) = 0;  // called each frame
    virtual ClipPlayer& Playing() const = 0;                   // the clip that the art has played last
    virtual std::string_view Words() const = 0;                // untranslated text
    virtual std::string Numbers(TriggerAttack_2& slash) const;

    void Play(HeroManager& hero, const Clip* clip);

private:
    void Show(bool on);

    bool _shows = false;
};

// Keys: Down and the attack, in mid-air.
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

// Keys: the attack during a dash. In the air this works once until the hero lands.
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

// Keys: Up and the attack. This works once until the hero lands.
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

// The rising slash of the older hero: his own animator plays it.
class SwordJumperSlashAnimatorTrigger : public Component {
public:
    static constexpr std::string_view SwordFallingSlash = "SwordJumperSlash";

    Ref<redev::Animator> Animator;

    void Fields(FieldList& fields) override { fields.Add("Animator", Animator); }
    void Update(float dt) override;
};

}  // namespace redev::quastel::arms
