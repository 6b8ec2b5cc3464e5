#pragma once

#include <string>
#include <vector>

#include "host/animation/animator.h"
#include "host/drawing/sprite.h"
#include "progress/older_recipes.h"
#include "progress/older_story.h"
#include "world/interactable.h"

// Crafting stations of the older stages. They slowly turn items into other items.
namespace redev::quastel {

// Does the work of a crafting station. Five units of work turn one item into `_failureItem`. This is the
// result for every item, because there are no recipes.
class Crafter : public Component {
public:
    // The items in the station. An open panel shares them, because it may exist longer than the station.
    const std::shared_ptr<CrafterSaveData> Stores = std::make_shared<CrafterSaveData>();
    CrafterSaveData& SaveData = *Stores;
    std::string _title = "合成台";
    const Picture* Icon = nullptr;  // shown in the panel of the station
    float ProgressZeroToOne = 0;
    Method::Flags _Method = Method::None;
    std::shared_ptr<ItemData> _failureItem;  // the station turns every item into this one

    void Fields(FieldList& fields) override;

    void Craft(float number);  // does `number` units of work, if there is an item in the station
    void Stop();               // also resets the progress

private:
    void Craft();
    void Place(const std::shared_ptr<Item>& product);
};

// A station that works when the player presses the button on its panel.
class CraftingTable : public Component, public IInteract {
public:
    Ref<Crafter> _Crafter;
    Ref<Sprite> _spriteRenderer;

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return true; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override;
};

// A station that works by itself while its fuel burns. With more fuel it is faster; ten pieces of fuel give
// its full speed.
class Heater : public Component, public IInteract {
public:
    Ref<Crafter> _craftingTable;
    Ref<redev::Animator> _animator;  // needs the state "Hover" and the parameter "Working"
    Ref<Sprite> _spriteRender;
    std::vector<std::shared_ptr<ItemData>> _canBeBurned;
    float FirePowerRate = 0;  // from 0 to 1

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    bool Availible() const override { return _Activated; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override;

private:
    bool _Activated = false;
};

}  // namespace redev::quastel
