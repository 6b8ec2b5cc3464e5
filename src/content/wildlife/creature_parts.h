#pragma once

#include <memory>
#include <span>
#include <string_view>

#include "combat/older_bullets.h"
#include "components/animation_event_listener.h"
#include "content/paper/figure.h"
#include "content/wildlife/creatures.h"
#include "content/wildlife/food_web.h"
#include "host/animation/clip.h"
#include "host/drawing/camera.h"
#include "host/physics/collider.h"
#include "wildlife/brain.h"
#include "wildlife/creature_utility.h"
#include "wildlife/digestion.h"
#include "wildlife/light_creature.h"

// The parts of creatures' templates.
namespace content::wild {

// Converts screen points, in which clips and figures are measured, to units.
constexpr host::Vec2 Points(float x, float y) {
    return host::Vec2{x, y} / host::kPointsPerUnit;
}

host::BoxCollider& Sensor(host::Object& parent, std::string_view name, int layer, host::Vec2 size,
                          host::Vec2 middle);
// Adds the area that the creature's blow reaches, on the side to which the creature faces.
host::Collider& Reach(host::Object& creature, std::string_view name, host::Vec2 size, host::Vec2 middle);

void AddHealthBar(host::Object& creature, redev::quastel::CreatureUtility& motor, float above);
// Adds only the sprites of a health bar: the background, with the bar itself as its only child.
host::Object& PlaceHealthBar(host::Object& creature, float above);

// Keeps parts that stick out of the creature's body out of walls. `face` is the object that turns with it.
void StandBackFromWalls(host::Object& face, host::Collider& feet, host::Object* struck = nullptr);

// An attack of a creature; the number is its motor's "ActionOption".
struct Blow {
    int Option;
    const host::Clip& Played;
};

// Seconds of warning: long enough for the player to see it, and to get away.
constexpr float kStrikeDelay = 0.42f;
// Adds a warning to the clip of a blow: a star shows on the figure until it strikes, after `strikes` seconds.
host::Clip Warning(host::Clip blow, float strikes = kStrikeDelay);
void AddWarning(host::Object& figure, host::Vec2 place);

// Makes a clip during which the creature can't do anything else.
host::Clip Holding(std::string_view name, float seconds);
// Dead creatures are drawn behind people and things.
inline constexpr int kDeadOrder = kDeviceOrder - 1;
host::Clip Dead(std::string_view species);

// The states and clips of all creatures with a motor: they breathe, bob along, crouch before they jump,
// flinch, and end on their backs. A creature with a "Hind Leg" and a "Front Leg" walks on them.
const host::AnimatorPlan* Moves(std::string_view species, host::Vec2 size, std::span<const Blow> blows);

struct Build {
    std::string_view Species;
    host::Vec2 Size;  // units
    float Health;
    std::span<const FigurePart> Parts;
    const host::AnimatorPlan* Plan;
    bool Round = false;  // true: the creature rolls, or climbs around corners
};

// Builds what all creatures with a motor have: a body, a place to be hit, and a face that turns.
redev::quastel::CreatureUtility& BuildMotor(const Build& build);

std::shared_ptr<redev::quastel::FoodData> FoodOf(pellorin::Ingredient3& ingredient);
// Food that isn't gathered: "BonePowder", "Sunlight".
std::shared_ptr<redev::quastel::FoodData> FoodOf(std::string_view key);

// Makes the creature wait while somebody talks. Only its mind stops, because switching a creature off and on
// would revive it.
void RestsDuringTalks(host::Component& brain);

// Adds a brain that runs away from all animals that eat this kind.
template <class Brain>
void AddBrain(host::Object& creature, std::string_view kind) {
    auto& brain = creature.Add<Brain>();
    brain._RunawayFrom = HuntersOf(kind);
    brain._ToLove = {&SideOf(kind)};
    RestsDuringTalks(brain);
}

// Builds a creature with a motor, and adds its species, its sight and its brain, which decides what it does.
template <class Species, class Brain = redev::quastel::BasicAI_mod>
Species& BuildCreature(const Build& build) {
    host::Object& creature = BuildMotor(build).Owner();
    auto& species = creature.Add<Species>();
    species.Side = &SideOf(build.Species);
    species.SightRange = Sensor(creature, "Sight", redev::quastel::BattleManager::AttackerLayer, {4, 1.2f},
                                {0, build.Size.y / 2});
    creature.Find("Face/Figure")->template Add<redev::quastel::AnimationEventListener>().DelegateTarget =
        species;
    AddBrain<Brain>(creature, build.Species);
    return species;
}

// Builds what creatures without a motor have: a body, a place to be hit, sight, and a figure that turns below
// "Face". The root is the middle of the feet.
void BuildLight(host::Object& creature, redev::quastel::LightCreature& species, const Build& build,
                host::Vec2 sight);

template <class Species, class Brain = redev::quastel::BasicAI_mod>
Species& BuildLightCreature(const Build& build, host::Vec2 sight = {4, 1.2f}) {
    host::Object& creature = host::CreateTemplate(build.Species);
    auto& species = creature.Add<Species>();
    BuildLight(creature, species, build, sight);
    AddBrain<Brain>(creature, build.Species);
    return species;
}

// Adds an area that hurts the hero when it touches him, once in `cooldown` seconds.
host::Collider& AddSting(host::Object& parent, host::Vec2 size, host::Vec2 middle, int damage,
                         float cooldown);

// Adds a creature's bullet, which is hidden until it is shot. A blow knocks it down.
redev::quastel::Bullet& AddBullet(host::Object& parent, const redev::quastel::DamageTypes& damage);

// Adds an ingredient that comes off the creature when a clip switches `part` of its figure on.
void AddRemains(host::Object& creature, std::string_view part, host::Vec2 place,
                pellorin::Ingredient3& ingredient);

// --- Creatures of the later regions ---

host::Object& BuildPoppy();
host::Object& BuildWasp();
host::Object& BuildMosquito();
host::Object& BuildLeafhopper();
host::Object& BuildFairy();
host::Object& BuildTeaElf();
host::Object& BuildCow();
host::Object& BuildBull();
host::Object& BuildCalf();

// --- Breeds of these creatures ---

host::Object& BuildFirefly();
host::Object& BuildKingOfFireflies();
host::Object& BuildSniperFly();
host::Object& BuildBoar();
host::Object& BuildGoat();

}  // namespace content::wild
