/*
 * Supplies the name and the music of an older stage and keeps some of its state. A SceneName or
 * the manager of the first forest enters itself in the SceneManager on the same object, where
 * ScenesUtility finds it for callers such as a door that saves the stage. SceneName takes its data
 * from a fixed table, while the forest reads and writes triggers in the player's record. The
 * remaining components don't depend on this, and react to a touch or to the start of the stage.
 */
#include "world/older_scenes.h"

#include <algorithm>

#include "engine/asset_lists.h"
#include "engine/extension.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "host/physics/body.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/scene_utilities.h"
#include "ui/chapter/key_item_pop_up.h"
#include "world/drop_items.h"

namespace redev::quastel {
namespace {

struct StageRow {
    // AtCreation registers in Awake, AtStart in Start, and Whenever each time the object is
    // enabled.
    enum class Registers { AtStart, AtCreation, Whenever };
    std::string_view Type;
    const char* Name;
    // false: BGM returns null, even if the SceneManager has a sound source
    bool HasMusic = false;
    Registers When = Registers::AtStart;
    bool KeepsName = false;  // true: `Name` replaces the name that the scene sets
};
using enum StageRow::Registers;
constexpr std::string_view kTemple = "BauZhanYen_Temple";
// The last row also serves unknown types, so a new row belongs above it.
constexpr StageRow kStages[] = {
    {"AreRiShan1", "阿山入口", false, AtStart, true},
    {"AreRiShan2", "阿山草原", false, AtStart, true},
    {"AreRiShan3", "阿山湖", false, AtStart, true},
    {"AreRiShan4", "阿里山"},
    {"AreRiShan_FireFlower", "樂活眷村", false, AtCreation},
    {"AreRiShan_NewTypeTunnel", "廢棄林務局"},
    {"AreRiShanBossGrill", "林中小屋"},
    {"BauZhanYen1", "樂活眷村魚塭", false, AtStart, true},
    {"BauZhanYen2", "樂活圍牆", false, AtStart, true},
    {"BauZhanYen_FirstContact", "樂活小巷"},
    {"BauZhanYen_PoppyGarden", "紅花溫室"},
    {"BauZhanYen_SunkenCity", "澤丸路"},
    {"BauZhanYen_SunkenTrainStation", "廢棄火車站"},
    {kTemple, "樂天宮"},
    {"FrozenSoil", "寒山室"},
    {"Hall", "起始森林", true},
    {"TutorialRoom", "？？？", true},
    {"NanRenMt1", "熱帶叢林", true},
    {"NanRenMt_lake", "熱帶湖泊", true},
    {"NanRenMt_mt", "熱帶山丘", true, AtCreation},
    {"SceneDataManager", "預設名稱", false, Whenever},  // this row and the next: the stage sets its own name
    {"SceneName", "預設名稱"},
};

const StageRow& RowOf(std::string_view type) {
    const auto* row = std::ranges::find(kStages, type, &StageRow::Type);
    return row != std::end(kStages) ? *row : std::end(kStages)[-1];
}

void SetSceneDataManager(ISceneDataManager& about, const Object& stage) {
    // The stage's object must have a SceneManager. It holds a single reference, so a later
    // registration replaces an earlier one.
    stage.Get<SceneManager>()->SceneDataManager = &about;
}

}  // namespace

void SceneManager::Fields(FieldList& fields) {
    fields.Add("_BGM", _BGM).Add("SceneDataManager", SceneDataManager);
}

ISceneDataManager* ScenesUtility::SceneDataManager() {
    const Ref<SceneManager>& manager = FindOnce<SceneManager>();
    return manager ? manager->SceneDataManager.Get() : nullptr;
}

// --- Names ---

void SceneName::Fields(FieldList& fields) {
    fields.Add("Type", Type).Add("_name", _name);
}

void SceneName::Register() {
    // A scene that sets _name to "A" keeps "A" with the type AreRiShan4, but gets the name in the
    // row with AreRiShan1, because that row has KeepsName.
    if (const StageRow& row = RowOf(Type); _name.empty() || row.KeepsName) {
        _name = row.Name;
    }
    SetSceneDataManager(*this, Owner());
}

void SceneName::Awake() {
    // RowOf returns a row with another type if it finds none. The stage then goes on with that
    // row's name, unless it has set its own.
    if (RowOf(Type).Type != Type) {
        LogError("there is no stage of this older name", Type);
    }
    if (RowOf(Type).When == AtCreation) {
        Register();
    }
}

void SceneName::OnEnable() {
    if (RowOf(Type).When == Whenever) {
        Register();
    }
}

void SceneName::Start() {
    if (RowOf(Type).When == AtStart) {
        Register();
    }
}

SoundSource* SceneName::BGM() const {
    return RowOf(Type).HasMusic ? Owner().Get<SceneManager>()->_BGM.Get() : nullptr;
}

void SceneName::Save() {
    if (Type == kTemple) {
        Owner().SetActive(false);
    }
}

// --- The first forest ---

void GroundFuckyou::Fields(FieldList& fields) {
    fields.Add("_ground", _ground).Add("_fx", _fx);
}

void GroundFuckyou::SetAvailable(bool) {
    // The argument is ignored, so the first search that picks this object removes the ground,
    // without a key press.
    _ground->SetActive(false);
    _fx->Play();
}

namespace {

// Returns the key that is stored in the saved game when a chest is open or a piece of ground has disappeared.
// A stage can have any number of chests and pieces of ground.
std::string SavedKey(std::string_view what, size_t i) {
    // SavedKey(kChest, 0) gives "[StarterForest _foodChest 0]". The number is the place in the
    // list, so reordering a list would give the saved state to other objects.
    return "[StarterForest " + std::string(what) + " " + std::to_string(i) + "]";
}
constexpr std::string_view kChest = "_foodChest", kGround = "GroundsFuckYou";

}  // namespace

void StarterForestManager::Fields(FieldList& fields) {
    fields.Add("_foodChests", _foodChests).Add("_groundFuckyou", _groundFuckyou);
}

void StarterForestManager::Start() {
    SetSceneDataManager(*this, Owner());
    const UserData& record = QSManager::Instance->UserData;
    for (size_t i = 0; i < _foodChests.size(); ++i) {
        if (record.HasTrigger(SavedKey(kChest, i))) {
            _foodChests[i]->SetIsOpen(true);
        }
    }
    for (size_t i = 0; i < _groundFuckyou.size(); ++i) {
        _groundFuckyou[i]->_ground->SetActive(!record.HasTrigger(SavedKey(kGround, i)));
    }
}

const std::string& StarterForestManager::Name() const {
    // static, because the method returns a reference, which must stay valid after the call
    static const std::string name = "起始森林";
    return name;
}

SoundSource* StarterForestManager::BGM() const {
    return Owner().Get<SceneManager>()->_BGM.Get();
}

void StarterForestManager::Save() {
    UserData& record = QSManager::Instance->UserData;
    for (size_t i = 0; i < _foodChests.size(); ++i) {
        if (_foodChests[i]->IsOpen()) {
            record.SetTrigger(SavedKey(kChest, i));
        }
    }
    for (size_t i = 0; i < _groundFuckyou.size(); ++i) {
        if (_groundFuckyou[i]->Showing()) {
            // A piece that is showing loses its trigger. Otherwise the next Start would hide it.
            std::erase(record.Triggerd, SavedKey(kGround, i));
        } else {
            record.SetTrigger(SavedKey(kGround, i));
        }
    }
}

// --- Small pieces ---

void ImportantItem::Fields(FieldList& fields) {
    fields.Add("Item", Item).Add("_spriteRenderer", _spriteRenderer);
}

void ImportantItem::Refresh() {
    if (const auto* items = AllDataList<ItemData>::Instance) {
        Item = items->Find(Owner().Name());
        _spriteRenderer->Image = Item ? Item->Sprite : nullptr;
    }
}

void ImportantItem::Start() {
    Refresh();
    // If the older table has no such item, the object's own name is the key.
    _key = Item ? Item->Key() : Owner().Name();
    pellorin::ImportantItem2* item = pellorin::ImportantItem2::FindByKey(_key);
    // An unknown key leaves the object active. OnTriggerEnter reports the key when the hero
    // touches it.
    Owner().SetActive(!item || !pellorin::UserStatus::Current().ImportantItems.Contains(item));
}

void ImportantItem::OnTriggerEnter(Collider& other) {
    if (!pellorin::IsHero(other)) {
        return;
    }
    if (Item) {
        ItemPicker::Pick(Item);
    }
    // Comes before the search for the key, so that the object also disappears when the search
    // fails.
    Owner().SetActive(false);
    pellorin::ImportantItem2* item = pellorin::ImportantItem2::FindByKey(_key);
    if (!item) {
        LogError("!findByKey:" + _key);
        return;
    }
    ImportantUIOpener::Show(item->IconSprite(), pellorin::Translate(item->Name),
                            pellorin::Translate(item->Description));
    pellorin::UserStatus::Current().SetKeyItem(*item, true);
}

void ForceGiver::OnTriggerEnter(Collider& other) {
    if (Body* body = other.OwnBody()) {
        // Replaces the velocity instead of adding to it, so the earlier speed of the body doesn't
        // matter. The z part of Force is dropped.
        body->SetVelocity(Force.XY());
        if (Log) {
            LogMessage("ForceGiver", Owner().Path());
        }
    }
}

void HeroTriggerToActivateFx::OnTriggerEnter(Collider& other) {
    if (pellorin::IsHero(other)) {
        FxManager->Toggle(true);
    }
}

void ActivatorWhenEditorStart::Fields(FieldList& fields) {
    fields.Add("ToDeactivate", ToDeactivate).Add("ToActivate", ToActivate);
}

void ActivatorWhenEditorStart::Setup() {
    // Deactivates first, so an object in both lists ends up active.
    for (auto [objects, on] : {std::pair{&ToDeactivate, false}, {&ToActivate, true}}) {
        for (const Ref<Object>& object : *objects) {
            if (object) {
                object->SetActive(on);
            }
        }
    }
}

void ActivatorWhenEditorStart::CollectOneGenerationChildrenOnly() {
    // Emptied first, so that a second call doesn't list the children twice.
    ToDeactivate.clear();
    ToActivate.clear();
    for (size_t i = 0; Object* child = Owner().Child(i); ++i) {
        (child->ActiveSelf() ? ToActivate : ToDeactivate).push_back(child);
    }
}

}  // namespace redev::quastel
