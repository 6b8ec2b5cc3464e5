#pragma once

#include "host/base/math.h"
#include "host/scene/object.h"
#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace host {
class Clip;
class SoundEmitter;
class Sprite;
}  // namespace host

namespace content {

// Adds what the stage's description needs to the objects of a stage that is being built: actors with their
// states, arenas, cut-scenes, places where monsters appear. Creates objects that are missing if they have a
// parent. Objects without a parent come from the stage's plan.
void AddNeededParts(host::Scene& stage, const pellorin::StageNeeds& needs);

// Returns the object at the path, and creates missing objects on the way. Returns null if the first object of
// the path doesn't exist.
host::Object* FindOrMakePart(host::Scene& stage, std::string_view path);
// Like `FindOrMakePart`, but throws std::out_of_range if the first object doesn't exist. So a spelling
// mistake in a mark appears in the log, and the game continues.
host::Object& NeededPart(host::Scene& stage, std::string_view path);

// Returns the object with this name that has no parent. Creates it if there is none. It is only a parent for
// other objects.
host::Object& FindOrMakeRoot(host::Scene& stage, std::string_view name);

// Adds a wall to a gate, at the gate's position. The hero can't cling to this wall. Otherwise no enemy could
// reach him there, and the fight would never end.
void AddWall(host::Object& gate, host::Vec2 size);

// Adds a child that is off. Its sound plays each time that a clip or other code switches it on.
host::SoundEmitter& AddSwitchedSound(host::Object& thing, std::string_view name, std::string_view event);

// Gives the object a sprite of one colour, 16 by 9 points large: to be scaled until it covers the view.
host::Sprite& AddPlainSheet(host::Object& object, host::Color tint);

// Shows or hides all sprites on the object's children, no matter what the clips do. This hides people at a
// place while they are still on their way there.
void ShowPictures(const host::Object& company, bool on);

// Adds a cloud of smoke, which is hidden at first. In it a clip can swap one figure for another: the smoke
// covers `place`, on the ground, at the given second of the clip.
void AddSmoke(host::Object& actor, int order);
void BurstIntoSmoke(host::Clip& clip, host::Vec2 place, float at);

// Returns the area in which the camera stays during a fight. `floor` is the middle of the floor. If the hero
// stands on planks, the view moves up, because bosses may hover above him. The boss's health bar never covers
// the floor.
host::Area FightView(host::Vec2 floor);

// Offset from the floor to the hero's middle when he stands. Objects at the marks of a map have the same
// height.
inline constexpr host::Vec2 kHeroCenter{0, 0.22f};

// Moves an object down from the height of its mark to the floor.
void StandOnGround(host::Object& thing);

// Moves an actor down to the floor. Before this, the actor is in the middle of the area that starts the
// scene.
void StandOnFloor(host::Object& actor);

}  // namespace content
