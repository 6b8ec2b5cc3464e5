/*
 * Chooses a list of notes from the words in a sound's name and renders them into samples.
 * `PlanEffect` runs first: it picks the recipe, keeps a pointer to it in the plan, and works out
 * length, looping and the limit on repeats without making any audio. `MakeEffect` then gathers the
 * same notes again, shifts their pitch, length and volume by chance, and plays them on a `Tape`.
 * Both must find the same notes and the same stretch, so both derive them from the plan's name and
 * seed. The tables are built on first use and stay unchanged, which keeps the pointers valid.
 */
#include <algorithm>
#include <cctype>
#include <cmath>
#include <iterator>
#include <set>
#include <sstream>

#include "host/base/log.h"
#include "host/sound/instruments.h"
#include "host/sound/recipe.h"

// The short sounds, made as in a paper theatre: a knock for a hit, the sweep of a broom for a blade, a
// muffled reed for a voice.
namespace host {

// Used for two tables. `Recipes` uses all fields, while for an entry of `Stuffs` only `Words` and
// `Notes` are read, so the zeros there have no effect. The type is outside the unnamed namespace
// because `SoundPlan` keeps a pointer to it.
struct EffectRecipe {
    // Spaces separate alternatives, and each ": " ends a condition that must hold as well. The
    // view doesn't own its text, so it has to refer to a literal or a constant that lives as long
    // as the tables.
    std::string_view Words;  // words in the names of the sounds that use this recipe; see Fits
    // Reached by scaling the finished mix in `MakeEffect`. The volumes of the notes therefore only
    // set the balance between them; doubling them all doesn't make the sound louder.
    float Loudness;          // root mean square of the loudest moment, or of the whole loop
    // Also decides which names may use the recipe (see `RecipeFor`). The notes have to fit this
    // length themselves, because a loop is never stretched: 8 strokes that are 0.25 s apart fill a
    // loop of 2 s.
    float Loop = 0;          // length of the loop in seconds; 0: no loop
    std::vector<Note> Notes = {};
    // 0 adds no such notes, so a recipe has to ask for them. At 0.6, a material's note with a
    // volume of 0.9 is played with 0.54.
    float MaterialVolume = 0;  // volume factor for the notes of a character or material (see Stuffs)
    // 0 leaves the choice to `PlanEffect`, which may still set an interval because of words in the
    // name.
    float MinInterval = 0;     // seconds from a start until the same sound can start again
};

namespace {

constexpr float kPeak = 0.5f;  // highest sample of a short sound; leaves room for other sounds
// half tones by which the pitch may differ between two sounds with the same `EffectRecipe`
constexpr float kMaxPitchOffset = 2.5f;
// Has to stay below 1, or `StretchOf` could return a factor of 0 or less.
constexpr float kMaxLengthOffset = 0.1f;  // fraction by which lengths may differ with the same recipe

// Serves both as the test for an ambience in `RecipeFor` and as the words of a recipe that loops.
// Because both use the same constant, a name that passes the test also has a loop that fits it.
constexpr std::string_view kAmbienceWords = "ambience ambient";

// Sounds that are heard often differ a little each time. Warnings and charging sounds don't, because players
// have to recognise them.
constexpr std::string_view kVaryingWords =
    "hack swing combo chop slash stab spin punch hit impact shoot shot gun fire barrage release throw toss "
    "run land jump letter coin patter";
// These win over `kVaryingWords`, but they count only in the sound's own name, not in its folders.
constexpr std::string_view kSteadyWords = "warn ready charging";
// Words for damage over time, which often hits many targets at once.
constexpr std::string_view kDrippingWords = "burn dot";
// This and the next interval are defaults, for recipes that set no `MinInterval` of their own.
constexpr float kDripInterval = 0.5f;  // shortest time in seconds between two such sounds
constexpr float kCryInterval = 0.3f;   // shortest time in seconds between two cries of the same kind

using enum Instrument;

// The first recipe whose words fit the sound's name is used. So recipes for actions come first, and recipes
// for characters last. The values of a note are the fields of `Note` (instruments.h) in their order.
// clang-format off
const std::vector<EffectRecipe>& Recipes() {
    // The order decides between recipes that fit the same name, so a recipe with conditions has to
    // stand above the general one. For a sound "run" in a folder "snow", "snow: run" is found
    // before "run"; if they were swapped, the snow would never be heard. A new recipe with common
    // words near the top can take over names from many recipes below it. The last entry has to
    // stay last, because `RecipeFor` returns it by position. Plans point into this vector, so it
    // must not change after it has been built.
    static const std::vector<EffectRecipe> recipes = {
        // --- Warnings before attacks: a range of their own, 2,000 to 3,300 Hz ---
        {"shoot: warn", 0.07f, 0, {{Kalimba, 0, 0.06f, 2600, 0, 0.8f, 3, 0.065f}}, 0.3f},
        {"dash: warn", 0.07f, 0, {{Kalimba, 0, 0.07f, 2050, 0, 0.8f, 6, 0.035f, 1.2f}}, 0.3f},
        {"card: warn", 0.10f, 0, {{Kalimba, 0, 0.3f, 2900, 0, 0.8f, 3, 0.14f, -2}}, 0.3f},
        {"warn", 0.07f, 0, {{Kalimba, 0, 0.14f, 2100, 0, 0.8f, 2, 0.1f, 6}}, 0.3f},

        // --- Spell cards and the end of a boss ---
        {"spell: cast", 0.15f, 0, {{Bell, 0, 1.4f, 98, 0, 0.9f}, {Brush, 0, 0.5f, 500, 1700, 0.7f}, {Kalimba, 0.15f, 0.6f, 220, 0, 0.5f, 4, 0.12f, 3}}},
        {"spell: break", 0.17f, 0, {{Drum, 0, 0.5f, 85, 45, 0.9f}, {Block, 0, 0.07f, 900, 0, 0.7f, 8, 0.04f, -2, 3}, {Kalimba, 0.3f, 0.6f, 392, 0, 0.6f, 4, 0.09f, 4}}},
        {"boss: defeat", 0.2f, 0, {{Drum, 0, 0.9f, 82, 30, 1}, {Brush, 0, 0.9f, 900, 90, 0.9f}, {Drum, 0.28f, 0.6f, 70, 35, 0.8f, 2, 0.28f}, {Bell, 0.84f, 4.2f, 73, 0, 0.8f}, {Bell, 0.84f, 4.2f, 220, 0, 0.4f}, {Hum, 0.9f, 4, 196, 98, 0.25f}, {Kalimba, 0.9f, 1, 262, 0, 0.6f, 5, 0.13f, 3.5f}}},

        // --- Hooks ---
        {"hook: throw releasing", 0.09f, 0, {{Brush, 0, 0.3f, 500, 1500, 0.7f}, {Block, 0.02f, 0.03f, 1250, 0, 0.6f, 9, 0.032f, -0.5f, 1}}},
        {"hook: catch hit", 0.12f, 0, {{Drum, 0, 0.15f, 170, 90, 0.7f}, {Block, 0, 0.07f, 650, 0, 0.5f}, {Pluck, 0.03f, 0.4f, 98, 0, 0.8f}}},
        {"pull", 0.08f, 0, {{Block, 0, 0.03f, 700, 0, 0.6f, 10, 0.04f, 1, 1}, {Reed, 0, 0.45f, 110, 220, 0.4f}}},
        {"hook: charging", 0.06f, 0, {{Brush, 0, 0.26f, 450, 900, 0.8f, 5, 0.24f, 1}, {Block, 0, 0.03f, 1100, 0, 0.3f, 10, 0.12f, 0, 1}}},

        // --- No mana or shots left: dull, and falling ---
        {"mana: short", 0.08f, 0, {{Drum, 0, 0.16f, 130, 75, 0.9f}, {Kalimba, 0.02f, 0.14f, 196, 0, 0.5f, 2, 0.1f, -4}}},
        {"shots: short", 0.08f, 0, {{Block, 0, 0.06f, 260, 0, 0.9f, 2, 0.09f, -4}, {Drum, 0, 0.12f, 110, 0, 0.6f}}},

        // --- Charges: as many strokes as stages ---
        {"pot: alarm", 0.13f, 0, {{Bell, 0, 0.3f, 523, 0, 0.8f, 6, 0.13f, 0, 0.5f}, {Block, 0, 0.05f, 900, 0, 0.7f, 6, 0.13f, 0, 2}}},
        {"dish: ready", 0.08f, 0, {{Block, 0, 0.05f, 600, 0, 0.5f}, {Kalimba, 0.05f, 0.3f, 392, 0, 0.6f, 2, 0.09f, 7}}},
        {"full: ready", 0.10f, 0, {{Kalimba, 0, 0.4f, 784, 0, 0.7f, 3, 0.08f, 4}}},
        {"more: ready", 0.10f, 0, {{Kalimba, 0, 0.4f, 784, 0, 0.7f, 2, 0.08f, 4}}},
        {"ready", 0.10f, 0, {{Kalimba, 0, 0.4f, 784, 0, 0.7f}}},
        {"charge release: hack attack slash", 0.14f, 0, {{Brush, 0, 0.34f, 350, 1500, 0.9f}, {Drum, 0.04f, 0.3f, 110, 55, 0.7f}, {Brush, 0.05f, 0.25f, 4200, 3700, 0.3f}}, 0.6f},
        {"charging1 more: charging", 0.07f, 0, {{Kalimba, 0, 0.3f, 988, 0, 0.7f}, {Reed, 0.05f, 1.4f, 196, 392, 0.4f}, {Brush, 0.05f, 1.4f, 600, 1500, 0.3f}}, 0.4f},
        {"drawing", 0.06f, 0, {{Block, 0, 0.03f, 240, 0, 0.6f, 9, 0.055f, 1, 1}, {Reed, 0, 0.55f, 98, 165, 0.3f}}, 0.3f},
        {"chant", 0.07f, 0, {{Hum, 0, 1, 110, 165, 0.4f}, {Kalimba, 0.1f, 0.4f, 294, 0, 0.5f, 6, 0.13f, 2}}, 0.4f},
        {"charge charging", 0.06f, 0, {{Reed, 0, 1.4f, 98, 196, 0.4f}, {Brush, 0, 1.4f, 300, 900, 0.4f}}, 0.4f},

        // --- Shields ---
        {"shield: break", 0.15f, 0, {{Block, 0, 0.12f, 420, 0, 0.9f, 5, 0.06f, -3, 2}, {Drum, 0, 0.35f, 120, 50, 0.8f}}, 0.5f},
        {"parry", 0.16f, 0, {{Bell, 0, 0.9f, 587, 0, 0.7f}, {Bell, 0.02f, 0.9f, 294, 0, 0.6f}, {Block, 0, 0.05f, 1000, 0, 0.8f}}},
        {"escort: hit", 0.07f, 0, {{Drum, 0, 0.16f, 130, 70, 0.9f}, {Bell, 0, 0.25f, 523, 0, 0.4f}, {Block, 0, 0.08f, 400, 0, 0.4f}}, 0, 0.25f},
        {"metal truck: block hit", 0.12f, 0, {{Bell, 0, 0.4f, 523, 0, 0.9f}, {Drum, 0.01f, 0.14f, 150, 0, 0.6f}, {Block, 0.01f, 0.09f, 700, 0, 0.3f}}},
        {"block", 0.12f, 0, {{Drum, 0, 0.2f, 120, 0, 0.9f}, {Block, 0, 0.16f, 290, 0, 0.7f}}, 0.4f},
        {"deactive", 0.05f, 0, {{Brush, 0, 0.14f, 900, 350, 0.8f}, {Block, 0.1f, 0.06f, 180, 0, 0.5f}}},
        {"active defense", 0.07f, 0, {{Block, 0, 0.06f, 230, 0, 0.8f, 2, 0.07f, 5}, {Brush, 0, 0.12f, 400, 900, 0.4f}}},
        {"shield: punch hack", 0.13f, 0, {{Brush, 0, 0.09f, 400, 1000, 0.6f}, {Drum, 0.04f, 0.14f, 170, 80, 0.9f}, {Block, 0.04f, 0.1f, 240, 0, 0.8f}}, 0.4f},

        // --- Things that are struck ---
        {"lid: rings", 0.10f, 0, {{Bell, 0, 0.5f, 1100, 0, 0.6f}, {Bell, 0, 0.25f, 2760, 0, 0.25f}, {Block, 0, 0.05f, 900, 0, 0.6f}}},
        {"lid: breaks", 0.18f, 0, {{Drum, 0, 0.5f, 90, 45, 0.9f}, {Brush, 0, 0.3f, 5200, 2600, 0.7f}, {Bell, 0, 0.5f, 2100, 0, 0.35f, 9, 0.05f, 0, 9}, {Block, 0, 0.05f, 1300, 0, 0.5f, 9, 0.045f, 0, 9}}},
        {"dull", 0.10f, 0, {{Drum, 0, 0.12f, 120, 80, 0.9f}, {Block, 0, 0.1f, 230, 0, 0.7f}, {Block, 0.02f, 0.06f, 170, 0, 0.4f}}, 0, 0.2f},
        {"ammo tin: explode", 0.11f, 0, {{Drum, 0, 0.5f, 80, 36, 1}, {Brush, 0, 0.5f, 800, 130, 0.8f}, {Block, 0.1f, 0.06f, 400, 0, 0.25f, 4, 0.07f, 0, 8}}, 0, 0.15f},
        {"ammo: ground", 0.08f, 0, {{Drum, 0, 0.2f, 95, 50, 0.9f}, {Brush, 0, 0.2f, 700, 250, 0.6f}, {Block, 0, 0.06f, 300, 0, 0.3f}}, 0, 0.08f},
        {"dot", 0.025f, 0, {{Block, 0, 0.03f, 1300, 0, 0.5f}}},
        {"laser: hit", 0.07f, 0, {{Brush, 0, 0.12f, 4400, 3700, 0.8f}, {Reed, 0, 0.08f, 900, 300, 0.3f}}},
        {"bouncing: hit", 0.16f, 0, {{Drum, 0, 0.5f, 90, 45, 0.9f}, {Brush, 0, 0.4f, 900, 200, 0.8f}, {Bell, 0.08f, 0.8f, 330, 0, 0.4f, 3, 0.07f, 4}}},
        {"flesh", 0.08f, 0, {{Drum, 0, 0.08f, 190, 90, 0.9f}, {Brush, 0, 0.06f, 700, 350, 0.7f}}},
        {"stun: hit", 0.14f, 0, {{Drum, 0, 0.25f, 100, 0, 0.9f}, {Block, 0, 0.12f, 310, 0, 0.7f}, {Bell, 0.1f, 0.4f, 440, 0, 0.3f, 4, 0.08f, 3}}},
        {"spear: hit", 0.13f, 0, {{Drum, 0, 0.14f, 200, 100, 0.9f}, {Block, 0, 0.05f, 800, 0, 0.4f, 2, 0.03f, -5}, {Brush, 0, 0.12f, 1900, 800, 0.9f}}},
        {"sword slash: hit", 0.15f, 0, {{Brush, 0, 0.09f, 4200, 3700, 0.5f}, {Drum, 0, 0.16f, 140, 65, 0.9f}, {Block, 0, 0.06f, 480, 0, 0.5f}}, 0.3f},
        {"bullet arrow dart shot: hit impact environment end", 0.06f, 0, {{Block, 0, 0.04f, 1050, 0, 0.7f, 2, 0.03f, -5, 2}}},
        {"ground stone wall: hit break", 0.17f, 0, {{Drum, 0, 0.6f, 65, 35, 1}, {Block, 0, 0.12f, 170, 0, 0.7f, 7, 0.07f, 0, 6}, {Brush, 0, 0.6f, 500, 150, 0.6f}}},

        // --- Monsters: each recipe is a movement; Stuffs adds the body ---
        {"boss coneboss vine wang shawama cleric meat: melee dash", 0.14f, 0, {{Drum, 0, 0.3f, 95, 45, 0.9f}, {Reed, 0, 0.3f, 123, 62, 0.4f}}, 1},
        {"melee", 0.10f, 0, {{Brush, 0, 0.14f, 1000, 400, 0.6f}, {Drum, 0, 0.12f, 140, 80, 0.5f}}, 1},
        {"dash: swing", 0.10f, 0, {{Brush, 0, 0.26f, 1300, 350, 0.9f}, {Drum, 0, 0.07f, 120, 0, 0.7f, 4, 0.055f}}, 0.8f},
        {"patter", 0.035f, 0, {{Kalimba, 0, 0.07f, 240, 420, 0.7f}, {Brush, 0, 0.05f, 900, 500, 0.5f}}, 0},
        {"shawama: shoot", 0.07f, 0, {{Kalimba, 0, 0.08f, 260, 480, 0.8f}, {Brush, 0, 0.07f, 600, 300, 0.6f}}, 0, 0.15f},
        {"shawama: regrown", 0.1f, 0, {{Kalimba, 0, 0.12f, 260, 520, 0.8f}, {Kalimba, 0.35f, 0.3f, 523, 0, 0.7f, 3, 0.28f, -3}, {Kalimba, 1.2f, 0.5f, 523, 0, 0.7f}}, 0},
        {"0 1 2 3 4: shoot", 0.08f, 0, {{Kalimba, 0, 0.12f, 300, 560, 0.8f}, {Brush, 0, 0.08f, 1200, 600, 0.5f}}, 0.6f, 0.15f},
        {"hero: sfx: hurt", 0.16f, 0, {{Reed, 0, 0.22f, 415, 262, 0.7f}, {Drum, 0, 0.2f, 110, 55, 0.9f}, {Block, 0, 0.06f, 300, 0, 0.6f}}},
        {"hero: sfx: death", 0.10f, 0, {{Drum, 0, 0.5f, 90, 45, 0.9f}, {Reed, 0.05f, 0.7f, 262, 165, 0.4f}, {Bell, 0.5f, 2.6f, 147, 0, 0.6f}, {Kalimba, 0.5f, 1.1f, 440, 0, 0.5f, 4, 0.32f, -3}}},
        {"hurt", 0.05f, 0, {{Reed, 0, 0.12f, 330, 208, 0.8f}}, 0.4f},
        {"boss coneboss vine wang shawama cleric meat: growl", 0.11f, 0, {{Reed, 0, 0.9f, 73, 49, 0.8f}, {Brush, 0, 0.8f, 380, 200, 0.7f}}, 0.8f},
        {"death", 0.09f, 0, {{Brush, 0, 0.35f, 900, 220, 0.8f}, {Drum, 0.16f, 0.2f, 100, 50, 0.8f}}, 0.9f},
        {"hands grab", 0.12f, 0, {{Brush, 0, 0.1f, 500, 250, 0.9f, 4, 0.07f, 0, 3}, {Drum, 0.05f, 0.2f, 110, 60, 0.7f}}},
        {"area: bite", 0.17f, 0, {{Block, 0, 0.12f, 200, 0, 1, 2, 0.05f, -4}, {Drum, 0.03f, 0.4f, 80, 40, 1}, {Brush, 0, 0.3f, 700, 250, 0.6f}}},
        {"summon", 0.10f, 0, {{Block, 0, 0.05f, 260, 0, 0.7f, 9, 0.07f, 1, 5}, {Reed, 0.2f, 0.7f, 73, 147, 0.5f}, {Brush, 0, 0.6f, 200, 600, 0.6f}}},

        // --- Shots ---
        {"burn", 0.07f, 0, {{Brush, 0, 0.4f, 700, 350, 0.7f}, {Block, 0, 0.03f, 1250, 0, 0.4f, 6, 0.06f, 0, 6}}},
        {"throw toss", 0.08f, 0, {{Pluck, 0, 0.2f, 165, 0, 0.7f}, {Brush, 0.01f, 0.22f, 600, 1500, 0.7f}}, 0.3f},
        {"thrower: shoot", 0.07f, 2, {{Brush, 0, 1.3f, 450, 600, 0.9f, 2, 1, 0, 2}, {Block, 0, 0.02f, 1300, 0, 0.3f, 14, 0.14f, 0, 6}}},
        {"flying", 0.06f, 0, {{Kalimba, 0, 0.7f, 1500, 500, 0.5f}, {Brush, 0, 0.7f, 1500, 500, 0.4f}}},
        {"pillar travel breathes blows", 0.11f, 0, {{Brush, 0, 0.6f, 250, 1100, 0.9f}, {Drum, 0, 0.3f, 80, 0, 0.5f}, {Block, 0.1f, 0.02f, 1300, 0, 0.3f, 6, 0.07f, 0, 8}}},
        {"heavy grill: gun cannon", 0.10f, 0, {{Drum, 0, 0.4f, 95, 45, 1}, {Brush, 0, 0.35f, 700, 180, 0.8f}, {Block, 0, 0.05f, 420, 0, 0.5f}}, 0, 0.08f},
        {"shot: shoot", 0.15f, 0, {{Drum, 0, 0.22f, 130, 55, 0.9f}, {Brush, 0, 0.2f, 1500, 300, 1}, {Block, 0.2f, 0.05f, 500, 0, 0.3f, 2, 0.08f, 4}}, 0.2f},
        {"smg machine barrage: shoot gun barrage", 0.07f, 0, {{Drum, 0, 0.05f, 240, 150, 0.8f}, {Brush, 0, 0.04f, 1300, 700, 0.7f}}},
        {"power slime pea: shoot", 0.08f, 0, {{Drum, 0, 0.08f, 300, 150, 0.6f}}, 0.9f},
        {"killer: shoot", 0.06f, 0, {{Brush, 0, 0.25f, 4300, 3800, 0.9f}, {Block, 0, 0.03f, 500, 0, 0.3f}}},
        {"buster: fire", 0.13f, 0, {{Drum, 0, 0.25f, 120, 60, 0.9f}, {Brush, 0, 0.45f, 350, 1000, 0.8f}}, 0.5f},
        {"staff: bullet fire", 0.11f, 0, {{Kalimba, 0, 0.35f, 262, 523, 0.8f}, {Hum, 0, 0.3f, 131, 0, 0.5f}}, 0.9f},
        {"bow killer chaser: release", 0.09f, 0, {{Pluck, 0, 0.3f, 147, 0, 0.8f}, {Drum, 0, 0.1f, 190, 0, 0.5f}, {Brush, 0.02f, 0.16f, 3700, 4300, 0.25f}}, 0.3f},

        // --- Swings ---
        {"dagger letter: stab hack", 0.07f, 0, {{Brush, 0, 0.08f, 3800, 4300, 0.9f}, {Block, 0.02f, 0.03f, 900, 0, 0.3f}}, 0.5f},
        {"hammer mace: swing hack", 0.07f, 0, {{Brush, 0, 0.42f, 180, 600, 1}, {Reed, 0, 0.4f, 82, 131, 0.15f}}},
        {"scythe death: hack", 0.055f, 0, {{Brush, 0, 0.2f, 600, 1500, 0.9f}, {Brush, 0.16f, 0.2f, 1500, 500, 0.7f}}, 0.6f},
        {"spear piercer: stab combo", 0.055f, 0, {{Brush, 0, 0.1f, 1500, 600, 0.9f}, {Block, 0.05f, 0.05f, 380, 0, 0.4f}}, 0.6f},
        {"axe hatchet pickaxe: hack swing combo chop up2 down2", 0.06f, 0, {{Brush, 0, 0.24f, 280, 900, 0.9f}, {Block, 0.17f, 0.06f, 260, 0, 0.4f}}, 0.6f},
        {"staff rod lantern vial: hack combo", 0.07f, 0, {{Brush, 0, 0.15f, 400, 800, 0.8f}, {Block, 0.06f, 0.07f, 340, 0, 0.5f}}, 0.5f},
        {"barehand: swing", 0.06f, 0, {{Brush, 0, 0.1f, 300, 650, 0.9f}}},
        {"saber: hack combo spin", 0.08f, 0, {{Hum, 0, 0.3f, 130, 220, 0.8f}, {Reed, 0, 0.3f, 260, 440, 0.3f}}},
        {"art: slash ensuizan", 0.13f, 0, {{Brush, 0, 0.3f, 400, 1500, 0.9f}, {Brush, 0.1f, 0.25f, 4300, 3800, 0.25f}, {Kalimba, 0.05f, 0.4f, 587, 0, 0.3f, 3, 0.05f, 5}}, 0.6f},
        {"2: combo", 0.08f, 0, {{Brush, 0, 0.26f, 400, 1500, 0.9f}, {Drum, 0.08f, 0.14f, 120, 70, 0.5f}}, 0.5f},
        {"hack swing combo slash", 0.07f, 0, {{Brush, 0, 0.17f, 650, 1600, 0.9f}}, 0.6f},

        // --- Places that the hero comes near: short, and softer than the music ---
        {"utilities: kitchen", 0.02f, 0, {{Brush, 0, 0.24f, 3900, 3100, 0.8f}, {Block, 0.05f, 0.02f, 1300, 0, 0.25f, 3, 0.05f, 0, 6}}, 0, 2},
        {"utilities: crafting", 0.02f, 0, {{Bell, 0, 0.3f, 784, 0, 0.6f}, {Block, 0, 0.05f, 900, 0, 0.5f}}, 0, 2},
        {"utilities: portals", 0.04f, 0, {{Bell, 0, 0.7f, 440, 0, 0.4f, 6, 0.07f, 2.4f}, {Hum, 0, 0.9f, 110, 165, 0.4f}, {Brush, 0, 0.8f, 900, 3600, 0.3f}}, 0, 6},
        {"utilities: save", 0.05f, 0, {{Kalimba, 0, 0.4f, 392, 0, 0.6f, 3, 0.12f, 5}, {Bell, 0.3f, 0.9f, 784, 0, 0.2f}}},
        {"utilities: hint", 0.035f, 0, {{Kalimba, 0, 0.35f, 659, 0, 0.5f}, {Kalimba, 0.08f, 0.5f, 988, 0, 0.5f}}, 0, 6},

        // --- Cooking and crafting: the player watches for two and a half seconds ---
        {"cook: performance", 0.045f, 0, {{Block, 0, 0.07f, 480, 0, 0.6f, 4, 0.12f, 0, 1}, {Brush, 0.4f, 1.9f, 3600, 3100, 0.6f}, {Brush, 0.4f, 1.9f, 900, 700, 0.2f}, {Block, 0.5f, 0.02f, 1300, 0, 0.3f, 16, 0.11f, 0, 9}, {Kalimba, 1.9f, 0.5f, 392, 0, 0.5f, 3, 0.11f, 4}}},
        {"crafting: performance", 0.055f, 0, {{Bell, 0.2f, 0.5f, 523, 0, 0.6f, 5, 0.42f, 0, 0.4f}, {Block, 0.2f, 0.05f, 950, 0, 0.7f, 5, 0.42f, 0, 1}, {Drum, 0.2f, 0.14f, 150, 80, 0.7f, 5, 0.42f}, {Brush, 2.1f, 0.4f, 4200, 3300, 0.5f}}},

        // --- Sounds that come many times a second ---
        {"letter: talk", 0.06f, 0, {{Reed, 0, 0.06f, 247, 220, 0.7f}, {Block, 0, 0.03f, 600, 0, 0.3f}}, 0, 0.08f},
        {"bag: pick", 0.035f, 0, {{Pluck, 0, 0.12f, 294, 0, 0.7f}, {Brush, 0, 0.1f, 500, 1100, 0.6f}}, 0, 0.1f},
        {"exp: coin", 0.05f, 0, {{Kalimba, 0, 0.25f, 659, 0, 0.5f}, {Kalimba, 0.05f, 0.35f, 988, 0, 0.5f}}, 0, 0.07f},

        // --- Dishes and stalls ---
        {"invalid", 0.08f, 0, {{Kalimba, 0, 0.35f, 494, 0, 0.5f, 2, 0.1f, 0, 5}, {Block, 0, 0.06f, 600, 0, 0.4f}}},
        {"buy", 0.08f, 0, {{Bell, 0, 0.14f, 1047, 0, 0.5f, 4, 0.05f, -2, 2}, {Block, 0.24f, 0.08f, 330, 0, 0.7f}}},
        {"food: strike", 0.06f, 0, {{Drum, 0, 0.09f, 170, 90, 0.9f}, {Brush, 0, 0.08f, 900, 400, 0.6f}}, 0.8f, 0.1f},
        {"food: blast", 0.12f, 0, {{Drum, 0, 0.5f, 85, 40, 1}, {Brush, 0, 0.45f, 900, 150, 0.8f}}, 0.6f, 0.15f},
        {"dish: work", 0.03f, 0, {{Brush, 0, 0.18f, 3700, 4200, 0.5f}, {Block, 0, 0.02f, 1300, 0, 0.4f, 4, 0.04f, 0, 8}}},
        {"crafting", 0.10f, 0, {{Block, 0, 0.07f, 520, 0, 0.8f, 3, 0.17f}, {Bell, 0, 0.25f, 392, 0, 0.3f, 3, 0.17f}}},
        // The stall is closed: only the wind and a loose board are heard.
        {"檳榔攤", 0.025f, 5, {{Brush, 0, 2.4f, 500, 900, 0.6f, 2, 2.5f}, {Block, 0.6f, 0.06f, 240, 0, 0.3f, 3, 1.5f, 0, 3}}},

        // --- The hero's feet ---
        {"hero: jump", 0.035f, 0, {{Brush, 0, 0.13f, 450, 1300, 0.8f}, {Drum, 0, 0.08f, 190, 0, 0.4f}}},
        {"hero: land", 0.045f, 0, {{Drum, 0, 0.12f, 150, 80, 0.8f}, {Brush, 0, 0.1f, 900, 450, 0.6f}}},
        {"splash: out", 0.04f, 0, {{Brush, 0, 0.22f, 700, 1300, 0.8f}, {Kalimba, 0.05f, 0.07f, 500, 850, 0.4f, 4, 0.06f, 2, 4}}, 0, 0.3f},
        {"splash", 0.07f, 0, {{Brush, 0, 0.4f, 1300, 450, 0.9f}, {Drum, 0, 0.14f, 160, 85, 0.5f}, {Kalimba, 0.1f, 0.08f, 420, 760, 0.45f, 5, 0.07f, 0, 6}}, 0, 0.3f},
        {"hero: sfx: dash", 0.035f, 0, {{Brush, 0, 0.26f, 450, 1500, 0.9f}, {Brush, 0.03f, 0.2f, 4200, 3700, 0.2f}}},

        // --- Stages ---
        {"snow: run", 0.02f, 0, {{Brush, 0, 0.09f, 1300, 1000, 0.9f, 2, 0.04f, -3}}},
        {"water: run", 0.02f, 0, {{Brush, 0, 0.1f, 700, 400, 0.8f}, {Kalimba, 0.03f, 0.06f, 400, 650, 0.4f}}},
        {"hot: run", 0.02f, 0, {{Brush, 0, 0.12f, 4000, 3500, 0.6f}, {Block, 0.02f, 0.02f, 1300, 0, 0.6f, 4, 0.035f, 0, 8}}},
        {"sand: run", 0.02f, 0, {{Brush, 0, 0.12f, 4000, 3500, 0.8f}}},
        {"indoor: run", 0.02f, 0, {{Block, 0, 0.05f, 380, 0, 0.7f}, {Bell, 0, 0.06f, 600, 0, 0.15f}}},
        {"run", 0.02f, 0, {{Block, 0, 0.05f, 190, 0, 0.6f}, {Brush, 0, 0.07f, 900, 600, 0.7f}}},
        {"laser: gate", 0.05f, 0, {{Hum, 0, 0.4f, 330, 110, 0.6f}, {Block, 0, 0.03f, 900, 0, 0.4f}}},
        {"lift", 0.05f, 2, {{Reed, 0, 1.4f, 82, 0, 0.4f, 2, 1}, {Block, 0, 0.04f, 300, 0, 0.4f, 8, 0.25f}}},
        {"ground: crack", 0.08f, 0, {{Block, 0, 0.07f, 230, 0, 0.7f, 6, 0.08f, -1, 4}, {Drum, 0.1f, 0.3f, 90, 50, 0.7f}, {Brush, 0.1f, 0.4f, 500, 200, 0.5f}}},
        {"curtain", 0.05f, 0, {{Brush, 0, 0.24f, 600, 1400, 0.8f}, {Brush, 0.16f, 0.24f, 1300, 600, 0.6f}, {Block, 0.12f, 0.04f, 520, 0, 0.25f, 3, 0.06f, -2, 2}}},
        {"chest: open", 0.07f, 0, {{Block, 0, 0.08f, 260, 0, 0.8f, 2, 0.05f, 5}, {Brush, 0.03f, 0.14f, 500, 1000, 0.5f}, {Drum, 0.14f, 0.1f, 140, 90, 0.5f}}},
        {"gale", 0.045f, 5, {{Brush, 0, 3, 260, 480, 0.9f, 3, 1.67f, 0, 3}}},
        {"sand: storm", 0.05f, 6, {{Brush, 0, 3.5f, 420, 600, 0.7f, 3, 2, 0, 4}, {Brush, 0, 2.5f, 3900, 3600, 0.3f, 4, 1.5f, 0, 2}}},
        {"car truck: start gas", 0.10f, 0, {{Reed, 0, 0.12f, 82, 0, 0.7f, 4, 0.16f}, {Reed, 0.6f, 0.9f, 82, 123, 0.6f}}},
        {"suck", 0.12f, 0, {{Brush, 0, 1.2f, 300, 1700, 0.9f}, {Hum, 0, 1.2f, 165, 55, 0.6f}}},
        {"computer monitor: on cracks no reading", 0.06f, 0, {{Block, 0, 0.02f, 1300, 0, 0.5f, 12, 0.06f, 0, 5}, {Reed, 0.75f, 0.1f, 660, 0, 0.4f}}},
        {"putrid: attack", 0.06f, 0, {{Reed, 0, 0.16f, 98, 82, 0.6f}, {Brush, 0, 0.12f, 600, 300, 0.6f}, {Drum, 0, 0.12f, 120, 60, 0.6f}}, 0, 0.15f},
        {"putrid: turns looms takes last becomes breaks", 0.10f, 0, {{Reed, 0, 1.2f, 98, 92, 0.5f}, {Reed, 0, 1.2f, 104, 110, 0.5f}, {Brush, 0.3f, 0.9f, 300, 700, 0.4f}}},
        {"dump", 0.07f, 0, {{Reed, 0, 0.07f, 330, 0, 0.5f, 6, 0.09f, 0, 7}}},
        {"sofa load holds clothes dressed newspaper", 0.06f, 0, {{Brush, 0, 0.25f, 1100, 1700, 0.7f, 2, 0.3f, -2}, {Drum, 0.25f, 0.12f, 110, 0, 0.6f}}},
        {"grill: bubbles", 0.07f, 0, {{Kalimba, 0, 0.09f, 300, 560, 0.5f, 8, 0.09f, 0, 7}}},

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
        {"snore", 0.13f, 0, {
            {Reed, 0, 0.6f, 62, 92, 0.7f},
            {Brush, 0, 0.6f, 260, 620, 0.6f},
            {Brush, 0.7f, 0.5f, 900, 300, 0.4f},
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
        }, 0, 0.05f},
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

        // --- Magic and kitchens ---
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
        {"still: air", 0.015f, 8, {
            {Brush, 0, 4.5f, 420, 620, 0.8f, 3, 2.7f, 0, 4},
            {Hum, 0, 5, 190, 0, 0.25f, 3, 2.7f, 0, 1},
        }},
        {"wind gale storm snow desert", 0.035f, 8, {
            {Brush, 0, 4.5f, 380, 620, 0.8f, 3, 2.7f, 0, 4},
            {Brush, 1, 3.0f, 900, 700, 0.3f, 4, 2, 0, 5},
        }},
        {"rain", 0.018f, 8, {
            {Brush, 0, 4, 3300, 2900, 0.6f, 4, 2, 0, 1},
            {Brush, 1, 4, 1200, 1000, 0.35f, 4, 2, 0, 2},
            {Block, 0.1f, 0.02f, 1250, 0, 0.3f, 39, 0.2f, 0, 9},
        }},
        {"bubble underwater lake", 0.025f, 6, {
            {Hum, 0, 4, 190, 0, 0.35f, 3, 2},
            {Kalimba, 0.2f, 0.09f, 330, 620, 0.4f, 17, 0.33f, 0, 9},
        }},
        {"forest jungle mountain village surface", 0.03f, 12, {
            {Brush, 0, 6, 2400, 2000, 0.25f, 4, 3, 0, 2},
            {Bell, 1.5f, 0.14f, 1900, 2300, 0.16f, 3, 0.2f, 0, 1},
            {Bell, 7.2f, 0.2f, 1500, 1350, 0.14f, 2, 0.3f},
            {Block, 4.8f, 0.05f, 900, 0, 0.12f, 5, 0.11f},
        }},
        {kAmbienceWords, 0.04f, 40, {
            {Hum, 0, 5, 62, 0, 0.6f, 16, 2.5f, 0, 1},
            {Hum, 3, 9, 190, 0, 0.16f, 3, 13, 0, 3},
            {Brush, 0, 5, 300, 0, 0.3f, 16, 2.5f, 0, 5},
            {Brush, 6, 3.5f, 500, 1100, 0.16f, 3, 12.7f, 0, 4},
            {Block, 3.3f, 0.08f, 520, 0, 0.1f, 2, 0.41f, 0, 7},
            {Block, 16.8f, 0.08f, 390, 0, 0.1f, 3, 0.9f, 0, 7},
            {Block, 31.2f, 0.08f, 610, 0, 0.08f, 4, 0.23f, -1, 3},
            {Bell, 11.5f, 2, 262, 0, 0.06f, 2, 1.6f, -3},
            {Bell, 26.4f, 2, 311, 0, 0.05f},
        }},
        {"stun dizzy", 0.06f, 1.6f, {
            {Bell, 0, 0.5f, 880, 0, 0.4f, 4, 0.2f, 2},
            {Bell, 0.8f, 0.5f, 1109, 0, 0.4f, 4, 0.2f, -2},
        }},
        // The wind in the hero's ears. It lasts for half a minute or more, so it is quieter than any music.
        {"maintain", 0.02f, 4, {
            {Brush, 0, 2.4f, 520, 1150, 0.8f, 3, 1.333f, 0, 2},
            {Brush, 0.6f, 1.2f, 2600, 3300, 0.12f, 3, 1.333f, 0, 3},
        }},
        {"idle", 0.05f, 2.4f, {
            {Kalimba, 0, 0.5f, 523, 0, 0.4f, 8, 0.15f, 2},
            {Kalimba, 1.2f, 0.5f, 1175, 0, 0.35f, 8, 0.15f, -2},
        }},

        // --- Characters, for names that don't say what happens ---
        {"weapon hero", 0.09f, 0, {
            {Brush, 0, 0.18f, 900, 2600, 0.9f},
            {Block, 0.08f, 0.05f, 560, 0, 0.4f},
        }},
        {"monster boss", 0.11f, 0, {
            {Reed, 0, 0.4f, 110, 78, 0.6f},
            {Drum, 0, 0.25f, 90, 0, 0.7f},
        }},
        // for names that match none of the recipes above
        {"", 0.08f, 0, {
            {Kalimba, 0, 0.35f, 494, 0, 0.5f, 2, 0.1f, 0, 5},
            {Block, 0, 0.06f, 600, 0, 0.4f},
        }},
    };
    return recipes;
}
// clang-format on

// Notes that stand for a character or a material, for example a vine or ice. A recipe with a `MaterialVolume`
// adds the notes that fit the name of its sound.
// clang-format off
const std::vector<EffectRecipe>& Stuffs() {
    // The first entry that fits wins, so narrow entries stand above broad ones: if one part of a
    // name has both "drone" and "boss", "drone: boss" is found before the entry that lists "drone"
    // among other words. Times here count toward the length of the sound, so a long note makes
    // each sound that borrows it longer. Words added here also become known to `LogUnknownWords`.
    static const std::vector<EffectRecipe> stuffs = {
        {"drone: boss", 0, 0, {{Reed, 0, 0.07f, 196, 0, 0.7f, 4, 0.08f, -2}}},
        {"simmer: boss", 0, 0, {{Pluck, 0, 0.4f, 294, 0, 0.8f, 2, 0.1f, -5}}},
        {"plant: boss", 0, 0, {{Block, 0, 0.12f, 440, 0, 0.9f, 5, 0.05f, 2, 2}}},
        {"boss: grill ex", 0, 0, {{Brush, 0, 0.4f, 3700, 0, 0.5f}, {Block, 0, 0.02f, 1300, 0, 0.6f, 6, 0.05f, 0, 6}}},
        {"vine", 0, 0, {{Pluck, 0, 0.5f, 55, 0, 0.9f}, {Block, 0.03f, 0.1f, 165, 0, 0.8f, 3, 0.09f, -1, 1}}},
        {"wang", 0, 0, {{Reed, 0, 0.1f, 262, 175, 0.8f, 2, 0.13f}}},
        {"shawama", 0, 0, {{Brush, 0, 0.1f, 500, 300, 0.9f, 4, 0.09f, 2}}},
        {"meat", 0, 0, {{Reed, 0, 0.4f, 65, 52, 0.9f}, {Kalimba, 0.05f, 0.08f, 180, 280, 0.5f, 3, 0.08f, 0, 5}}},
        {"cleric", 0, 0, {{Bell, 0, 0.6f, 156, 0, 0.6f, 2, 0.06f, 6}}},
        {"coneboss", 0, 0, {{Kalimba, 0, 0.3f, 440, 0, 0.8f, 3, 0.08f, -4}}},
        {"saber laser light lab drone turret camera", 0, 0, {{Reed, 0, 0.06f, 620, 0, 0.9f, 3, 0.06f, -5}}},
        {"toxic virus poison mushroom toad bug slime ooze", 0, 0, {{Kalimba, 0, 0.07f, 260, 480, 0.6f, 4, 0.05f, 0, 5}}},
        {"ice snow frozen", 0, 0, {{Bell, 0, 0.2f, 1245, 0, 0.4f, 3, 0.04f, -4, 2}}},
        {"star galactic solar horizon night the", 0, 0, {{Kalimba, 0, 0.35f, 523, 0, 0.4f, 4, 0.04f, 5}}},
        {"fire flame dragon pepper pyro explode", 0, 0, {{Block, 0, 0.03f, 1200, 0, 0.9f, 6, 0.035f, 0, 7}, {Brush, 0, 0.2f, 350, 700, 0.5f}}},
        {"lightling lightening electric thunder emp power stun pulse", 0, 0, {{Reed, 0, 0.025f, 660, 0, 0.7f, 5, 0.03f, 0, 6}}},
        {"desert", 0, 0, {{Brush, 0, 0.05f, 4000, 0, 0.5f, 4, 0.05f}}},
        {"tomato corn pineapple melon rambroccoli durian pea potato pumpkin kiwi cactus grass wood catapult", 0, 0, {{Kalimba, 0, 0.14f, 440, 175, 0.9f}, {Block, 0.08f, 0.06f, 260, 0, 0.5f}}},
        {"water lake fish leech lamprey piranha crawfish snail crab clam", 0, 0, {{Kalimba, 0, 0.06f, 420, 800, 0.6f, 3, 0.045f, 0, 4}, {Brush, 0, 0.12f, 900, 500, 0.4f}}},
        {"bone skeleton straw scythe", 0, 0, {{Block, 0, 0.04f, 900, 0, 0.6f, 4, 0.04f, -1, 4}}},
        {"army swat general samurice", 0, 0, {{Bell, 0, 0.18f, 700, 0, 0.7f, 2, 0.07f, -3}}},
        {"ruin ghost angel", 0, 0, {{Bell, 0, 0.35f, 370, 350, 0.5f, 2, 0.03f, 1}}},
        {"cancer crawler polyp richter little", 0, 0, {{Brush, 0, 0.07f, 420, 260, 0.8f, 3, 0.06f, 0, 4}}},
        {"spider mantis scarab scorpion wasp centipede bat mozzy", 0, 0, {{Block, 0, 0.03f, 900, 0, 0.9f, 8, 0.022f, 0.7f, 1}}},
    };
    return stuffs;
}
// clang-format on

// Words in the names of sounds that no recipe uses: characters, owners and places. They are listed here so
// that `LogUnknownWords` doesn't report them as misspelt.
constexpr std::string_view kSilentWords =
    "ai all animation audio away banana base batteries battery buff burst cai charged chili city cone "
    "construction correction cuisine dat deep default dept down emiiter emit enforce excecution explore "
    "falling female fruit golem grilland hand heart house in internet item jumper katana legion lit main "
    "male message mic mouse nerd nickle noize of old operation outof over part physical plan player point "
    "police red replay report rob rock room set shard ship sign son soul sound space speedup spike store "
    "strange sub sun surprised test thing thru together track train turn uncle up vital void watch with "
    "森林之王";  // untranslated

// Returns all words that may appear in a sound's name after the last slash.
const std::set<std::string, std::less<>>& KnownWords() {
    // Built once, from the tables themselves, so a word that is added to a recipe needs no second
    // entry elsewhere. `std::less<>` lets `IsKnown` search with a `string_view` without making a
    // string for each ending.
    static const std::set<std::string, std::less<>> known = [] {
        std::string all(kSilentWords);
        for (const std::vector<EffectRecipe>* recipes : {&Recipes(), &Stuffs()}) {
            for (const EffectRecipe& recipe : *recipes) {
                all.append(" ").append(recipe.Words);
            }
        }
        // Without this, "shoot: warn" would add the word "shoot:" with its colon, which no name
        // contains. The spaces remain and separate the words in the next step.
        std::erase(all, ':');
        std::istringstream words(all);
        // The stream iterator reads words between white space until the text ends, and the set
        // drops the many words that occur in several recipes.
        return std::set<std::string, std::less<>>(std::istream_iterator<std::string>(words), {});
    }();
    return known;
}

// Returns true if the word is known, perhaps with a real ending. `Calls` would accept any few letters as an
// ending, such as "heroand" for "hero".
bool IsKnown(std::string_view word) {
    // Only the ending is removed; the spelling of the stem isn't adjusted. "slashes" is known
    // through "es" and "slash", but "biting" would leave "bit", so a recipe lists "biting" itself.
    constexpr std::string_view kEndings[] = {"", "s", "es", "ed", "ing"};
    return std::ranges::any_of(kEndings, [word](std::string_view ending) {
        // `ends_with` has to come first: it makes sure that the word is at least as long as the
        // ending, so the subtraction can't wrap around.
        return word.ends_with(ending) && KnownWords().contains(word.substr(0, word.size() - ending.size()));
    });
}

// Logs words that no recipe knows. Otherwise nobody would notice a misspelt word, because the other words of
// the name would choose the sound.
void LogUnknownWords(const std::string& event, const std::vector<std::string>& words) {
    // Takes each word as a copy, because the digits are removed from it while the caller's parts
    // stay as they are.
    for (std::string word : words) {
        // Numbers only tell variants apart, so "hack2" is looked up as "hack". The parameter is an
        // `unsigned char` because `std::isdigit` is undefined for negative values, which the bytes
        // of a word such as 森林之王 can have as plain `char`.
        std::erase_if(word, [](unsigned char c) { return std::isdigit(c) != 0; });
        // After the digits are gone, a word may be empty or a single letter. Neither is worth a
        // warning.
        if (word.size() > 1 && !IsKnown(word)) {
            LogWarning("no sound in short_sounds.cpp knows the word \"" + word + "\"", event);
        }
    }
}

// Returns true if a recipe's words match a name. "axe: hack swing" needs "axe" anywhere in the name, and
// "hack" or "swing" in the part `atHand`.
bool Fits(const NameParts& parts, const std::vector<std::string>& atHand, std::string_view recipeWords) {
    // Each turn checks one condition and cuts it off. "hero: sfx: hurt" takes two turns, for
    // "hero" and for "sfx", and leaves "hurt" for the last line. Without a ": " the loop doesn't
    // run. Only a colon with a space after it separates.
    for (size_t colon; (colon = recipeWords.find(": ")) != std::string_view::npos;) {
        const std::string_view condition = recipeWords.substr(0, colon);
        // Different conditions may be met by different parts, for example one by a folder and one
        // by the sound's own name.
        if (std::ranges::none_of(parts, [&](const auto& words) { return Calls(words, condition); })) {
            return false;
        }
        // Skips the colon and its space. The view is the function's own copy, so the text in the
        // table isn't touched.
        recipeWords.remove_prefix(colon + 2);
    }
    return Calls(atHand, recipeWords);
}

// Returns the recipe whose words match the sound's own name or, if there is none, the name of one of its
// folders. An ambience always gets a recipe that loops. Other sounds get such a recipe only if their own name
// matches.
const EffectRecipe& RecipeFor(const NameParts& parts) {
    // One part with such a word is enough, so a folder can make all sounds in it ambiences.
    const bool ambience = std::any_of(parts.begin(), parts.end(),
                                      [](const auto& words) { return Calls(words, kAmbienceWords); });
    // The parts are the outer loop, so that the sound's own name goes through the whole list
    // before a folder is tried. A late recipe that fits the own name beats an early one that fits
    // only a folder.
    for (const auto& words : parts) {
        // Compares addresses, not words, because a folder may have the same words as the sound.
        // This works only while `words` is a reference; a copy would always count as a folder.
        const bool folder = &words != &parts.front();
        for (const EffectRecipe& recipe : Recipes()) {
            const bool loops = recipe.Loop > 0;
            // An ambience passes over recipes without a loop in each part. Other sounds pass over
            // loops only when a folder is tried: a sound whose name fits nothing, in a folder
            // "forest", doesn't become the forest's loop of 12 seconds, which would go on until
            // something stops it.
            if ((ambience ? loops : !loops || !folder) && Fits(parts, words, recipe.Words)) {
                return recipe;
            }
        }
    }
    // An ambience doesn't get this far: at the latest, the part that made it an ambience fits the
    // recipe with `kAmbienceWords`, which loops. For other sounds this is the fallback.
    return Recipes().back();
}

// Returns the recipe's own notes, followed by the notes of the first character or material that the sound's
// name mentions.
std::vector<Note> NotesOf(const EffectRecipe& recipe, const NameParts& parts) {
    std::vector<Note> notes = recipe.Notes;
    if (recipe.MaterialVolume == 0) {
        return notes;
    }
    // The sound's own name is searched before its folders, and the search ends at the first match.
    // So a sound gets the notes of one entry at most, even if its name mentions both a vine and
    // ice.
    for (const auto& words : parts) {
        for (const EffectRecipe& stuff : Stuffs()) {
            if (Fits(parts, words, stuff.Words)) {
                // Copies each note, because its volume is changed and the table is shared by all
                // sounds.
                for (Note note : stuff.Notes) {
                    note.Volume *= recipe.MaterialVolume;
                    notes.push_back(note);
                }
                return notes;
            }
        }
    }
    return notes;
}

// Returns a factor from 0.9 to 1.1. A new `SoundChance` is made from the seed on each call, so
// `PlanEffect` and `MakeEffect` get the same factor for the same plan. If one of them drew it from
// a generator that is already in use, the notes would no longer fit the planned length: the tape
// would cut them off or end in silence.
float StretchOf(const SoundPlan& plan) {
    return 1 + SoundChance(plan.Seed).Between(-kMaxLengthOffset, kMaxLengthOffset);
}

}  // namespace

// Needs `plan.Name` and `plan.Seed` to be set already, and at least one entry in `parts`, the
// first being the sound's own name. `parts` should be what `PartsOf` returns for `plan.Name`,
// because `MakeEffect` splits the name again and has to arrive at the same notes.
void PlanEffect(SoundPlan& plan, const NameParts& parts) {
    const EffectRecipe& recipe = RecipeFor(parts);
    // Only names of events are checked. Other names get a recipe in the same way, but without
    // warnings in the log.
    if (plan.Name.starts_with("event:/")) {
        LogUnknownWords(plan.Name, parts.front());
        if (recipe.Words.empty()) {
            LogWarning("no word of this name tells what it sounds like", plan.Name);
        }
    }
    plan.Effect = &recipe;
    plan.Loop = recipe.Loop > 0;
    // Folders count here too, so a sound in a folder "gun" is common even if its own name doesn't
    // say so.
    const bool isCommon =
        std::ranges::any_of(parts, [](const auto& words) { return Calls(words, kVaryingWords); });
    // A loop doesn't vary, and neither does a sound with a steady word in its own name: "charging"
    // in a folder "gun" is common, yet stays the same. `MakeEffect` doesn't read this flag; the
    // differences it makes come from the seed alone.
    plan.Varies = !plan.Loop && isCommon && !Calls(parts.front(), kSteadyWords);
    plan.Warns = Calls(parts.front(), "warn");
    // The first rule that applies wins. The recipe's own value goes before the words, so a recipe
    // with 0.25 keeps it. Otherwise "burn" or "dot" in the sound's own name gives 0.5 s, "hurt"
    // gives 0.3 s, and all other names get 0, which sets no limit.
    plan.MinInterval = recipe.MinInterval > 0                 ? recipe.MinInterval
                       : Calls(parts.front(), kDrippingWords) ? kDripInterval
                       : Calls(parts.front(), "hurt")         ? kCryInterval
                                                              : 0;
    // This is the final length of a loop. For other sounds it is 0, from which the maximum below
    // starts.
    plan.Seconds = recipe.Loop;
    if (!plan.Loop) {
        for (const Note& note : NotesOf(recipe, parts)) {
            // The last of `Times` strokes starts `Times` - 1 intervals after the first. If the
            // note strays, 0.4 of an interval is added as a reserve, whatever the size of `Stray`.
            // With `At` 0.1, `Seconds` 0.05, `Times` 4, `Every` 0.07 and some `Stray`, the note
            // ends at 0.1 + 0.07 * 3.4 + 0.05 = 0.388 s.
            float repeats = note.Every * (static_cast<float>(note.Times - 1) + (note.Stray > 0 ? 0.4f : 0));
            // Notes overlap, so the sound lasts until the latest end, not for the sum of the
            // notes. That latest end need not belong to the last note in the list.
            plan.Seconds = std::max(plan.Seconds, note.At + repeats + note.Seconds);
        }
        // `MakeEffect` multiplies start, interval and duration of each note by the same factor, so
        // the end of the sound moves by exactly this factor. 0.388 s becomes 0.427 s at most.
        plan.Seconds *= StretchOf(plan);
    }
}

// Needs a plan that has been through `PlanEffect`: `plan.Effect` is used without a check for null,
// and `plan.Seconds` sets the length of the tape.
std::vector<float> MakeEffect(const SoundPlan& plan) {
    // Stretched notes wouldn't fit a loop, whose length is fixed: at 1.1, 8 strokes with 0.25 s
    // between them would take 2.2 s in a loop of 2 s.
    const float stretch = plan.Loop ? 1 : StretchOf(plan);
    // A seed other than the one in `StretchOf`. With the same seed, the first number drawn here
    // would be tied to the stretch, and all longer sounds would also be shifted in pitch in the
    // same direction.
    SoundChance chance(plan.Seed + 1);
    // Converts half tones to a factor for the frequency, as 12 half tones double it. The limits of
    // 2.5 half tones give about 0.866 to 1.155, so 440 Hz ends up between 381 and 508 Hz. One
    // factor serves all notes, which keeps the intervals between them. Loops are shifted as well.
    const float bend = std::exp2(chance.Between(-kMaxPitchOffset, kMaxPitchOffset) / 12);
    Tape tape(plan.Seconds, plan.Channels(), plan.Loop, plan.Seed);
    for (Note note : NotesOf(*plan.Effect, PartsOf(plan.Name))) {
        // All three times have to be scaled together. If one were left out, the rhythm would
        // change and the length from `PlanEffect` would be wrong.
        note.At *= stretch;
        note.Every *= stretch;
        note.Seconds *= stretch;
        note.Hz *= bend;
        // A `ToHz` of 0 stays 0, so notes without a second pitch need no special case.
        note.ToHz *= bend;
        // Drawn once for each note of the list, not for each of its repetitions. The numbers come
        // in a fixed order, first the bend and then the notes, so another draw in between would
        // change how existing sounds turn out.
        note.Volume *= chance.Between(0.85f, 1.15f);
        tape.Play(note);
    }
    // Has to come after the last note, because the loudness depends on the whole mix. `kPeak` is
    // passed along as the limit for single samples, so a sound with sharp peaks may stay softer
    // than its recipe asks.
    tape.ScaleToLoudness(plan.Effect->Loudness, kPeak);
    return tape.Take();
}

}  // namespace host
