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

// Functions that build the templates of animals.
namespace content::wild {

// Converts screen points to units. Clips and figures are measured in screen points.
constexpr host::Vec2 Points(float x, float y) {
    return host::Vec2{x, y} / host::kPointsPerUnit;
}

host::BoxCollider& Sensor(host::Object& parent, std::string_view name, int layer, host::Vec2 size,
                          host::Vec2 middle);
// Adds the area in which the animal's blow hits. It is on the side to which the animal faces.
host::Collider& AddBlowArea(host::Object& creature, std::string_view name, host::Vec2 size,
                            host::Vec2 middle);

void AddHealthBar(host::Object& creature, redev::quastel::CreatureUtility& motor, float above);
// Adds only the sprites of a health bar. The returned object is the background, and the bar is its only
// child.
host::Object& PlaceHealthBar(host::Object& creature, float above);

// Moves the animal's figure back if a part that sticks out, such as its snout, would be drawn inside a wall.
// `face` is the object that turns with the animal.
void StandBackFromWalls(host::Object& face, host::Collider& feet, host::Object* struck = nullptr);

// An attack of an animal. Its clip plays when the animator's parameter "ActionOption" has the value `Option`.
struct Blow {
    int Option;
    const host::Clip& Played;
};

// Seconds of warning before the blow hits. Players need this time to notice it and to get away.
constexpr float kStrikeDelay = 0.42f;
// Adds a warning to the clip of a blow. A star is on the figure until the blow hits, after `strikes` seconds.
host::Clip Warning(host::Clip blow, float strikes = kStrikeDelay);
void AddWarning(host::Object& figure, host::Vec2 place);

// Makes a clip during which the animal can neither move nor begin another action.
host::Clip Holding(std::string_view name, float seconds);
// Dead animals are drawn behind people and things.
inline constexpr int kDeadOrder = kDeviceOrder - 1;
host::Clip Dead(std::string_view species);

// Returns the states and clips of all animals that have a `CreatureUtility`. The animals breathe, move up and
// down when they walk, crouch before they jump, flinch, and lie on their backs when they are dead. An animal
// with a "Hind Leg" and a "Front Leg" walks on these legs.
const host::AnimatorPlan* Moves(std::string_view species, host::Vec2 size, std::span<const Blow> blows);

struct Build {
    std::string_view Species;
    host::Vec2 Size;  // in units
    float Health;
    std::span<const FigurePart> Parts;
    const host::AnimatorPlan* Plan;
    bool Round = false;  // true: the collider is a circle, for animals that roll or climb around corners
};

// Builds what all animals with a `CreatureUtility` have: a physics body, a collider that attacks hit, and a
// figure that can face to the left or right.
redev::quastel::CreatureUtility& BuildMotor(const Build& build);

std::shared_ptr<redev::quastel::FoodData> FoodOf(pellorin::Ingredient3& ingredient);
// Returns food that isn't an ingredient: "BonePowder" or "Sunlight".
std::shared_ptr<redev::quastel::FoodData> FoodOf(std::string_view key);

// Makes the animal wait while somebody talks. Only its brain is switched off: if the whole animal were
// switched off and on, it would come back to life.
void PauseDuringTalks(host::Component& brain);

// Adds a brain to the animal. It makes the animal run away from all animals that eat this kind.
template <class Brain>
void AddBrain(host::Object& creature, std::string_view kind) {
    auto& brain = creature.Add<Brain>();
    brain._RunawayFrom = HuntersOf(kind);
    brain._ToLove = {&SideOf(kind)};
    PauseDuringTalks(brain);
}

// Builds an animal with a motor. Adds its species, the area that it can see, and its brain, which decides
// what it does.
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

// Builds the parts of a simple animal (`LightCreature`): a physics body, a collider that attacks hit, the
// area that the animal can see, and a figure. The figure is a child of "Face", which turns. The root is at
// the middle of the feet.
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

// Adds an area that hurts the hero when it touches him, at most once in `cooldown` seconds.
host::Collider& AddSting(host::Object& parent, host::Vec2 size, host::Vec2 middle, int damage,
                         float cooldown);

// Adds the bullet of an animal. It is hidden until the animal shoots. A blow makes it fall down.
redev::quastel::Bullet& AddBullet(host::Object& parent, const redev::quastel::DamageTypes& damage);

// Adds an ingredient that falls off the animal when a clip switches on this part of its figure.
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
