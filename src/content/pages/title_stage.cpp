#include "content/pages/title_stage.h"

#include "content/paper/figure.h"
#include "content/paper/region.h"
#include "content/paper/scenery.h"
#include "content/paper/sheets.h"
#include "host/animation/animator.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

constexpr float kGroundHeight = 0.98f;  // height of the ground above the screen's lower edge, in world units
constexpr float kCardScale = 1.75f;     // scale of the card with the game's name; 1 is the size of its image
// Scale of each piece of ground. At 1, players would see a thin line between two pieces.
constexpr float kGroundScale = 1.005f;
constexpr std::string_view kName = "Leftovers";

constexpr FigurePart kHeroWaits[] = {
    {"Back Foot", "hero/foot", {-13, 16}, 0, 0}, {"Front Foot", "hero/foot", {8, 15}, 0, 1},
    {"Body", "hero/body", {0, 10}, 0, 3},        {"Body/Back Hand", "hero/hand", {-8, 14}, -80, 2},
    {"Body/Head", "hero/head", {4, 19}, 6, 4},   {"Body/Hand", "hero/hand", {10, 12}, -75, 7},
};

const host::Clip* Hunger() {
    return KeepClip(host::Clip("Title hunger")
                        .Loops()
                        .Turn("Body/Head", {{0, 6}, {1.6f, 2}, {2.2f, 14}, {3.4f, 14}, {4, 6}})
                        .Turn("Body/Hand", {{0, -75}, {2, -68}, {4, -75}}));
}

const host::Clip* Swaying() {
    return KeepClip(
        host::Clip("Title sways").Loops().Turn("Card", {{0, -1.5f}, {2.4f, 1.5f}, {4.8f, -1.5f}}));
}

void Play(Object& object, const host::Clip* clip) {
    host::AnimatorPlan plan(clip->Name());
    plan.State(clip->Name(), clip);
    object.Add<host::Animator>().Plan = KeepPlan(plan);
}

}  // namespace

Object& BuildTitleStage() {
    Object& camera = host::CreateObject("Main Camera");
    camera.Add<host::Camera>();
    camera.SetPosition({0, host::kUsualCameraSize, -10});
    BuildBackground(FindRegion("forest"), {0, host::kUsualCameraSize}, 0);
    for (float x = -4; x <= 4; x += 4) {
        PlaceProp("tile/forest_ground", {x, kGroundHeight}, -10).SetLocalScale({kGroundScale, 1, 1});
    }

    Vec2 stove{-2.9f, kGroundHeight};
    BuildCookingSpot(stove);
    PlaceProp("prop/lunch_hand", {2.9f, kGroundHeight - 0.04f}, -2);
    PlaceProp("prop/mushrooms", {3.7f, kGroundHeight}, -2);

    Object& hero = host::CreateObject("Hero");
    hero.SetPosition(stove + Vec2{0.95f, 0});
    hero.SetLocalAngles({0, 180, 0});
    BuildFigure(hero, kHeroWaits, 5);
    Play(hero, Hunger());

    // This object is at the card's upper edge, because the card hangs and sways from there.
    Object& sign = host::CreateObject("Name");
    sign.SetPosition({0.35f, 5.02f, 0});
    Object& card = host::CreateObject("Card", &sign);
    card.SetLocalPosition({0, 0});
    auto& group = card.Add<host::SortingGroup>();
    group.Order = 20;
    group.PaperShadow = true;
    Object& paper = PlaceProp("ui/name_card", sign.Position().XY(), 0, 0, &card);
    paper.SetLocalScale({kCardScale, kCardScale, 1});
    auto& words = host::CreateObject("Words", &card).Add<host::Label>();
    words.Owner().SetLocalPosition({-0.14f * kCardScale, -0.71f * kCardScale, 0});
    words.Text = kName;
    words.Style.Size = 88;
    words.Style.Bold = true;
    words.Style.Serif = true;
    words.Style.Tint = kInk;
    words.Order = 2;
    Play(sign, Swaying());
    return sign;
}

}  // namespace content
