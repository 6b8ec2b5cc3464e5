/*
 * Builds everything that shows experience on its way to the hero. There are two pools of orbs with
 * physics bodies, for small and big orbs, and a swarm that draws further orbs without an object
 * for each. All are made in advance and lie switched off until the manager uses them. A target
 * object follows the hero, and short bursts with a sound mark when orbs appear and when they are
 * collected. Dust trails read the pools each frame, so the pools have to exist first.
 */
#include "content/hero/experience_orbs.h"

#include "bullets/experience_bullets.h"
#include "components/fx_items.h"
#include "components/game/sfx.h"
#include "content/paper/figure.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/particles.h"
#include "host/scene/scene.h"

namespace content {
namespace {

using host::Clip;
using host::Color;
using host::CreateObject;
using host::Object;
using host::Ref;
using redev::FxManager;
using redev::quastel::ExpComponent;
using redev::quastel::ExpManager;
using redev::quastel::ExpPool;

constexpr int kOrbs = 40;            // how many orbs of each kind can fly at the same time
constexpr float kMaxStartSpeed = 5;  // units per second
// Acceleration towards the hero. Because of the drag, orbs are not faster than 6 units per second when they
// reach him.
constexpr float kPullForce = 34;
constexpr float kDrag = 5.5f;
constexpr float kBurstSeconds = 0.2f, kGlowSeconds = 0.45f;
constexpr int kBehindHero = 4;  // drawn behind the hero, but in front of the monsters that dropped the orbs
const Color kGold = Color::Hex(0xFFD873);

// Keeps its object at the hero's place.
class HeroPlace : public host::Component {
public:
    // Without a hero the object stays where it was last, so that orbs in flight keep a target.
    void Update(float) override {
        if (const redev::IHero* hero = redev::IHero::Instance.Get()) {
            Owner().SetPosition(hero->WorldPosition());
        }
    }
};

// Leaves gold dust behind each flying orb.
class OrbDust : public host::Component {
public:
    Ref<ExpPool> Small, Big;
    Ref<host::Particles> Dust;

    // Emits one particle per flying orb and frame, at most 80 with both pools in full use. Orbs of
    // the swarm are in neither pool and leave no dust.
    void Update(float) override {
        for (const Ref<ExpPool>& pool : {Small, Big}) {
            for (const Ref<ExpComponent>& orb : pool->Instances) {
                if (orb->Enabled()) {
                    Dust->EmitAt(orb->Owner().Position(), 1);
                }
            }
        }
    }
};

// Makes an image that grows and then disappears, with a sound. Both play each time that the returned group is
// toggled on.
FxManager& MakeBurst(Object& parent, std::string_view name, std::string_view picture, float size,
                     float seconds, std::string_view sound) {
    Object& object = CreateObject(name, &parent);
    Object& look = PlaceProp(picture, {}, 0, 0, &object);
    look.SetName("Look");
    // The clip switches "Look" on at the start and off at the end, so the picture must be off
    // before the first play. The clip finds it by this name.
    look.SetActive(false);
    auto& sprite = *look.Get<host::Sprite>();
    sprite.Sorting = host::SortingLayer::Fx;
    sprite.Tint = kGold;
    // With size 0.6 and 0.2 seconds, the picture starts at 0.18, is full at 0.07 seconds and has
    // shrunk to nothing at 0.2.
    object.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(
        Clip(name)
            .Switch("Look", 0, seconds)
            .Scale("Look",
                   {{0, {size * 0.3f, size * 0.3f}}, {seconds * 0.35f, {size, size}}, {seconds, {0, 0}}})));
    auto& source = object.Add<host::SoundSource>();
    source.Clip = sound;
    source.Volume = 0.5f;
    source.Output = pellorin::Sfx::Output();
    object.Add<redev::FxAnimatorReset>();
    object.SetActive(false);
    return object.Add<FxManager>();
}

ExpPool& MakeOrbs(Object& parent, std::string_view name, std::string_view picture) {
    Object& object = CreateObject(name, &parent);
    auto& pool = object.Add<ExpPool>();
    // The pool is filled once and not extended here, so `kOrbs` limits how many orbs of a kind are
    // in the air.
    for (int i = 0; i < kOrbs; ++i) {
        Object& orb = PlaceProp(picture, {}, kBehindHero, 0, &object);
        auto& sprite = *orb.Get<host::Sprite>();
        // A resting orb has its sprite, body and `ExpComponent` off, but its object stays active.
        // The burst is a child of the orb and could not play on an inactive parent. OrbDust also
        // relies on this: it asks whether the component is enabled.
        sprite.SetEnabled(false);
        auto& body = orb.Add<host::Body>();
        body.GravityScale = 0;
        body.Drag = kDrag;
        body.Simulated = false;
        auto& exp = orb.Add<ExpComponent>();
        exp.SetEnabled(false);
        exp.Body = body;
        exp.Picture = sprite;
        exp.AddForce = kPullForce;
        exp.StartVelocity = kMaxStartSpeed;
        // Each orb has a burst of its own, so orbs that arrive at the same moment don't cut each
        // other's picture and sound short.
        exp.FxEnd = MakeBurst(orb, "Collected", "fx/hit", 0.6f, kBurstSeconds, "Exp coin");
        pool.Instances.emplace_back(exp);
    }
    return pool;
}

host::Particles& MakeDust(Object& parent) {
    auto& dust = CreateObject("Dust", &parent).Add<host::Particles>();
    dust.Image = host::FindPicture("fx/glow");
    dust.PlayOnEnable = false;
    dust.Most = 600;
    dust.Life = {0.15f, 0.3f};
    dust.Speed = {0, 0.15f};
    dust.Size = {0.1f, 0.16f};
    dust.EndSize = 0.2f;
    // Fades to transparent gold and not to transparent black, which would darken the dust on its
    // way out.
    dust.EndTint = kGold.WithAlpha(0);
    dust.Order = kBehindHero;
    return dust;
}

}  // namespace

ExpManager& BuildExperience() {
    Object& object = CreateObject("ExpManager");
    auto& manager = object.Add<ExpManager>();
    object.Add<redev::quastel::ExpUI>();
    Object& target = CreateObject("Target", &object);
    target.Add<HeroPlace>();
    manager.Target = target;
    // A child of the target, so the glow stays on the hero while he walks.
    manager.FxGenerated = MakeBurst(target, "Generated", "fx/glow", 1.1f, kGlowSeconds, "Exp reward");
    manager.ExpPoolOne = MakeOrbs(object, "ExpPoolOne", "fx/exp");
    manager.ExpPoolTen = MakeOrbs(object, "ExpPoolTen", "fx/exp_big");
    manager.EditorSetup();

    constexpr int kGains = 4;
    Object& swept = CreateObject("ExpBulletHellManager", &object);
    auto& orbs = swept.Add<redev::quastel::ExpBulletHellManager>();
    auto& shown = swept.Add<host::Swarm>();
    shown.Image = host::FindPicture("fx/exp");
    shown.Order = kBehindHero;
    orbs.Shown = shown;
    // The orbs of the swarm have no objects that could carry a burst, so they share these four.
    for (int i = 0; i < kGains; ++i) {
        orbs.FxGain.emplace_back(MakeBurst(swept, "Collected", "fx/hit", 0.6f, kBurstSeconds, "Exp coin"));
    }

    auto& dust = object.Add<OrbDust>();
    // The pools are copied from the manager's fields, so this has to come after they are set.
    // OrbDust uses all three references without a check.
    dust.Small = manager.ExpPoolOne;
    dust.Big = manager.ExpPoolTen;
    dust.Dust = MakeDust(object);
    return manager;
}

}  // namespace content
