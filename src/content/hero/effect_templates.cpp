/*
 * Sets up particle emitters and small animations that show what happens to the hero. The smoke,
 * fire and speed emitters come into being when the scene "Fx" is built, as root objects found by
 * name. The healing crosses hang on the hero himself and watch his health each frame, while the
 * vacuum effect is a separate template that only plays a clip.
 */
#include "content/hero/effect_templates.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "content/paper/figure.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/scene/scene.h"

namespace content {
namespace {

// Sets what the emitters of the scene have in common. The callers overwrite what differs; whatever
// neither sets, such as the rate of the smoke, keeps the default of `Particles`.
host::Particles& Emitter(std::string_view name, std::string_view picture, host::Color first,
                         host::Color last) {
    auto& particles = host::CreateObject(name).Add<host::Particles>();
    particles.Image = host::FindPicture(picture);
    particles.PlayOnEnable = false;
    particles.Loop = true;
    particles.Radius = 0.1f;
    particles.Tint = first;
    particles.EndTint = last;
    particles.Direction = {80, 100};
    particles.Sorting = host::SortingLayer::Fx;
    return particles;
}

void BuildEffects(std::string_view) {
    auto& smoke = Emitter("Smoke", "fx/smoke", {0.36f, 0.32f, 0.38f, 0.95f}, {0.5f, 0.47f, 0.52f, 0.1f});
    smoke.Radius = 0.15f;
    smoke.Speed = {0.4f, 0.8f};
    smoke.Size = {0.3f, 0.55f};
    smoke.EndSize = 2;
    smoke.Spin = {-60, 60};
    auto& fire = Emitter("OnFire", "fx/flame_glob", {1, 1, 1, 1}, {1, 0.6f, 0.4f, 0.5f});
    fire.Order = 1;
    fire.Rate = 25;
    fire.Radius = 0.18f;
    fire.Life = {0.3f, 0.55f};
    fire.Speed = {0.5f, 1.1f};
    fire.Size = {0.4f, 0.65f};
    fire.EndSize = 0.2f;
    auto& speed = Emitter("SeeedUpFxOnHero", "fx/puff", {0.6f, 1, 1, 1}, {0.5f, 0.95f, 1, 0.3f});
    speed.PlayOnEnable = true;
    // This emitter plays as soon as it is enabled, so its object is switched off here; switching
    // on a copy is then enough to start it.
    speed.Owner().SetActive(false);
    speed.Rate = 30;  // particles per second while the hero is faster than usual
    speed.Radius = 0.15f;
    speed.Life = {0.35f, 0.6f};
    speed.Speed = {0, 0.2f};
    speed.Size = {0.15f, 0.3f};
    speed.EndSize = 0.2f;
    speed.Sorting = host::SortingLayer::Default;
    speed.Order = 3;  // drawn behind the hero
}

// Shows one green cross for each point of health that the hero gets back, but at most five at once.
class HealMarks : public host::Component {
public:
    host::Ref<redev::quastel::Defensive> Hero;

    void Fields(host::FieldList& fields) override { fields.Add("Hero", Hero); }
    // Compares the health with that of the frame before and collects the gains, so that slow
    // healing by fractions of a point also yields a cross in time.
    void LateUpdate(float) override {
        constexpr float kMaxParticles = 5;
        // On the first call `_health` is still 0, so the health that the hero starts with doesn't
        // count as healing either.
        const float before = std::exchange(_health, Hero->CurrentHealth.value);
        if (before > 0 && _health > before) {  // from 0 the hero comes back to life, which isn't healing
            _healed += _health - before;
        }
        if (_healed >= 1) {
            Owner().Get<host::Particles>()->Emit(static_cast<int>(std::min(_healed, kMaxParticles)));
            // The fraction is kept for later: 2.4 points emit 2 crosses and leave 0.4. Above the
            // limit the rest is dropped, so 12 points emit 5 crosses and leave 0, instead of more
            // crosses in the following frames.
            _healed = _healed > kMaxParticles ? 0 : _healed - std::floor(_healed);
        }
    }

private:
    float _health = 0, _healed = 0;
};

}  // namespace

void AddHealMarks(redev::quastel::Defensive& hero) {
    host::Object& object = host::CreateObject("HealMarks", &hero.Owner());
    object.SetLocalPosition({-0.2f, 0.4f});
    auto& crosses = object.Add<host::Particles>();
    crosses.Image = host::FindPicture("fx/heal");
    crosses.PlayOnEnable = false;
    crosses.Sorting = host::SortingLayer::Fx;
    crosses.Order = 40;
    crosses.Radius = 0.18f;
    crosses.Life = {0.7f, 1};
    crosses.Speed = {0.35f, 0.55f};
    crosses.Direction = {80, 100};
    crosses.Size = {0.8f, 1.1f};
    crosses.EndSize = 0.6f;
    crosses.EndTint = {1, 1, 1, 0.4f};
    // Must lie on the same object as the particles, which it looks up on its owner, and needs
    // `Hero` before its first LateUpdate.
    object.Add<HealMarks>().Hero = hero;
}

host::Object& MakeVacuumFx() {
    constexpr float kSeconds = 0.2f;
    host::Object& fx = host::CreateTemplate("vacuumFx");
    // The clip below finds this child by the name "Pull". In 0.2 seconds it turns by 200 degrees
    // while it shrinks from 0.7 to nothing.
    PlaceProp("fx/glow_pale", {}, 0, 0, &fx).SetName("Pull");
    fx.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(host::Clip("Vacuum")
                                         .Switch("Pull", 0, kSeconds)
                                         .Turn("Pull", {{0, 0}, {kSeconds, 200}})
                                         .Scale("Pull", {{0, {0.7f, 0.7f}}, {kSeconds, {0, 0}}})));
    return fx;
}

void RegisterEffects() {
    host::RegisterScene("Fx", BuildEffects);
}

}  // namespace content
