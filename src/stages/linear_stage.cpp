/*
 * Lays out a side-scrolling level as a chain of nodes. `LinnerStage`'s constructor fills
 * `MainStory`, `Init` passes the end of each node to the next one as its start, and `Update`
 * passes time to the nodes near the hero. A node leaves its trigger and the trigger's collider in
 * two fields that `Init` reads right after `Execute`, so a node that sets `IInteractable` must
 * also set `Collider`. Components on the created objects react later to touches and ends of
 * dialogues; some point back to their nodes, which must live as long as they do. Boss fights move
 * the limits of the camera room that `Init` creates.
 */
#include "stages/linear_stage.h"

#include <cmath>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "combat/offensive.h"
#include "components/camera_prisoner.h"
#include "dialogue/dialogues.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "framework/utility.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "monsters/monster_data2.h"
#include "monsters/stage_monsters.h"
#include "progress/game_manager.h"
#include "progress/item_data.h"
#include "scene/menu_openers.h"
#include "scene/newer_temple.h"
#include "scene/scene_utilities.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/key_item_pop_up.h"
#include "world/drop_items.h"

namespace pellorin::linear {
namespace {

constexpr float kGroundMiddleDepth = 1.3f, kGroundHeight = 2;  // units
constexpr float kPlankHeight = 0.32f;
// In units; parts of the stage are only updated if they are at most this far to the left or right of the
// hero.
constexpr float kUpdateDistance = 5;
constexpr Vec2 kHeroStart{0.5f, 1.5f};
// Height of a forge above the ground, in units. Size of the area in which a crop's thorns hurt the hero, as a
// fraction of the crop's size.
constexpr float kStationHeight = 0.4f, kThornHitScale = 0.8f;

// Scales the object so that its sprite covers the area.
void Cover(Object& object, Vec2 middle, Vec2 size) {
    // The image's centre needn't be at the object's origin, so the position makes up for the
    // scaled offset. For example, an image 2 units wide with its centre at x = 1, stretched to a
    // width of 4, gets scale 2 and is placed 2 units left of `middle`. The image's width and
    // height must not be 0, because both are divisors.
    const Area drawn = object.Get<Sprite>()->Image->WorldArea();
    const Vec2 scale{size.x / drawn.Size().x, size.y / drawn.Size().y};
    object.SetLocalScale({scale.x, scale.y, 1});
    object.SetPosition(middle - drawn.Center() * scale);
}

// When a crop is destroyed, drops its ingredient and changes its look.
class DieToDrop : public DefensiveModule {
public:
    DieToDrop(Ingredient3& ingredient, Sprite& look) : _ingredient(ingredient), _look(look) {}
    void Update(quastel::Defensive& defensive, float) override {
        // `std::exchange` only runs once the crop is dead, so the flag stays false until then. It
        // returns the old value, so the drop happens in the first update after death and not in
        // later ones.
        if (defensive.IsDead() && !std::exchange(_dropped, true)) {
            LinnerStage::DropItem(defensive.WolrdPosition(), _ingredient);
            _look->Image = LinnerNode::Assets.DeadCrop;
        }
    }

private:
    Ingredient3& _ingredient;
    Ref<Sprite> _look;
    bool _dropped = false;
};

// Gives the hero a key item when he touches it. `Item` must be set before the object becomes
// active, because it is used without a check.
class ImportantItemPicker : public Component {
public:
    std::shared_ptr<redev::ItemData> Item;

    void OnTriggerEnter(Collider& other) override {
        if (IsHero(other)) {
            quastel::ImportantUIOpener::Show(Item->Sprite, Translate(Item->Name().Original),
                                             Translate(Item->Description().Original));
            quastel::ItemPicker::Pick(Item);
            // An inactive object gets no more touches, so the item can't be picked twice.
            Owner().SetActive(false);
        }
    }
};

// Somebody to whom the hero can talk only once.
class HoverTalker : public Talk {
public:
    using Talk::Talk;
    void EndOfDialogue() override {
        Talk::EndOfDialogue();
        if (Interactables::Current && _collider) {
            Interactables::Current->Remove(*_collider);
        }
    }
};

// Starts the boss fight when the talk is over. The node owns this trigger through `IInteractable`,
// and `MainStory` holds nodes by pointer, so the reference stays valid when the vector grows.
class BossTrigger2 : public Talk {
public:
    explicit BossTrigger2(BossFight& fight) : _fight(fight) {}
    void EndOfDialogue() override {
        Talk::EndOfDialogue();
        _fight.Begin();
    }

private:
    BossFight& _fight;
};

// Stops the camera at the end of the area for the fight when the hero enters this area.
class TriggerToClampCameraRight : public Component {
public:
    float End = 0;
    void OnTriggerEnter(Collider& other) override {
        if (IsHero(other) && CameraPrisoner::TheActive) {
            CameraPrisoner::TheActive->TopRight.x = End;
        }
    }
};

// Pauses the battle at the hero's first touch, waits two seconds and then shows the event's
// dialogue, with itself as the callback. `EndOfDialogue` ends the pause before it runs the event's
// own function, which may be empty. `Data.OldData` must not be null when the wait is over.
class Trigger : public Component, public ITalkingCallback {
public:
    TriggerEvent* Event = nullptr;

    void OnTriggerEnter(Collider& other) override {
        if (!IsHero(other)) {
            return;
        }
        // Switched off before the wait, so that the hero can't start a second routine by touching
        // the gate again.
        Owner().Get<Collider>()->SetEnabled(false);
        BattleUiManager::Instance()->Pause();
        StartRoutine([this]() -> Routine {
            co_await Seconds(2);
            TalkingUIManager::Instance->Talk(*Event->Data.OldData, this);
        });
    }
    void EndOfDialogue() override {
        BattleUiManager::Instance()->UnPause();
        if (Event->EndOfDialogues) {
            Event->EndOfDialogues();
        }
    }
};

// Creates a trigger area half a unit wide and 3 units high. Callers reach the new object through
// `Owner()`, to add a component or to pass it to `Use`.
BoxCollider& PlaceGate(std::string_view name, Vec2 place) {
    Object& gate = CreateObject(name);
    gate.SetPosition(place);
    auto& area = gate.Add<BoxCollider>();
    area.IsTrigger = true;
    area.Size = {0.5f, 3};
    return area;
}

}  // namespace

// --- What nodes share ---

Vec2 LinnerNode::GroundRight(Vec2 start, float width) const {
    // The ground lies below the node's line: its middle is 1.3 units down and it is 2 units high,
    // so it reaches from 0.3 to 2.3 units below `start`. The returned position keeps the height of
    // `start`, so a node that changes the height must do so before this call.
    Cover(Copy(GroundPrefab->Owner()), start + Vec2{width / 2, -kGroundMiddleDepth}, {width, kGroundHeight});
    return start + Vec2{width, 0};
}

Object& LinnerNode::PlaceUsable(std::string_view name, const Picture* picture, Vec2 place) {
    Object& object = CreateObject(name);
    object.SetPosition(place);
    object.Add<Sprite>().Image = picture;
    return object;
}

void LinnerNode::Use(std::shared_ptr<ITrigger> trigger, Object& object) {
    Collider = AreaOf(object);
    // This must come before the move below, which leaves `trigger` empty.
    trigger->SetCollider(*Collider);
    IInteractable = std::move(trigger);
}

// --- The ground ---

Vec2 Plank::Execute(Vec2 start) {
    Object& plank = PlaceUsable("one way", Assets.OneWay, start);
    // The hero has to stand on the plank, so its area must be solid and not a trigger.
    AreaOf(plank).IsTrigger = false;
    Cover(plank, start + Vec2{0.5f, _rise}, {1, kPlankHeight});
    plank.Add<OneWayPlatform>();
    // The plank's rise isn't passed on: the ground below it and the next node stay at the height
    // of `start`.
    return GroundRight(start);
}

// --- Things that the hero uses ---

Vec2 SavePoint::Execute(Vec2 start) {
    CopyAt(*Assets.SavePoint, start).SetActive(true);
    return GroundRight(start);
}

Vec2 Talker::Execute(Vec2 start) {
    std::string name = "Talker:";
    auto talk = std::make_shared<Talk>();
    for (const Dialogues2* dialogue : _dialogues) {
        if (dialogue) {
            // The comma depends on whether the list is still empty, so the name must grow before
            // the dialogue is added. Two dialogues with the keys A and B give "Talker:A,B"; null
            // entries are skipped.
            name += (talk->Dialogues.empty() ? "" : ",") + dialogue->Key;
            talk->Dialogues.push_back(dialogue);
        }
    }
    Use(talk, PlaceGate(name, start).Owner());
    return GroundRight(start);
}

Vec2 NodeWeaponUIOpener::Execute(Vec2 start) {
    using enum UiOpener::Menu;
    Use(std::make_shared<UiOpener>(UiOpener::Settings{Weapons, 0, 0, UiOpener::WeaponUiOpenerSfx}),
        PlaceUsable("Weapons", Assets.WeaponStation, start + Vec2{0, kStationHeight}));
    return GroundRight(start);
}

Vec2 NodeCuisineUIOperner::Execute(Vec2 start) {
    using enum UiOpener::Menu;
    Use(std::make_shared<UiOpener>(UiOpener::Settings{Dishes, 0, 0, UiOpener::CuisineUiOpenerSfx}),
        PlaceUsable("Dishes", Assets.CookingStation, start));
    return GroundRight(start);
}

Vec2 NodeTelportingTemple::Execute(Vec2 start) {
    Object& temple = PlaceUsable("Temple", Assets.TeleportTemple, start);
    Collider = AreaOf(temple);
    Object& burns = PlaceUsable("FxActivated", Assets.TempleFx, start);
    burns.SetParent(&temple);
    IInteractable =
        std::make_shared<TelportingTemple>(redev::TelportingTempleData2::GetID(_stop.Key), temple);
    return GroundRight(start);
}

Vec2 NodeImportantItem::Execute(Vec2 start) {
    // Ownership is checked once, while the stage is built. The ground below is laid in either
    // case, so the following nodes keep their places.
    if (!QSManager::Instance->HasKeyItem(_item->Key())) {
        Object& item = Copy(*AssetManager::Instance->ImportantItemPrefab);
        item.SetPosition(start);
        item.GetOrAdd<Sprite>().Image = _item->Sprite;
        item.GetOrAdd<CircleCollider>().IsTrigger = true;
        item.Add<ImportantItemPicker>().Item = _item;
        item.SetActive(true);
    }
    return GroundRight(start);
}

// --- Things that the hero hits ---

Vec2 Crop::Execute(Vec2 start) {
    // `_crop` is a holder without a picture. The look and the body are its children, and derived
    // crops attach their own parts to it after calling this method.
    _crop = PlaceUsable("Crop", nullptr, start);
    Object& look = PlaceUsable("Look", Assets.Crop, start);
    look.SetParent(_crop.Get());
    auto& defensive = quastel::Defensive::CreateDefensiveStructure(
        *_crop, look.Get<Sprite>(), AreaOf(CreateObject("Body", _crop.Get())), _health, false);
    defensive.AddModuleDistinctly(std::make_shared<DieToDrop>(_ingredient, *look.Get<Sprite>()));
    return GroundRight(start);
}

Vec2 HurtingCrop::Execute(Vec2 start) {
    // The base method must run first, since it creates the `_crop` that becomes the parent of the
    // thorns.
    const Vec2 end = Crop::Execute(start);
    Object& thorns = CreateObject("Thorns", _crop.Get());
    thorns.SetPosition(start);
    thorns.SetLocalScale({kThornHitScale, kThornHitScale, 1});
    Offensive::Create(AreaOf(thorns), false, _damage);
    return end;
}

Vec2 TalkingCrop::Execute(Vec2 start) {
    const Vec2 end = Crop::Execute(start);
    Use(std::make_shared<HoverTalker>(_dialogue), PlaceGate("Talking crop", start).Owner());
    return end;
}

Vec2 MonsterTroop::Execute(Vec2 start) {
    // All spawners share the node's start. They are only created here; `UpdateWith` drives them
    // with the hero's position while he is near.
    for (const std::string& kind : _kinds) {
        _spawners.push_back(
            std::make_unique<Spawner>(MonsterData2::FindByString(kind), start, "LinnerNode:MonsterTroop"));
    }
    return GroundRight(start);
}

void MonsterTroop::UpdateWith(float) {
    for (const auto& spawner : _spawners) {
        spawner->Update(HeroManager::Instance->WorldPosition());
    }
}

// --- Scenes ---

Vec2 BossFight::Execute(Vec2 start) {
    auto talk = std::make_shared<BossTrigger2>(*this);
    talk->Dialogues = _dialogues;
    Use(talk, PlaceGate("BossFightTalker", start).Owner());
    // For a fight that starts at x = 20, the talk gate is at 20, this gate at 21, the camera's
    // right limit becomes 28, and the boss appears at 24.
    PlaceGate("Camera Prisoner Right", start + Vec2{1, 0}).Owner().Add<TriggerToClampCameraRight>().End =
        start.x + kWidth;
    return GroundRight(start, kWidth);
}

void BossFight::Begin() {
    if (CameraPrisoner* room = CameraPrisoner::TheActive.Get()) {
        // Closes the left side too. The right side was already closed by the gate that `Execute`
        // placed.
        room->BottomLeft.x = Position.x;
    }
    _monster = StageMonsters::Instance().Create(MonsterData2::FindByString(_boss),
                                                Position + Vec2{kWidth / 2, 0}, "BossFight");
}

void BossFight::UpdateWith(float dt) {
    // The order of the conditions matters: time is subtracted only after the boss's death and
    // while some delay is left, so the limit is lifted once, in the frame in which the delay
    // reaches 0. Before `Begin`, `_monster` is null and nothing happens. Only frames in which the
    // stage updates this node count.
    if (_monster && _monster->IsDead() && _delay > 0 && (_delay -= dt) <= 0) {
        if (CameraPrisoner* room = CameraPrisoner::TheActive.Get()) {
            room->TopRight.x = CameraPrisoner::kFree.max.x;
        }
    }
}

Vec2 TriggerEvent::Execute(Vec2 start) {
    PlaceGate("TriggerEvent:" + Data.Key, start).Owner().Add<Trigger>().Event = this;
    return GroundRight(start);
}

// --- The stage ---

LinnerStage::LinnerStage() {
    // Takes a pointer to any node type and converts it to the base type. The order of the calls
    // below is the order of the nodes from left to right.
    const auto add = [this]<class T>(std::unique_ptr<T> node) { MainStory.push_back(std::move(node)); };
    const auto crops = [&] {
        for (int i = 0; i < 3; ++i) {
            add(std::make_unique<HurtingCrop>(7, 9, IngredientDatas::SwordGrassLeaf));
        }
    };
    static Ingredient3 record("四次元垃圾袋", "描述");
    record.Key = "GarbageBag";
    auto bag = std::make_shared<redev::ItemData>();
    bag->Apply(record);
    bag->Sprite = FindPicture("key_item/GarbageBag");

    // These nodes add up to a width of 23 units. Four jumps up and two cliffs down, each of 0.32
    // units, leave the end 0.64 units higher than the start.
    add(std::make_unique<SavePoint>());
    add(std::make_unique<NodeSpace>());
    add(std::make_unique<Talker>(std::vector{DialoguesID::Test}));
    add(std::make_unique<NodeJump>());
    add(std::make_unique<NodeImportantItem>(bag));
    add(std::make_unique<NodeJump>());
    add(std::make_unique<NodeJump>());
    add(std::make_unique<Talker>(std::vector{&SampleDialogues::WeaponShop()}));
    add(std::make_unique<NodeSpace>());
    add(std::make_unique<NodeWeaponUIOpener>());
    add(std::make_unique<NodeCliff>());
    crops();
    add(std::make_unique<NodeJump>());
    crops();
    add(std::make_unique<NodeCliff>());
}

Routine LinnerStage::Init(BattleManager2Component&) {
    Object* ground = host::Find("Ground");
    const Sprite* prefab = ground ? ground->Get<Sprite>() : nullptr;
    if (!prefab) {
        LogError("a stage that is laid out by code needs a picture of its ground", SceneName());
        co_return;
    }
    Vec2 place;
    for (const auto& node : MainStory) {
        // Position and template must be set before `Execute`: `GroundRight` copies the template,
        // and the position is used later by `Update` and by boss fights.
        node->Position = place;
        node->GroundPrefab = prefab;
        place = node->Execute(place);
        if (node->IInteractable && Interactables::Current) {
            Interactables::Current->Add(*node->Collider, *node->IInteractable);
        }
    }
    co_await NextFrame();
    // The template has to last until all nodes have copied it. After this line no node may use its
    // `GroundPrefab`.
    host::Destroy(ground);
    HeroManager::Instance->SetWorldPosition(kHeroStart);
    auto& room = CreateObject("CameraPrisoner").Add<CameraPrisoner>();
    room.BottomLeft = {0, -1};
    room.TopRight = {place.x, 50};
    CameraPrisoner::TheActive = room;
}

void LinnerStage::Update(float dt) {
    SceneEvent::Update(dt);
    for (const auto& node : MainStory) {
        // Measures from the node's left end, not its middle. A node that begins at x = 20 is
        // updated while the hero is between 15 and 25, however wide it is.
        if (std::abs(node->Position.x - HeroManager::Instance->WorldPosition().x) <= kUpdateDistance) {
            node->UpdateWith(dt);
        }
    }
}

void LinnerStage::DropItem(Vec2 position, Ingredient3& ingredient) {
    BattleManager::Instance().Drop(ingredient, position);
}

}  // namespace pellorin::linear
