#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "host/sound/voices.h"

// Chooses the sound for the name of an event or clip. A plan is made at once and contains the length. The
// samples are only calculated when the sound is heard.
namespace host {

struct EffectRecipe;
struct Piece;
struct TuneRecipe;

// A quiet wind that is heard when no music plays, or when the music has a long rest. Complete silence would
// seem like an error.
inline constexpr std::string_view kStillAir = "event:/Ambience/StillAir";

struct SoundPlan {
    std::string Name;
    uint32_t Seed = 0;
    const EffectRecipe* Effect = nullptr;  // only one of Effect, Piece and Tune is set: this is a short sound
    const host::Piece* Piece = nullptr;    // music from a file in the folder `music`
    const TuneRecipe* Tune = nullptr;      // settings for music that the game generates from the name
    float Seconds = 0;                     // length of one loop, or of the whole sound
    bool Loop = false;
    bool Varies = false;  // true: the pitch differs slightly each time
    float Rests = 0;      // seconds after a start during which the same sound isn't heard again
    bool Warns = false;   // true: the sound stays clear under water and in slow motion
    int Joined = 0;       // how many groups of musicians have joined the music so far

    bool IsMusic() const { return Piece || Tune; }
    int Channels() const { return IsMusic() ? 2 : 1; }
};

// Returns the plan for a name. Its words choose the sound: "event:/Weapon/IceStaff/Chanting" is a chant.
// Names in a "BGM" folder, and names with words such as "theme" or "tune", are music, which comes from the
// folder `music` or is generated from the name.
SoundPlan PlanSound(std::string_view name);
std::vector<float> MakeSound(const SoundPlan& plan);
// Returns the plan for the same music with `joined` groups of additional musicians. Code may keep a reference
// to it.
const SoundPlan& FullerPlan(const SoundPlan& plan, int joined);

// --- The two kinds: short sounds and tunes ---
// The words of a name in lower case, by its parts between slashes, the last part first, because it says most.
// "event:/HeroSfx/HeroRun (Water)" has hero, run and water, then hero and sfx.
using NameParts = std::vector<std::vector<std::string>>;
NameParts PartsOf(std::string_view name);
// Returns true if one of the words is among the recipe's words, which are separated by spaces. "hits" also
// counts as "hit".
bool Calls(const std::vector<std::string>& words, std::string_view recipeWords);

void PlanEffect(SoundPlan& plan, const NameParts& parts);
std::vector<float> MakeEffect(const SoundPlan& plan);
void PlanTune(SoundPlan& plan, const NameParts& parts);
std::vector<float> MakeTune(const SoundPlan& plan);

}  // namespace host
