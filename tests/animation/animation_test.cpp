/*
 * Steps a small world frame by frame and checks what clips, graphs, animators, directors and
 * constraints do to one figure. The `Figures` fixture builds that figure, and its `Witness`
 * components write down their callbacks, so that a test can compare a whole history as one string.
 * `Door` adds an animator plan on top. The expected numbers rest on 60 frames per second and on a
 * first frame that shows time 0, so after 4 frames a clip is at 3/60 or 0.05 seconds.
 */
#include "host/animation/animation.h"

#include <gtest/gtest.h>

#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/animation/constraints.h"
#include "host/animation/director.h"
#include "host/base/log.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

using namespace host;

namespace {

// Records its callbacks.
class Witness : public Component {
public:
    float Glow = 0;
    Color Tint;
    const char* Mood = "calm";
    std::string Diary;
    std::function<void()> OnHit;

    void Fields(FieldList& fields) override {
        fields.Add("Glow", Glow).Method("Hit", &Witness::Hit).Method("Step", &Witness::Step);
    }
    // The diary gets "+" and "-" for switching on and off, "H" for a hit and the number for a
    // step.
    void OnEnable() override { Diary += "+"; }
    void OnDisable() override { Diary += "-"; }
    void Hit() {
        Diary += "H";
        if (OnHit) {
            OnHit();
        }
    }
    void Step(int foot) { Diary += std::to_string(foot); }
};

class Figures : public ::testing::Test {
protected:
    Figures() {
        StartAnimation();
        Figure = &CreateObject("Figure");
        Arm = &CreateObject("Arm", Figure);
        Blade = &CreateObject("Blade", Arm);
        // Switched off before its `Witness` is added, so the diary of `Edge` begins empty while
        // that of `Body` begins with "+".
        Blade->SetActive(false);
        Body = &Figure->Add<Witness>();
        Edge = &Blade->Add<Witness>();
        Motion = &Figure->Add<Animator>();
    }
    ~Figures() override { EndWorld(); }

    static void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            StepFrame();
        }
    }

    Object *Figure, *Arm, *Blade;
    Witness *Body, *Edge;
    Animator* Motion;

    // Six frames to the middle, twelve to the end.
    Clip Chop = Clip("Chop")
                    .Turn("Arm", {{0, 0}, {0.2f, 90}}, Between::Straight)
                    .Switch("Arm/Blade", 0.1f)
                    .Drive("", &Witness::Glow, {{0, 1}, {0.2f, 3}}, Between::Straight)
                    .Drive("", &Witness::Mood, {{0, "cross"}, {0.1f, "angry"}})
                    .Call("Hit", 0.1f)
                    .Call("Unknown", 0.1f);
    Clip Rest = Clip("Rest").Move("Arm", {{0, {0, 1}}, {1, {0, 1}}}).Loops();
};

TEST_F(Figures, PlayingAClipMovesSwitchesAndCalls) {
    Arm->SetLocalPosition({0, 0, 7});
    ClipGraph graph(*Motion);
    ClipPlayer player = graph.Play(0, &Chop);
    // A player without a duration goes on forever, so `HasEnded` below needs this.
    player.SetDuration(Chop.Length());
    EXPECT_EQ(Body->Glow, 0) << "nothing is evaluated in the call";

    Frames(1);
    EXPECT_EQ(Body->Glow, 1);
    EXPECT_STREQ(Body->Mood, "cross");
    Frames(6);
    // Seven frames in total put the clip at 0.1 of 0.2 seconds, which is half of 90 degrees. The
    // switch and the call at 0.1 have just happened, and the call to a method that nobody has
    // doesn't disturb them.
    EXPECT_NEAR(Arm->LocalAngles().z, 45, 0.1f);
    EXPECT_TRUE(Blade->IsActive());
    EXPECT_STREQ(Body->Mood, "angry");
    EXPECT_EQ(Body->Diary, "+H");
    EXPECT_TRUE(player.IsPlaying());
    Frames(7);
    // Now the clip is past its end. It holds its last values, and the hit isn't repeated.
    EXPECT_TRUE(player.HasEnded());
    EXPECT_NEAR(Arm->LocalAngles().z, 90, 0.01f);
    EXPECT_EQ(Body->Diary, "+H");

    // `Rest` drives just the arm, so the blade, the glow and the mood must go back to the values
    // that they had before `Chop`.
    graph.Play(0, &Rest);
    Frames(1);
    EXPECT_FALSE(Blade->IsActive()) << "an interrupted attack takes its hit box along";
    EXPECT_EQ(Body->Glow, 0);
    EXPECT_STREQ(Body->Mood, "calm");
    EXPECT_EQ(Arm->LocalPosition(), (Vec3{0, 1, 7})) << "the depth belongs to the game";
    Body->Glow = 5;
    Frames(2);
    EXPECT_EQ(Body->Glow, 5) << "it returns only once";
}

TEST_F(Figures, LayersCoverByWeightAndClipsOfALayerMix) {
    Clip low = Clip("low").Drive("", &Witness::Glow, {{0, 10}}).Move("Arm", {{0, {4, 0}}});
    Clip high = Clip("high").Drive("", &Witness::Glow, {{0, 20}});
    Clip higher = Clip("higher").Drive("", &Witness::Glow, {{0, 40}});
    ClipGraph graph(*Motion);
    graph.Play(0, &low);
    graph.Play(7, &high);
    // Layer 7 is used without the layers between, which still count.
    EXPECT_EQ(graph.Layers(), 8);
    struct Case {
        float LayerWeight, High, Higher, Glow;
    };
    // The clips of layer 7 mix first, then the layer covers layer 0. In the fifth case the mix is
    // 20 * 0.25 + 40 * 0.75 = 35, and half of it over half of 10 gives 22.5. In the last case
    // neither clip has weight, so the 10 shows through.
    for (const Case& c : {Case{1, 1, 0, 20}, Case{0.5f, 1, 0, 15}, Case{0, 1, 0, 10}, Case{1, 0.5f, 0.5f, 30},
                          Case{0.5f, 0.25f, 0.75f, 22.5f}, Case{1, 0, 0, 10}}) {
        graph.SetWeight(7, c.LayerWeight);
        graph.Mix(7, &high).SetWeight(c.High);
        graph.Mix(7, &higher).SetWeight(c.Higher);
        Frames(1);
        EXPECT_FLOAT_EQ(Body->Glow, c.Glow) << c.LayerWeight << " " << c.High << " " << c.Higher;
        // Neither clip of the upper layer drives the arm, so `low` keeps it at 4 whatever the
        // weights are.
        EXPECT_EQ(Arm->LocalPosition().x, 4);
        EXPECT_EQ(graph.IsShown(&high, 7), c.LayerWeight > 0 && c.High > 0);
    }
    graph.SetOpaque(true);
    graph.Play(7, &high);
    Frames(1);
    EXPECT_EQ(Arm->LocalPosition().x, 0) << "an opaque layer hides what it doesn't drive itself";
    graph.SetWeight(7, 0.25f);
    Frames(1);
    // An opaque layer counts as holding the arm at its resting 0, so a quarter of it leaves 4 *
    // 0.75 = 3.
    EXPECT_EQ(Arm->LocalPosition().x, 3);
}

TEST_F(Figures, PlayersPauseFreezeRestartAndOutliveTheirGraph) {
    // Declared outside the block, so that it outlives the graph and can be asked afterwards.
    ClipPlayer player;
    {
        ClipGraph graph(*Motion);
        player = graph.Play(0, &Rest);
        Frames(4);
        EXPECT_NEAR(player.Time(), 0.05, 1e-5);
        graph.SetSpeed(0);
        Frames(3);
        EXPECT_NEAR(player.Time(), 0.05, 1e-5);
        graph.SetSpeed(1);
        player.SetSpeed(2);
        // One minute at double speed adds 120 seconds to the 0.05. `Rest` loops after one second,
        // but the player's time isn't wrapped.
        Frames(60 * 60);
        EXPECT_NEAR(player.Time(), 120.05, 0.01) << "without a duration it goes on";
        EXPECT_TRUE(player.IsPlaying());

        ClipPlayer other = graph.Play(0, &Chop);
        EXPECT_FALSE(player.IsPlaying()) << "paused by the one that took its layer";
        EXPECT_FALSE(player.HasEnded());
        // Playing the clip that already has the layer returns the running player and doesn't make
        // a second one.
        EXPECT_EQ(graph.Play(0, &Chop), other);
        Figure->SetActive(false);
        Frames(10);
        EXPECT_GT(other.Time(), 0.1) << "who waits for its end must not wait forever";
        // Playing null empties the layer by taking its weight away. The old player stays the
        // current one until it is ended.
        EXPECT_EQ(graph.Play(0, nullptr), ClipPlayer());
        EXPECT_EQ(graph.Current(0), other);
        EXPECT_EQ(graph.Weight(0), 0);
        graph.End(other);
        EXPECT_TRUE(other.HasEnded());
    }
    // A player whose graph is gone counts as ended, so code that waits for it can go on, and calls
    // on it do nothing.
    EXPECT_FALSE(player.Valid());
    EXPECT_TRUE(player.HasEnded());
    player.SetTime(3);
    EXPECT_EQ(player.Played(), nullptr);
}

TEST_F(Figures, EventsComeOnceEachRoundAndAtBothEnds) {
    Clip walk = Clip("walk").Lasts(0.1f).Loops().Call("Step", 0, {.Int = 1}).Call("Step", 0.05f, {.Int = 2});
    ClipGraph graph(*Motion);
    graph.Play(0, &walk);
    Frames(1);
    EXPECT_EQ(Body->Diary, "+1");
    // The 0.21 seconds pass the marks at 0.05, 0.1, 0.15 and 0.2, which adds "2121". The event at
    // 0 thus comes at the start of each new round.
    Motion->Advance(0.21f);
    EXPECT_EQ(Body->Diary, "+12121");
    graph.Play(0, &walk);
    graph.SetWeight(0, 0);
    // Half a second is five rounds, which would add ten steps if the layer had weight.
    Frames(30);
    EXPECT_EQ(Body->Diary, "+12121") << "a layer without weight is mute";
}

TEST_F(Figures, CallbacksOfAClipMayDoAnything) {
    // Ends the graph that is playing, plays another clip, or destroys the figure, inside the clip's own
    // event.
    auto graph = std::make_unique<ClipGraph>(*Motion);
    // The hit comes at 0.1 seconds, while the graph is still working through the clip that calls
    // it. The same moment switches the blade on, so the blade must be off again once the graph is
    // gone.
    Body->OnHit = [&] { graph.reset(); };
    graph->Play(0, &Chop);
    Frames(12);
    EXPECT_EQ(graph, nullptr);
    EXPECT_FALSE(Blade->IsActive());

    graph = std::make_unique<ClipGraph>(*Motion);
    // Here the event starts a second evaluation inside the first one and then replaces the clip
    // that is being evaluated.
    Body->OnHit = [&] {
        Motion->Rebind();
        Motion->Advance(1);
        graph->Play(0, &Rest);
    };
    graph->Play(0, &Chop);
    Frames(12);
    EXPECT_FALSE(Blade->IsActive());

    int errors = LogErrors();
    // This reference turns null when the object is destroyed. The fixture's plain pointers don't,
    // so they must not be used after the hit.
    Ref<Object> figure = *Figure;
    Body->OnHit = [&] { DestroyNow(Figure); };
    ClipPlayer player = graph->Play(0, &Chop);
    Frames(12);
    EXPECT_FALSE(figure);
    EXPECT_TRUE(player.HasEnded());
    EXPECT_EQ(LogErrors(), errors);
}

TEST_F(Figures, PathsAreFoundAgainWhenObjectsComeAndGo) {
    Clip draw = Clip("draw").Switch("Arm/Bow", 0);
    ClipGraph graph(*Motion);
    // The path of this clip leads nowhere yet. The player must start all the same and find the bow
    // once it exists.
    ClipPlayer player = graph.Play(0, &draw);
    Frames(2);
    for (int i = 0; i < 3; ++i) {
        Object& bow = CreateObject("Bow", Arm);
        bow.SetActive(false);
        Frames(1);
        EXPECT_TRUE(bow.IsActive()) << i;
        Motion->Rebind();
        EXPECT_FALSE(bow.IsActive()) << "a rebind returns all values first";
        Frames(1);
        EXPECT_TRUE(bow.IsActive()) << i;
        // The bow goes in two ways: the second one is destroyed, the other two leave the figure
        // alive. After either, the next round must find a new bow at the same path.
        if (i == 1) {
            Destroy(&bow);
            Frames(2);
        } else {
            bow.SetParent(nullptr);
            bow.SetActive(false);
            Frames(2);
            EXPECT_FALSE(bow.IsActive()) << "what has left the figure is its own master";
        }
    }
    EXPECT_TRUE(player.IsPlaying());
}

TEST_F(Figures, AHitBoxStrikesOnlyInItsWindow) {
    class Target : public Component {
    public:
        long Struck = 0, Spared = 0;
        void OnTriggerEnter(Collider&) override { Struck = Time().Frame; }
        void OnTriggerExit(Collider&) override { Spared = Time().Frame; }
    };
    StartPhysics();
    Object& dummy = CreateObject("Dummy");
    // The arm is turned by 90 degrees, which brings the blade from (2, 0) beside the arm to (0,
    // 2), right onto the dummy.
    dummy.SetPosition({0, 2, 0});
    dummy.Add<host::Body>().GravityScale = 0;
    dummy.Add<BoxCollider>().IsTrigger = true;
    Target& target = dummy.Add<Target>();
    Blade->SetActive(true);
    Blade->SetLocalPosition({2, 0, 0});
    auto& edge = Blade->Add<BoxCollider>();
    edge.IsTrigger = true;
    // The object stays active for the whole test, and the clip opens the window through the
    // collider alone.
    edge.SetEnabled(false);

    // The arm points at the dummy the whole time.
    Clip strike = Clip("strike").Lasts(1).Turn("Arm", {{0, 90}}).Enable<Collider>("Arm/Blade", 0.2f, 0.4f);
    ClipGraph graph(*Motion);
    graph.Play(0, &strike);
    long start = Time().Frame;
    Frames(60);
    // The window from 0.2 to 0.4 seconds is frames 12 to 24, plus one because the first frame
    // shows time 0. The blade doesn't move away, so the exit must come from switching its collider
    // off.
    EXPECT_NEAR(target.Struck - start, 13, 2);
    EXPECT_NEAR(target.Spared - start, 25, 2);
}

TEST_F(Figures, ATurnAboutZLeavesAPartMirrored) {
    Clip swing = Clip("swing").Turn("Arm", {{0, 30}});
    Clip flip = Clip("flip").TurnInSpace("Arm", {{0, {0, 180, 70}}});
    // An angle of 180 about y mirrors the arm. `Turn` must leave it alone and write just z, while
    // `TurnInSpace` writes all three angles and therefore brings its own 180.
    Arm->SetLocalAngles({0, 180, 0});
    ClipGraph graph(*Motion);
    for (auto [clip, angle] : {std::pair{&swing, 30.0f}, std::pair{&flip, 70.0f}}) {
        graph.Play(0, clip);
        Frames(2);
        EXPECT_NEAR(Distance(Arm->LocalAngles(), {0, 180, angle}), 0, 0.01f) << clip->Name();
    }
}

// Gives the figure a plan with two layers. The first goes from shut through opening to standing
// open and back, and a kick breaks it from any state. The second begins without weight and turns
// bright at the same kick. `Diary` notes "(" and the name on entering, "." for an update and ")"
// on leaving, for the states "Shut" and "Opens".
class Door : public Figures {
protected:
    class Teller : public StateBehaviour {
    public:
        explicit Teller(std::string& diary) : _diary(diary) {}
        void OnEnter(Animator& animator) override { _diary += "(" + std::string(animator.StateName()); }
        void OnUpdate(Animator&) override { _diary += "."; }
        void OnExit(Animator&) override { _diary += ")"; }

    private:
        std::string& _diary;
    };

    Door() {
        Plan.Bool("Open");
        Plan.Trigger("Kick");
        Plan.Float("Wind", 1);
        Plan.State("Shut", &Shut)
            .Go("Opens", {When::Is("Open")})
            .AddBehaviour(std::make_shared<Teller>(Diary));
        Plan.State("Opens", &Opens).GoAtEnd("Stands").AddBehaviour(std::make_shared<Teller>(Diary));
        Plan.State("Stands").Go("Shut", {When::IsNot("Open")}, 0.1f);
        Plan.State("Broken", &Chop);
        Plan.FromAny("Broken", {When::Is("Kick")});
        Plan.Layer("Glow", 0);
        Plan.State("Dark");
        Plan.State("Bright", &Bright);
        Plan.FromAny("Bright", {When::Is("Kick")});
        Motion->Plan = &Plan;
    }

    Clip Shut = Clip("Shut").Drive("", &Witness::Glow, {{0, 8}});
    Clip Opens = Clip("Opens").Lasts(0.1f).Switch("Arm/Blade", 0, 0.05f);
    Clip Bright = Clip("Bright").Drive("", &Witness::Tint, {{0, Color{9, 9, 9, 9}}});
    AnimatorPlan Plan{"Door"};
    std::string Diary;
};

TEST_F(Door, FollowsItsPlan) {
    Frames(2);
    EXPECT_TRUE(Motion->IsIn("Shut"));
    EXPECT_EQ(Body->Glow, 8);
    Motion->SetBool("Open", true);
    Frames(1);
    EXPECT_TRUE(Motion->IsIn("Opens"));
    EXPECT_TRUE(Blade->IsActive());
    // The clip of "Opens" doesn't drive the glow, so the 8 of the state before must be gone.
    EXPECT_EQ(Body->Glow, 0);
    Frames(5);
    EXPECT_NEAR(Motion->Progress(), 5.0f / 6, 0.01f);
    // The frame that enters a state gives no dot, so two frames in "Shut" leave one dot and the
    // five frames after entering "Opens" leave five.
    EXPECT_EQ(Diary, "(Shut.)(Opens.....");
    Frames(2);
    EXPECT_TRUE(Motion->IsIn("Stands"));
    EXPECT_EQ(Edge->Diary, "+-");

    Motion->SetBool("Open", false);
    // The fade lasts 0.1 seconds or six frames and takes the glow from 0 to 8. Four frames in, it
    // should be somewhere around the middle, and four more complete it.
    Frames(4);
    EXPECT_TRUE(Motion->IsFading());
    EXPECT_GT(Body->Glow, 2);
    EXPECT_LT(Body->Glow, 6);
    Frames(4);
    EXPECT_EQ(Body->Glow, 8);

    Motion->SetTrigger("Kick");
    // The layer begins with weight 0, so without this its state would change but the tint wouldn't
    // show.
    Motion->SetLayerWeight(1, 1);
    Frames(1);
    EXPECT_TRUE(Motion->IsIn("Broken"));
    EXPECT_TRUE(Motion->IsIn("Bright", 1)) << "one trigger moves every layer";
    EXPECT_FALSE(Motion->GetBool("Kick"));
    EXPECT_EQ(Body->Tint.r, 9);
}

TEST_F(Door, PlaysStatesByNameWithAndWithoutRestart) {
    Frames(1);
    EXPECT_TRUE(Motion->Play("Broken"));
    EXPECT_EQ(Body->Glow, 8) << "nothing is evaluated in the call";
    Frames(4);
    float progress = Motion->Progress();
    EXPECT_GT(progress, 0.2f);
    // Without a time, playing the state that already runs changes nothing. With a time, as in the
    // calls below, it jumps there.
    Motion->Play("Broken");
    EXPECT_EQ(Motion->Progress(), progress);
    Motion->Play("", 0, 0.5f);
    EXPECT_FLOAT_EQ(Motion->Progress(), 0.5f);
    Motion->Play("", 0, 0);
    Motion->Advance(0.1f);
    // The glow rises from 1 to 3 in 0.2 seconds, so 0.1 seconds from the start give 2.
    EXPECT_FLOAT_EQ(Body->Glow, 2) << "by hand it shows at once";
    EXPECT_FALSE(Motion->Play("Burns"));
    EXPECT_TRUE(Motion->IsIn("Broken"));

    Motion->Unscaled = true;
    SetTimeScale(0, "test");
    // Scaled time stands still now, so the glow can rise above 2 only because the animator uses
    // unscaled time.
    Frames(3);
    EXPECT_GT(Body->Glow, 2);
    SetTimeScale(1, "test");
}

TEST_F(Door, StandsStillWhereIdleThingsAreParked) {
    Motion->Play("Broken");
    Frames(2);
    Figure->SetPosition({1e11f, 0});
    Frames(3);
    float glow = Body->Glow;
    // `Chop` needs twelve frames, so without the pause the glow would have reached 3 long before
    // this ends.
    Frames(60);
    EXPECT_EQ(Body->Glow, glow);
    Figure->SetPosition({0, 0});
    Motion->Play("Broken", 0, 0);
    Frames(4);
    // Four frames put the clip at 0.05 seconds, a quarter of the way from 1 to 3. One frame lost
    // in waking up would give a lower value.
    EXPECT_NEAR(Body->Glow, 1.5f, 0.01f) << "it is back in the frame of the call";
}

TEST_F(Door, StartsAnewWhenItsObjectIsSwitchedOffAndOn) {
    Motion->Play("Broken");
    Frames(10);
    ASSERT_TRUE(Blade->IsActive());
    Edge->Diary.clear();
    Figure->SetActive(false);
    Figure->SetActive(true);
    EXPECT_TRUE(Motion->IsIn("Shut"));
    // The diary was emptied while the blade was on, so a "+" here would mean that the blade came
    // on again for a moment.
    EXPECT_EQ(Edge->Diary, "-") << "the blade must not strike while the figure comes back";

    AnimatorPlan other("Other");
    other.Trigger("Wave");
    other.State("Waves", &Bright);
    Motion->Plan = &other;
    Motion->SetTrigger("Wave");
    Frames(1);
    EXPECT_TRUE(Motion->IsIn("Waves"));
    // No transition of this plan asks for the trigger, so nothing uses it up, unlike "Kick" in
    // `FollowsItsPlan`.
    EXPECT_TRUE(Motion->GetBool("Wave"));
    EXPECT_EQ(Body->Glow, 0);
}

TEST_F(Figures, DirectorPlaysWhenSwitchedOnAndHoldsItsEnd) {
    class Talk : public Cue {
    public:
        std::string Line = "hello";
        std::string* Heard;
        void OnStart(Director&) override { *Heard += Line; }
    };
    std::string heard;
    auto talk = std::make_shared<Talk>();
    talk->Heard = &heard;
    Object& scene = CreateObject("Scene");
    scene.SetActive(false);
    Director& director = scene.Add<Director>();
    director.Motion = &Chop;
    director.Stage = *Figure;
    director.Cues = {{0.05f, talk}};
    // The director's object is still off, so time must not pass for it.
    Frames(2);
    EXPECT_EQ(director.Time(), 0);
    // The second round shows that switching off and on starts the film from the beginning, with
    // its cue heard once more.
    for (int round = 0; round < 2; ++round) {
        heard.clear();
        scene.SetActive(false);
        scene.SetActive(true);
        EXPECT_FALSE(Blade->IsActive()) << "what it moved has returned";
        // Twenty frames are more than the twelve of the clip. The director stops by itself but
        // keeps the last glow of 3 until `Stop` gives the old value back.
        Frames(20);
        EXPECT_EQ(heard, "hello");
        EXPECT_EQ(director.Time(), director.Duration());
        EXPECT_FALSE(director.IsPlaying());
        EXPECT_EQ(Body->Glow, 3);
    }
    director.Stop();
    EXPECT_EQ(Body->Glow, 0);
}

TEST_F(Figures, ConstraintsFollowAfterTheAnimation) {
    Object& shield = CreateObject("Shield");
    shield.SetPosition({1, 0, 0});
    // The shield keeps its place relative to the arm, one unit along the arm's x axis. When the
    // arm moves to (5, 0) and turns by 90 degrees, that unit points up, which gives (5, 1).
    shield.Add<ParentConstraint>().Follow(*Arm);
    Object& lamp = CreateObject("Lamp");
    auto& between = lamp.Add<PositionConstraint>();
    between.Sources = {{*Arm, 1}, {shield, 3}};
    between.Offset = {0, 1, 0};
    Clip raise = Clip("raise").Move("Arm", {{0, {5, 0}}}).Turn("Arm", {{0, 90}});
    ClipGraph graph(*Motion);
    graph.Play(0, &raise);
    Frames(1);
    EXPECT_NEAR(Distance(shield.Position(), {5, 1, 0}), 0, 1e-4f);
    EXPECT_NEAR(shield.Angles().z, 90, 0.01f);
    // The weights 1 and 3 put the lamp at three quarters of the way from the arm at y 0 to the
    // shield at y 1, and the offset adds 1. This holds after a single frame, so the lamp must use
    // the place that the shield has reached in the same frame.
    EXPECT_NEAR(Distance(lamp.Position(), {5, 1.75f, 0}), 0, 1e-4f);
}

}  // namespace
