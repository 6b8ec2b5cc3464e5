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

// The parts from which the older bosses are built. These bosses have the figures of the newer ones, without
// the embers, and take the same poses.
namespace content::elders {

constexpr float kHeroMiddleHeight = 0.22f;  // above the ground

// A boss. His position is the point between his feet. When he turns around, "MainSprite" turns, with the
// figure and everything that is in front of him.
struct Body {
    host::Object &Root, &Turns;
    host::Animator& Animator;  // on the root, whose components its clips call
    host::Body& Moves;
    host::Collider &Feet, &Hurt;
    redev::quastel::DefensiveFx& Fx;
};
struct Build {
    std::string_view Name, Figure;
    host::Vec2 Size, Middle;  // of the collider where the boss is hit, in units
};
Body BuildBody(const Build& build, host::Vec2 place);

// Makes the boss a target for the newer damage formula. `Body::Fx` shows that he was hurt.
redev::quastel::Defensive& AddDefender(const Body& body);

// How many seconds a move's warning, its blow and the weakness after it take.
struct Beat {
    float Sign, Blow, Rest;
    float End() const { return Sign + Blow + Rest; }
};
// Returns a clip that poses the figure for a whole move. `like` is a clip of the newer boss: if that clip has
// its own pose for the warning, this move uses it, too.
host::Clip Pose(std::string_view name, std::string_view figure, std::string_view boss, std::string_view like,
                const Beat& beat, bool holds = false);

// Adds sounds to the clip, one for the warning and one for the blow. `attack` is "Melee", "Dash" or "Shoot".
host::Clip Heard(host::Clip clip, const std::string& attack, const Beat& beat);

// Returns attack data with damage of the kind Mass only.
std::shared_ptr<redev::quastel::AttackData> Blow(float damage);

// Hurts everything that it touches while it is on, once each time it is switched on.
redev::quastel::TriggerAttack& AddTouch(host::Object& parent, std::string_view name, host::Vec2 size,
                                        host::Vec2 middle, float damage);

// Adds the hit box of a blow in front of the boss, and a paper arc of the same size. A clip shows the arc at
// the path that `ArcOf(name)` returns.
host::BoxCollider& AddBlow(const Body& body, std::string_view name, host::Vec2 size, host::Vec2 middle);
std::string ArcOf(std::string_view name);

// Each of these adds a group of effects. The returned manager switches the whole group on and off.
redev::FxManager& Group(host::Object& parent, std::string_view name);
redev::FxManager& TriggerFx(host::Object& parent, host::Animator& animator, std::string_view trigger);
redev::FxManager& ObjectFx(host::Object& parent, std::string_view name, host::Object& shown);

// Adds the area of a fight: the camera shows exactly this area, and the boss stays inside. It is inactive at
// first.
host::Object& AddFightRoom(host::Object& parent, host::Vec2 middle, host::Object* boss = nullptr);
// Adds a fight's area that is active as long as the hero is in this pit, or above it.
void PlaceFightRoom(const host::Area& pit);

// Adds a gate, two and a half units high, for a door four units beside the room's middle.
host::Object& AddGate(host::Object& parent, std::string_view picture, host::Vec2 place);

// Adds a health bar over the boss. It only appears when his health changes.
redev::quastel::HealthBar& AddBossBar(host::Object& parent);

// Adds a mark on the ground, as a warning where something will come down or up. It is visible as long as its
// parent is active.
host::Object& AddMark(host::Object& parent, std::string_view picture, host::Vec2 place);

}  // namespace content::elders
