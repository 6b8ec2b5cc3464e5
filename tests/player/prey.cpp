/*
 * Finds what the hero can fight among the older creatures and bosses, and plays him against it.
 * OlderPrey builds a fresh list from three sources that share no base class: animals with sensors,
 * walkers and bosses. Hunt asks for that list before every frame, goes for the nearest entry by
 * pressing keys, and steps the game on. GrowsUnder works apart from both and tells whether a spot
 * on the ground is about to hurt.
 */
#include "prey.h"

#include <algorithm>
#include <cmath>

#include "combat/faction.h"
#include "combat/trigger_attack.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/ground_mover.h"
#include "older_bosses/grill_king.h"
#include "older_bosses/vine_golem.h"
#include "older_bosses/wancai.h"
#include "progress/user_status.h"
#include "script.h"
#include "wildlife/hero_base.h"
#include "wildlife/light_creature.h"

namespace player {
namespace {

using namespace redev::quastel;
using Clips = std::initializer_list<std::string_view>;

bool IsOurs(const Faction* side) {
    // A creature without a faction counts as not ours and stays in the list of prey.
    return side && side->IsHeroFaction();
}

// Copies are called "Toad(Clone)".
std::string KindOf(const host::Object& body) {
    // Without a bracket, find returns npos and substr keeps the whole name, so "Toad" stays
    // "Toad".
    return std::string(body.Name().substr(0, std::string_view(body.Name()).find('(')));
}

bool Strikes(std::string_view clip) {
    static constexpr Clips kBlowClips = {"Attack", "Bite",  "Sting", "Lick", "Dash",
                                         "Leap",   "Shoot", "Jab",   "Puff", "Melee"};
    // A part of the clip's name is enough, and case matters: "BiteStart" counts as a blow, "bite"
    // does not.
    return std::ranges::any_of(kBlowClips,
                               [&](std::string_view blow) { return clip.find(blow) != clip.npos; });
}

void AddAnimals(std::vector<Prey>& all) {
    // Static to reuse its memory, as this runs in each frame of a hunt. It must be emptied first,
    // or animals from the last call, perhaps destroyed since, would stay in it.
    static std::vector<ISensor*> animals;
    animals.clear();
    host::CollectAll(animals);
    for (ISensor* animal : animals) {
        // The sensor interface leads to neither of these types, so both casts go across the object
        // and give null if it lacks that side. Such an animal is skipped.
        const auto* defender = dynamic_cast<const IDefensive*>(animal);
        const auto* component = dynamic_cast<const host::Component*>(animal);
        if (!defender || !component || !animal->IsVital() || IsOurs(defender->Faction())) {
            continue;
        }
        const host::Object& body = component->Owner();
        // A generic lambda, because the two kinds of animal below have fields of the same names
        // but are handled as separate types. An animal with neither component is left out.
        const auto add = [&](const auto& one) {
            all.push_back({.Who = component,
                           .Name = KindOf(body),
                           .Place = defender->Collider() ? defender->Collider()->Bounds().Center()
                                                         : body.Position().XY(),
                           .Health = one.Health.value,
                           .Draws = one.Animator && Strikes(one.Animator->StateName())});
        };
        if (const auto* motor = body.Get<CreatureUtility>()) {
            add(*motor);
        } else if (const auto* light = body.Get<LightCreature>()) {
            add(*light);
        }
    }
}

// Adds shrimps, and animals that walk like them.
void AddWalkers(std::vector<Prey>& all) {
    static std::vector<newtype::GroundMover*> walkers;
    walkers.clear();
    host::CollectAll(walkers);
    for (const newtype::GroundMover* walker : walkers) {
        if (walker->Owner().IsActive() && !walker->Dead() && walker->Collider() &&
            walker->Collider()->IsActive() && !IsOurs(walker->Faction())) {
            all.push_back({.Who = walker,
                           .Name = KindOf(walker->Owner()),
                           .Place = walker->Collider()->Bounds().Center(),
                           .Health = walker->Health.value,
                           .Draws = walker->isStuck});
        }
    }
}

// Whether a boss has said that he gives up.
bool HasTalked(std::string_view farewell) {
    // A key that finds no dialogue counts as not yet talked.
    auto* talk = pellorin::Dialogues2::FindByKey(farewell);
    return talk && pellorin::UserStatus::Current().Talked.Contains(talk);
}

// Bosses are tall: the hero strikes them at his own height, or as near to it as they come.
host::Vec2 WithinReachOf(const host::Area& body) {
    const HeroManager* hero = HeroManager::Instance.Get();
    const host::Vec2 middle = body.Center();
    // For a body from y 0 to 4, a hero at 1.5 gives 1.5 and one at -1 gives 0. Without a hero it
    // is the middle.
    return {middle.x, std::clamp(hero ? hero->WorldPosition().y : middle.y, body.min.y, body.max.y)};
}

void AddBosses(std::vector<Prey>& all) {
    const auto add = [&](std::string_view name, const host::Object& body, const host::Collider* hurt,
                         float health, host::Animator& animator) {
        // The reverse of Strikes: for a boss, a clip that is not listed here counts as a blow, so
        // a new calm clip has to be added.
        static constexpr Clips kCalmClips = {"Idle",       "Walk", "Run",   "Pant", "Dead",
                                             "ReallyDead", "Jump", "Die",   "",     "Comes",
                                             "VineStart",  "Card", "Appear"};
        const std::string_view clip = animator.StateName();
        const bool isCalm =
            std::ranges::find(kCalmClips, clip) != kCalmClips.end() || clip.starts_with("Turn");
        all.push_back({.Who = &body,
                       .Name = std::string(name),
                       .Place = hurt ? WithinReachOf(hurt->Bounds()) : body.Position().XY(),
                       .Health = health,
                       .IsBoss = true,
                       .Draws = !isCalm});
    };
    if (const auto* golem = host::FindFirst<vinegolem::BossVineGolem>();
        golem && golem->Enabled() && !golem->Defeated) {
        add("VineGolem", golem->Owner(), golem->Collider(), golem->Health(), *golem->_animator);
    }
    // A dead king stays in the list as long as his collider is enabled.
    if (const auto* king = host::FindFirst<BossGrill>();
        king && (!king->Dead || king->Collider()->Enabled()) && king->IsActive() && BossGrill::Showing() &&
        !HasTalked("GrillBossRetreated")) {
        add("GrillKing", king->Owner(), king->Collider(), king->Health, *king->_animator);
    }
    const auto* hound = host::FindFirst<BossWanCai>();
    const bool fights =
        hound && (hound->WanCaiState == WanCaiState::Battle || hound->WanCaiState == WanCaiState::SpellCard);
    if (fights && !HasTalked("WancaiDefeated")) {
        const auto* defender = hound->Owner().Get<Defensive>();
        // Without a defender the boss is still listed, at his object's position and with no
        // health.
        add("WanCai", hound->Owner(), defender ? defender->OwnCollider() : nullptr,
            defender ? defender->CurrentHealth.value : 0, *hound->Owner().Get<host::Animator>());
    }
}

// Whether the King of the Forest has marked that place: he lands there, his trap snaps there, or his fire
// burns there.
bool IsMarkedByKing(host::Vec2 feet) {
    constexpr float kLandingWidth = 0.9f, kTrapWidth = 0.45f, kFireWidth = 0.25f;  // units to either side
    const auto* king = host::FindFirst<BossGrill>();
    if (!king || !BossGrill::Showing()) {
        return false;
    }
    const auto isNear = [feet](const host::Object& mark, float width) {
        return mark.IsActive() && std::abs(mark.Position().x - feet.x) < width;
    };
    return std::ranges::any_of(
               king->_warningPoo.Instances,
               [&](const auto& mark) { return mark->IsPlaying() && isNear(mark->Owner(), kLandingWidth); }) ||
           std::ranges::any_of(king->_flyCatcherPool.Instances,
                               [&](const auto& trap) { return isNear(*trap, kTrapWidth); }) ||
           std::ranges::any_of(king->_groundFirePool.Instances, [&](const auto& fire) {
               // The fire's first child decides, not the fire itself: a pooled fire whose child is
               // off marks nothing.
               return fire->Owner().Child(0)->IsActive() && isNear(fire->Owner(), kFireWidth);
           });
}

}  // namespace

// The order settles ties: Hunt takes the first of equally near entries, so an animal goes before a
// boss. The pointers in Who are good only until something is destroyed, so the list should not be
// kept across frames.
std::vector<Prey> OlderPrey() {
    std::vector<Prey> all;
    AddAnimals(all);
    AddWalkers(all);
    AddBosses(all);
    return all;
}

bool GrowsUnder(host::Vec2 feet) {
    constexpr float kNearWidth = 0.45f, kNearHeight = 0.6f;
    static std::vector<vinegolem::Vine*> vines;
    vines.clear();
    host::CollectAll(vines);
    static std::vector<TriggerAttack*> attacks;  // also inactive ones: a flame's before it burns
    attacks.clear();
    host::CollectAll(attacks, true);
    return IsMarkedByKing(feet) ||
           std::ranges::any_of(vines,
                               [&](const vinegolem::Vine* vine) {
                                   // A vine counts by its sideways distance alone, whatever its
                                   // height, while a flame must also be near in height.
                                   return vine->_fxLanch->OnOff &&
                                          std::abs(vine->Root->Position().x - feet.x) < kNearWidth;
                               }) ||
           std::ranges::any_of(attacks, [&](const TriggerAttack* attack) {
               const host::Object* flame = attack->Owner().Parent();
               return flame && flame->Name() == "Flame" && flame->IsActive() &&
                      std::abs(flame->Position().x - feet.x) < kNearWidth &&
                      std::abs(flame->Position().y - feet.y) < kNearHeight;
           });
}

// Returns true if isOver held before the time ran out. It is asked before each frame and not after
// the last one.
bool Hunt(float seconds, const std::function<bool()>& isOver) {
    constexpr float kReach = 0.5f, kBehindDistance = 0.02f;  // units
    constexpr int kBlowInterval = 18;                        // frames
    const long frames = std::lround(seconds / host::kFrameSeconds);
    long frame = 0;
    for (; frame < frames && !isOver(); ++frame) {
        const host::Vec2 here = HeroManager::Instance ? HeroManager::Instance->WorldPosition() : host::Vec2{};
        const auto far = [&](const Prey& prey) { return std::abs(prey.Place.x - here.x); };
        const std::vector<Prey> all = OlderPrey();
        const auto nearest = std::ranges::min_element(all, {}, far);
        // With no prey both distances are 0: the hero stands still but goes on striking at his
        // interval.
        const auto [away, above] = nearest == all.end() ? host::Vec2{} : nearest->Place - here;
        // The hero strikes the way he faces, so prey behind him needs a step towards it even
        // within reach. Facing right with prey at -0.3, the limit is 0.02 and Left is pressed;
        // once he has turned, the limit is 0.5 and he stops to strike.
        const bool turns = HeroManager::Instance && HeroManager::Instance->FacesRight() != away > 0;
        const float near = turns ? kBehindDistance : kReach;
        Press("Left", away < -near);
        Press("Right", away > near);
        Press("Jump", above > kReach && HeroManager::IsGrounded());  // also up a step
        // Down for one frame in 18 and up in the others, so that each blow is a new press and not
        // a held key.
        Press("key:J", frame % kBlowInterval == 0 && std::abs(away) <= kReach);
        StepFrame();
    }
    Press("key:J", false);
    LetGo();
    return frame < frames;
}

}  // namespace player
