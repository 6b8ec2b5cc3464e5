#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "combat/damage_modules.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/physics/collider.h"
#include "scene/interactables.h"
#include "scene/stage_needs.h"

// Objects that react to the hero's feet or weapon. The stage's description lists them, connects them with the
// loaded objects, and checks in each frame where the hero stands.
namespace pellorin {

class Dialogues2;
class Ingredient3;
class SceneData;

// --- Below the hero's feet ---

// A floor that breaks when the hero stands on it.
struct StepToBreakData {
    std::string ParticlePath;        // path of the dust effect; empty: no dust
    int SpellBreaksGreaterThan = 0;  // number of spell cards that must be broken before this floor can break
    std::string Sfx;
};
struct StepToBreak {
    Ref<pellorin::Collider> Collider;
    Ref<Object> ToBreak;
    Ref<Particles> ParticleSystem;
    const StepToBreakData* Data;

    void Break(Vec2 hero) const;
};

// Plays a state of the object's animator when the hero steps on the object. This happens once each time the
// stage is loaded.
class StepToPlayAnimaotr {
public:
    std::string StateName;
    Ref<pellorin::Collider> Collider;

    explicit StepToPlayAnimaotr(std::string stateName) : StateName(std::move(stateName)) {}
    void Initialize(std::string_view path);
    bool CanPlay() const { return !_isPlayed; }
    void Play();

private:
    Ref<Animator> _animator;
    bool _isPlayed = false;
};

// --- Below the hero's weapon ---

// How a crop looks before and after the harvest.
class ICropStatus {
public:
    virtual ~ICropStatus() = default;
    virtual void Initialize(Object& crop) = 0;
    virtual void Die() = 0;
    virtual void AddNeeds(StageNeeds& needs, std::string_view path) const = 0;
};

// Shows by the state of an animator whether the crop was harvested.
class AnimatorStates : public ICropStatus {
public:
    std::string Normal, Dead;

    AnimatorStates(std::string normal, std::string dead) : Normal(std::move(normal)), Dead(std::move(dead)) {}
    void Initialize(Object& crop) override;
    void Die() override;
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    Ref<Animator> _animator;
};

// Shows by two children whether the crop was harvested. Only one of them is visible.
class ObjectActivation : public ICropStatus {
public:
    std::string Normal, Dead;
    Ref<Object> Root;

    ObjectActivation(std::string normal, std::string dead)
        : Normal(std::move(normal)), Dead(std::move(dead)) {}
    void Initialize(Object& crop) override;
    void Die() override { Show(false); }
    void AddNeeds(StageNeeds& needs, std::string_view path) const override;

private:
    void Show(bool alive);
};

// A crop. The first hit drops its ingredient, further hits do nothing.
class Crop : public DefensiveModule, public std::enable_shared_from_this<Crop> {
public:
    Ingredient3* Ingredient = nullptr;
    std::shared_ptr<ICropStatus> Status;  // how the crop looks before and after the hit; null: no change
    Ref<pellorin::Collider> Collider;

    Crop(Ingredient3& ingredient, std::shared_ptr<ICropStatus> status)
        : Ingredient(&ingredient), Status(std::move(status)) {}
    using DefensiveModule::Initialize;
    void Initialize(std::string_view path);
    void HitCallback(const AttackFormulaBelt& belt) override;
};

// An object that disappears after one hit. The hit only counts if the hero's x is within the object's width.
class HitToBreak : public DefensiveModule {
public:
    Ref<Object> Root;
    Ref<Particles> ParticleSystem;
    Area Bounds;

    void HitCallback(const AttackFormulaBelt& belt) override;
};

// --- Depending on the story ---

// Returns whether the animator plays the state `StateName` of `PlayAnimatorStateIf`. Called once when the
// stage starts.
using PlayAnimatorStateCondition = std::function<bool(const SceneData& scene)>;
PlayAnimatorStateCondition Talked(const Dialogues2& dialogue);

struct PlayAnimatorStateIf {
    std::string StateName;
    PlayAnimatorStateCondition If;
};

// --- Candies that make the hero faster ---

struct SpeedUp {
    std::vector<std::string> Paths;

    void Init() const;
    static void Create(std::string_view path);
    static void Create(Object& candy);
};

}  // namespace pellorin
