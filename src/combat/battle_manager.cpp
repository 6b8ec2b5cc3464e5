#include "combat/battle_manager.h"

#include "components/game/music.h"
#include "engine/settings.h"
#include "framework/action_councils.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "progress/achievements.h"
#include "progress/game_begins.h"
#include "progress/game_manager.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/drop_items.h"

namespace redev::quastel {
namespace {

constexpr Vec3 kDropSpeed{2, 4, 0};
// greatest random difference from `kDropSpeed`, in units per second
constexpr float kMaxDropSpeedChange = 0.1f;

BattleManager* current = nullptr;        // the instance that belongs to the current stage
std::unique_ptr<BattleManager> standIn;  // objects register here while `current` is null
Vec2 arrival;                            // where the hero arrives if no object marks the place

// Registers the updater, and returns the index of its slot: the next unused slot or, if there is none, the
// slot of an updater that was destroyed.
template <class Slots, class T>
int AddTo(Slots& slots, int& last, T& updater) {
    // Slots are used from 1 upwards, and gaps are ignored until the end is reached. Once `last` is
    // 499, the next slot would be 500, so the search starts again at 1 and takes the first slot
    // whose object is gone. A reused slot also means an earlier turn in the update loop.
    int slot = last + 1;
    if (slot < BattleManager::UpdatersMax) {
        ++last;
    } else {
        slot = 1;
        while (slot < BattleManager::UpdatersMax && slots[slot]) {
            ++slot;
        }
        if (slot == BattleManager::UpdatersMax) {
            LogError("the battle has no room for another updater");
            return 0;
        }
    }
    slots[slot] = updater;
    return slot;
}

// Searches the stage's own scene first, because the scenes of menu pages have objects with the same names.
Object* FindPlace(std::string_view name) {
    // Only active objects at the top level of the active scene count here. Other candidates are
    // left to the general search.
    const auto roots = ActiveScene().Roots();
    const auto place = std::ranges::find_if(
        roots, [name](const Object* root) { return root->Name() == name && root->IsActive(); });
    return place != roots.end() ? *place : Find(name);
}

// The tutorial counts as finished as soon as the hero goes from one stage to another.
void RememberTutorial() {
    // Without a QSManager there is no saved game to mark, but the achievement is still granted and
    // the universal data saved.
    if (QSManager::Instance) {
        QSManager::Instance->UserData.Tutored = true;
    }
    pellorin::AchievementManager::GainAchievement(pellorin::Achievement::ACHIEVEMENT_Tutored);
    SaveUniversal::Current.Save();
}

// Resets `Telporting` when a game begins. Otherwise, if the player quits while the hero travels to a save
// point, the hero would start the next game at a save point, too.
const pellorin::AtGamesBegin arriveAnew([] { BattleManager::Telporting = false; });

}  // namespace

BattleManager& BattleManager::Instance() {
    if (current) {
        return *current;
    }
    if (!standIn) {
        standIn = std::make_unique<BattleManager>();
    }
    return *standIn;
}

BattleManager::~BattleManager() {
    if (current == this) {
        current = nullptr;
    }
}

void BattleManager::MainThreadStart() {
    current = this;
    if (!standIn) {
        return;
    }
    _updaters = standIn->_updaters;
    _fixedUpdaters = standIn->_fixedUpdaters;
    IndexUpdater = standIn->IndexUpdater;
    IndexFixedUpdater = standIn->IndexFixedUpdater;
    _receivers = std::move(standIn->_receivers);
    _mountables = std::move(standIn->_mountables);
    standIn.reset();
}

void BattleManager::Update(float dt) {
    if (AudioListener && _hero) {
        AudioListener->SetPosition(_hero->WorldPosition());
    }
    for (int i = 1; i <= IndexUpdater; ++i) {  // also updates objects that register during the loop
        // A destroyed updater leaves a null reference in its slot, which is skipped until AddTo
        // reuses it.
        if (IUpdate* updater = _updaters[i].Get()) {
            RunGuarded("an updater of the battle", [=] { updater->UpdateWith(dt); });
        }
    }
    // Without a hero, or with a hero who has no gauge, `isDead` is false and the key still works.
    const RedevRadioData* health = _hero ? _hero->HealthGauge() : nullptr;
    // While the hero is dead, the display must stay visible, because the panel that revives him is part of
    // it.
    const bool isDead = health && health->rate() <= 0;
    if (UI && !isDead && QSManager::Instance && QSManager::Instance->DebugMode && KeyDown(KeyCode::U)) {
        ToggleUI(!UI->ActiveSelf());
    }
    // Comes after the updaters, so the signs show the positions and health of this frame. Pairs
    // with a destroyed target or mark are skipped.
    for (const auto& [target, mark] : _marks) {
        if (target && mark) {
            mark->Refresh(*target);
        }
    }
}

void BattleManager::FixedUpdate(float dt) {
    for (int i = 1; i <= IndexFixedUpdater; ++i) {
        if (IFixedUpdate* updater = _fixedUpdaters[i].Get()) {
            RunGuarded("an updater of the battle", [=] { updater->FixedUpdateWith(dt); });
        }
    }
}

// Null is allowed and clears the hero. In that case, or if the hero isn't a component, the camera
// keeps its earlier target.
void BattleManager::SetHero(IHero* hero) {
    _hero = hero;
    auto* component = dynamic_cast<Component*>(hero);
    if (!component) {
        return;
    }
    // The target is set only at this moment, so the camera must be known before the hero is set.
    if (CameraController) {
        CameraController->SetTarget(&component->Owner());
    }
    Destroy(component->Owner().GetBelow<ActionCouncil>());  // the player controls the hero, not the AI
}

// --- Registration ---

int BattleManager::AddUpdater(IUpdate& updater) {
    return AddTo(_updaters, IndexUpdater, updater);
}

int BattleManager::AddFixedUpdater(IFixedUpdate& updater) {
    return AddTo(_fixedUpdaters, IndexFixedUpdater, updater);
}

int BattleManager::AddDefensive(IDefensive& defensive) {
    Collider* collider = defensive.Collider();
    // A target without a collider couldn't be found by any lookup, so it isn't registered, and the
    // returned count stays the same.
    if (!collider) {
        auto* component = dynamic_cast<Component*>(&defensive);
        LogError("attackReciever.Collider==null", component ? component->Owner().Path() : "");
        return static_cast<int>(_receivers.size());
    }
    // These changes are made to the target's own collider and object, so they remain even if the
    // registration below throws.
    collider->IsTrigger = true;
    collider->Owner().Layer = RecieverLayer;
    // The first entry is kept. Registering the same target twice throws as well, because only the
    // collider is compared.
    if (!_receivers.emplace(*collider, defensive).second) {
        throw std::invalid_argument("two receivers have the same collider");
    }
    return static_cast<int>(_receivers.size());
}

// Null means either that the collider is unknown or that its target has been destroyed.
IDefensive* BattleManager::GetReciever(const Collider& collider) const {
    auto found = _receivers.find(collider);
    return found != _receivers.end() ? found->second.Get() : nullptr;
}

void BattleManager::AddMountable(Body& body, IMountable& mountable) {
    // A second call for the same body throws, even with the same mountable.
    if (!_mountables.emplace(body, mountable).second) {
        throw std::invalid_argument("a body can be mounted in one way only");
    }
}

IMountable* BattleManager::FindMountable(const Body& body) const {
    auto found = _mountables.find(body);
    return found != _mountables.end() ? found->second.Get() : nullptr;
}

void BattleManager::Mark(IMarkable& target, IMark& mark) {
    // Removes the target's earlier pair first, so each target has at most one mark, while one mark
    // may serve several targets.
    std::erase_if(_marks, [&](const auto& known) { return known.first.Get() == &target; });
    _marks.emplace_back(target, mark);
}

void BattleManager::CameraShake(std::string_view pattern) {
    if (cameraShake) {
        cameraShake->Play(pattern, 0, 0);
    }
}

void BattleManager::CameraShakeTrigger(std::string_view trigger) {
    if (cameraShake) {
        cameraShake->SetTrigger(trigger);
    }
}

void BattleManager::ToggleUI(bool on) {
    if (UI) {
        UI->SetActive(on);
    }
}

// Mirrors the speed to point away from the hero: with the hero at x 3, an item at x 5 starts at
// about (2, 4), and one at x 1 at about (-2, 4). Without a hero, or at exactly the same x, it
// flies to the left. The random part keeps items dropped at one spot from following the same path.
Vec3 BattleManager::DropVelocity(Vec3 position) const {
    bool heroIsLeft = _hero && _hero->WorldPosition().x < position.x;
    Vec3 away = heroIsLeft ? kDropSpeed : Vec3{-kDropSpeed.x, kDropSpeed.y, 0};
    return away + RandomInBall() * kMaxDropSpeedChange;
}

DropItem* BattleManager::Drop(std::shared_ptr<ItemData> item, Vec2 position) {
    return Drop(std::move(item), position, DropVelocity(position).XY());
}

DropItem* BattleManager::Drop(std::shared_ptr<ItemData> item, Vec2 position, Vec2 velocity) {
    // The pool is searched for only when it is needed, and again after the known pool has been
    // destroyed.
    if (!PoolDropItem) {
        PoolDropItem = FindFirst<quastel::PoolDropItem>(true);
    }
    // Without item data nothing is taken from the pool.
    DropItem* drop = item && PoolDropItem ? PoolDropItem->FifoSpawn() : nullptr;
    if (!drop) {
        return nullptr;
    }
    drop->Root->SetActive(true);
    drop->Root->SetPosition(position);
    // The data must be in place before Refresh, so that the drop is refreshed for the new item and
    // not for the previous one.
    drop->ItemData = std::move(item);
    drop->Refresh();
    // Gravity and drag are written in both cases, because a pooled object may still have the
    // values of its last use.
    const bool floats = QSManager::Instance && QSManager::Instance->HasKeyItem("AntiGr");
    drop->RigidBody2D->GravityScale = floats ? 0.5f : 1;
    drop->RigidBody2D->Drag = floats ? 10.0f : 0;
    drop->RigidBody2D->SetVelocity(velocity);
    return drop;
}

DropItem* BattleManager::Drop(pellorin::Ingredient3& ingredient, Vec2 position) {
    auto item = std::make_shared<ItemData>();
    item->Apply(ingredient);
    return Drop(std::move(item), position);
}

// Compares the collider with those of the pool's instances. It doesn't search for the pool itself,
// so it returns null until the pool was set or a drop has found it.
DropItem* BattleManager::FindDropItem(const Collider& collider) const {
    if (PoolDropItem) {
        for (const Ref<DropItem>& drop : PoolDropItem->Instances) {
            if (drop && drop->Collider.Get() == &collider) {
                return drop.Get();
            }
        }
    }
    return nullptr;
}

// --- From stage to stage ---

void BattleManager::Initalize() {
    for (const char* scene : {SceneName, DebugScene}) {
        LoadSceneBeside(scene);
    }
}

// Checks only the first of the two scenes that Initalize loads; the debug scene doesn't hold up
// the game.
bool BattleManager::IsReady() {
    Scene* scene = FindScene(SceneName);
    return scene && scene->Loaded();
}

void BattleManager::LoadScene(std::string_view targetSceneName, std::string_view targetObjectName) {
    GroupCounterUpdater::Clear();
    if (!CanLoadScene) {
        LogError("!CanLoadScene");
        return;
    }
    RememberTutorial();
    // The flag and the anchor are stored before the load, because the new stage reads them in
    // StartPosition.
    IsSceneTransported = true;
    TranportPositionAnchor = targetObjectName;
    bool isKnown = IsSceneKnown(targetSceneName);
    if (!isKnown) {
        LogWarning("!scene.IsValid() : " + std::string(targetSceneName));
    }
    // An unknown stage leads to the home stage, but the anchor stays. If home has no object of
    // that name, TranportPosition falls back to the start point.
    host::LoadScene(isKnown ? targetSceneName : _5_Home2);
    Initalize();
}

void BattleManager::LoadScene(std::string_view targetSceneName, Vec2 position) {
    if (!CanLoadScene) {
        LogError("!CanLoadScene");
        return;
    }
    IsSceneTransported = true;
    // An old anchor would take precedence over the position. Even so, `arrival` is used only if
    // the stage has no start point either.
    TranportPositionAnchor.clear();
    arrival = position;
    host::LoadScene(targetSceneName);
}

void BattleManager::ReLoadScene() {
    LoadScene(ActiveScene().Name(), "");
}

void BattleManager::Telport(std::string_view sceneName, std::string_view anchorName, bool animated) {
    Telporting = true;
    LoadScene(sceneName, anchorName);
    if (animated && _hero) {
        _hero->Telported();
    }
}

void BattleManager::Telport(const UserData& userData) {
    // The stage's name comes from the camera. Without a camera it can't be compared, so the stage
    // is loaded again.
    if (!CameraController || CameraController->SceneName() != userData.SceneName) {
        Telport(userData.SceneName, userData.SavePointName);
        return;
    }
    Telporting = true;
    GroupCounterUpdater::Clear();
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->BlackCoverTransit(blackAllTheTime);
    }
    TranportPositionAnchor = userData.SavePointName;
    // Must be set before StartPosition, which would otherwise leave the hero at the stage's start
    // point instead of the save point.
    IsSceneTransported = true;
    StartPosition();
}

// Tries the named object, then the start point, then the stored `arrival`. The warning appears
// only if a name was given and not found.
Vec2 BattleManager::TranportPosition() {
    Object* place = TranportPositionAnchor.empty() ? nullptr : FindPlace(TranportPositionAnchor);
    if (!place) {
        if (!TranportPositionAnchor.empty()) {
            LogWarning("the stage has no such place to arrive at", TranportPositionAnchor);
        }
        place = Find(StartPointName);
    }
    return place ? place->Position().XY() : arrival;
}

void BattleManager::StartPosition() {
    if (!_hero) {
        return;
    }
    if (Object* start = Find(StartPointName)) {
        _hero->SetWorldPosition(start->Position().XY());
    }
    // Takes the flag and clears it in one step, so the destination counts for one arrival. A later
    // call without a new journey puts the hero at the start point.
    if (std::exchange(IsSceneTransported, false)) {
        _hero->SetWorldPosition(TranportPosition());
    }
    // Reads the position back after both moves, so the camera jumps straight to the final place.
    if (CameraController) {
        Vec2 place = _hero->WorldPosition();
        CameraController->Teleport(place.x, place.y, 0);
    }
}

}  // namespace redev::quastel
