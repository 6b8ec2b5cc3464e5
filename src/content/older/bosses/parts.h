#pragma once

#include "combat/attack_data.h"
#include "combat/defensive.h"
#include "combat/defensive_fx.h"
#include "combat/trigger_attack.h"
#include "components/fx_manager.h"
#include "content/wildlife/creature_parts.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/physics/body.h"
#include "ui/chapter/status_bars.h"

// Parts that all older bosses use. These bosses have the same figures and poses as the newer ones, but no
// glowing embers on their bodies.
namespace content::elders {

constexpr float kHeroMiddleHeight = 0.22f;  // height above the ground in units

// A boss. His position is the point between his feet. When he turns round, "MainSprite" turns, and with it
// the figure and everything in front of the boss.
struct Body {
    host::Object &Root, &Turns;
    host::Animator& Animator;  // is on the root, because its clips call components there
    host::Body& Moves;
    host::Collider &Feet, &Hurt;
    redev::quastel::DefensiveFx& Fx;
};
struct Build {
    std::string_view Name, Figure;
    host::Vec2 Size, Middle;  // size and middle of the collider that attacks hit, in units
};
Body BuildBody(const Build& build, host::Vec2 place);

// Makes the boss a target for the newer damage formula. When he is hurt, `Body::Fx` shows it.
redev::quastel::Defensive& AddDefender(const Body& body);

// Seconds for the warning of a move, for its blow, and for the rest after it, in which the boss is weak.
struct Beat {
    float Sign, Blow, Rest;
    float End() const { return Sign + Blow + Rest; }
};
// Returns a clip with the poses for a whole move. `like` is the name of a clip of the newer boss. If that
// clip has a special pose for the warning, this move uses it, too.
host::Clip Pose(std::string_view name, std::string_view figure, std::string_view boss, std::string_view like,
                const Beat& beat, bool holds = false);

// Adds sounds to the clip, one for the warning and one for the blow. `attack` is "Melee", "Dash" or "Shoot".
host::Clip WithSounds(host::Clip clip, const std::string& attack, const Beat& beat);

// Returns the data of an attack whose damage is only of the kind Mass.
std::shared_ptr<redev::quastel::AttackData> MassAttack(float damage);

// Adds an attack that hurts everything that it touches. Each time that it is switched on, it can hurt each
// target once.
redev::quastel::TriggerAttack& AddTouch(host::Object& parent, std::string_view name, host::Vec2 size,
                                        host::Vec2 middle, float damage);

// Adds the hit box of a blow in front of the boss, and a paper arc of the same size. The path of the arc is
// `ArcOf(name)`; a clip must show it.
host::BoxCollider& AddBlow(const Body& body, std::string_view name, host::Vec2 size, host::Vec2 middle);
std::string ArcOf(std::string_view name);

// Each of these functions adds a group of effects. The returned manager switches the group on and off.
redev::FxManager& Group(host::Object& parent, std::string_view name);
redev::FxManager& TriggerFx(host::Object& parent, host::Animator& animator, std::string_view trigger);
redev::FxManager& ObjectFx(host::Object& parent, std::string_view name, host::Object& shown);

// Adds the area of a fight. The camera shows exactly this area, and the boss can't leave it. The area is
// inactive at first.
host::Object& AddFightRoom(host::Object& parent, host::Vec2 middle, host::Object* boss = nullptr);
// Adds the area of a fight in this pit. The area is active while the hero is in or above the pit, and during
// the whole fight.
void PlaceFightRoom(const host::Area& pit);

// Adds a gate that is two and a half units high. It closes a door four units from the middle of the room.
host::Object& AddGate(host::Object& parent, std::string_view picture, host::Vec2 place);

// Adds a health bar over the boss. It is only visible when his health changes.
redev::quastel::HealthBar& AddBossBar(host::Object& parent);

}  // namespace content::elders
