/*
 * Chooses a recipe of notes for a sound by the words in its name, and plays that recipe into
 * samples. The work has two steps: PlanEffect stores the recipe, the loop flag and the length in
 * the plan, and MakeEffect reads them from there, so a plan must pass through PlanEffect first.
 * Both steps draw their chance from the seed of the plan and not from a shared source. That is how
 * they arrive at the same length without storing the stretch, and why two names with one recipe
 * can still sound different.
 */
#include <algorithm>
#include <cmath>

#include "host/sound/instruments.h"
#include "host/sound/recipe.h"

// The short sounds, as a prop master of a paper theatre would make them: a knock for a hit, a swept broom for
// a blade, a muted reed for whoever speaks.
namespace host {

// Stands outside the unnamed namespace because a SoundPlan points to it. The table below fills the
// fields by position, so a new field belongs at the end and needs a default value.
struct EffectRecipe {
    std::string_view Words;  // in a name that call for it
    float Loudness;          // root mean square of the loudest moment, of a loop that of a round
    float Loop = 0;          // seconds of a round; 0: sounds once
    std::vector<Note> Notes = {};
};

namespace {

constexpr float kPeak = 0.5f;     // leaves room for others beside it
constexpr float kBend = 2.5f;     // half tones by which two names of one recipe may differ
constexpr float kStretch = 0.1f;  // and the share of their length

// Used in two places that must agree: RecipeFor recognizes an ambience by these words, and one
// looping recipe in the table carries them.
constexpr std::string_view kAmbienceWords = "ambience ambient";

using enum Instrument;

// The first one whose words fit wins, so what happens stands before who does it and with what. A note's
// numbers are: at, seconds, Hz, Hz that it glides to, volume; times, every, rise, stray.
// clang-format off
const std::vector<EffectRecipe>& Recipes() {
    // Built once, at the first call, and constant from then on. To read a note, take the Block of
    // the first recipe: it starts at 0.2 s, lasts 0.06 s, has 400 Hz and no glide, and a volume of
    // 0.25; it sounds 6 times, 0.08 s apart, with a rise of 0 and a stray of 8. The order of the
    // recipes matters, and the last one must stay last, because RecipeFor falls back on it.
    static const std::vector<EffectRecipe> recipes = {
        // --- Blows ---
        {"explode explosion crash cannon missile", 0.18f, 0, {
            {Drum, 0, 0.8f, 74, 34, 1},
            {Brush, 0, 0.9f, 700, 110, 0.9f},
            {Brush, 0, 0.12f, 2200, 900, 0.7f},
            {Block, 0.2f, 0.06f, 400, 0, 0.25f, 6, 0.08f, 0, 8},
        }},
        {"break shatter crack destroy", 0.14f, 0, {
            {Block, 0, 0.09f, 620, 0, 0.8f, 7, 0.045f, -1, 6},
            {Bell, 0.03f, 0.35f, 1900, 0, 0.2f, 4, 0.06f, 0, 9},
            {Drum, 0, 0.2f, 110, 0, 0.6f},
        }},
        {"block defense defence parry shield active", 0.13f, 0, {
            {Block, 0, 0.14f, 330, 0, 0.9f},
            {Bell, 0, 0.4f, 740, 0, 0.25f},
            {Drum, 0, 0.15f, 140, 0, 0.5f},
        }},
        {"burn", 0.09f, 0, {
            {Brush, 0, 0.5f, 2600, 1200, 0.7f},
            {Block, 0, 0.03f, 1300, 0, 0.35f, 6, 0.06f, 0, 9},
        }},
        {"hit punch impact slap stab smash stomp thrust", 0.15f, 0, {
            {Drum, 0, 0.17f, 150, 70, 0.9f},
            {Block, 0, 0.08f, 430, 0, 0.7f},
            {Brush, 0, 0.07f, 1700, 800, 0.5f},
        }},

        // --- Weapons at work ---
        {"hack swing combo slash spin chop cut travel dash", 0.09f, 0, {
            {Brush, 0, 0.2f, 800, 3000, 0.9f},
            {Brush, 0.05f, 0.16f, 3400, 1500, 0.35f},
            {Block, 0.09f, 0.04f, 700, 0, 0.1f},
        }},
        {"reload unload", 0.08f, 0, {
            {Block, 0, 0.05f, 620, 0, 0.6f},
            {Brush, 0.06f, 0.1f, 1800, 2600, 0.3f},
            {Block, 0.17f, 0.07f, 930, 0, 0.8f},
        }},
        {"drawing charge charging chant cast", 0.08f, 0, {
            {Reed, 0, 0.9f, 147, 294, 0.35f},
            {Kalimba, 0.1f, 0.4f, 294, 0, 0.4f, 6, 0.13f, 2},
        }},
        {"throw toss release", 0.09f, 0, {
            {Pluck, 0, 0.2f, 165, 0, 0.6f},
            {Brush, 0.01f, 0.24f, 1300, 3200, 0.7f},
        }},
        {"laser beam", 0.09f, 0, {
            {Reed, 0, 0.3f, 1320, 220, 0.5f},
            {Brush, 0, 0.15f, 4000, 1800, 0.4f},
        }},
        {"shoot shot gun fire bullet ammo", 0.12f, 0, {
            {Drum, 0, 0.13f, 190, 80, 0.8f},
            {Brush, 0, 0.16f, 2600, 500, 0.8f},
            {Block, 0, 0.05f, 980, 0, 0.4f},
        }},

        // --- Bodies ---
        {"eat bite biting munch chew swallow", 0.11f, 0, {
            {Brush, 0, 0.07f, 1500, 900, 0.9f, 3, 0.13f, 0, 2},
            {Block, 0, 0.05f, 300, 0, 0.6f, 3, 0.13f, 0, 2},
            {Kalimba, 0.46f, 0.16f, 300, 170, 0.6f},
        }},
        {"vomit spit", 0.10f, 0, {
            {Reed, 0, 0.5f, 210, 95, 0.6f},
            {Brush, 0.25f, 0.5f, 700, 350, 0.8f},
            {Kalimba, 0.35f, 0.08f, 260, 420, 0.4f, 4, 0.08f, 0, 6},
        }},
        {"hurt ouch pain damage", 0.12f, 0, {
            {Reed, 0, 0.19f, 370, 250, 0.6f},
            {Drum, 0, 0.14f, 130, 0, 0.7f},
        }},
        {"die death defeat dead gone lost", 0.12f, 0, {
            {Reed, 0, 0.26f, 330, 0, 0.5f, 3, 0.24f, -3},
            {Drum, 0.8f, 0.3f, 80, 0, 0.9f},
        }},
        {"growl roar", 0.14f, 0, {
            {Reed, 0, 0.8f, 82, 55, 0.7f},
            {Reed, 0, 0.8f, 87, 52, 0.5f},
            {Brush, 0, 0.7f, 420, 220, 0.7f},
        }},
        {"laugh cheer bark scream whistle", 0.10f, 0, {
            {Reed, 0, 0.11f, 390, 330, 0.6f, 5, 0.14f, -1, 1},
        }},
        {"talk speak whisper cough say argue call conversation dialogue dia voice", 0.08f, 0, {
            {Reed, 0, 0.12f, 230, 210, 0.5f, 6, 0.12f, 0, 3},
        }},
        {"run step walk land foot jump", 0.06f, 0, {
            {Block, 0, 0.05f, 190, 0, 0.6f},
            {Brush, 0, 0.07f, 900, 600, 0.7f},
        }},

        // --- Pages and buttons ---
        {"unequip deactive cancel close disappears off", 0.07f, 0, {
            {Kalimba, 0, 0.3f, 587, 0, 0.5f},
            {Kalimba, 0.08f, 0.4f, 392, 0, 0.5f},
            {Brush, 0, 0.12f, 2400, 1200, 0.3f},
        }},
        {"equip confirm on", 0.08f, 0, {
            {Block, 0, 0.06f, 500, 0, 0.6f},
            {Kalimba, 0.04f, 0.3f, 392, 0, 0.5f},
            {Kalimba, 0.12f, 0.4f, 587, 0, 0.5f},
        }},
        {"hover cursor move", 0.03f, 0, {
            {Block, 0, 0.035f, 1150, 0, 0.5f},
        }},
        {"button click press select", 0.07f, 0, {
            {Block, 0, 0.06f, 830, 0, 0.7f},
            {Kalimba, 0.01f, 0.2f, 660, 0, 0.4f},
        }},
        {"door gate elevator", 0.10f, 0, {
            {Reed, 0, 0.6f, 98, 131, 0.3f},
            {Brush, 0, 0.6f, 350, 600, 0.5f},
            {Drum, 0.58f, 0.2f, 95, 0, 0.9f},
        }},
        {"book page flip manga paper newspaper pencil diary photo open", 0.07f, 0, {
            {Brush, 0, 0.2f, 1800, 4200, 0.8f},
            {Brush, 0.16f, 0.08f, 1400, 900, 0.6f},
            {Kalimba, 0.14f, 0.3f, 523, 0, 0.25f},
        }},
        {"obtain pick pickup get drop coin reward hint heal", 0.08f, 0, {
            {Kalimba, 0, 0.35f, 659, 0, 0.5f},
            {Kalimba, 0.08f, 0.5f, 988, 0, 0.5f},
        }},

        // --- Wonders and kitchens ---
        {"portal transport teleport summon spell spellcard magic star past revive", 0.09f, 0, {
            {Bell, 0, 0.7f, 440, 0, 0.4f, 6, 0.07f, 2.4f},
            {Hum, 0, 0.9f, 110, 165, 0.4f},
            {Brush, 0, 0.8f, 900, 3600, 0.3f},
        }},
        {"kitchen cook crafting fry", 0.09f, 0, {
            {Block, 0, 0.07f, 480, 0, 0.7f, 4, 0.12f, 0, 1},
            {Brush, 0.45f, 0.9f, 3600, 3000, 0.6f},
            {Block, 0.6f, 0.02f, 1500, 0, 0.2f, 7, 0.09f, 0, 9},
        }},
        {"flame breathe burning", 0.10f, 0, {
            {Brush, 0, 0.7f, 500, 900, 0.9f},
            {Block, 0, 0.02f, 1400, 0, 0.3f, 9, 0.07f, 0, 9},
        }},
        {"water sink splash rain steeped", 0.09f, 0, {
            {Brush, 0, 0.45f, 1200, 500, 0.8f},
            {Kalimba, 0.08f, 0.08f, 380, 700, 0.45f, 5, 0.07f, 0, 7},
        }},
        {"ice freeze frozen", 0.08f, 0, {
            {Bell, 0, 0.5f, 1480, 0, 0.4f, 4, 0.05f, 0, 7},
            {Brush, 0, 0.2f, 3800, 0, 0.4f},
        }},
        {"static glitch error computer monitor login scan verify connection ping data video key", 0.07f, 0, {
            {Reed, 0, 0.05f, 700, 0, 0.4f, 6, 0.07f, 0, 9},
            {Block, 0, 0.02f, 1700, 0, 0.4f, 8, 0.05f, 0, 5},
        }},

        // --- Things that go on until they are stopped ---
        {"wind gale storm snow desert", 0.06f, 8, {
            {Brush, 0, 4.5f, 380, 620, 0.8f, 3, 2.7f, 0, 4},
            {Brush, 1, 3.0f, 900, 700, 0.3f, 4, 2, 0, 5},
        }},
        {"bubble underwater lake", 0.05f, 6, {
            {Hum, 0, 4, 70, 0, 0.35f, 3, 2},
            {Kalimba, 0.2f, 0.09f, 330, 620, 0.4f, 17, 0.33f, 0, 9},
        }},
        {"forest jungle mountain village surface", 0.03f, 12, {
            {Brush, 0, 6, 2400, 2000, 0.25f, 4, 3, 0, 2},
            {Bell, 1.5f, 0.14f, 1900, 2300, 0.16f, 3, 0.2f, 0, 1},
            {Bell, 7.2f, 0.2f, 1500, 1350, 0.14f, 2, 0.3f},
            {Block, 4.8f, 0.05f, 900, 0, 0.12f, 5, 0.11f},
        }},
        {kAmbienceWords, 0.04f, 10, {
            {Hum, 0, 5, 62, 0, 0.6f, 4, 2.5f, 0, 1},
            {Brush, 0, 5, 300, 0, 0.3f, 4, 2.5f, 0, 5},
            {Block, 3.3f, 0.08f, 520, 0, 0.1f, 2, 4.1f, 0, 7},
        }},
        {"stun dizzy", 0.06f, 1.6f, {
            {Bell, 0, 0.5f, 880, 0, 0.4f, 4, 0.2f, 2},
            {Bell, 0.8f, 0.5f, 1109, 0, 0.4f, 4, 0.2f, -2},
        }},
        {"maintain idle", 0.05f, 2.4f, {
            {Kalimba, 0, 0.5f, 523, 0, 0.4f, 8, 0.15f, 2},
            {Kalimba, 1.2f, 0.5f, 1175, 0, 0.35f, 8, 0.15f, -2},
        }},

        // --- Who does it, where nothing tells what ---
        {"weapon hero", 0.09f, 0, {
            {Brush, 0, 0.18f, 900, 2600, 0.9f},
            {Block, 0.08f, 0.05f, 560, 0, 0.4f},
        }},
        {"monster boss", 0.11f, 0, {
            {Reed, 0, 0.4f, 110, 78, 0.6f},
            {Drum, 0, 0.25f, 90, 0, 0.7f},
        }},
        // For every other name.
        {"", 0.08f, 0, {
            {Kalimba, 0, 0.35f, 494, 0, 0.5f, 2, 0.1f, 0, 5},
            {Block, 0, 0.06f, 600, 0, 0.4f},
        }},
    };
    // Returned by reference, because PlanEffect keeps the address of a recipe in the plan. With a
    // copy, that address would soon be invalid.
    return recipes;
}
// clang-format on

// A folder tells what happens in it, but only the sound's own name can make it go on for ever. Ambiences
// always do.
const EffectRecipe& RecipeFor(const NameParts& parts) {
    // Looks at all parts, so a folder is enough to make a sound an ambience.
    const bool ambience = std::any_of(parts.begin(), parts.end(),
                                      [](const auto& words) { return Calls(words, kAmbienceWords); });
    for (const auto& words : parts) {
        // The first part is the sound's own name, and the others are folders. The test compares
        // addresses, so `words` must stay a reference: a copy would make the first part look like
        // a folder, too.
        const bool folder = &words != &parts.front();
        for (const EffectRecipe& recipe : Recipes()) {
            const bool loops = recipe.Loop > 0;
            // An ambience takes looping recipes only, a sound's own name takes any recipe, and a
            // folder takes only those that sound once. Parts go before recipes: if the own name
            // has the word `ambience` and a folder has `forest`, the general ambience wins,
            // because the folder isn't reached. Within one part, `forest` would win, because it
            // stands earlier in the table.
            if ((ambience ? loops : !loops || !folder) && Calls(words, recipe.Words)) {
                return recipe;
            }
        }
    }
    // An ambience doesn't get here, since the part that made it one also fits the looping recipe
    // with kAmbienceWords.
    return Recipes().back();
}

// Returns a factor from 0.9 to 1.1. It starts a new SoundChance from the same seed at each call,
// so PlanEffect and MakeEffect get the same factor. If they differed, the notes would no longer
// fit the planned length.
float StretchOf(const SoundPlan& plan) {
    return 1 + SoundChance(plan.Seed).Between(-kStretch, kStretch);
}

}  // namespace

void PlanEffect(SoundPlan& plan, const NameParts& parts) {
    const EffectRecipe& recipe = RecipeFor(parts);
    plan.Effect = &recipe;
    plan.Loop = recipe.Loop > 0;
    // For a sound that isn't a loop this is 0, the start value for the search of the longest note
    // below.
    plan.Seconds = recipe.Loop;
    if (!plan.Loop) {
        for (const Note& note : recipe.Notes) {
            // The length is the latest end of a note, and a note with stray gets 0.4 of an
            // interval as a reserve. In the recipe for `break`, the Block ends at 0.045 * 6.4 +
            // 0.09 = 0.378 s and the Bell at 0.03 + 0.06 * 3.4 + 0.35 = 0.584 s, so the sound
            // takes 0.584 s before stretching.
            float repeats = note.Every * (static_cast<float>(note.Times - 1) + (note.Stray > 0 ? 0.4f : 0));
            plan.Seconds = std::max(plan.Seconds, note.At + repeats + note.Seconds);
        }
        // One factor for the whole length is enough, because MakeEffect multiplies start, interval
        // and duration of each note by it.
        plan.Seconds *= StretchOf(plan);
    }
}

std::vector<float> MakeEffect(const SoundPlan& plan) {
    // A loop isn't stretched, as its planned length is exactly one round of the recipe.
    const float stretch = plan.Loop ? 1 : StretchOf(plan);
    // The seed differs from the one in StretchOf. With the same seed, the bend would come from the
    // number that set the stretch, and length and pitch would always change together.
    SoundChance chance(plan.Seed + 1);
    // An octave has 12 half tones, so 2.5 of them change the pitch by a factor of up to 1.155: a
    // note of 440 Hz lands between about 381 and 508 Hz.
    const float bend = std::exp2(chance.Between(-kBend, kBend) / 12);
    Tape tape(plan.Seconds, plan.Channels(), plan.Loop, plan.Seed);
    // Each note is copied, because the recipe is shared by all plans that use it.
    for (Note note : plan.Effect->Notes) {
        note.At *= stretch;
        note.Every *= stretch;
        note.Seconds *= stretch;
        note.Hz *= bend;
        // The same bend applies to both ends of a glide and to all notes, which keeps the
        // intervals between them. A ToHz of 0 stays 0.
        note.ToHz *= bend;
        // Drawn anew for each note, so the balance within the recipe varies a little, too.
        note.Volume *= chance.Between(0.85f, 1.15f);
        tape.Play(note);
    }
    // Comes after the last note, so that it covers the whole mix.
    tape.Level(plan.Effect->Loudness, kPeak);
    return tape.Take();
}

}  // namespace host
