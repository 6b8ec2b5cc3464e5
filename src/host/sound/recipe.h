#pragma once

#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "host/sound/voices.h"

// Decides how a name sounds. Planning is instant and tells the length; the samples are made from the plan
// when somebody listens.
namespace host {

struct EffectRecipe;
struct Piece;
struct TuneRecipe;

// A quiet wind that goes on where no tune plays, or where one rests: silence would sound like a fault.
inline constexpr std::string_view kStillAir = "event:/Ambience/StillAir";

struct SoundPlan {
    std::string Name;
    uint32_t Seed = 0;
    const EffectRecipe* Effect = nullptr;  // one of the three
    const host::Piece* Piece = nullptr;    // of the score
    const TuneRecipe* Tune = nullptr;      // invented
    float Seconds = 0;                     // of one round
    bool Loop = false;
    bool Varies = false;  // each playing has a pitch a little off
    float Rests = 0;      // seconds after a start in which another one isn't heard
    bool Warns = false;   // is heard clearly under water, and in slow motion
    int Joined = 0;       // how many of the piece's later players have come in

    bool IsMusic() const { return Piece || Tune; }
    int Channels() const { return IsMusic() ? 2 : 1; }
};

// The words of the name decide: "event:/Weapon/IceStaff/Chanting" chants. Names below a "BGM" folder, and
// those that speak of a theme or a tune, become music: a piece of the score, or else an invented tune.
SoundPlan PlanSound(std::string_view name);
std::vector<float> MakeSound(const SoundPlan& plan);
// The same tune with so many of its later players; kept like the plan itself.
const SoundPlan& FullerPlan(const SoundPlan& plan, int joined);

// --- The two kitchens behind it ---
// The words of a name in lower case, by its parts between slashes, the last part first: that one tells most.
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
