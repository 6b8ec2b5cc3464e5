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

// Completes a stage that is being built: adds the objects and components that the stage's description needs,
// for example actors with their states, arenas, cut-scenes, and places where monsters appear. Doesn't create
// objects without a parent, because these come from the stage's map.
void AddNeededParts(host::Scene& stage, const pellorin::StageNeeds& needs);

// Returns the object at the path, and creates missing objects on the way. Returns null if the first object of
// the path doesn't exist.
host::Object* FindOrMakePart(host::Scene& stage, std::string_view path);
// Like `FindOrMakePart`, but throws std::out_of_range if the first object doesn't exist. The code that builds
// the stage catches the exception and logs it.
host::Object& NeededPart(host::Scene& stage, std::string_view path);

// Returns the object with this name that has no parent. Creates it if there is none. It is only a parent for
// other objects.
host::Object& FindOrMakeRoot(host::Scene& stage, std::string_view name);

// Adds a wall to a gate, at the gate's position. The hero can't cling to this wall. Otherwise no enemy could
// reach him there, and the fight would never end.
void AddWall(host::Object& gate, host::Vec2 size);

// Adds a child object that is switched off. Each time that a clip or other code switches it on, it plays the
// sound `event`.
host::SoundEmitter& AddSwitchedSound(host::Object& thing, std::string_view name, std::string_view event);

// Gives the object a sprite of one colour, 16 by 9 points large: to be scaled until it covers the view.
host::Sprite& AddPlainSheet(host::Object& object, host::Color tint);

// Shows or hides all sprites on the object's children, no matter what the clips do. For example, people who
// run to another place are hidden there until they arrive.
void ShowPictures(const host::Object& company, bool on);

// AddSmoke gives the actor a hidden cloud of smoke. BurstIntoSmoke shows this cloud in a clip: `at` seconds
// after the clip's start it covers `place`, a point on the ground. At that moment the clip can swap one
// figure for another.
void AddSmoke(host::Object& actor, int order);
void BurstIntoSmoke(host::Clip& clip, host::Vec2 place, float at);

// Returns the area in which the camera stays during a fight. `floor` is the middle of the room's floor. The
// view also shows some ground below the floor, so that the boss's health bar covers only this ground. If the
// hero stands on planks, the view moves up, because bosses may hover above him.
host::Area FightView(host::Vec2 floor);

// Offset from the floor to the middle of the standing hero. Objects at the marks of a map are also placed
// this far above the floor.
inline constexpr host::Vec2 kHeroCenter{0, 0.22f};

// Moves an object down from the height of its mark to the floor.
void StandOnGround(host::Object& thing);

// Moves an actor down to the floor. Before this, the actor is in the middle of the area that starts the
// scene.
void StandOnFloor(host::Object& actor);

}  // namespace content
