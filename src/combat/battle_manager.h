#pragma once

#include <array>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "combat/older_hits.h"
#include "framework/game_side.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/physics/body.h"

namespace pellorin {
class Ingredient3;
}

namespace redev {
class ItemData;
class UserData;
}  // namespace redev

namespace redev::quastel {

class DropItem;
class PoolDropItem;

// An object that BattleManager updates in each frame, from its registration until it is destroyed.
class IUpdate {
public:
    virtual ~IUpdate() = default;
    virtual void UpdateWith(float dt) = 0;
};

class IFixedUpdate {
public:
    virtual ~IFixedUpdate() = default;
    virtual void FixedUpdateWith(float dt) = 0;
};

// A creature with a sign over its head that shows its health and mood.
class IMarkable {
public:
    virtual ~IMarkable() = default;
    virtual const RedevRadioData* HealthGauge() const = 0;
    virtual Vec3 Position() const = 0;
    virtual redev::Feeling Feeling() const = 0;
    float Health() const { return HealthGauge()->value; }
    float HealthMax() const { return HealthGauge()->max; }
};

class IMark {
public:
    virtual ~IMark() = default;
    virtual void Refresh(IMarkable& target) = 0;
};

class IMountable {
public:
    virtual ~IMountable() = default;
    virtual bool IsAvailible() const = 0;
    virtual Vec3 Position() const = 0;
};

// The stage's camera, which follows the hero.
class ICameraController {
public:
    virtual ~ICameraController() = default;
    virtual void SetTarget(Object* target) = 0;
    virtual void Teleport(float x, float y, float z) = 0;
    virtual std::string_view SceneName() const = 0;
    virtual void ForceUpdate() {}  // moves the camera to the hero at once
};

// The centre of the older game. It updates animals and other creatures, finds the target that belongs to a
// collider, shakes the camera, and takes the hero from stage to stage. A component of each stage owns a
// BattleManager, starts it and updates it. Before that, a temporary instance stores the registrations of
// other objects.
class BattleManager {
public:
    static constexpr const char *StartPointName = "[StartPoint]", *_5_Home2 = "_5_Home2",
                                *SceneName = "BattleManager", *DebugScene = "Debug";
    static constexpr int UpdatersMax = 500;  // slot 0 stays empty: AddUpdater returns 0 if all slots are full
    static constexpr int RecieverLayer = ReceiverLayer, AttackerLayer = redev::AttackerLayer;

    static BattleManager& Instance();
    BattleManager() = default;
    BattleManager(const BattleManager&) = delete;
    ~BattleManager();

    // --- What an editor sets ---
    Ref<Object> UI, AudioListener;
    Ref<Animator> cameraShake;
    Ref<ICameraController> CameraController;
    Ref<quastel::PoolDropItem> PoolDropItem;
    // opacity of the black cover: stays 1 until another fade begins
    Curve blackAllTheTime = Curve::Constant(1);

    RedevRadioData SunLight;  // always full; plants take it as their food

    // Makes this object the stage's Instance. Also takes over everything that was registered while there was
    // no Instance.
    void MainThreadStart();
    void Update(float dt);
    void FixedUpdate(float dt);

    IHero* Hero() const { return _hero.Get(); }
    void SetHero(IHero* hero);

    // --- Registration. The first two return the index of the slot, or 0 with an error in the log if all
    // slots are taken. ---
    int AddUpdater(IUpdate& updater);
    int AddFixedUpdater(IFixedUpdate& updater);
    // Returns how many targets are now registered. Throws if another target has the same collider.
    int AddDefensive(IDefensive& defensive);
    IDefensive* GetReciever(const Collider& collider) const;
    void AddMountable(Body& body, IMountable& mountable);
    IMountable* FindMountable(const Body& body) const;
    void Mark(IMarkable& target, IMark& mark);

    // --- The older hits ---
    AttackSender Sender;
    void SendAttack(ICaster& caster, IOffensive& sender) {
        Sender.SendAttack(caster, caster.Faction(), sender);
    }
    // Finds the target to which this collider belongs, and hits it if the filter allows that. Uses only the
    // older damage formula.
    void SendAttack(const Collider& collider, IOffensive& sender, const Faction& faction, int filter,
                    const IDefensive* self);
    static AttackResult AttackFormula(IOffensive& offensive, IDefensive& defensive);
    // Returns the targets that the caster touches, including those of the newer code (Defensive).
    OverlapResult AttackOverlap(const ICaster& caster);

    void CameraShake(std::string_view pattern);  // `pattern` is the name of a state of the camera's animator
    void CameraShakeTrigger(std::string_view trigger);
    void ToggleUI(bool on);

    // Returns the velocity of an item that was just dropped: upwards, and away from the hero.
    Vec3 DropVelocity(Vec3 position) const;
    // Drops an item. Returns null if `item` is null, or if the scenes have no pool of dropped items.
    DropItem* Drop(std::shared_ptr<ItemData> item, Vec2 position);
    DropItem* Drop(std::shared_ptr<ItemData> item, Vec2 position, Vec2 velocity);
    DropItem* Drop(pellorin::Ingredient3& ingredient, Vec2 position);
    // null if the collider doesn't belong to a dropped item
    DropItem* FindDropItem(const Collider& collider) const;

    // --- From stage to stage ---
    static inline bool CanLoadScene = true, Telporting = false, IsSceneTransported = false;
    static inline std::string TranportPositionAnchor;  // name of the object at which the hero arrives
    static void Initalize();  // loads the scenes that every stage needs in addition to its own
    static bool IsReady();
    static void LoadScene(std::string_view targetSceneName, std::string_view targetObjectName);
    // Loads only the stage. The caller loads the other scenes.
    static void LoadScene(std::string_view targetSceneName, Vec2 position);
    static void ReLoadScene();
    void Telport(std::string_view sceneName, std::string_view anchorName, bool animated = false);
    // Takes the hero to the place where the saved game continues. If this place is in the current stage, no
    // scene is loaded, and the screen is only black for a moment.
    void Telport(const UserData& userData);
    static Vec2 TranportPosition();
    void StartPosition();  // puts the hero at the stage's start, or where he arrives from another stage

private:
    template <class T>
    using Slots = std::array<Ref<T>, UpdatersMax>;

    Slots<IUpdate> _updaters;
    Slots<IFixedUpdate> _fixedUpdaters;
    int IndexUpdater = 0, IndexFixedUpdater = 0;  // index of the last used slot
    std::unordered_map<Ref<const Collider>, Ref<IDefensive>> _receivers;
    std::unordered_map<Ref<const Body>, Ref<IMountable>> _mountables;
    std::vector<std::pair<Ref<IMarkable>, Ref<IMark>>> _marks;
    Ref<IHero> _hero;
};

}  // namespace redev::quastel
