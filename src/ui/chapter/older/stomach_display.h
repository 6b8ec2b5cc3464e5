#pragma once

#include <unordered_map>

#include "framework/pools.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "wildlife/digestion.h"

// Food that the older hero has eaten falls into an image of his stomach, and stays there until it is
// digested.
namespace redev::quastel::StomachUI {

class Food : public Component {
public:
    Ref<Sprite> Renderer;

    void Fields(FieldList& fields) override { fields.Add("Renderer", Renderer); }
    void Initialize(const FoodInStomach& food, Vec2 mouth);
};

class StomachManager : public Component {
public:
    ComponentsPool<Food> FoodPool;
    Ref<Object> MouthPosition;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    void Refresh(const Stomach& stomach);

    std::unordered_map<int, Ref<Food>> _shown;  // the visible food, by its number in the stomach
    float _counter = 0;                         // seconds until the next update
};

}  // namespace redev::quastel::StomachUI
