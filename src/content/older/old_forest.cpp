/*
 * Builds a stage from a text map and fills it with things to try on the older hero. `Build` makes
 * the ground first, then the hero, and passes him to whatever needs him. The dishes, the weapons,
 * the way out and the onion's sign are `ForestThing`s: they register as interactables, and
 * `ForestDisplay` looks at each update which one is current and shows its texts. The darkness, the
 * plant and the chest work through trigger areas and named animator states instead. When the hero
 * dies, the event that `ReviveInForest` has set puts him back at the start.
 */
#include "content/older/old_forest.h"

#include <algorithm>
#include <array>

#include "combat/defensive.h"
#include "combat/older_hits.h"
#include "content/music.h"
#include "content/older/older_hero.h"
#include "content/older/stomach_jar.h"
#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/paper/ponds.h"
#include "content/paper/slips.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_looks.h"
#include "content/wildlife/creatures.h"
#include "engine/extension.h"
#include "framework/locomotion.h"
#include "hero/older/stomach_bar.h"
#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/ui/layout.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/hud_parts.h"
#include "ui/chapter/older/older_panels.h"
#include "wildlife/newer_defender.h"
#include "world/interactable.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Ref;
using host::Vec2;
using redev::quastel::CreatureHero;
using redev::quastel::FoodData;

// The letters and digits are marks that `Build` and its helpers look up. The marks '@', 'x', 'h',
// 'k', 'u' and 'e' are fetched with `Mark`, which gives a single place, so each of them must be in
// the map. The others are fetched with `Marks` and may occur any number of times: three 'c' give
// three cows.
constexpr std::string_view kMap = R"(
#............................................................................................................#
#............................................................................................................#
#............................................................................................................#
#............................................................................................................#
#.......................................................................................m..k.................#
#.....................................................................................=======................#
#............................................................................................................#
#............................................................................................................#
#............................................................................................======..........#
#.........333333333..........................................................................................#
#.........============..................................................................t....................#
#.........2222222222..==..............................................................======.................#
#.........============.......................................................................................#
#.x.@...==1111111111.......wwwwwwwwwwwwww..h....c...c...c.......==...===...==......u..........o.o.e.....s....#
##############################################################~~~~~~~~~~~~~~~~~~##############################
##############################################################~~~f~~~~~~~f~~~~~~##############################
##############################################################~~~~~~~~~~~~~~~~~~##############################
##############################################################~~~~~~~~~~~~~~~~~~##############################
##############################################################################################################
##############################################################################################################
)";

// --- What the hero can take ---

// A thing that the hero can use at its place. The display shows its name and what it does.
class ForestThing : public host::Component, public redev::quastel::IInteract {
public:
    // `PlaceThing` sets this for the things it makes, and `PlaceOnion` does it for its sign. Most
    // subclasses use it without a check, so a new way to create things must set it too.
    Ref<CreatureHero> Hero;

    void Start() override { redev::quastel::Interactable::Register(*this); }
    bool Availible() const override { return _isNear; }
    void SetAvailable(bool available) override {
        constexpr float kScaleStep = 1.25f;
        if (_isNear != std::exchange(_isNear, available)) {
            const float size = available ? kScaleStep : 1 / kScaleStep;
            Owner().SetLocalScale(Owner().LocalScale() * size);
        }
    }
    // The display asks for both texts when the thing becomes the current one, not at each update.
    // A text that changes while the hero stands there would stay as it was.
    virtual std::string Title() const = 0;
    virtual std::string Words() const = 0;

private:
    bool _isNear = false;
};

class ShelfFood : public ForestThing {
public:
    std::shared_ptr<FoodData> What;

    // Each use makes a new item from the shared data, and nothing here removes the thing, so the
    // hero can eat the same dish again.
    void Interact() override { Hero->UseItem(std::make_shared<redev::Item>(What)); }
    std::string_view Verb() const override { return "吃"; }
    std::string Title() const override { return What->Name().Text(); }
    std::string Words() const override { return Hero->Describe(redev::Item(What)); }
};

class RackWeapon : public ForestThing {
public:
    std::shared_ptr<redev::WeaponData> What;

    void Interact() override {
        // This must stay a reference. The lines below change the list inside the user data, and a
        // copy would leave the hero's hand as it was.
        redev::MutableWeaponList& hand =
            redev::QSManager::Instance->UserData.GetWeaponList(GoesInMainHand(*What));
        // The list is emptied before the weapon goes in, so this hand holds just the new weapon.
        // The list of the other hand isn't touched.
        hand = {};
        hand.Put(redev::RuntimeWeapon(*What));
        // The refresh has to follow the change of the list, because it takes no argument that
        // would tell it about the new weapon.
        Hero->RrefreshHandheld();
        Hero->_HandHeld->Get(1).Show();  // a bow in this hand now shows what it can shoot
    }
    std::string_view Verb() const override { return "裝備"; }
    std::string Title() const override { return What->ItemData->Name().Text(); }
    std::string Words() const override { return Hero->Describe(redev::Item(What->ItemData)); }
};

// Takes the hero to the place where the saved game continues.
class WayOut : public ForestThing {
public:
    void Interact() override {
        Hero->ReadyForTelport();
        // Loading waits 0.8 seconds after the hero was told to get ready. The function captures
        // nothing, so it doesn't depend on this object still being there, and it reads the record
        // only when the time is up.
        CallLater(
            [] {
                const redev::UserData& record = redev::QSManager::Instance->UserData;
                using redev::quastel::BattleManager;
                // A record without a scene, such as one that has never been saved in a stage,
                // leads to the home scene instead of an empty name.
                const std::string place =
                    record.SceneName.empty() ? BattleManager::_5_Home2 : record.SceneName;
                BattleManager::LoadScene(place, std::string(record.SavePointName));
            },
            0.8f);
    }
    std::string_view Verb() const override { return "前往"; }
    std::string Title() const override { return pellorin::Translate("現在的世界"); }
    std::string Words() const override { return pellorin::Translate("吃下的一切都留在這裡"); }
};

// A thing that does nothing. The display only shows a text about it.
class Curiosity : public ForestThing {
public:
    // These are only views, so they must point to texts that outlive the object. `PlaceOnion`
    // assigns string literals, which live as long as the program.
    std::string_view Name, What;  // untranslated texts for the display

    void Interact() override {
        // Without a console, using the thing has no effect. The card of the display still shows
        // the same words.
        if (redev::quastel::ScreenConsole::Instance) {
            redev::quastel::ScreenConsole::Instance->Log(What);
        }
    }
    std::string_view Verb() const override { return "調查"; }
    std::string Title() const override { return pellorin::Translate(Name); }
    std::string Words() const override { return pellorin::Translate(What); }
};

// Creates the picture, the area in which the thing can be reached, and the component, all on one
// object. The hero is set here, but a field such as `What` is the caller's task and must be filled
// before anybody reads the thing's texts.
template <class Thing>
Thing& PlaceThing(std::string_view picture, Vec2 place, CreatureHero& hero) {
    constexpr Vec2 kReach{0.3f, 0.4f};
    Object& object = PlaceProp(picture, place + Vec2{0, 0.22f}, 3);
    auto& area = object.Add<host::BoxCollider>();
    // As a trigger, the area notices the hero without blocking his way.
    area.IsTrigger = true;
    area.Size = kReach;
    auto& thing = object.Add<Thing>();
    thing.Hero = hero;
    return thing;
}

// Puts the dishes on the marks '1', then '2', then '3', in the order of the shelf's list. If tier
// '1' has ten marks, the eleventh dish is the first one on tier '2'. It ends when either side runs
// out: spare marks stay empty, and dishes beyond the last mark get no place.
void FillShelf(const StageMap& map, const OlderMeals& meals, CreatureHero& hero) {
    constexpr float kSize = 0.55f;
    auto food = meals.Shelf.begin();
    for (char tier : {'1', '2', '3'}) {
        for (Vec2 place : map.Marks(tier)) {
            if (food == meals.Shelf.end()) {
                return;
            }
            // The picture is only a placeholder that makes `PlaceProp` create a sprite. The dish's
            // own sprite replaces it in the next line.
            auto& thing = PlaceThing<ShelfFood>("ui/no_picture", place, hero);
            thing.Owner().Get<host::Sprite>()->Image = (*food)->Sprite;
            thing.Owner().SetLocalScale({kSize, kSize, 1});
            thing.Owner().SetName((*food)->Key());
            // The iterator moves on here, so this must stay the last line that uses `food`.
            // Reading it further down would give the next dish, or the end of the list.
            thing.What = *food++;
        }
    }
}

void FillRack(const StageMap& map, CreatureHero& hero) {
    // Each key serves three times: as the name of the picture under "weapon/", as the key in the
    // list of weapons, and as the object's name. A new entry therefore needs both a picture and
    // data under the same key.
    constexpr const char* kWeapons[] = {
        "GrassSword",   "SubGrassSword",   "PipiSword",      "WoodRod", "CrabSpear",
        "SlimeShooter", "FireStaff",       "RibbonOrb",      "Scythe",  "WaterElementalSpear",
        "WoodShield",   "MorningTestical", "CrabBow_Recipe", "Stick"};
    constexpr float kSize = 0.7f;
    const auto& places = map.Marks('w');
    // The shorter of the two lists decides. With 14 keys and 12 marks, the last two weapons would
    // be left out; with 16 marks, two marks would stay empty.
    for (size_t i = 0; i < std::min(places.size(), std::size(kWeapons)); ++i) {
        auto& thing = PlaceThing<RackWeapon>(std::string("weapon/") + kWeapons[i], places[i], hero);
        // `RackWeapon` uses `What` without a check, so each key above has to be found in the list.
        thing.What = redev::WeaponDataList::Instance()->Find(std::string_view(kWeapons[i]));
        thing.Owner().SetName(kWeapons[i]);
        thing.Owner().SetLocalAngles({0, 0, 70});
        thing.Owner().SetLocalScale({kSize, kSize, 1});
    }
}

// --- What notices the hero ---

host::Animator& AddStates(Object& object, host::AnimatorPlan plan) {
    // The plan is moved away from the caller, so all states and transitions must have been added
    // to it before this call.
    auto& animator = object.Add<host::Animator>();
    animator.Plan = host::KeepPlan(std::move(plan));
    return animator;
}

// Gives the object an area that notices others without stopping them. It does nothing by itself:
// what happens on contact is up to the components that respond to it.
void AddNose(Object& object, Vec2 size) {
    auto& area = object.Add<host::BoxCollider>();
    area.IsTrigger = true;
    area.Size = size;
}

// Adds a dark area that hides somebody. It disappears when the hero comes near.
void PlaceDarkness(Vec2 place) {
    constexpr float kDarknessScale = 3, kFadeTime = 0.5f;  // kFadeTime: seconds
    constexpr host::Color kDark{0, 0, 0, 0.92f}, kGone{0, 0, 0, 0};
    Object& dark = PlaceProp("fx/blast_smoke", place + Vec2{0, 0.5f}, 20);
    dark.SetName("BlackFade");
    dark.SetLocalScale({kDarknessScale, kDarknessScale, 1});
    dark.Get<host::Sprite>()->Tint = kDark;
    AddNose(dark, {0.9f, 0.7f});
    host::AnimatorPlan plan("Darkness of the old forest");
    // The value 2 lifts the darkness and 0 brings it back. No transition asks for another value,
    // so with 1 the darkness stays as it is, whether dark or gone.
    plan.Int("ApproachState");
    // Each of the two clips has a single key and so holds one tint. The fading comes from the
    // transitions, which take `kFadeTime` to blend from one tint to the other.
    plan.State("Dark", host::KeepClip(Clip("Darkness stays").Drive("", &host::Sprite::Tint, {{0, kDark}})))
        .Go("Gone", {host::When::Equals("ApproachState", 2)}, kFadeTime);
    plan.State("Gone", host::KeepClip(Clip("Darkness lifts").Drive("", &host::Sprite::Tint, {{0, kGone}})))
        .Go("Dark", {host::When::Equals("ApproachState", 0)}, kFadeTime);
    AddStates(dark, std::move(plan));
}

void PlaceFlyCatcher(Vec2 place) {
    Object& plant = PlaceProp("monster/PoisionedLeaf_fruit", place + Vec2{0, 0.3f}, 3);
    plant.SetName("FlyCatcher");
    AddNose(plant, {0.4f, 0.6f});
    host::AnimatorPlan plan("Fly catcher of the old forest");
    plan.State("Waits");
    // No transition leads here, so this state has to be played by its name. It tilts the plant to
    // -30 degrees, swings it to 40 by 0.14 seconds, squashes it meanwhile, and returns to "Waits"
    // when the half second is over.
    plan.State("BadCatch",
               host::KeepClip(Clip("Snaps and misses")
                                  .Lasts(0.5f)
                                  .Turn("", {{0, 0}, {0.08f, -30}, {0.14f, 40}, {0.5f, 0}})
                                  .Scale("", {{0, {1, 1}}, {0.1f, {1.3f, 0.7f}}, {0.5f, {1, 1}}})))
        .GoAtEnd("Waits");
    AddStates(plant, std::move(plan));
}

void PlaceBrokenChest(Vec2 place) {
    Object& chest = PlaceProp("prop/chest", place, 2);
    chest.SetName("BrokenChest");
    AddNose(chest, {0.8f, 1});
    Object& prompt = PlaceProp("ui/new", place + Vec2{0, 0.8f}, 8, 0, &chest);
    host::AnimatorPlan plan("Prompt at a broken chest");
    // At a scale of 0 the prompt can't be seen, although its object stays active and its animator
    // can go on to the next state. Neither state has a transition, so both are started by name
    // through `OpenE`.
    plan.State("BrokenChestIdle", host::KeepClip(Clip("Broken chest rests").Scale("", {{0, {0, 0}}})));
    plan.State("BrokenChestUIOpen",
               host::KeepClip(Clip("Broken chest asks").Scale("", {{0, {0, 0}}, {0.2f, {0.4f, 0.4f}}})));
    auto& panel = chest.Add<redev::quastel::FixChestUI>();
    panel.OpenE = AddStates(prompt, std::move(plan));
    // The tool that repairs the chest.
    panel._FixUI = PlaceProp("ingredient/BrokenHammer", place + Vec2{0.6f, 0.15f}, 3, 0, &chest);
    // The tool begins hidden, and the panel keeps a reference with which it can be shown later.
    panel._FixUI->SetActive(false);
}

// Adds an onion, which is one of the newer monsters: hits lower the health of its `Defensive`. Only some of
// the older weapons can do this. `OldSync` copies the health to the older `DefensiveStatus`, which lets the
// onion die.
void PlaceOnion(Vec2 place, CreatureHero& hero) {
    constexpr int kHealth = 60;
    Object& onion = host::CreateObject("Onion");
    Object& figure = PlaceProp("monster/onion", place, 2);
    auto* sprite = figure.Get<host::Sprite>();
    Object& body = host::CreateObject("Body", &onion);
    // The body sits at the centre of the picture and its shape takes the picture's size, so hits
    // land where the onion can be seen.
    body.SetPosition(sprite->Bounds().Center());
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = sprite->Bounds().Size();
    // The shape must be ready before this call, and the two adapters below both need the result.
    // They have to share this one `Defensive`, or hits would lower a health that `OldSync` doesn't
    // read.
    auto& defensive =
        redev::quastel::Defensive::CreateDefensiveStructure(onion, sprite, shape, kHealth, false);
    auto& seen = body.Add<redev::quastel::DefenceBackwardCompatibility>();
    seen.Defensive = defensive;
    seen.Side = &WildSide();
    auto& older = body.Add<redev::quastel::DefensiveStatus>();
    older.DamageReceiver = shape;
    // This names the root object rather than the body, because the body and the sign are both its
    // children.
    older.DeathToDeactive = onion;
    older.ToDrops = {pellorin::IngredientDatas::Corn.GetBackwardCapacity_ItemData()};
    auto& sync = body.Add<redev::quastel::OldSync>();
    sync.Defensive = defensive;
    sync.DefensiveStatus = older;
    Object& sign = host::CreateObject("Sign", &onion);
    sign.SetPosition(place + Vec2{0, 0.2f});
    AddNose(sign, {0.4f, 0.4f});
    // The sign is put together by hand because `PlaceThing` would add a picture of its own. It has
    // a separate area near the ground, so the onion's shape serves for hits alone.
    auto& about = sign.Add<Curiosity>();
    about.Hero = hero;
    about.Name = "現在的洋蔥";
    about.What = "舊刀劍傷不了它，水矛和水槍可以";
}

// Adds a scarecrow on wheels. The keys that move the hero also move the scarecrow.
void PlaceMimic(Vec2 place, CreatureHero& hero) {
    Object& mimic = PlaceProp("prop/mountain_scarecrow", place, 1);
    mimic.SetName("Mimic");
    auto& body = mimic.Add<host::Body>();
    // Without gravity the scarecrow keeps the height at which it was placed, and only its
    // locomotion moves it.
    body.GravityScale = 0;
    auto& walks = mimic.Add<redev::LocomotionRigidbody2D>();
    walks.Rigidbody = body;
    walks.MyTransform = mimic;
    walks.maxDistanceDelta = 0.6f;
    auto& copies = mimic.Add<redev::quastel::CreatureHeroBasic>();
    // The scarecrow uses the hero's own input and not a second one. The hero must therefore be
    // complete before `PlaceMimic` runs.
    copies.PlayerInput = hero._input;
    copies.Locomotion = walks;
}

// --- The display ---

constexpr host::Color kWords = kPaper;

host::Text& WriteLine(Object& parent, std::string_view name, Vec2 place, Vec2 size, float height) {
    host::Text& text = Write(Add(parent, name, place, size), "", height, host::TextAlign::Left);
    text.Tint = kWords;
    // The outline grows with the letters: a height of 18 gets an outline of 3. Most of these lines
    // have no slip behind them, so the outline keeps them readable in front of the stage.
    text.Style.Outline = height / 6;
    text.TakesPointer = false;
    return text;
}

// Shows what is in the hero's stomach, the effects of his dishes, and the thing in front of him.
class ForestDisplay : public host::Component {
public:
    Ref<CreatureHero> Hero;
    Ref<redev::quastel::StomachBar> Stomach;
    // There must be no more lines than `_shown` has entries, since `Update` uses the same index
    // for both. `BuildDisplay` adds `BuffesList::kSlots` lines, which is exactly the size of
    // `_shown`.
    std::vector<Ref<host::Text>> Buffs;  // one line for each effect
    Ref<Object> Card;
    Ref<host::Text> Title, Words;

    void Update(float) override {
        Stomach->Refresh();
        const redev::BuffesList& held = Hero->GetBuffes();
        for (int i = 0; i < static_cast<int>(Buffs.size()); ++i) {
            // A fresh `Buff` stands in for each slot past the held effects, so `held` is never
            // read beyond its count. With two effects, the slots 0 and 1 come from the list, and
            // from slot 2 on `none` is used.
            const redev::Buff none, &buff = i < held.Count() ? held[i] : none;
            Show(_shown[static_cast<size_t>(i)], buff.DataKey, *Buffs[static_cast<size_t>(i)]);
        }
        // The cast gives null if nothing is current, but also if the current interactable isn't a
        // `ForestThing`. In both cases the card is hidden.
        const auto* thing = dynamic_cast<ForestThing*>(redev::quastel::Interactable::Current.Get());
        Card->SetActive(thing != nullptr);
        // The texts are written only when another thing becomes current. Walking away sets
        // `_thing` to null, so coming back to the same thing writes them again.
        if (thing != std::exchange(_thing, thing) && thing) {
            redev::ShowTranslated(*Title, thing->Title());
            redev::ShowTranslated(*Words, thing->Words());
        }
    }

private:
    static void Show(std::string& shown, const std::string& key, host::Text& line) {
        // The translation is looked up only when the key changes, and not at each update. The
        // remembered keys start empty, which matches the empty text that `WriteLine` gives a new
        // line.
        if (shown != key) {
            shown = key;
            redev::ShowTranslated(line, key.empty() ? "" : pellorin::Translate(OlderBuffWords(key)));
        }
    }

    std::array<std::string, redev::BuffesList::kSlots> _shown;
    const ForestThing* _thing = nullptr;
};

redev::quastel::StomachBar& AddStomachBar(Object& display) {
    constexpr float kHeight = 34, kTimeHeight = 5;
    Object& strip = Add(display, "Stomach", {64, 72}, {280, kHeight});
    Draw(strip, "ui/dark_slip", kSlipBorder);
    auto& row = strip.Add<host::LineLayout>();
    row.Align = {0, 0.5f};
    auto& bar = strip.Add<redev::quastel::StomachBar>();
    bar._rectTransform = strip.Get<host::Rect>();
    // All cells that the stomach can ever need are made now and kept inactive, so the bar only has
    // to switch them on and fill them. Five cells of 56 take up the strip's width of 280.
    for (int i = 0; i < redev::quastel::Stomach::MaxSpace; ++i) {
        Object& object = host::CreateRect("Food", &strip, {56, kHeight}).Owner();
        auto& cell = object.Add<redev::quastel::Food>();
        cell.Rect = object.Get<host::Rect>();
        cell._Container = bar;
        host::Image& icon = AddStretched(object, "Icon").Add<host::Image>();
        icon.KeepAspect = true;
        cell.Icons = {icon};
        host::Rect& time = host::CreateRect("Time", &object, {56, kTimeHeight});
        // With pivot and anchor in the lower left corner, a change of the width moves only the
        // right edge, so the strip of time shrinks towards the left.
        time.SetPivot({0, 0}).SetAnchor({0, 0}).SetAnchoredPosition({0, 0});
        host::Image& fill = time.Owner().Add<host::Image>();
        fill.Tint = kAccent;
        fill.TakesPointer = false;
        cell.Slider = time;
        object.SetActive(false);
        bar._foods.emplace_back(cell);
    }
    Object& sign = Add(display, "Stomach sign", {20, 70}, {38, 38});
    Draw(sign, "ui/stomachs").TakesPointer = false;
    // The strip ends at 64 + 280 = 344, so the texts begin 12 to the right of it.
    bar._name = WriteLine(display, "Food", {356, 72}, {60, 34}, 18);
    bar._description = WriteLine(display, "Effect", {356, 72}, {620, 34}, 18);
    return bar;
}

void BuildDisplay(CreatureHero& hero) {
    constexpr int kOrder = 95;  // behind the battle's display
    constexpr float kLineHeight = 24;
    Object& canvas = host::CreateCanvas("OldForestDisplay", kOrder).Owner();
    // `Update` uses the hero, the stomach bar, the card and its two texts without checks. All of
    // them are set before this function returns.
    auto& display = canvas.Add<ForestDisplay>();
    display.Hero = hero;
    display.Stomach = AddStomachBar(canvas);
    for (int i = 0; i < redev::BuffesList::kSlots; ++i) {
        // The first line is at 114, which is 8 below the strip of the stomach (72 + 34 = 106). The
        // third one is at 114 + 2 * 24 = 162.
        display.Buffs.emplace_back(WriteLine(canvas, "Buff", {24, 114 + kLineHeight * static_cast<float>(i)},
                                             {460, kLineHeight}, 17));
    }
    Object& card = Add(canvas, "Card", {370, 594}, {540, 104});
    Draw(card, "ui/slip", kSlipBorder).TakesPointer = false;
    display.Card = card;
    display.Title = Write(Add(card, "Title", {20, 8}, {500, 34}), "", 24);
    display.Words = Write(Add(card, "Words", {20, 42}, {500, 54}), "", 18);
    display.Title->TakesPointer = display.Words->TakesPointer = false;
}

// --- The hero's end ---

// When the hero dies, he wakes up where he entered the forest. The saved game doesn't change.
class WakesInForest : public redev::quastel::ReviveEvent {
public:
    explicit WakesInForest(CreatureHero& hero) : _hero(hero) {}
    void Revive() override {
        // The battle's display may be missing. Then its cleaning is skipped, but the hero still
        // gets up below.
        if (auto* display = redev::quastel::BattleUiManager::Instance()) {
            display->_DieInDamage->Play(redev::quastel::BattleUiManager::Clear);
            display->ToggleControlPanels(true);
        }
        if (_hero) {
            // The hero is revived first and only then moved to the start.
            _hero->Revive();
            redev::quastel::BattleManager::Instance().StartPosition();
        }
    }

private:
    // The event is kept in a static member and can outlive this stage, so the hero is held by a
    // `Ref` that is tested before use.
    Ref<CreatureHero> _hero;
};

// Installs the event for the hero's death and replaces the one that was set before. This happens
// in `Start` and not on creation, because `Build` sets `Hero` only after the component has been
// added.
class ReviveInForest : public host::Component {
public:
    Ref<CreatureHero> Hero;

    void Start() override {
        redev::quastel::ReviveAvailibleReciever::ReviveEvent = std::make_shared<WakesInForest>(*Hero);
    }
};

void Build(std::string_view) {
    const StageMap map(kMap);
    const Region& region = FindRegion("forest");
    DressStage(region, map);
    BuildGround(map, region);
    BuildPonds(map, region);
    const Vec2 start = map.Mark('@');
    BuildStageBase(start + Vec2{0, 0.33f}, map.Bounds());
    StageTunes().Begin("forest");

    // The meals live only as long as this function. Each `ShelfFood` keeps its own shared pointer
    // to its dish, so the shelf doesn't need them afterwards.
    const OlderMeals meals = MakeOlderMeals();
    // Everything below that takes `hero` keeps a reference to him, so he has to be made before the
    // things, the scarecrow, the onions and the display.
    CreatureHero& hero = BuildOlderHero(start, meals);
    FillShelf(map, meals, hero);
    FillRack(map, hero);
    PlaceStomachJar(start + Vec2{1.6f, 0});
    PlaceThing<WayOut>("prop/doorway", map.Mark('x'), hero);
    PlaceMimic(map.Mark('h'), hero);
    // To add a kind of animal, put its mark in the map and a pair here. A mark without a pair
    // stays without an animal.
    for (auto [mark, species] :
         {std::pair{'c', "Cow"}, {'f', "SimpleFish"}, {'t', "Toad"}, {'s', "PipiShrimp"}, {'m', "Snail"}}) {
        for (Vec2 place : map.Marks(mark)) {
            PlaceReturningCreature(species, place);
        }
    }
    PlaceDarkness(map.Mark('k'));
    PlaceFlyCatcher(map.Mark('u'));
    PlaceBrokenChest(map.Mark('e'));
    for (Vec2 place : map.Marks('o')) {
        PlaceOnion(place, hero);
    }
    host::CreateObject("Revival").Add<ReviveInForest>().Hero = hero;
    BuildDisplay(hero);
}

}  // namespace

void RegisterOldForest() {
    host::RegisterScene("OldForest", Build);
}

}  // namespace content
