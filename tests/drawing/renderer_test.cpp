/*
 * Tests what the camera and the renderers put on the screen, and in which order. Order is tested
 * with components that add their names to a shared string instead of painting, while the look of a
 * frame is tested by comparing whole PNG captures. The fixture starts drawing and sets up a camera
 * before each test, then ends the world and closes the screen. Other tests step frames to follow
 * visibility, particles and trails, build a sample stage, or take photos of a part of the screen.
 */
#include "host/drawing/renderer.h"

#include <gtest/gtest.h>

#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/drawing/photo.h"
#include "host/drawing/ribbon.h"
#include "host/drawing/rimmed_group.h"
#include "host/drawing/screen.h"
#include "host/drawing/screen_pass.h"
#include "host/drawing/sprite.h"
#include "host/drawing/swarm.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "host/ui/rect.h"

namespace host {
namespace {

// Frames add to this string without emptying it, so a test clears it right before the capture it
// wants to read.
std::string drawn;  // names, in the order of drawing

// Paints nothing but notes its name, in round brackets when it is asked for its shadow. Its bounds
// follow its object, so it counts as in view while the object is near the middle of the camera's
// picture.
class Marker : public Renderer {
public:
    Area Bounds() const override { return Area::Around(Owner().Position().XY(), {1, 1}); }
    void Draw(const Mat&) override { drawn += Owner().Name(); }
    void DrawShadow(const Mat&, const Color&) override { drawn += "(" + Owner().Name() + ")"; }
};

// Keeps the bounds and the picture of a real sprite and notes its name instead of painting. White
// is read at the moment of drawing, so the white copies that make up a rim show in square
// brackets.
class NamedSprite : public Sprite {
public:
    void Draw(const Mat&) override { drawn += White ? "[" + Owner().Name() + "]" : Owner().Name(); }
};

// Counts the calls about visibility that reach a component sharing its object with a sprite.
class Watcher : public Component {
public:
    int Seen = 0, Lost = 0;
    void OnBecameVisible() override { ++Seen; }
    void OnBecameInvisible() override { ++Lost; }
};

class RendererTest : public ::testing::Test {
protected:
    RendererTest() {
        StartDrawing();
        View = &CreateObject("Camera").Add<Camera>();
    }
    ~RendererTest() override {
        // The world ends first, so the renderers go before the screen they draw on.
        EndWorld();
        CloseScreen();
    }
    // Makes an object with a Marker at the given depth. With the default order and depth, age
    // alone decides between two markers. The position is set in the world, not relative to the
    // parent.
    static Marker& Mark(const char* name, int order = 0, float z = 0, Object* parent = nullptr) {
        Object& object = CreateObject(name, parent);
        object.SetPosition({0, 0, z});
        Marker& marker = object.Add<Marker>();
        marker.Order = order;
        return marker;
    }

    // Belongs to its object in the world, so it is valid until EndWorld.
    Camera* View;
};

TEST_F(RendererTest, ACameraShowsItsPictureThroughPassesAndAsFineAsWanted) {
    CreateObject("Pudding").Add<Sprite>().Show("dish/pudding");
    StepFrame();
    const std::vector<std::byte> plain = CapturePng();
    // The comparisons below need two captures of an unchanged scene to be equal byte for byte.
    EXPECT_EQ(CapturePng(), plain);

    ScreenPass still, sway;
    // A pass with its default values must leave the picture as it is.
    View->Passes = {&still};
    EXPECT_EQ(CapturePng(), plain);
    sway.Sway = 20;
    sway.Split = 0.1f;
    View->Passes = {&sway, &still};
    EXPECT_NE(CapturePng(), plain);
    // The camera holds pointers to passes on this function's stack, and the fixture's destructor
    // runs after they are gone, so the list is emptied here.
    View->Passes.clear();

    // A quality below the range is raised to 0.
    SetQuality(-3);
    EXPECT_EQ(Quality(), 0);
    DrawFrame();
    DrawFrame();  // textures are made anew once the size has stayed the same for a frame
    EXPECT_NE(CapturePng(), plain);
    SetQuality(kBestQuality);
    DrawFrame();
    DrawFrame();
    // Going back to the best quality must restore the very same bytes, with nothing left of the
    // coarser textures.
    EXPECT_EQ(CapturePng(), plain);
}

TEST_F(RendererTest, DrawsByLayerOrderDepthAndAgeWithGroupsAsOne) {
    Mark("a", 1);
    Mark("b");
    Mark("c");
    Mark("d", 0, 5);
    Mark("e", -100).Sorting = SortingLayer::Fx;
    Mark("f").SetEnabled(false);
    Object& figure = CreateObject("figure");
    SortingGroup& group = figure.Add<SortingGroup>();
    group.Order = 1;
    Mark("x", 50, 0, &figure);
    Mark("y", -50, 0, &figure);
    Object& inner = CreateObject("inner", &figure);
    inner.Add<SortingGroup>();
    Mark("z", 99, 0, &inner);
    drawn.clear();
    CapturePng();
    // The layer counts first, so "e" comes last in spite of its order of -100. Within a layer the
    // lower order goes first, then what lies deeper, as "d" does, then the older. The figure has
    // the same order as "a" but is younger. Its members are sorted among themselves, where the
    // inner group counts with its own order of 0, so the 99 of "z" doesn't put it in front of "x".
    EXPECT_EQ(drawn, "dbcayzxe");

    group.PaperShadow = true;
    drawn.clear();
    CapturePng();
    // The shadows of a group all come before its first member, so no member is shaded by another
    // of the same figure.
    EXPECT_EQ(drawn, "dbca(y)(z)(x)yzxe");

    SortingGroup& held = *inner.Get<SortingGroup>();
    held.Leaves = true;
    held.Order = 2;  // in front of the figure
    drawn.clear();
    CapturePng();
    // A group that leaves is sorted next to the figure, so its order of 2 puts "z" after the whole
    // figure, whose order is 1. Its shadow still falls together with those of the figure, now as
    // the last of them.
    EXPECT_EQ(drawn, "dbca(y)(x)(z)yxze");
}

TEST_F(RendererTest, DrawsARimBehindAFigureButNotAroundWhatLiesBehindItOrItsEffects) {
    Object& figure = CreateObject("figure");
    auto& group = figure.Add<RimmedGroup>();
    group.PaperShadow = true;
    // Adds a member with a picture and returns it, so that each call can change the one property
    // it is about.
    auto add = [&figure](const char* name) -> Sprite& {
        auto& sprite = CreateObject(name, &figure).Add<NamedSprite>();
        sprite.Show("dish/pudding");
        return sprite;
    };
    add("a");
    add("b").Order = -1;
    add("c").Sorting = SortingLayer::Fx;
    add("d").Tint.a = 0.5f;
    // The rim is four white copies drawn before all members. "a" alone gets them: "b" has an order
    // below 0, "c" is in the effects layer and "d" is half transparent. A width of 0 draws no
    // copies. The shadows leave no trace in the string, as NamedSprite doesn't note them.
    for (const auto& [width, expected] : {std::pair{0.0f, "badc"}, {3.0f, "[a][a][a][a]badc"}}) {
        group.RimWidth = width;
        drawn.clear();
        CapturePng();
        EXPECT_EQ(drawn, expected);
    }
}

TEST_F(RendererTest, TellsWhatComesIntoViewWithoutAScreen) {
    Object& bat = CreateObject("bat");
    Sprite& sprite = bat.Add<Sprite>();
    sprite.Show("monster/aubat_body");
    Watcher& watcher = bat.Add<Watcher>();
    struct Case {
        Vec3 Place;
        int Seen, Lost;
    };
    // The counts are running totals, so the cases depend on their order. A place that is not a
    // number counts as out of view. The picture's edge leaves the view between 4.9 and 5.1.
    const Case cases[] = {{{1e11f, 0, 0}, 0, 0},
                          {{1, 1, 0}, 1, 0},
                          {{NAN, 0, 0}, 1, 1},
                          {{4.9f, 0, 0}, 2, 1},
                          {{5.1f, 0, 0}, 2, 2}};
    for (const Case& c : cases) {
        bat.SetPosition(c.Place);
        StepFrame();
        EXPECT_EQ(watcher.Seen, c.Seen) << c.Place.x;
        EXPECT_EQ(watcher.Lost, c.Lost) << c.Place.x;
        EXPECT_EQ(sprite.IsVisible(), c.Seen > c.Lost);
    }
    // At twice the size the camera sees the place at 5.1 again, without the object having moved.
    View->OrthographicSize *= 2;
    StepFrame();
    EXPECT_TRUE(sprite.IsVisible());
    bat.SetActive(false);
    // Switching the object off reports the loss at once, with no frame in between.
    EXPECT_EQ(watcher.Lost, 3);
}

TEST_F(RendererTest, CameraLeadsToTheScreenAndBack) {
    View->Owner().SetPosition({10, 5, -10});
    EXPECT_EQ(Camera::Main(), View);
    // The camera's own place falls on the middle of the screen, whatever the depth.
    EXPECT_EQ(View->WorldToScreen({10, 5, 0}), kScreenSize * 0.5f);
    EXPECT_NEAR(View->WorldToScreen({11, 5, 0}).x, 640 + kPointsPerUnit, 0.01f);
    // The screen's origin is the lower left corner, and the way back ends on the plane at depth 0,
    // not at the camera's depth of -10.
    Vec3 corner = View->ScreenToWorld({0, 0});
    EXPECT_NEAR(corner.x, View->VisibleArea().min.x, 1e-4f);
    EXPECT_NEAR(corner.y, View->VisibleArea().min.y, 1e-4f);
    EXPECT_EQ(corner.z, 0);
}

TEST_F(RendererTest, ParticlesPlayStopAndRestartWithTheirObject) {
    Object& smoke = CreateObject("smoke");
    Particles& particles = smoke.Add<Particles>();
    EXPECT_TRUE(particles.IsPlaying());
    particles.Rate = 60;
    particles.Burst = 5;
    particles.Duration = 0.5f;
    particles.Life = {0.2f, 0.2f};
    StepFrame();
    // The burst of 5 comes with the first frame, and a rate of 60 adds one particle for a sixtieth
    // of a second.
    EXPECT_EQ(particles.Count(), 6);
    for (int i = 0; i < 35; ++i) {
        StepFrame();
    }
    // After 36 frames, or 0.6 seconds, the 0.5 seconds of emitting are over, but particles born
    // near the end live for another 0.2. The 12 frames that follow reach 0.8 seconds, when the
    // last has gone.
    EXPECT_FALSE(particles.IsPlaying());
    EXPECT_TRUE(particles.IsAlive());
    for (int i = 0; i < 12; ++i) {
        StepFrame();
    }
    EXPECT_FALSE(particles.IsAlive());
    // Particles can be added by hand after the playing has ended. Switching the object off and on
    // then drops these four and starts anew.
    particles.EmitAt({3, 0, 0}, 4);
    EXPECT_EQ(particles.Count(), 4);
    smoke.SetActive(false);
    smoke.SetActive(true);
    EXPECT_TRUE(particles.IsPlaying());
    EXPECT_EQ(particles.Count(), 0);
}

TEST_F(RendererTest, TrailFollowsItsObjectAndForgetsAJump) {
    Object& arrow = CreateObject("arrow");
    Trail& trail = arrow.Add<Trail>();
    for (int i = 0; i < 10; ++i) {
        arrow.SetPosition({i * 0.1f, 0, 0});
        StepFrame();
    }
    // The points run from 0 to 0.9, and the bounds reach one trail width further at either end.
    EXPECT_NEAR(trail.Bounds().Size().x, 0.9f + 2 * trail.Width, 1e-4f);
    arrow.SetPosition({100, 0, 0});
    StepFrame();
    // A leap to 100 must not draw a streak across the scene, so the old points are dropped and
    // nothing is left to bound.
    EXPECT_EQ(trail.Bounds(), Area{});
}

// --- A sample stage to look at, built from components ---

Object& Put(const char* picture, Vec2 place, float turn = 0, Object* parent = nullptr, int order = 0) {
    Object& object = CreateObject(picture, parent);
    // Place and turn are relative to the parent, so a figure can be built around its own origin
    // and moved as a whole.
    object.SetLocalPosition(place);
    object.SetLocalRotation(Quat::AroundZ(turn));
    Sprite& sprite = object.Add<Sprite>();
    sprite.Show(picture);
    sprite.Order = order;
    return object;
}

// All parts have the same order, so they are drawn in the order they are made: legs and one claw
// behind the body, the other claw in front of it. The sorting group keeps them together when two
// crabs overlap.
Object& BuildCrab(Vec2 place) {
    Object& crab = CreateObject("crab");
    crab.Add<SortingGroup>().PaperShadow = true;
    crab.SetPosition(place);
    for (int i = 0; i < 4; ++i) {
        Put("monster/cooker_leg", {-0.33f + 0.22f * static_cast<float>(i), 0.18f}, i < 2 ? -14 : 24, &crab);
    }
    Put("monster/cooker_claw", {0.33f, 0.36f}, -150, &crab);
    Put("monster/cooker_body", {0, 0.1f}, 4, &crab);
    Put("monster/cooker_claw", {-0.31f, 0.3f}, -22, &crab);
    return crab;
}

TEST_F(RendererTest, DrawsThePaperTheatre) {
    struct Sheet {
        const char* Name;
        float Depth, Drop;
    };
    int order = 0;
    // The sheets run from the farthest to the nearest, and their rising order lets the nearer ones
    // cover the others.
    for (Sheet sheet : {Sheet{"bg/forest_0_mist", 1, 0},
                        {"bg/forest_1_far", 0.8f, 6},
                        {"bg/forest_2_mid", 0.6f, 9},
                        {"bg/forest_3_near", 0.3f, 12}}) {
        Backdrop& backdrop = CreateObject(sheet.Name).Add<Backdrop>();
        backdrop.Image = FindPicture(sheet.Name);
        backdrop.Depth = sheet.Depth;
        backdrop.ShadowDrop = sheet.Drop;
        backdrop.Order = order++;
    }
    for (int i = -1; i < 2; ++i) {
        Put("tile/forest_ground", {static_cast<float>(i) * 4, -1.7f}, 0, nullptr, -1);
    }
    BuildCrab({1, -1.7f});
    Object& mirrored = BuildCrab({-1, -1.7f});
    // Half a turn about the y axis mirrors the whole crab, parts and all.
    mirrored.SetAngles({0, 180, 0});
    mirrored.SetLocalScale({1.5f, 1.5f, 1});
    Sprite& hit = *Put("monster/onion", {3, -1.7f}).Get<Sprite>();
    hit.White = true;
    Put("prop/sign", {-3.5f, -1.7f});
    Label& label = CreateObject("words").Add<Label>();
    label.Owner().SetPosition({-3.5f, -1.2f, 0});
    label.Text = "請勿餵食\n水果";
    label.Style.Size = 16;
    label.Style.Bold = true;
    label.Style.Tint = Color::Hex(0x2a1720);

    std::vector<Vec2> places;
    std::vector<float> turns;
    // Lays the copies out in a spiral: each is turned 23 degrees further, and the radius grows
    // from 0.3 to 2.29.
    for (int i = 0; i < 200; ++i) {
        float angle = static_cast<float>(i) * 23;
        places.push_back(Vec2{std::cos(angle * kDegToRad), std::sin(angle * kDegToRad)} * (0.3f + i * 0.01f) +
                         Vec2{0, 0.8f});
        turns.push_back(angle);
    }
    Swarm& bullets = CreateObject("bullets").Add<Swarm>();
    bullets.Image = FindPicture("fx/bullet_hero");
    bullets.Sorting = SortingLayer::Fx;
    bullets.Copies = {places, turns};

    Line& rope = CreateObject("rope").Add<Line>();
    rope.Points = {{-4, 2}, {-3, 1.5f}, {-2, 1.6f}, {-1.5f, 2.2f}};
    rope.Tint = rope.EndTint = Color::Hex(0x2b4f55);
    Particles& steam = CreateObject("steam").Add<Particles>();
    steam.Owner().SetPosition({3, 0, 0});
    steam.Image = FindPicture("fx/steam");
    steam.Direction = {70, 110};
    steam.Loop = true;
    steam.EndSize = 2;
    Object& arrow = CreateObject("arrow");
    arrow.Add<Trail>().Tint = Color::Hex(0xf0512f);
    // A second of frames gives the trail its curve and the steam time to rise before the picture
    // is saved.
    for (int i = 0; i < 60; ++i) {
        arrow.SetPosition({static_cast<float>(i) * 0.06f, 2 + 0.3f * std::sin(i * 0.2f), 0});
        StepFrame();
    }
    EXPECT_TRUE(SavePng(::testing::TempDir() + "drawing_paper_theatre.png"));
}

TEST_F(RendererTest, APartOfAWindowIsAsSharpAsThePlayerSeesIt) {
    CreateObject("Pudding").Add<Sprite>().Show("dish/pudding");
    StepFrame();
    // The callback fills the local vector during DrawFrame, so the frame must be drawn before the
    // bytes are registered as a picture.
    auto capture = [](const PixelArea& part) {
        std::vector<std::byte> png;
        TakePhoto(part, [&png](const auto& pixels) { png = PackPng(*pixels); });
        DrawFrame();
        return RegisterPicture("captured", {reinterpret_cast<const char*>(png.data()), png.size()});
    };
    const Picture* captured = capture({320, 180, 640, 360});
    ASSERT_TRUE(captured);
    EXPECT_EQ(captured->Size(), (Vec2{640, 360}));

    // SDL's dummy driver opens a window without a display. The variable is taken back right away,
    // so later tests don't inherit it.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    ASSERT_TRUE(OpenWindow({.Size = {1600, 1000}}));  // black above and below
    unsetenv("SDL_VIDEODRIVER");
    // The picture keeps its shape of 16 to 9, so 1600 by 1000 leaves a bar of 50 above and below.
    EXPECT_EQ(DrawnPixels(), (Resolution{1600, 900}));
    // This is the same middle part as before in the larger pixels: 400 is a quarter of 1600 as 320
    // is of 1280. Registering the name again changes the Picture in place, so pointers to it stay
    // valid and report the new size.
    EXPECT_EQ(capture({400, 225, 800, 450}), captured);  // the same picture shows the new one
    EXPECT_EQ(captured->Size(), (Vec2{800, 450}));
}

TEST_F(RendererTest, APhotoCanLackTheInterface) {
    StartInterface();
    CreateObject("Pudding").Add<Sprite>().Show("dish/pudding");
    StepFrame();
    // Given an end, TakePhoto has called back by the time it returns, so no frame has to be drawn
    // here. The end tells at which stage of the drawing the photo is taken.
    auto capture = [](int end) {
        std::vector<std::byte> png;
        TakePhoto({320, 180, 640, 360}, [&png](const auto& pixels) { png = PackPng(*pixels); }, end);
        return png;
    };
    const std::vector<std::byte> place = capture(kDrawEnd);
    CreateRect("Prompt", &CreateCanvas("Display").Owner()).Owner().Add<Image>();
    StepFrame();
    // Stopping at the interface leaves the new image out, so the photo equals the one taken before
    // it existed.
    EXPECT_EQ(capture(kDrawInterface), place);
    EXPECT_NE(capture(kDrawEnd), place);
}

}  // namespace
}  // namespace host
