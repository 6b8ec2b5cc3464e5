// "Forest": the oldest stage. It opens with a cutscene and a look round, and remembers its chest and its
// ground. Four story events that no stage has any more happen on the way.

#include "content/paper/figure.h"
#include "content/people/story_things.h"
#include "forest_ground.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "scene/scene_data.h"
#include "state.h"
#include "world/older_scenes.h"
#include "world/simmer_story.h"
#include "world/starter_forest.h"

namespace {

using host::Clip;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

// Build looks the marks up by their letters. From left to right the hero meets the chest (c), the
// loose ground (g), the pad (f), the story events (1 to 4), the old item (i) and the last trigger
// (k). All of them stand in the row just above the ground.
constexpr std::string_view kMap = R"(
......................................................................
......................................................................
......................................................................
......................................................................
......................................................................
......................................................................
......................................................................
......................................................................
......................................................................
..@.....c....g....f.....1.........2.........3..........4.......i...k..
######################################################################
######################################################################
######################################################################
)";

// Build passes this object's address on in the event table, so it can't be a local variable of
// Build.
pellorin::SceneData description;

// The first state has no clip, the second one carries it under the given name. KeepPlan takes over
// the local plan, so the returned pointer doesn't refer to a variable of this function.
const host::AnimatorPlan* PlanWith(std::string_view name, std::string_view state, Clip clip) {
    host::AnimatorPlan plan(name);
    plan.State("Waits");
    plan.State(state, KeepClip(std::move(clip)));
    return host::KeepPlan(std::move(plan));
}

DialoguesAsset Conversation(std::string_view key) {
    return std::make_shared<redev::Dialogues>(pellorin::Dialogues2::Named(key));
}

void PlaceIntro(Vec2 hero) {
    Object& intro = host::CreateObject("Intro");
    auto& forest = intro.Add<StarterForest>();
    forest.Curve = redev::Curve::EaseInOut(0, 1, 1, 0);
    forest._bgm = intro.Add<host::SoundSource>();
    forest._talk1 = Conversation("Chat");
    forest._talk2 = Conversation("FirstIntro6");
    forest._deadHero = content::PlaceProp("hero/head", hero);
    forest._tutorialMove = content::PlaceProp("prop/sign", hero + Vec2{1, 0});
    forest._firstSimmer = content::PlaceProp("npc/simmer", hero + Vec2{0.7f, 0});
    forest._camera = host::CreateObject("Camera", &intro);
    // The clip moves the child "Camera" by its name, so both places must use the same one. The
    // route goes 6 to the right at 1 and is back at the hero at 2, which is also the moment of
    // CameraTourEnd. A longer route needs a later call, or the tour would end on the way.
    intro.Add<host::Animator>().Plan =
        PlanWith("The camera's route", StarterForest::StarterIntroCameraRoute,
                 Clip("Over the forest")
                     .Move("Camera", {{0, hero}, {1, hero + Vec2{6, 0}}, {2, hero}})
                     .Call("CameraTourEnd", 2));
    // The animator and the AnimationEvent sit on the same object, so that the clip's Callback
    // reaches the component that the intro holds. The call comes at 1, just when the width reaches
    // 1.2.
    Object& film = content::PlaceProp("prop/rice_cooker", hero + Vec2{1.4f, 0});
    forest._animationEvent = film.Add<redev::AnimationEvent>();
    film.Add<host::Animator>().Plan = host::PlanOf(
        *KeepClip(Clip("Something boils over").Scale("", {{0, {1, 1}}, {1, {1.2f, 1}}}).Call("Callback", 1)));
}

FoodChest& PlaceFoodChest(Vec2 place) {
    Object& object = content::PlaceProp("prop/chest", place);
    object.SetName("Food chest");
    auto& chest = object.Add<FoodChest>();
    chest.DamageReciever = object.Add<host::BoxCollider>();
    chest.DamageReciever->IsTrigger = true;
    chest.Animator = object.Add<host::Animator>();
    host::AnimatorPlan plan("Food chest");
    // These states have no clips: the plan offers their names, but no motion.
    for (const char* state : {"Chest", "ChestHurt", "Chest_open"}) {
        plan.State(state);
    }
    chest.Animator->Plan = host::KeepPlan(std::move(plan));
    return chest;
}

// A plank that is gone when somebody comes near.
GroundFuckyou& PlaceLooseGround(Vec2 place) {
    // The trigger box belongs to the parent, while the plank and the dust are children. So the
    // plank can vanish without taking the box with it.
    Object& object = host::CreateObject("Loose ground");
    object.SetPosition(place + Vec2{0, 0.22f});
    object.Add<host::BoxCollider>().IsTrigger = true;
    auto& ground = object.Add<GroundFuckyou>();
    ground._ground = content::PlaceProp("stage/floor_cracked", place + Vec2{0, 1}, 0, 0, &object);
    ground._fx = host::CreateObject("Dust", &object).Add<redev::Fx>();
    return ground;
}

// Places a pad that throws the hero up and switches a lamp on.
void PlacePad(Vec2 place) {
    Object& pad = host::CreateObject("Pad");
    pad.SetPosition(place);
    pad.Add<host::BoxCollider>().IsTrigger = true;
    pad.Add<ForceGiver>().Force = {0, 6, 0};
    Object& lamp = content::PlaceProp("fx/glow", place + Vec2{0, 1}, 0, 0, &pad);
    lamp.SetName("Lamp");
    pad.Add<HeroTriggerToActivateFx>().FxManager = lamp.Add<redev::FxManager>();
    auto& parts = pad.Add<ActivatorWhenEditorStart>();
    // The lamp has to be off at first, or the hero's touch would change nothing that can be seen.
    parts.ToDeactivate = {lamp};
}

void PlaceOldItem(Vec2 place) {
    Object& item = content::PlaceProp("prop/chest", place);
    item.SetName("Pelko_Glass");
    item.Add<host::BoxCollider>().IsTrigger = true;
    // PlaceProp has already given the object its sprite, and the item uses that one.
    item.Add<ImportantItem>()._spriteRenderer = item.Get<host::Sprite>();
}

void Build(std::string_view) {
    // Keep this name the same as the one in RegisterScene below.
    const pellorin::SceneEvent::Named events[] = {{"Forest", &description}};
    pellorin::SceneEvent::Initialize(events);
    const content::StageMap map = player::BuildForest(kMap);
    PlaceIntro(map.Mark('@'));
    Object& manager = host::CreateObject("SceneManager");
    manager.Add<SceneManager>();
    auto& forest = manager.Add<StarterForestManager>();
    forest._foodChests = {PlaceFoodChest(map.Mark('c'))};
    forest._groundFuckyou = {PlaceLooseGround(map.Mark('g'))};
    PlacePad(map.Mark('f'));
    // Only the first entry spells out std::pair. It gives the list its type, and the others, such
    // as {'2', "SimmerLabShowingTrigger"}, are converted to it; without it the loop wouldn't
    // compile.
    for (auto [mark, moment] : {std::pair{'1', "TutorialTrigger"},
                                {'2', "SimmerLabShowingTrigger"},
                                {'3', "SurfaceSimmerStarGate"},
                                {'4', "TutorialTrigger_2"}}) {
        // The result is used without a check, so the kind "Story " must exist, with the space at
        // its end.
        content::FindStoryKind("Story ")->Place(moment, map.Mark(mark));
    }
    PlaceOldItem(map.Mark('i'));
    Object& later = host::CreateObject("Later");
    later.SetPosition(map.Mark('k'));
    later.Add<host::BoxCollider>().IsTrigger = true;
    later.Add<MainStoryTrigger>();
}

const player::BeforeGame kScene([] { host::RegisterScene("Forest", Build); });

// The bubble's words and whether all their letters are there, the stage's name, and whether the loose ground
// is still there.
const player::StateSection kForest("forest", [] {
    ISceneDataManager* stage = ScenesUtility::SceneDataManager();
    const auto* ground = host::FindFirst<GroundFuckyou>();
    host::Json state;
    const auto* bubble = TalkingBubbleManager::Instance();
    state.Add("bubble", bubble && !bubble->IsEnd() ? bubble->_Text->Words : "");
    // True once all laid-out letters are visible: of 12 letters, 11 give false and 12 give true.
    // This doesn't ask IsEnd, so a bubble that has ended can have no words above and still count
    // as whole.
    state.Add("whole", bubble && bubble->_Text->VisibleLetters >= bubble->_Text->Layout().LetterCount());
    state.Add("name", stage ? stage->Name() : "");
    // False also in a scene that has no loose ground at all.
    state.Add("ground", ground && ground->Showing());
    return state;
});

}  // namespace
