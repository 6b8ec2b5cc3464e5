#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "dialogue/sample_dialogues.h"
#include "scene/monster_spawners.h"
#include "scene/scene_event.h"
#include "scene/talk.h"

// A stage that is built by code from a row of nodes. Each node builds its part of the stage where the
// previous one ends. This is a prototype, which only a test scene uses.
namespace redev {
class ItemData;
}

namespace pellorin::linear {

// Templates and images for the nodes. The code that builds the scene fills this object.
struct LinearAssets {
    Ref<Object> SavePoint;
    const Picture *OneWay = nullptr, *WeaponStation = nullptr, *CookingStation = nullptr,
                  *TeleportTemple = nullptr, *TempleFx = nullptr, *Crop = nullptr, *DeadCrop = nullptr;
};

class LinnerNode {
public:
    enum class Kind { Air = 0, Water = 1 };
    static inline Kind Walkable = Kind::Air;  // whether the next nodes are in air or water; unused
    static inline LinearAssets Assets;

    Vec2 Position;                         // where the node begins
    const Sprite* GroundPrefab = nullptr;  // template of the ground
    // Both are null for nodes that the hero can't use, such as plain ground.
    Ref<pellorin::Collider> Collider;
    std::shared_ptr<pellorin::IInteractable> IInteractable;

    virtual ~LinnerNode() = default;
    // Builds the node. Returns the position at which the next node begins.
    virtual Vec2 Execute(Vec2 start) = 0;
    virtual void UpdateWith(float /*dt*/) {}  // called while the hero is near

protected:
    Vec2 GroundRight(Vec2 start, float width = 1) const;
    // Creates an object that the hero can use. Its trigger is as large as its sprite.
    Object& PlaceUsable(std::string_view name, const Picture* picture, Vec2 place);
    void Use(std::shared_ptr<ITrigger> trigger, Object& object);
};

// --- The ground ---

class Step : public LinnerNode {
public:
    explicit Step(float width, float rise = 0) : _width(width), _rise(rise) {}
    Vec2 Execute(Vec2 start) override { return GroundRight(start + Vec2{0, _rise}, _width); }

private:
    float _width, _rise;
};
struct NodeSpace : Step {
    NodeSpace() : Step(3) {}
};
struct NodeJump : Step {
    NodeJump() : Step(1, 0.32f) {}
};
struct NodeCliff : Step {
    NodeCliff() : Step(1, -0.32f) {}
};
struct NodeDoubleJump : Step {
    NodeDoubleJump() : Step(1) {}
};

// A one-way platform, which the hero can jump through.
class Plank : public LinnerNode {
public:
    explicit Plank(float rise) : _rise(rise) {}
    Vec2 Execute(Vec2 start) override;

private:
    float _rise;
};
struct NodeUpThrough : Plank {
    NodeUpThrough() : Plank(0.32f) {}
};
struct NodeDownThrough : Plank {
    NodeDownThrough() : Plank(-0.32f) {}
};

class ChangeWalkable : public LinnerNode {
public:
    explicit ChangeWalkable(Kind kind) : _kind(kind) {}
    Vec2 Execute(Vec2 start) override {
        Walkable = _kind;
        return start;
    }

private:
    Kind _kind;
};

// --- Things that the hero uses ---

struct SavePoint : LinnerNode {
    Vec2 Execute(Vec2 start) override;
};

// A person with several conversations. Each time the hero comes, the next one begins.
class Talker : public LinnerNode {
public:
    explicit Talker(std::vector<const Dialogues2*> dialogues) : _dialogues(std::move(dialogues)) {}
    explicit Talker(std::span<const DialoguesID> ids) { FindById(ids, _dialogues); }
    Vec2 Execute(Vec2 start) override;

private:
    std::vector<const Dialogues2*> _dialogues;
};

struct NodeWeaponUIOpener : LinnerNode {
    Vec2 Execute(Vec2 start) override;
};
struct NodeCuisineUIOperner : LinnerNode {
    Vec2 Execute(Vec2 start) override;
};

class NodeTelportingTemple : public LinnerNode {
public:
    explicit NodeTelportingTemple(TelportingStopData& stop) : _stop(stop) {}
    Vec2 Execute(Vec2 start) override;

private:
    TelportingStopData& _stop;
};

// A key item. It is there until the player has it.
class NodeImportantItem : public LinnerNode {
public:
    explicit NodeImportantItem(std::shared_ptr<redev::ItemData> item) : _item(std::move(item)) {}
    Vec2 Execute(Vec2 start) override;

private:
    std::shared_ptr<redev::ItemData> _item;
};

// --- Things that the hero hits ---

// A plant that drops its ingredient when it is destroyed.
class Crop : public LinnerNode {
public:
    explicit Crop(Ingredient3& ingredient, int health = 1) : _ingredient(ingredient), _health(health) {}
    Vec2 Execute(Vec2 start) override;

protected:
    Ref<Object> _crop;

private:
    Ingredient3& _ingredient;
    int _health;
};

// A plant that hurts everybody who touches it.
class HurtingCrop : public Crop {
public:
    HurtingCrop(int damage, int health, Ingredient3& ingredient)
        : Crop(ingredient, health), _damage(damage) {}
    Vec2 Execute(Vec2 start) override;

private:
    int _damage;
};

// A plant that talks to the hero once.
class TalkingCrop : public Crop {
public:
    TalkingCrop(Ingredient3& ingredient, const Dialogues2& dialogue)
        : Crop(ingredient), _dialogue(dialogue) {}
    Vec2 Execute(Vec2 start) override;

private:
    const Dialogues2& _dialogue;
};

class MonsterTroop : public LinnerNode {
public:
    explicit MonsterTroop(std::vector<std::string> kinds) : _kinds(std::move(kinds)) {}
    Vec2 Execute(Vec2 start) override;
    void UpdateWith(float dt) override;

private:
    std::vector<std::string> _kinds;
    std::vector<std::unique_ptr<Spawner>> _spawners;
};

// --- Scenes ---

// A person who becomes a boss after a dialogue. The camera stops at the fight until the boss is beaten.
class BossFight : public LinnerNode {
public:
    BossFight(std::string boss, std::vector<const Dialogues2*> dialogues)
        : _boss(std::move(boss)), _dialogues(std::move(dialogues)) {}
    Vec2 Execute(Vec2 start) override;
    void UpdateWith(float dt) override;
    void Begin();

private:
    static constexpr float kWidth = 8;

    std::string _boss;
    std::vector<const Dialogues2*> _dialogues;
    Ref<Monster> _monster;
    float _delay = 4;  // seconds from the boss's death until the camera is free again
};

// The conversation for an event. It is given in the older format or by its key.
struct DialoguesData {
    std::shared_ptr<redev::Dialogues> OldData;
    std::string Key, Text;
};

// When the hero passes, pauses the game for a dialogue.
class TriggerEvent : public LinnerNode {
public:
    DialoguesData Data;
    std::function<void()> EndOfDialogues;

    explicit TriggerEvent(DialoguesData data) : Data(std::move(data)) {}
    Vec2 Execute(Vec2 start) override;
};

// --- The stage ---

class LinnerStage : public SceneEvent {
public:
    std::vector<std::unique_ptr<LinnerNode>> MainStory;

    LinnerStage();
    Routine Init(BattleManager2Component& runtime) override;
    void Update(float dt) override;

    static void DropItem(Vec2 position, Ingredient3& ingredient);
};

}  // namespace pellorin::linear
