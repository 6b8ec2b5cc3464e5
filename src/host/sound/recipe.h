#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "host/sound/voices.h"

// Finds the sound for the name of an event or clip. PlanSound returns a SoundPlan at once, which already
// contains the sound's length. MakeSound calculates the samples later, when the sound is heard.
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
    const EffectRecipe* Effect = nullptr;  // settings for a short sound; null for music
    const host::Piece* Piece = nullptr;    // music from a file in the folder `music`
    const TuneRecipe* Tune = nullptr;      // settings for music that the game generates from the name
    float Seconds = 0;                     // length of one loop, or of the whole sound
    bool Loop = false;
    bool Varies = false;    // true: the pitch differs slightly each time
    float MinInterval = 0;  // seconds until the same sound can start again, unless the new one is much nearer
    bool Warns = false;     // true: the sound stays clear under water and in slow motion
    int ExtraGroups = 0;    // groups of additional musicians, see PlanWithMoreMusicians

    bool IsMusic() const { return Piece || Tune; }
    int Channels() const { return IsMusic() ? 2 : 1; }
};

// Returns the plan for a name. Its words choose the sound: "event:/Weapon/IceStaff/Chanting" is a chant.
// Names in a "BGM" folder, and names with words such as "theme" or "tune", are music, which comes from the
// folder `music` or is generated from the name.
SoundPlan PlanSound(std::string_view name);
std::vector<float> MakeSound(const SoundPlan& plan);
// Returns the plan for the same music, with `joined` groups of additional musicians. The reference stays
// valid.
const SoundPlan& PlanWithMoreMusicians(const SoundPlan& plan, int joined);

// --- The two kinds: short sounds and tunes ---
// The words of a sound's name in lower case, with a list for each part between slashes. The last part comes
// first, because it says most about the sound: "event:/HeroSfx/HeroRun (Water)" becomes {hero, run, water},
// {hero, sfx}, {event}.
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
