// "OlderThings": things that the hero can't use in any stage any more. F1 strikes him for four. The next keys
// do what stages and cut-scenes did: F2 sends the camera to the altar, F3 calls it back; F4 shows the list of
// stops, F5 the column of temples; F6 shows the prompt of a broken chest, F7 repairs it; F8 tells him about
// the way home, F9 about the anvil; F10 leaves for the room, F11 too, but thinks better of it and goes to the
// title; F12 tells a story. 1 shakes something off a nail that will hang there from then on.

#include <algorithm>

#include "combat/attack_formula.h"
#include "combat/defensive_fx.h"
#include "combat/offensive.h"
#include "components/fx_items.h"
#include "components/fx_manager.h"
#include "content/pages/item_grids_looks.h"
#include "content/paper/figure.h"
#include "content/paper/slips.h"
#include "forest_ground.h"
#include "hero/hero_manager.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "host/ui/graphics.h"
#include "host/ui/rect.h"
#include "progress/game_manager.h"
#include "progress/ingredients.h"
#include "scene/scene_data.h"
#include "state.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/new_hints.h"
#include "ui/chapter/older/hero_dock.h"
#include "ui/chapter/older/older_panels.h"
#include "ui/chapter/older/temple_cells.h"
#include "ui/chapter/teleport_list.h"
#include "world/altar.h"
#include "world/chests.h"
#include "world/crafting.h"
#include "world/drop_items.h"
#include "world/end_of_game.h"
#include "world/guava_tree.h"
#include "world/iron_door.h"
#include "world/older_exits.h"
#include "world/practice.h"
#include "world/scene_cues.h"
#include "world/sight.h"
#include "world/teleport.h"
#include "world/terrain.h"
#include "world/weapon_crafter.h"

namespace {

using host::Clip;
using host::CreateObject;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

// The scene's own name also serves as the target of its exits, so leaving through them leads back
// into the same stage.
constexpr std::string_view kName = "OlderThings";
// Each letter is a place that the functions below ask for with Mark, and a few serve twice: 'h'
// holds the stove and the sight, 'a' the altar and the spot for the camera, 'c' the crafting table
// and the nail. A letter taken out here has to go from those calls too.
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
..t.@...h...c...s...d...f...a...w...e...o...r...l.....................
######################################################################
######################################################################
######################################################################
)";

// Build passes on the address of this object, so it has to outlive that function and cannot be one
// of its locals.
pellorin::SceneData description;
ExitLinkers links;

// The key must belong to a known ingredient, because the result of the search is dereferenced at
// once.
std::shared_ptr<redev::ItemData> Food(std::string_view key) {
    return pellorin::Ingredient3::FindByKey(key)->GetBackwardCapacity_ItemData();
}

// Puts an object with a trigger box of 0.5 by 0.6 at a point 0.22 above the mark. The picture
// becomes a child with the name "Look", and that name matters: the stove and the table find their
// sprite by it, and the clips of the iron door scale it.
Object& PlaceThing(std::string_view name, std::string_view picture, Vec2 place) {
    Object& thing = CreateObject(name);
    thing.SetPosition(place + Vec2{0, 0.22f});
    auto& box = thing.Add<host::BoxCollider>();
    box.Size = {0.5f, 0.6f};
    box.IsTrigger = true;
    content::PlaceProp(picture, place, -3, 0, &thing).SetName("Look");
    return thing;
}

// An animator of which only the states and flags matter.
host::Animator& Animate(Object& thing, std::string_view flag, std::initializer_list<const char*> states) {
    host::AnimatorPlan plan(thing.Name());
    // The flag is declared, but no transition tests it. The states have no ways between them, so a
    // change of state has to come from code that names the state.
    plan.Bool(flag);
    for (const char* state : states) {
        plan.State(state)
            .AddBehaviour(std::make_shared<ChangeBattleMode>())
            .AddBehaviour(std::make_shared<TransitBlack>());
    }
    auto& animator = thing.Add<host::Animator>();
    // The plan is a local, so it is moved into KeepPlan and the animator gets what that returns.
    animator.Plan = host::KeepPlan(std::move(plan));
    return animator;
}

// Builds the four stations where things are made or stored. The stove starts with a full load, two
// pieces of meat and ten of wood, while the table starts with nothing in its slots, so that "made"
// in the state below is 0 until something has been made there.
void PlaceStations(const content::StageMap& map) {
    Object& stove = PlaceThing("Heater", "prop/stove", map.Mark('h'));
    auto& core = stove.Add<Crafter>();
    core._Method = Method::Grill;
    core._failureItem = Food("Wood");
    auto meat = std::make_shared<redev::Item>(Food("SnailMeat")),
         wood = std::make_shared<redev::Item>(Food("Wood"));
    meat->Count = 2;
    wood->Count = 10;
    core.SaveData.Input.Set(0, meat);
    core.SaveData.Fuel.Set(0, wood);
    auto& heater = stove.Add<Heater>();
    // The heater works on the Crafter of its own object. The state section reads the burnt count
    // through this same reference, from output slot 0.
    heater._craftingTable = core;
    heater._animator = Animate(stove, "Working", {"Rests", "Hover"});
    heater._spriteRender = stove.Find("Look")->Get<host::Sprite>();
    // The list of fuels takes its data from the stack that lies in the fuel slot, so the ten
    // pieces of wood are of a kind that is allowed to burn.
    heater._canBeBurned = {wood->Data};

    Object& table = PlaceThing("Crafting table", "prop/forge", map.Mark('c'));
    auto& bench = table.Add<CraftingTable>();
    // The table's crafter is a second one, apart from the stove's, with its own slots and another
    // method.
    bench._Crafter = table.Add<Crafter>();
    bench._Crafter->_Method = Method::Simmer;
    bench._Crafter->_failureItem = wood->Data;
    bench._spriteRenderer = table.Find("Look")->Get<host::Sprite>();
    PlaceThing("Storage", "prop/chest", map.Mark('s')).Add<Chest>();
    PlaceThing("Anvil", "prop/forge", map.Mark('w')).Add<WeaponCrafter>();
}

// Builds a door whose look narrows to a fifth of its width and widens again, driven by the flag
// "Active". The state names of the plan are a contract: the "door" entry of the state section asks
// for "BlueIronDoor_Open" by name.
void PlaceDoor(Vec2 place) {
    Object& door = PlaceThing("Iron door", "prop/laboratory_door", place);
    const Clip* opens = KeepClip(Clip("Iron door opens").Scale("Look", {{0, {1, 1}}, {0.3f, {0.2f, 1}}}));
    const Clip* closes = KeepClip(Clip("Iron door closes").Scale("Look", {{0, {0.2f, 1}}, {0.3f, {1, 1}}}));
    host::AnimatorPlan plan("Iron door");
    plan.Bool("Active");
    // "Closed" is only the start and has no clip, so the door doesn't play its closing when the
    // stage begins. Once opened, it goes to and fro between the other two states and never returns
    // here: Active on, off, on gives Open, Close, Open.
    plan.State("Closed").Go("BlueIronDoor_Open", {host::When::Is("Active")});
    plan.State("BlueIronDoor_Open", opens).Go("BlueIronDoor_Close", {host::When::IsNot("Active")});
    plan.State("BlueIronDoor_Close", closes).Go("BlueIronDoor_Open", {host::When::Is("Active")});
    door.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
    door.Add<BlueIronDoor>()._Door = door.Get<host::Animator>();
}

void PlaceLivingThings(const content::StageMap& map) {
    Object& catcher = PlaceThing("Fly catcher", "prop/poppies", map.Mark('f'));
    catcher.Add<FlyCatcher>().animator = Animate(catcher, "Any", {"Waits", "BadCatch"});

    auto& altar = PlaceThing("Altar", "prop/dog_shrine", map.Mark('a')).Add<Altar>();
    // The character is made at the first call only and lives on in the static, so a second build
    // of the scene uses the same one.
    static const auto owner = [] {
        auto somebody = std::make_shared<redev::Character>();
        somebody->OfferingTableDescription = "清甜的香氣，感覺很好吃。";
        return somebody;
    }();
    altar._owner = owner;
    altar._Intro = std::make_shared<redev::Dialogues>(pellorin::Dialogues2::Named("Chat"));

    // Both guavas hang on the crown before GuavaTreeHead is added, so that component finds its
    // fruit in place however early it looks for its children.
    Object& crown = CreateObject("Guava tree head");
    for (int i = 0; i < 2; ++i) {
        Object& guava = content::PlaceProp("ingredient/Guava_Icon", {}, 5, 0, &crown);
        guava.SetLocalScale({0.5f, 0.5f, 1});
        guava.Add<host::Body>();
        guava.Add<host::CircleCollider>().Size = 0.25f;
        guava.Add<GuavaTreeHeadGuava>();
    }
    crown.Add<OnEnableToAddDefensiveModules>();
    // The effect sits on a child of its own, apart from the guavas, and the tree head holds a
    // reference to it.
    crown.Add<GuavaTreeHead>().FxActive = CreateObject("Ripe", &crown).Add<redev::FxManager>();
    crown.Add<AnyNewDisplayer>();
}

// An exit to the other end of the stage, and two that lead to each other.
void PlaceExits(const content::StageMap& map) {
    auto& exit = PlaceThing("Old exit", "prop/doorway", map.Mark('o')).Add<Exit>();
    exit.TargetSceneName = kName;
    // The lift of 0.22 is the one that PlaceThing gives its objects, here added to the mark '@' by
    // hand.
    exit._targetPosition = map.Mark('@') + Vec2{0, 0.22f};

    // One link describes both ends, and both lie in this scene. They differ only in the second
    // field, which is empty for the head and "Tail" for the tail. Both anchors below share this
    // one object.
    const auto link = std::make_shared<ExitLinker>();
    link->Head = {std::string(kName), ""};
    link->Tail = {std::string(kName), "Tail"};
    links.Datas = {link};
    links.ScenesNames = {std::string(kName)};
    // Init takes no arguments, so the two lists have to be filled before it is called.
    links.Init();
    CreateObject("Exits").Add<ExitManagerInScene>();
    auto& tail = PlaceThing("Left end", "prop/doorway", map.Mark('t')).Add<AnchorExit>();
    auto& tailEnd = CreateObject("Anchor tail").Add<AnchorTail>();
    auto& head = PlaceThing("Right end", "prop/doorway", map.Mark('r')).Add<AnchorExit>();
    Object& headEnd = CreateObject("Anchor head");
    // The head's object is off while AnchorHead is added and gets its exit and its link. Whatever
    // the component does when it is switched on then finds both of them set; with the object on
    // from the start, it could run before the assignments.
    headEnd.SetActive(false);
    auto& headAnchor = headEnd.Add<AnchorHead>();
    headAnchor.AnchorExit = head;
    headAnchor.ExitLinker = tailEnd.ExitLinker = link;
    tailEnd.AnchorExit = tail;
    // Comes last on purpose, when the tail has its exit and link as well.
    headEnd.SetActive(true);

    auto& home = PlaceThing("Way home", "prop/doorway", map.Mark('l')).Add<ExitToHome>();
    home.TargetSceneName = kName;
    // This is the name under which PlaceLivingThings puts up the altar, so the two have to change
    // together.
    home.AnchorName = "Altar";
}

// Carries ten slots of things for the hero, who has no dock.
class Porter : public host::Component, public IDockHero {
public:
    void Awake() override {
        // Makes this object the hero that the "items" section asks for its dock. Without it that
        // section stays empty.
        Instance = *this;
        int slot = 0;
        // Fetched once, so that the two stacks of wood share one ItemData.
        const auto wood = Food("Wood");
        for (const auto& [food, count] :
             {std::pair{Food("SnailMeat"), 5}, {wood, 250}, {Food("Guava"), 1}, {wood, 10}}) {
            auto stack = std::make_shared<redev::Item>(food);
            // The count is narrowed to eight bits. 250 fits below the limit of 255, but a number
            // such as 260 in the list above would silently become 4.
            stack->Count = static_cast<uint8_t>(count);
            _dock->Set(slot++, stack);
        }
    }
    std::shared_ptr<IInventory> Dock() const override { return _dock; }

private:
    // Made together with the component, so it is there before Awake fills slots 0 to 3. The
    // pointer is const, but the contents are not: whoever calls Dock gets this inventory itself
    // and can change it.
    const std::shared_ptr<BasicInventory> _dock =
        std::make_shared<BasicInventory>(redev::quastel::Dock::kSlots);
};

// --- Objects that cut-scenes switch on ---

void BuildPanels() {
    Object& canvas = host::CreateCanvas("Older panels", 90).Owner();
    Object& fix = content::Add(canvas, "Fix", {1040, 90}, {200, 60});
    content::Draw(fix, "ui/slip", content::kSlipBorder);
    // Starts hidden. The chest gets a reference to it and to the animator of the prompt, which are
    // the two parts of the canvas that it works with.
    fix.SetActive(false);
    Object& prompt = content::Add(canvas, "Prompt", {60, 120}, {60, 60});
    auto& chest = CreateObject("Broken chest").Add<FixChestUI>();
    chest._FixUI = fix;
    chest.OpenE = Animate(prompt, "Any", {"BrokenChestIdle", "BrokenChestUIOpen"});

    auto& abilities = CreateObject("Abilities").Add<MoveingAbility_Vruna>();
    // The list holds pointers to the fields of the component, so that the assignments in the loop
    // reach the component and not copies. The signs stand in a row, 60 apart, at x = 60, 120, 180,
    // 240 and 300.
    for (float x = 60; auto [ability, item] : {std::pair{&abilities.DoubleJump, "ImportantItem_DoubleJump"},
                                               {&abilities.Dash, "ImportantItem_Dash"},
                                               {&abilities.AirDash, "ImportantItem_AirDash"},
                                               {&abilities.WallClimb, "ImportantItem_WallClimb"},
                                               {&abilities.DeadPersonHeart, "DeadPersonHeart"}}) {
        // A bare item with nothing but a key, unlike those from Food, which come from the table of
        // ingredients.
        ability->Item = std::make_shared<redev::ItemData>();
        ability->Item->SetKey(item);
        Object& sign = content::Add(canvas, item, {x, 200}, {50, 50});
        content::Draw(sign, "ui/star_on");
        sign.SetActive(false);
        ability->Sign = sign;
        x += 60;
    }
}

class Cues : public host::Component {
public:
    // These three must be set before the first Update. Away and Back are dereferenced there each
    // time, whether or not a key is down, because they are passed to Show by reference.
    host::Ref<Object> Away, Back;
    host::Ref<redev::FxManager> Nail;

    void Update(float) override {
        auto* hero = HeroManager::Instance.Get();
        // The hero may be missing, and then F1 does nothing. The other keys have no such check and
        // count on the objects that Build has placed.
        if (host::KeyDown(host::KeyCode::F1) && hero) {
            // The first blow adds the Offensive to this object and later ones use it again, each
            // with fresh attack data.
            auto& fist = Owner().GetOrAdd<Offensive>();
            fist.AttackData2 = std::make_shared<pellorin::AttackData2>(4);
            AttackFormulaManager::Instance().Push(fist, *hero->Defensive);
        }
        Show(host::KeyCode::F2, *Away);
        Show(host::KeyCode::F3, *Back);
        if (host::KeyDown(host::KeyCode::F4)) {
            // Flips the list, then turns to the page of one stop. That happens on the press that
            // hides the list too.
            TelportingUIOPener::SetShowing(!TelportingUIOPener::Showing());
            TelportingUIOPener::Instance->GotoPage(
                pellorin::TelportingStopData::FindByKey("TunnelCity2")->oldData.get());
        }
        if (host::KeyDown(host::KeyCode::F5)) {
            Object& page =
                TelportingUIOPener::Instance->TelportingUIListNavigator->TelportingUIController->Owner();
            // F5 switches the object of the page itself and not the opener, so it works apart from
            // the flag that F4 flips.
            page.SetActive(!page.ActiveSelf());
        }
        auto* chest = host::FindFirst<FixChestUI>();
        if (host::KeyDown(host::KeyCode::F6)) {
            chest->OpenUI();
        }
        if (host::KeyDown(host::KeyCode::F7)) {
            // The prompt is closed while the chest is still broken, and only then is the chest
            // repaired.
            chest->CloseUI();
            chest->Repair();
        }
        if (host::KeyDown(host::KeyCode::F8)) {
            // The component that is handed over is the one to be called back by the talk. The
            // entry "told" of the state turns true only when the records of this talk and of the
            // anvil's are both set.
            Tell("Tur_Exit", *host::FindFirst<ExitToHome>());
        }
        if (host::KeyDown(host::KeyCode::F9)) {
            Tell("Tur_End", *host::FindFirst<WeaponCrafter>());
        }
        if (host::KeyDown(host::KeyCode::F10)) {
            host::FindFirst<DelayToLoadScene>()->LoadSceneAfter("Room", 0.5f);
        }
        if (host::KeyDown(host::KeyCode::F11)) {
            // Both requests fall into one Update, so the way to the title is asked for when the
            // one to the room has only just been.
            DelayToTelport::Instance()->TelportTo("Room", true, 1);
            BattleUiManager::Instance()->GotoMainTitle();
        }
        if (host::KeyDown(host::KeyCode::F12)) {
            host::FindFirst<Practice>()->Next();
        }
        if (host::KeyDown(host::KeyCode::Alpha2)) {
            host::FindFirst<Practice>()->Cum();
            host::FindFirst<Practice>()->Yes();
        }
        if (host::KeyDown(host::KeyCode::Alpha1)) {
            Nail->Play();
        }
    }

private:
    static void Tell(std::string_view dialogue, ITalkingCallback& callback) {
        TalkingUIManager::Instance->Talk(pellorin::Dialogues2::Named(dialogue), &callback);
    }
    // A cue stays on after its first showing, and switching on what is on already would not enable
    // its components again. Switching it off first makes each press count, the second as well as
    // the first.
    static void Show(host::KeyCode key, Object& cue) {
        if (host::KeyDown(key)) {
            cue.SetActive(false);
            cue.SetActive(true);
        }
    }
};

// Serves as the achievement's key on the nail and as the key that the state section looks for
// among the important items. If they differed, "found" would stay false.
constexpr const char* kFound = "Something from a nail";

// The nail has two effect managers. The one on the child "Hangs" belongs to the achievement; the
// one on the nail itself sits beside the component that drops the wood, and it is this second one
// that is returned for the key 1 to play.
redev::FxManager& PlaceNail(Vec2 place) {
    Object& nail = CreateObject("Nail");
    nail.SetPosition(place);
    auto& shown = nail.Add<HasAchievementToShowFxWhenStart>();
    shown.AchievementKey = kFound;
    shown.fxManager = CreateObject("Hangs", &nail).Add<redev::FxManager>();
    auto& drops = nail.Add<FxDropItem_forHasAchievementToShowFxWhenStart>();
    drops.HasAchievementToShowFxWhenStart = shown;
    drops.ItemData = Food("Wood");
    return nail.Add<redev::FxManager>();
}

void PlaceCues(const content::StageMap& map) {
    auto& cues = CreateObject("Cues").Add<Cues>();
    cues.Away = CreateObject("Camera goes");
    // Switched off before the camera components are added, so that they don't act while the stage
    // is being built. They wait for Show to switch the object on.
    cues.Away->SetActive(false);
    cues.Away->SetPosition(map.Mark('a'));
    // The camera's target is the cue itself, which is why it was moved to the altar's mark.
    cues.Away->Add<CameraWatchOnEnable>().Target = cues.Away;
    cues.Away->Add<CameraShakeOnEnable>().Pattern = "CameraShakeExplode";
    cues.Back = CreateObject("Camera comes back");
    cues.Back->SetActive(false);
    cues.Back->Add<CameraWatchBackOnEnable>();
    // The same scene is asked for twice, once in each of the two ways of loading it beside this
    // one.
    CreateObject("Beside").Add<LoadSceneAddtiveWhenStart>().SceneName = "uiScene";
    CreateObject("Beside once more").Add<LoadSceneAddtiveAsyncWhenStart>().SceneName = "uiScene";
    // F10 looks for this component and uses it without a check.
    CreateObject("Later").Add<DelayToLoadScene>();
    cues.Nail = PlaceNail(map.Mark('c') + Vec2{0, 0.5f});
}

void PlaceStory() {
    Object& canvas = host::CreateCanvas("Story", 50).Owner();
    auto& story = canvas.Add<Practice>();
    story.OutputMessage = host::CreateRect("Words", &canvas, {800, 80}, {0, 200}).Owner().Add<host::Text>();
    story.Toad = host::CreateRect("Toad", &canvas, {120, 120}, {0, 80}).Owner().Add<host::Image>();
    story.Toad->Look = host::FindPicture("monster_icon/Toad");
    // Words and toad are hidden until the story shows them. The state section reports whether
    // these two objects are on, so they must stay the owners of the text and the image.
    story.OutputMessage->Owner().SetActive(false);
    story.Toad->Owner().SetActive(false);
}

void Build(std::string_view) {
    // The array is gone after Build, but it holds only the name and the address of a description
    // that stays.
    const pellorin::SceneEvent::Named events[] = {{kName, &description}};
    pellorin::SceneEvent::Initialize(events);
    // Replaces the whole list in the record, so the stops don't depend on what was unlocked
    // before.
    redev::QSManager::Instance->UserData.TelporingTempleUnlocked = {"TelportingStop_3", "Nowhere",
                                                                    "TelportingStop_0"};
    // The ground comes first, since the map that it returns holds the marks for what follows.
    const content::StageMap map = player::BuildForest(kMap);
    PlaceStations(map);
    PlaceDoor(map.Mark('d'));
    PlaceLivingThings(map);
    PlaceExits(map);
    PlaceThing("End of game", "npc/simmer", map.Mark('e')).Add<EndOfGame>();
    BuildPanels();
    PlaceCues(map);
    CreateObject("Porter").Add<Porter>();
    content::AddItemGrids();
    PlaceStory();

    Object& ground = CreateObject("Ground's memory");
    ground.Add<TerrainData>();
    ground.Add<MapMemorizer>();

    Object& sight = CreateObject("Sight");
    sight.SetPosition(map.Mark('h'));
    // One box is shared by the modifier and the finder, so a change that the first makes to it
    // changes where the second looks. The chooser then picks from the finder, and its target is
    // what "sees" reports.
    auto& box = sight.Add<host::BoxCollider>();
    sight.Add<SightModifier>().Collider = box;
    auto& finder = sight.Add<InteractableFinder>();
    finder.Sight = box;
    sight.Add<InteractableChooser>().InteractableFinder = finder;
}

const player::BeforeGame kScene([] { host::RegisterScene(kName, Build); });

// Reports on the scene for the tests. The heater and the table stand for the whole stage: if one
// is missing, as in other scenes, the section is empty. Past that check the catcher, the door, the
// chooser and the story are used unchecked, so a scene with both stations needs these too.
const player::StateSection kThings("older", [] {
    host::Json state;
    const auto* heater = host::FindFirst<Heater>();
    const auto* table = host::FindFirst<CraftingTable>();
    if (!heater || !table) {
        return state;
    }
    // An empty slot holds null and counts as 0.
    const std::shared_ptr<redev::Item> burnt = heater->_craftingTable->SaveData.Output[0];
    state.Add("burnt", burnt ? burnt->Count : 0);
    const std::shared_ptr<redev::Item> made = table->_Crafter->SaveData.Output[0];
    state.Add("made", made ? made->Count : 0);
    const auto* catcher = host::FindFirst<FlyCatcher>();
    state.Add("caught", catcher->animator->IsIn("BadCatch"));
    state.Add("door", host::FindFirst<BlueIronDoor>()->_Door->IsIn("BlueIronDoor_Open"));
    const auto* chooser = host::FindFirst<InteractableChooser>();
    const auto* story = host::FindFirst<Practice>();
    state.Add("words", story->OutputMessage->Owner().ActiveSelf());
    state.Add("toad", story->Toad->Owner().ActiveSelf());
    const auto& record = redev::QSManager::Instance->UserData;
    state.Add("found", redev::QSManager::Instance->UserData.ImportantItems().Contains(kFound));
    state.Add("told", record.TutorialExitToHome && record.TutorialWeaponStore);
    state.Add("sees", chooser->TheTarget ? chooser->TheTarget->Owner().Name() : "");
    return state;
});

// Gives one number for each slot, with 0 for an empty one, so that the position in the list is the
// slot's number. The porter's dock starts as 5, 250, 1, 10 and then zeros.
host::Json CountsIn(const IReadOnlyInventory& inventory) {
    host::Json counts;
    for (int slot = 0; slot < inventory.Count(); ++slot) {
        counts.Append(inventory[slot] ? inventory[slot]->Count : 0);
    }
    return counts;
}

const player::StateSection kItems("items", [] {
    host::Json state;
    const IDockHero* porter = IDockHero::Instance.Get();
    // The name UI::Chest means the page, while the plain Chest below is the one that stands in the
    // stage as "Storage". Only the page and the porter are checked; a scene with both must have
    // the chest and the hover icon as well.
    if (porter && UI::Chest::Instance()) {
        const auto& held = host::FindFirst<HoverIconManager>()->Picked();
        state.Add("dock", CountsIn(*porter->Dock()));
        state.Add("held", held ? held->Count : 0);
        state.Add("left", porter->LeftHand).Add("right", porter->RightHand);
        state.Add("page", UI::Chest::Instance()->Showing());
        state.Add("chest", CountsIn(*host::FindFirst<Chest>()->Inventory));
    }
    return state;
});

}  // namespace
