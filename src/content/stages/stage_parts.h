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

// Gives the objects of a stage that is being built what its description needs: actors with their states,
// arenas, cutscenes, places where monsters appear. Creates missing parts of an object. Objects without a
// parent are placed by the stage's plan.
void AddNeededParts(host::Scene& stage, const pellorin::StageNeeds& needs);

// Returns the object at the path, and creates its missing parts. Returns null if the first object of the path
// doesn't exist.
host::Object* FindOrMakePart(host::Scene& stage, std::string_view path);
// Like `FindOrMakePart`, but throws std::out_of_range instead of returning null. So a misspelt mark of the
// map ends up in the log, and the game goes on.
host::Object& NeededPart(host::Scene& stage, std::string_view path);

// Returns the object of this name that has no parent, and creates it if there is none. It only holds others.
host::Object& FindOrMakeRoot(host::Scene& stage, std::string_view name);

// Adds a wall to a gate, at the gate's position. The hero can't cling to this wall: otherwise no enemy would
// reach him, and the fight wouldn't end.
void ShutWith(host::Object& gate, host::Vec2 size);

// Adds a child that is switched off. Its sound plays whenever a clip, or other code, switches it on.
host::SoundEmitter& AddSwitchedSound(host::Object& thing, std::string_view name, std::string_view event);

// Gives the object a sprite of one colour, 16 by 9 points large: to be scaled until it covers the view.
host::Sprite& AddPlainSheet(host::Object& object, host::Color tint);

// Shows or hides all sprites below the object, whatever its clips do meanwhile. Used to hide people at a
// place while they are still on their way there.
void ShowPictures(const host::Object& company, bool on);

// Adds a cloud of smoke, which is hidden at first. In it a clip can swap one figure for another: the smoke
// covers `place`, on the ground, at the given second of the clip.
void AddSmoke(host::Object& actor, int order);
void BurstIntoSmoke(host::Clip& clip, host::Vec2 place, float at);

// Returns the area in which the camera stays during a fight. `floor` is the middle of the fight's floor. The
// view rises with a hero who stands on planks, since bosses hover above him, but the floor is never hidden by
// the boss's bar.
host::Area FightView(host::Vec2 floor);

// How high the hero's middle is above the floor on which he stands. Objects that are placed at a map's marks
// are as high.
inline constexpr host::Vec2 kHeroCenter{0, 0.22f};

// Moves an object from the height of a mark down to the floor.
void StandOnGround(host::Object& thing);

// Moves an actor down to the floor, because he is placed in the middle of the area that begins his scene.
void StandOnFloor(host::Object& actor);

}  // namespace content
