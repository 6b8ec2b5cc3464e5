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

// The parts from which the older bosses are put together. They wear the figures of the newer ones, without
// the embers, and take the same poses.
namespace content::elders {

constexpr float kHeroStands = 0.22f;  // the hero's middle above the ground

// A boss, whose place is between his feet. "MainSprite" turns, with the figure and all that lies before him.
struct Body {
    host::Object &Root, &Turns;
    host::Animator& Animator;  // on the root, whose components its clips call
    host::Body& Moves;
    host::Collider &Feet, &Hurt;
    redev::quastel::DefensiveFx& Fx;
};
struct Build {
    std::string_view Name, Figure;
    host::Vec2 Size, Middle;  // where the boss is hit, in units
};
Body BuildBody(const Build& build, host::Vec2 place);

// Lets the newer formula hit the boss. `Body::Fx` shows his hurts.
redev::quastel::Defensive& AddDefender(const Body& body);

// Seconds of a move's sign, of its blow, and of the weakness after it.
struct Beat {
    float Sign, Blow, Rest;
    float End() const { return Sign + Blow + Rest; }
};
// Poses the figure through a move. `like` is the newer boss's clip whose sign it has, if that has its own.
host::Clip Pose(std::string_view name, std::string_view figure, std::string_view boss, std::string_view like,
                const Beat& beat, bool holds = false);

// One hears the sign of a "Melee", "Dash" or "Shoot", and what comes of it.
host::Clip Heard(host::Clip clip, const std::string& attack, const Beat& beat);

// An attack by blows alone.
std::shared_ptr<redev::quastel::AttackData> Blow(float damage);

// Hurts all that it touches while it is on, once each time.
redev::quastel::TriggerAttack& AddTouch(host::Object& parent, std::string_view name, host::Vec2 size,
                                        host::Vec2 middle, float damage);

// Where a blow lands, before the boss. A paper arc, which a clip shows under the name, is as large.
host::BoxCollider& AddBlow(const Body& body, std::string_view name, host::Vec2 size, host::Vec2 middle);
std::string ArcOf(std::string_view name);

// Groups of effects.
redev::FxManager& Group(host::Object& parent, std::string_view name);
redev::FxManager& TriggerFx(host::Object& parent, host::Animator& animator, std::string_view trigger);
redev::FxManager& ObjectFx(host::Object& parent, std::string_view name, host::Object& shown);

// The fight fills the picture, and its boss stays in it. It is off until somebody needs it.
host::Object& AddFightRoom(host::Object& parent, host::Vec2 middle, host::Object* boss = nullptr);
// On whenever the hero is in this pit, or above it.
void PlaceFightRoom(const host::Area& pit);

// A gate that fills a door four units beside the middle, two and a half high.
host::Object& AddGate(host::Object& parent, std::string_view picture, host::Vec2 place);

// A bar over the boss, which shows whenever his health has changed.
redev::quastel::HealthBar& AddBossBar(host::Object& parent);

// A mark on the ground where something will come down or up: on for as long as its object is.
host::Object& AddMark(host::Object& parent, std::string_view picture, host::Vec2 place);

}  // namespace content::elders
