/*
 * Builds a small playable scene from a map of characters: ground, props, three monsters, the hero,
 * his bars, food cards, music and a camera. `BuildSample` places everything and connects the
 * components through references. The hero comes before the bars and the camera, because the bars
 * copy his mana in every frame and the camera follows his object. Strikes reach the crab through
 * physics alone: the hero's hit box enters the crab's trigger, and `SampleTarget` recognizes it by
 * its name.
 */
#include "content/sample.h"

#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/paper/scenery.h"
#include "content/sample_hero.h"
#include "content/stages/stage_looks.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/drawing/swarm.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "host/ui/controls.h"
#include "host/ui/layout.h"

namespace content {
namespace {

using host::Object;
using host::Vec2;

// The marks: @ hero, s cooking spot, l somebody's hand, m mushrooms, n sign, x cooker crab, v aubergine bat,
// t bamboo shoot, o lantern.
constexpr std::string_view kMap = R"(
....................................................
....................................................
....................................................
......o..........................o..................
.............................v......................
.................................t..................
..............................======................
....................................................
...............====.................................
..........................................n.........
...s...l...@.........x...........m..../########\....
####################################################
####################################################
)";

// The legs share one picture, and so do the claws; only place, angle and order tell them apart.
constexpr FigurePart kCooker[] = {
    {"Leg 1", "monster/cooker_leg", {-45, 24}, -14, 0},
    {"Leg 2", "monster/cooker_leg", {-15, 24}, -14, 0},
    {"Leg 3", "monster/cooker_leg", {15, 24}, 24, 0},
    {"Leg 4", "monster/cooker_leg", {45, 24}, 24, 0},
    {"Right Claw", "monster/cooker_claw", {44, 48}, -150, 1},
    {"Body", "monster/cooker_body", {0, 14}, 4, 2},
    {"Left Claw", "monster/cooker_claw", {-42, 40}, -22, 3},
};

constexpr FigurePart kAubat[] = {
    {"Right Wing", "monster/aubat_wing", {16, 8}, 14, 0},
    {"Left Wing", "monster/aubat_wing", {-16, 8}, 14, 0, true},
    {"Body", "monster/aubat_body", {0, 0}, -8, 1},
};

constexpr FigurePart kShoot[] = {
    {"Left Foot", "monster/shoot_foot", {-14, 15}, -10, 0},
    {"Right Foot", "monster/shoot_foot", {20, 16}, 20, 0},
    {"Body", "monster/shoot_body", {0, 8}, 7, 1},
    {"Fork", "monster/shoot_fork", {-18, 36}, 8, 2},
};

// A monster that reacts to hits, but loses no health.
class SampleTarget : public host::Component {
public:
    // Only an object named "Hit" counts, which is the name that `BuildSampleHero` gives to the
    // blade's box. The hero's own body also has a collider, and touching the crab with it must do
    // nothing.
    void OnTriggerEnter(host::Collider& other) override {
        if (other.Owner().Name() != "Hit") {
            return;
        }
        host::PlayOnce("event:/MonsterSfx/HitMetal");
        host::Camera::Main()->Shake(0.05f, 0.15f);
        // The star appears at the point of the blade's box that is closest to a spot 0.4 units
        // above the crab's feet, so it shows where the blow landed. It lasts for 0.05 seconds
        // only.
        Object& star =
            PlaceProp("fx/hit", host::ClosestPoint(other, Owner().Position().XY() + Vec2{0, 0.4f}), 60, 10);
        star.SetLocalScale({0.84f, 0.84f, 1});
        host::Destroy(&star, 0.05f);
        // A new hit ends the reaction to the previous one. Otherwise two routines would set the
        // angle and the white colour in turn. An interrupted routine may leave the parts white or
        // tilted, but the new one sets both again and ends upright, 0.21 seconds after the hit.
        StopRoutines();
        StartRoutine([this]() -> host::Routine {
            ShowWhite(true);
            co_await host::Seconds(0.06f);
            ShowWhite(false);
            for (float angle : {-7.0f, 5.0f, -3.0f, 0.0f}) {
                Owner().SetAngles({0, 0, angle});
                co_await host::Seconds(0.05f);
            }
        });
    }

private:
    void ShowWhite(bool white) {
        std::vector<host::Sprite*> parts;
        Owner().CollectBelow(parts);
        for (host::Sprite* part : parts) {
            part->White = white;
        }
    }
};

// Shows the hero's bars in a corner of the screen, and the things that he can eat.
class SampleHud : public host::Component {
public:
    host::Ref<SampleHero> Hero;
    host::Ref<host::Image> Health, Mana;

    // Both values are fractions of the full bar, so no conversion is needed. The health bar isn't
    // refreshed here, because it has no source but itself: `Eat` changes it directly.
    void Update(float) override { Mana->Filled = Hero->Mana; }

    // Each dish can be eaten once, because the card's button is disabled afterwards. The bar
    // starts at 0.6, so three dishes give 0.75, 0.9 and then 1.05, which is cut to 1.
    void Eat(host::Object& card, host::Image& dish) {
        host::PlayOnce("event:/UISfx/Eat");
        Health->Filled = std::min(1.0f, Health->Filled + 0.15f);
        card.Get<host::Image>()->Show("ui/card_off");
        dish.Owner().SetActive(false);
        card.Get<host::Button>()->Interactable = false;
    }
};

// Pivot and anchor are both the upper left corner, and y grows upwards. Callers give `corner` as
// distances to the right and downwards, hence the minus: {60, 20} becomes {60, -20}.
host::Image& AddBar(Object& parent, Vec2 corner, Vec2 size, host::Color color) {
    host::Rect& bar = host::CreateRect("Bar", &parent, size);
    bar.SetPivot({0, 1}).SetAnchor({0, 1}).SetAnchoredPosition({corner.x, -corner.y});
    auto& image = bar.Owner().Add<host::Image>();
    image.Tint = color;
    image.Method = host::Image::Fill::Horizontal;
    return image;
}

void BuildHud(SampleHero& hero) {
    Object& canvas = host::CreateObject("Canvas");
    canvas.Add<host::Canvas>();
    auto& hud = canvas.Add<SampleHud>();
    hud.Hero = hero;
    host::Rect& corner = host::CreateRect("Bars", &canvas);
    auto& paper = corner.Owner().Add<host::Image>();
    paper.Show("ui/hud");
    paper.SetNativeSize();
    corner.SetPivot({0, 1}).SetAnchor({0, 1}).SetAnchoredPosition({16, -14});
    hud.Health = AddBar(corner.Owner(), {60, 20}, {206, 14}, host::Color::Hex(0xf0512f));
    hud.Health->Filled = 0.6f;
    hud.Mana = AddBar(corner.Owner(), {60, 51}, {156, 10}, host::Color::Hex(0x2fc4d4));

    host::Rect& cards = host::CreateRect("Cards", &canvas, {400, 96});
    cards.SetPivot({1, 1}).SetAnchor({1, 1}).SetAnchoredPosition({-16, -14});
    auto& line = cards.Owner().Add<host::LineLayout>();
    line.Align = {1, 1};
    line.Spacing = 8;
    for (std::string_view name : {"dish/claw_rice", "dish/dumplings", "dish/pudding"}) {
        host::Rect& card = host::CreateRect(name, &cards.Owner(), {88, 88});
        auto& look = card.Owner().Add<host::Image>();
        look.Show("ui/card");
        auto& dish = host::CreateRect("Dish", &card.Owner()).Stretch(12).Owner().Add<host::Image>();
        dish.Show(name);
        // The dish lies on top of the card and would catch the clicks that are meant for the
        // card's button.
        dish.TakesPointer = false;
        // The captured names are references to components on the canvas, not to local objects, so
        // they still hold after this function has returned. They need the canvas, the cards and
        // the dishes to exist as long as the button.
        card.Owner().Add<host::Button>().Clicked.push_back(
            [&hud, &card, &dish] { hud.Eat(card.Owner(), dish); });
    }
}

// Plays the forest's music as long as the scene exists.
class SampleMusic : public host::Component {
public:
    void OnEnable() override {
        _tune = host::CreateSound("event:/BGM/forest");
        _tune.Start();
    }
    // Each `OnEnable` creates a new instance, so the old one has to be given up here. Otherwise
    // switching the object off and on would leave a second tune behind.
    void OnDisable() override {
        _tune.FadeOut();
        _tune.Release();
    }

private:
    host::SoundInstance _tune;
};

// Moves the camera with an object. The camera never shows anything outside of the stage.
class SampleCamera : public host::Component {
public:
    host::Ref<Object> Follows;
    host::Area Stage;

    void LateUpdate(float) override {
        float half = host::kScreenSize.x / 2 / host::kPointsPerUnit;
        // The limits lie half a screen inside of the stage's edges. The stage has to be at least
        // one screen wide, since `std::clamp` needs a lower limit that isn't above the upper one.
        // The height is fixed, so jumps don't move the picture.
        float x = std::clamp(Follows->Position().x, Stage.min.x + half, Stage.max.x - half);
        Owner().SetPosition({x, host::kUsualCameraSize, -10});
    }
};

// Shoots rings of bullets that slowly get wider. Bullets that have left the stage are used again.
class SampleRings : public host::Component {
public:
    void Start() override {
        auto& swarm = Owner().Add<host::Swarm>();
        swarm.Image = host::FindPicture("fx/bullet_monster");
        swarm.Order = 50;
        _places.resize(kShotCount);
        _ages.resize(kShotCount);
        for (int i = 0; i < kShotCount; ++i) {
            // A negative age is the time until the shot is fired. The integer division gives the
            // ring's number, so the four rings start at 0, -1.5, -3 and -4.5 seconds.
            _ages[static_cast<size_t>(i)] = -static_cast<float>(i / kShotsPerRing) * kRingInterval;
        }
        // Assigned once, after the vector has its final size. `Update` later writes into `_places`
        // and doesn't assign this again.
        swarm.Copies.Places = _places;
    }
    void Update(float dt) override {
        Vec2 origin = Owner().Position().XY();
        for (size_t i = 0; i < kShotCount; ++i) {
            _ages[i] += dt;
            // Takes off one full cycle instead of setting the age to zero, so the remainder isn't
            // lost and the rings keep their distance: 6.01 becomes 0.01.
            if (_ages[i] > kLifetime) {
                _ages[i] -= kRingCount * kRingInterval;
            }
            // The shots of a ring share the circle evenly, and each ring is turned by another 0.04
            // of a circle, so that the shots don't fly in line behind one another. Shot 15 is the
            // fourth of the second ring: 3/12 + 0.04 = 0.29 of a circle.
            float turn = (static_cast<float>(i % kShotsPerRing) / kShotsPerRing +
                          static_cast<float>(i / kShotsPerRing) * 0.04f) *
                         2 * host::kPi;
            float far = std::max(0.0f, _ages[i]) * kSpeed;
            // Shots that aren't fired yet wait far below the stage. The others are placed around
            // the owner's present position, so flying shots would follow it if it moved.
            _places[i] = _ages[i] < 0 ? Vec2{0, -1000} : origin + Vec2{std::cos(turn), std::sin(turn)} * far;
        }
    }

private:
    // `kRingCount * kRingInterval` has to equal `kLifetime`, here 4 * 1.5 = 6. Then a ring starts
    // again at the centre exactly when its time is over.
    static constexpr int kRingCount = 4, kShotsPerRing = 12, kShotCount = kRingCount * kShotsPerRing;
    static constexpr float kRingInterval = 1.5f, kLifetime = 6, kSpeed = 0.9f;  // seconds, units per second

    std::vector<Vec2> _places;
    std::vector<float> _ages;
};

void BuildSample(std::string_view) {
    StageMap map(kMap);
    BuildGround(map, FindRegion("forest"));
    DressStage(FindRegion("forest"), map);

    for (Vec2 place : map.Marks('o')) {
        PlaceProp("fx/glow", place, -21);
        PlaceProp("prop/lantern", place + Vec2{0, 0.3f}, -20, 4);
    }
    PlaceProp("prop/lunch_hand", map.Mark('l') - Vec2{0, 0.05f}, -2);
    PlaceProp("prop/mushrooms", map.Mark('m'), -2);
    BuildCookingSpot(map.Mark('s'));
    PlaceProp("prop/sign", map.Mark('n'), -3);
    auto& words = host::CreateObject("Words").Add<host::Label>();
    words.Owner().SetPosition(map.Mark('n') + Vec2{0, 0.46f});
    words.Text = "請勿<color=#b5302a>餵食</color><br>水果";  // untranslated
    words.Style.Size = 16;
    words.Style.Bold = true;
    words.Style.Tint = kInk;
    words.Order = -1;

    Object& cooker = host::CreateObject("Cooker");
    cooker.SetPosition(map.Mark('x'));
    BuildFigure(cooker, kCooker, 1);
    // A trigger reports the blade without blocking the hero's way. The offset is half of the
    // height, so the box stands on the crab's feet. The bat and the shoot get no collider and
    // don't react to strikes.
    auto& shell = cooker.Add<host::BoxCollider>();
    shell.IsTrigger = true;
    shell.Size = {0.9f, 0.7f};
    shell.Offset = {0, 0.35f};
    cooker.Add<SampleTarget>();
    Object& bat = host::CreateObject("Aubat");
    bat.SetPosition(map.Mark('v'));
    BuildFigure(bat, kAubat, 2);
    // As a child of the bat at its centre, the rings come out of the bat wherever it is placed.
    host::CreateObject("Rings", &bat).Add<SampleRings>().Owner().SetLocalPosition({});
    Object& shoot = host::CreateObject("Shoot");
    shoot.SetPosition(map.Mark('t'));
    BuildFigure(shoot, kShoot, 1);

    SampleHero& hero = BuildSampleHero(map.Mark('@'));
    BuildHud(hero);
    host::CreateObject("Music").Add<SampleMusic>();

    Object& camera = host::CreateObject("Main Camera");
    camera.Add<host::Camera>();
    auto& follower = camera.Add<SampleCamera>();
    follower.Follows = hero.Owner();
    follower.Stage = map.Bounds();
}

}  // namespace

void RegisterSample() {
    host::RegisterScene("Sample", BuildSample);
}

}  // namespace content
