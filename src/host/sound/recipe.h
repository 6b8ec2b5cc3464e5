#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "host/sound/voices.h"

// Chooses the sound for the name of an event or clip. Planning is instant and gives the length; the samples
// are only made from the plan when the sound is heard.
namespace host {

struct EffectRecipe;
struct Piece;
struct TuneRecipe;

// A quiet wind that is heard when no tune plays, or when a tune has a long rest: silence would sound like a
// fault.
inline constexpr std::string_view kStillAir = "event:/Ambience/StillAir";

struct SoundPlan {
    std::string Name;
    uint32_t Seed = 0;
    const EffectRecipe* Effect = nullptr;  // one of these three is set
    const host::Piece* Piece = nullptr;    // composed, from the score
    const TuneRecipe* Tune = nullptr;      // invented from the name
    float Seconds = 0;                     // of one loop, or of the whole sound
    bool Loop = false;
    bool Varies = false;  // each time at a slightly different pitch
    float Rests = 0;      // seconds after a start in which the same sound isn't heard again
    bool Warns = false;   // is heard clearly under water, and in slow motion
    int Joined = 0;       // number of groups of later musicians that play

    bool IsMusic() const { return Piece || Tune; }
    int Channels() const { return IsMusic() ? 2 : 1; }
};

// The words of the name decide: "event:/Weapon/IceStaff/Chanting" chants. Names below a "BGM" folder, and
// those that speak of a theme or a tune, become music: a piece of the score, or else an invented tune.
SoundPlan PlanSound(std::string_view name);
std::vector<float> MakeSound(const SoundPlan& plan);
// Returns the plan for the same tune with more of its later musicians. It is kept, like the plan itself.
const SoundPlan& FullerPlan(const SoundPlan& plan, int joined);

// --- The two kinds: short sounds and tunes ---
// The words of a name in lower case, by its parts between slashes, the last part first, because it says most.
// "event:/HeroSfx/HeroRun (Water)" has hero, run and water, then hero and sfx.
using NameParts = std::vector<std::vector<std::string>>;
NameParts PartsOf(std::string_view name);
// Whether one of the words is among those of a recipe, which are separated by blanks; "hits" is a "hit" too.
bool Calls(const std::vector<std::string>& words, std::string_view recipeWords);

void PlanEffect(SoundPlan& plan, const NameParts& parts);
std::vector<float> MakeEffect(const SoundPlan& plan);
void PlanTune(SoundPlan& plan, const NameParts& parts);
std::vector<float> MakeTune(const SoundPlan& plan);

}  // namespace host
