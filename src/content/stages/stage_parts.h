#pragma once

#include "host/base/math.h"
#include "host/scene/object.h"
#include "host/scene/scene.h"
#include "scene/stage_needs.h"

namespace host {
class SoundEmitter;
}

namespace content {

// Gives the objects of a stage that is being built what its description asks of them: actors that know their
// states, arenas, films, places where monsters appear. Parts of an object are made below it; what stands on
// its own is placed by the stage's plan.
void AddNeededParts(host::Scene& stage, const pellorin::StageNeeds& needs);

// The object at the path, made as far as it doesn't exist; none where there is no object of the first name.
host::Object* FindOrMakePart(host::Scene& stage, std::string_view path);
// The same, but throws if there is none. So a misspelt mark of the map ends up in the log, and the game goes
// on.
host::Object& NeededPart(host::Scene& stage, std::string_view path);

// Something that only holds others, made if nothing bears its name.
host::Object& FindOrMakeRoot(host::Scene& stage, std::string_view name);

// Makes a wall of a gate that stands on its object's place. Its face is smooth: if the hero could hang there,
// no foe would reach him, and the fight wouldn't end.
void ShutWith(host::Object& gate, host::Vec2 size);

// Heard as soon as a clip, or somebody else, switches it on.
host::SoundEmitter& AddSwitchedSound(host::Object& thing, std::string_view name, std::string_view event);

// Shows or hides all pictures below it, whatever its clips do meanwhile: people who are still on their way
// there aren't seen there.
void ShowPictures(const host::Object& company, bool on);

// The part of the stage that the camera shows as long as a fight holds it, above the middle of its floor. The
// picture rises with a hero who stands on planks, since bosses hover above him, but the floor never lies
// behind the boss's bar.
host::Area FightView(host::Vec2 floor);

// How high the hero's middle is above the floor on which he stands. The marks of a map lie so high, too.
inline constexpr host::Vec2 kHeroStands{0, 0.22f};

// Moves what lies at a mark down to the floor.
void StandOnGround(host::Object& thing);

// Moves an actor down to the ground, for he lies in the middle of the area that begins his scene.
void StandOnFloor(host::Object& actor);

}  // namespace content
