/*
 * Builds two scenes of 2.5 seconds, each from a set of pictures and one clip. A Furnisher adds the
 * pictures below "Show" and returns a clip whose tracks find them by name; its caller adds the
 * fading and decides how the clip is played. AddState puts it into an animator state of a
 * template, and AddFilm gives it to a director with a cue at the end.
 */
#include "content/pages/performances_looks.h"

#include <string>
#include <vector>

#include "content/pages/page_templates.h"
#include "content/paper/slips.h"
#include "host/animation/clip.h"
#include "host/animation/director.h"
#include "host/ui/canvas.h"
#include "ui/status_book/older/performances.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using redev::quastel::PerformanceBaseTimeline;

constexpr int kOrder = 1005;  // in front of all pages, behind the panel that shows the new thing
// Both scenes divide this into steps of 0.5 s, which gives 5 tosses or 5 beats. The result is cut
// to a whole number, so 2.7 would still give 5.
constexpr float kDuration = 2.5f;

constexpr float kHeroScale = 2.2f;

// Adds the hero. `head` is the middle of his head. MoveHero later puts his body below it.
void AddHero(Object& show, Vec2 head) {
    AddPicture(show, "Body", "hero/body", {136, 66}, head);
    AddPicture(show, "Head", "hero/head", {120, 100}, head);
}
void MoveHero(Clip& clip, const std::vector<host::Key<Vec2>>& head) {
    constexpr Vec2 kBodyOffset{-66, -118};  // offset from the middle of the hero's head
    std::vector<host::Key<Vec2>> body = head;
    for (host::Key<Vec2>& key : body) {
        // The body keeps the head's times, so both move in step: a head at {0, 138} puts the body
        // at {-66, 20}.
        key.Value += kBodyOffset;
    }
    clip.Move("Head", head).Scale("Head", {{0, {kHeroScale, kHeroScale}}});
    clip.Move("Body", body).Scale("Body", {{0, {kHeroScale, kHeroScale}}});
}

using Furnisher = Clip (*)(Object& show, std::string_view name);

// Builds the kitchen. The hero throws food up in a wok.
Clip BuildKitchen(Object& show, std::string_view name) {
    constexpr float kTossTime = 0.5f, kFloorHeight = -70, kTossHeight = 190;
    AddPicture(show, "Kitchen", "ui/menu_back", {1280, 720}, {});
    AddPicture(show, "Rays", "ui/rays", {1720, 1720}, {0, -60});
    AddHero(show, {0, 110});
    Clip clip(name);
    clip.Lasts(kDuration).Turn("Rays", {{0, 0}, {kDuration, 40}}, host::Between::Straight);
    clip.Scale("Kitchen", {{0, {1, 1}}, {kDuration, {1.08f, 1.08f}}});
    std::vector<host::Key<Vec2>> head, fire, wokPlace;
    std::vector<host::Key<float>> wok;
    constexpr int kTossCount = static_cast<int>(kDuration / kTossTime);
    // Runs once more than there are tosses, to set keys at exactly 2.5 s, where the clip ends.
    // Without them the hero and the wok would have nothing to move towards in the last part.
    for (int toss = 0; toss <= kTossCount; ++toss) {
        const float time = static_cast<float>(toss) * kTossTime, side = toss % 2 == 0 ? 1.0f : -1.0f;
        head.push_back({time, {12 * side, 118}});
        head.push_back({time + kTossTime / 2, {0, 138}});
        fire.push_back({time, {1, 0.85f}});
        fire.push_back({time + kTossTime / 2, {1.04f, 1.2f}});
        wok.push_back({time, 7 * side});
        wokPlace.push_back({time, {0, -92}});
        wokPlace.push_back({time + 0.1f, {0, -70}});
    }
    constexpr std::string_view kBits[] = {"ingredient/CrabClaw", "ingredient/MushroomCap", "ingredient/Rice",
                                          "fx/exp_big"};
    constexpr float kSides[] = {-215, -140, 140, 215};
    for (int i = 0; i < 4; ++i) {
        const std::string bit = "Bit " + std::to_string(i);
        // This is x at the top of the flight. In the wok the food is nearer to the middle, for
        // example at -215 * 0.7 = -150.5, so it spreads as it rises.
        const float side = kSides[i];
        AddPicture(show, bit, kBits[i], {96, 96}, {side * 0.7f, kFloorHeight});
        std::vector<host::Key<Vec2>> way;
        std::vector<host::Key<float>> spin;
        // Each bit starts 0.06 s after the one before it, so that they don't rise as one block.
        const float late = 0.06f * static_cast<float>(i);
        for (int toss = 0; toss < kTossCount; ++toss) {
            const float time = static_cast<float>(toss) * kTossTime + late;
            way.push_back({time, {side * 0.7f, kFloorHeight}});
            way.push_back({time + kTossTime * 0.45f, {side, kTossHeight - 30 * static_cast<float>(i % 2)}});
            // The angle adds up instead of starting again at 0, so a bit keeps turning in one
            // direction.
            spin.push_back({time, 300 * static_cast<float>(toss)});
        }
        // The latest key from the loop is at 2 + 0.18 + 0.225 = 2.405 s, so this one still comes
        // last. It brings the bit back into the wok.
        way.push_back({kDuration, {side * 0.7f, kFloorHeight}});
        clip.Move(bit, way).Turn(bit, spin);
    }
    // These three are added after the hero and the food, and so are in front of them.
    AddPicture(show, "Flames", "ui/flames", {480, 200}, {0, -170});
    AddPicture(show, "Stove", "ui/stove", {560, 200}, {0, -300});
    AddPicture(show, "Wok", "ui/wok", {520, 190}, {0, -92});
    MoveHero(clip, head);
    clip.Scale("Flames", fire);
    clip.Turn("Wok", wok).Move("Wok", wokPlace);
    return clip;
}

// Builds the forge. The hero hits a weapon with a hammer, and sparks fly.
Clip FurnishForge(Object& show, std::string_view name) {
    constexpr float kBeatTime = 0.5f;
    AddPicture(show, "Forge", "ui/menu_back", {1280, 720}, {});
    AddPicture(show, "Rays", "ui/rays", {1720, 1720}, {0, -60});
    AddHero(show, {-130, 40});
    AddPicture(show, "Blade", "weapon/cleaver", {176, 72}, {40, -88});
    AddPicture(show, "Anvil", "ui/anvil", {460, 280}, {0, -230});
    AddPicture(show, "Spark", "fx/hit", {120, 120}, {190, -20});
    // The hammer and the hand turn around the hammer's grip. So their pivots are there.
    AddPicture(show, "Hammer", "weapon/WoodRod", {180, 64}, {}).Get<host::Rect>()->SetPivot({0.11f, 0.53f});
    AddPicture(show, "Hand", "hero/hand", {58, 36}, {}).Get<host::Rect>()->SetPivot({0.69f, 0.56f});
    Clip clip(name);
    clip.Lasts(kDuration).Turn("Rays", {{0, 0}, {kDuration, -40}}, host::Between::Straight);
    std::vector<host::Key<float>> hammer;
    std::vector<host::Key<Vec2>> arm, head, spark, blade;
    constexpr int kBeatCount = static_cast<int>(kDuration / kBeatTime);
    for (int beat = 0; beat < kBeatCount; ++beat) {
        // The hammer takes 0.26 s to rise but only 0.08 s to fall.
        const float time = static_cast<float>(beat) * kBeatTime, hit = time + 0.34f;
        hammer.insert(hammer.end(), {{time, 16}, {time + 0.26f, 85}, {hit, 5}});
        arm.insert(arm.end(), {{time, {20, -48}}, {time + 0.26f, {10, -34}}, {hit, {24, -52}}});
        head.insert(head.end(), {{time, {-130, 38}}, {time + 0.26f, {-140, 52}}, {hit, {-122, 32}}});
        // The key 0.01 s before the hit holds the spark at 0; without it the spark would grow
        // during the whole swing. It is gone at 0.49 s, before the next beat sets its first key at
        // 0.5 s.
        spark.insert(spark.end(),
                     {{time, {0, 0}}, {hit - 0.01f, {0, 0}}, {hit, {2.6f, 2.6f}}, {time + 0.49f, {0, 0}}});
        blade.insert(blade.end(), {{time, {2, 2}}, {hit, {2.2f, 1.7f}}, {time + 0.45f, {2, 2}}});
    }
    clip.Turn("Hammer", hammer).Move("Hammer", arm).Scale("Hammer", {{0, {1.4f, 1.4f}}});
    // The hand gets the hammer's places but not its turns. As both pivots are at the grip, it
    // holds the hammer at every angle.
    clip.Move("Hand", arm)
        .Scale("Hand", {{0, {kHeroScale, kHeroScale}}})
        .Scale("Spark", spark)
        .Scale("Blade", blade);
    MoveHero(clip, head);
    return clip;
}

// --- For the newer pages, which copy the scene and play its state ---

void AddState(Object& templates, std::string_view name, std::string_view clipName, Furnisher furnish) {
    Object& root = host::CreateRect(name, &templates, {1280, 720}).Owner();
    Object& show = AddStretched(root, "Show");
    Clip clip = furnish(show, clipName);
    // Only fades in. The film for the older pages also fades out.
    clip.Drive("", &host::CanvasGroup::Alpha, {{0, 0}, {0.12f, 1}});
    show.Add<host::CanvasGroup>().BlocksPointer = false;
    host::AnimatorPlan plan(clipName);
    // The forge's state has this name too; only the names of the templates tell the two scenes
    // apart.
    plan.State("CookPerformance", KeepClip(clip));
    AnimatePage(show, plan);
}

// --- For the older pages ---

// Shows the object "EndMark" at the end. The clip can't do this itself, because a director resets everything
// that its clip has changed.
class EndsPerformance : public host::Cue {
public:
    void OnStart(host::Director& director) override {
        // The director is on "Show", and the timeline that knows the mark is on its parent.
        director.Owner().Parent()->Get<PerformanceBaseTimeline>()->EndMark->SetActive(true);
    }
};

template <class Kind>
void AddFilm(Object& canvas, std::string_view name, Furnisher furnish) {
    Object& root = AddStretched(canvas, name);
    root.Add<Kind>();
    Object& show = AddStretched(root, "Show");
    Clip clip = furnish(show, std::string(name) + " film");
    clip.Drive("", &host::CanvasGroup::Alpha, {{0, 0}, {0.12f, 1}, {kDuration - 0.1f, 1}, {kDuration, 0}});
    std::vector<host::Image*> pictures;
    show.CollectBelow(pictures, true);
    for (host::Image* picture : pictures) {
        // Replaces the size given to AddPicture, so the scales in the clip must suit the original
        // size of each image.
        picture->SetNativeSize();
    }
    show.Add<host::CanvasGroup>();
    show.SetActive(false);
    auto& film = show.Add<host::Director>();
    film.Motion = KeepClip(clip);
    // The cue comes at the end of the clip, when alpha has just reached 0.
    film.Cues = {{kDuration, std::make_shared<EndsPerformance>()}};
    film.Unscaled = true;
    auto& performance = root.Add<PerformanceBaseTimeline>();
    performance.Director = film;
    // The mark is below the root and not below "Show", so it doesn't depend on whether "Show" is
    // active.
    performance.EndMark = host::CreateObject("EndMark", &root);
}

}  // namespace

void AddCookingScene(Object& templates) {
    AddState(templates, "CookPerformance", "Cooking", BuildKitchen);
}
void AddForgingScene(Object& templates) {
    AddState(templates, "WeaponCraftingPerformance", "Forging", FurnishForge);
}

void BuildPerformances() {
    Object& canvas = host::CreateCanvas("Performances", kOrder).Owner();
    AddFilm<redev::quastel::CookPerformance>(canvas, "CookPerformance", BuildKitchen);
    AddFilm<redev::quastel::WeaponCraftingPerformance>(canvas, "WeaponCraftingPerformance", FurnishForge);
}

}  // namespace content
