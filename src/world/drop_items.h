#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "components/fx.h"
#include "framework/fx_item.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "progress/item_data.h"

// Items that creatures, chests and trees drop, and how the hero takes them.
namespace redev::quastel {

// A dropped item. The hero can pick it up once it has flown a short way. The battle's pool reuses these
// objects.
class DropItem : public RedevBehaviour, public IFixedUpdate {
public:
    Ref<Body> RigidBody2D;
    Ref<host::Collider> Collider;  // detected by the ItemPicker
    Ref<Object> Root;
    Ref<Sprite> SpriteRender;
    Ref<redev::Fx> PickFx;
    std::shared_ptr<redev::ItemData> ItemData;
    redev::AchievementData AchievementData;  // gained with the item; empty for most drops
    bool Availible = false, Picked = false;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void FixedUpdateWith(float dt) override;

    void Refresh();  // call it whenever the pool reuses the object
    void Pick();

private:
    Vec3 _startPosition;
    float _time = 0;
};

class PoolDropItem : public PoolComponent<DropItem> {};

// Drops its item when its effect group is switched on, once per visit to the stage. The hero who picks it up
// also gets the key item that `HasAchievementToShowFxWhenStart` waits for. No stage uses it.
class FxDropItem_forHasAchievementToShowFxWhenStart : public FxItem {
public:
    Ref<quastel::HasAchievementToShowFxWhenStart> HasAchievementToShowFxWhenStart;
    std::shared_ptr<redev::ItemData> ItemData;
    int Exp = 0;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;

private:
    bool _dropped = false;
};

// Lets the hero pick up the drops that he touches.
class ItemPicker : public Component {
public:
    void OnTriggerEnter(host::Collider& other) override;
    void Update(float dt) override;

    static void Obtain(DropItem& drop);
    // Adds the item to the hero's bag, announces it if it is new, and equips the first two weapons.
    static void Pick(const std::shared_ptr<ItemData>& item);

private:
    std::vector<Ref<DropItem>> _toPick;  // picked up in the next frame
};

}  // namespace redev::quastel
