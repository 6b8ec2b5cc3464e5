#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "components/fx.h"
#include "framework/fx_item.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "progress/item_data.h"

// Items that animals, chests and trees drop, and how the hero takes them.
namespace redev::quastel {

// A dropped item. The hero can pick it up after it has flown a short distance. The battle reuses these
// objects.
class DropItem : public RedevBehaviour, public IFixedUpdate {
public:
    Ref<Body> RigidBody2D;
    Ref<host::Collider> Collider;  // the hero picks the item up when his ItemPicker touches this
    Ref<Object> Root;
    Ref<Sprite> SpriteRender;
    Ref<redev::Fx> PickFx;
    std::shared_ptr<redev::ItemData> ItemData;
    // an achievement that the player gets with the item; empty for most items
    redev::AchievementData AchievementData;
    bool Availible = false, Picked = false;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void FixedUpdateWith(float dt) override;

    void Refresh();  // shows the new item; called each time that the object is reused
    void Pick();

private:
    Vec3 _startPosition;
    float _time = 0;
};

class PoolDropItem : public PoolComponent<DropItem> {};

// Drops its item when its group of effects is switched on, once each time the stage is loaded. By picking it
// up, the hero also gets the key item for which `HasAchievementToShowFxWhenStart` waits. Not used by any
// stage.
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

// Lets the hero pick up dropped items that he touches.
class ItemPicker : public Component {
public:
    void OnTriggerEnter(host::Collider& other) override;
    void Update(float dt) override;

    static void Obtain(DropItem& drop);
    // Puts the item into the hero's bag. If the item is new, the player is told. The first two weapons go
    // into the hero's hands.
    static void Pick(const std::shared_ptr<ItemData>& item);

private:
    std::vector<Ref<DropItem>> _toPick;  // these are picked up in the next frame
};

}  // namespace redev::quastel
