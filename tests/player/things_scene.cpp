// "Things": a stage with everything that the hero can use. F1 goes back to the title,
// F2 on to a stage that is laid out by code (line_scene.cpp).

#include "content/paper/figure.h"
#include "content/paper/region.h"
#include "content/people/people.h"
#include "content/stages/signs.h"
#include "content/stages/stage_things.h"
#include "cuisine/older/cooks.h"
#include "forest_ground.h"
#include "hero/hero_manager.h"
#include "host/animation/clip.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "scene/exits.h"
#include "scene/menu_openers.h"
#include "scene/script_nodes.h"
#include "scene/script_starts.h"
#include "scene/tutorial.h"
#include "state.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/interactable.h"

namespace {

using host::Json;

// Every letter here is a mark that Build looks up with map.Mark to place something, so a letter
// can't be changed here alone. Case matters: 's' and 'S' are two save points, 'k' and 'K' two
// cooks, while 't' is the teleport and 'T' the talker.
constexpr std::string_view kMap = R"(
............................................
............................................
............................................
............................................
............................................
............................................
............................................
............................................
............................................
..x..r.@.m.s..B..T..S.k.a..b..c...d..e.K.t..
############################################
############################################
)";

// Lives as long as the program, because Build hands out its address each time the stage is built,
// while its triggers are filled in only once.
pellorin::SceneDataTutorial description;

// An older thing to use: it counts how often it was used, and falls on the hero's foot.
class Bell : public host::Component, public redev::quastel::IInteract {
public:
    // Rung goes up with each use. Told goes up with each call of SetAvailable, whether it says
    // true or false and even if nothing changes. So SetAvailable(true), one Interact and
    // SetAvailable(false) leave Rung at 1, Told at 2 and _isNear false.
    int Rung = 0, Told = 0;

    void Start() override { redev::quastel::Interactable::Register(*this); }
    void Update(float) override {
        // The stage's own keys are read here because the bell is updated as long as it is in the
        // stage; without a bell, neither key would work. If both go down in one frame, F1 wins.
        if (host::KeyDown(host::KeyCode::F1)) {
            redev::quastel::BattleUiManager::Instance()->GotoMainTitle();
        } else if (host::KeyDown(host::KeyCode::F2)) {
            host::LoadScene("Line");
        }
    }
    bool Availible() const override { return _isNear; }
    void SetAvailable(bool available) override {
        _isNear = available;
        ++Told;
    }
    std::string_view Verb() const override { return {}; }
    void Interact() override {
        ++Rung;
        // Lowers the health value directly by 12 per use, so three uses cost 36. It needs a living
        // HeroManager instance.
        redev::quastel::HeroManager::Instance->Health().value -= 12;
    }

private:
    bool _isNear = false;
};

// Makes a trigger area, which doesn't block the hero, 0.22 above the mark. The object is returned
// so that the caller can add its own component once the collider is there.
host::Object& AddBox(std::string_view name, host::Vec2 place, host::Vec2 size = {0.5f, 0.8f}) {
    host::Object& object = host::CreateObject(name);
    object.SetPosition(place + host::Vec2{0, 0.22f});
    auto& box = object.Add<host::BoxCollider>();
    box.Size = size;
    box.IsTrigger = true;
    return object;
}

// A cook who comes up and talks, and then cooks.
template <class Cook>
void PlaceCook(std::string_view name, std::string_view conversation, host::Vec2 place) {
    constexpr float kArrivalTime = 0.4f;
    host::Object& object = content::PlaceTalker(name, conversation, place);
    // Whatever type is given as Cook must have the fields that are set below: the cook gets its
    // glow, icon and animator from here. The conversation goes both to the talker and to the cook,
    // so that the two agree.
    auto& cook = object.Add<Cook>();
    cook.Dialogues = conversation;
    host::Object& glow = content::PlaceProp("fx/glow", {}, -4, 0, &object);
    glow.SetLocalPosition({});
    glow.SetActive(false);
    cook._outline = glow;
    host::Object& news = content::PlaceProp("fx/ember", {}, 10, 0, &object);
    news.SetLocalPosition({0, 0.6f});
    cook._QuestIcon = news;
    host::AnimatorPlan plan{std::string(name)};
    plan.State("Cooks");
    // The clip lasts twice the arrival time and calls Talk halfway: with 0.4 seconds, the call
    // comes at 0.4 of 0.8.
    plan.State("StartAni",
               host::KeepClip(host::Clip("Comes").Lasts(2 * kArrivalTime).Call("Talk", kArrivalTime)));
    plan.State("EndAni");
    cook._Animator = object.Add<host::Animator>();
    cook._Animator->Plan = host::KeepPlan(std::move(plan));
}

// Appends to the triggers, so a second call would list each one twice. The first argument of each
// is the name of an object that Build places, and has to stay the same in both.
void Describe() {
    description.Triggers.emplace_back("Exit", std::make_shared<pellorin::ExitTo>("Room", "Exit"));
    auto talker = std::make_shared<pellorin::TalkToStartTimeline>();
    talker->Timeline = {std::make_shared<pellorin::HideTheObject>("Tutorial"),
                        std::make_shared<pellorin::WaitForSeconds2>(1.0f),
                        std::make_shared<pellorin::ShakeCamera>("CameraShakeExplode")};
    description.Triggers.emplace_back("Talker", talker);
    description.Triggers.emplace_back("Refight", std::make_shared<pellorin::BossRefight>());
    description.Triggers.emplace_back("Teleport", std::make_shared<pellorin::QuickTeleportTo>("Exit"));
}

void Build(std::string_view) {
    static bool isNew = true;
    // The exchange returns the old value and leaves false: the first build gets true and describes
    // the stage, and later ones, as after a reload, skip it.
    if (std::exchange(isNew, false)) {
        Describe();
    }
    // The name has to match the one under which the scene is registered below.
    const pellorin::SceneEvent::Named events[] = {{"Things", &description}};
    pellorin::SceneEvent::Initialize(events);
    redev::QSManager::Instance->UserData.Tutored = true;  // otherwise no game could be continued
    const content::StageMap map = player::BuildForest(kMap);
    const content::Region& region = content::FindRegion("forest");
    content::PlaceExit("Exit", map.Mark('x'), region, region);
    content::PlaceSavePoint("Save Left", map.Mark('s'));
    content::PlaceSavePoint("Save Right", map.Mark('S'));
    AddBox("Bell", map.Mark('B')).Add<Bell>();
    AddBox("Talker", map.Mark('T'));
    AddBox("Teleport", map.Mark('t'));
    AddBox("Refight", map.Mark('r'));
    PlaceCook<redev::quastel::dishes::BuffGiver>("Simmer", "DontStarve", map.Mark('k'));
    PlaceCook<redev::quastel::dishes::BuffGiver_Achiement>("Cook", "BeACook", map.Mark('K'));
    host::Object& ring = content::PlaceProp("fx/hit", {});
    ring.SetName("QuickTeleportFx");
    ring.SetActive(true);
    content::PlaceTutorialSign("Move", map.Mark('m'));
    content::PlaceTutorialSign("Jump", map.Mark('a'));
    content::PlaceTutorialSign("tutorialRoll", map.Mark('b'));
    content::PlaceTutorialSign("tutorialItemBag", map.Mark('c'));
    content::PlaceTutorialSign("Attack (1)", map.Mark('d'));
    content::PlaceTutorialSign("Attack", map.Mark('e'));
}

const player::BeforeGame kScene([] { host::RegisterScene("Things", Build); });

// Reports the bell's counters to whoever reads the game's state. In a stage without a bell the
// section is an empty value rather than zeros, so "no bell" differs from "never rung".
const player::StateSection kBell("bell", [] {
    const Bell* bell = host::FindFirst<Bell>();
    if (!bell) {
        return Json();
    }
    Json state;
    state.Add("near", bell->Availible());
    state.Add("rung", bell->Rung);
    state.Add("told", bell->Told);
    return state;
});

// The name of the save point at which the game goes on.
const player::StateSection kSavePoint("save_point", [] {
    // There may be no game manager yet when the state is asked for, hence the check before its
    // user data is read.
    const redev::QSManager* game = redev::QSManager::Instance;
    return game ? Json(game->UserData.SavePointName) : Json();
});

}  // namespace
