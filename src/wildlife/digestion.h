#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "progress/item_data.h"
#include "progress/older_lists.h"

namespace redev {
class IHero;
}

namespace redev::quastel {

// An item that a creature eats. Each drop has its own copy of the item, so foods are compared by their keys.
class FoodData : public ItemData {
public:
    const Picture* FoodEffectIcon = nullptr;
    int Space = 2;
    float DurationInStomach = 20, ChewingDuration = 2;  // seconds
    float HealthRecover = 1, WillRecover = 1;
    std::string DescriptionInStomach = "胃裡的效果";
    std::string OwnEatingMsg;
    std::shared_ptr<BuffData> Buff;

    std::string EatingMsg();  // the food's own message, or the usual one; translated
};

// A food in a stomach, and how far it is digested.
struct FoodInStomach {
    std::shared_ptr<FoodData> Data;
    int Space = 0;
    float DurationInStomach = 0, ChewingTime = 0;  // seconds
    float Time = 0;                                // seconds for which the food has been digested
    int Number = 0;                                // its number among all foods that this stomach has eaten

    FoodInStomach() = default;
    explicit FoodInStomach(std::shared_ptr<FoodData> data);
};

// The foods that an older creature has eaten, in that order. Only the first one is digested; those behind it
// wait. `rate`, which decides about hunger, depends only on the stomach's size, so only creatures with a
// large stomach ever get hungry.
class Stomach {
public:
    static constexpr int MaxSpace = 20;
    static constexpr std::string_view NotEnoughtFull = "飽食度不足一半";

    int SpaceCapacity = 10;
    std::function<void(FoodInStomach&)> Comsumed;  // called when a food is digested

    bool Add(std::shared_ptr<FoodData> food);  // returns false if the stomach is full
    void Add(FoodInStomach food);
    void Update(float dt);
    void Clear() { _foods.clear(); }

    bool Contains(FoodData& food) const;
    float CurrentSpace() const;  // a food takes less space as it is digested
    float rate() const { return static_cast<float>(MaxSpace) / static_cast<float>(SpaceCapacity); }
    bool CanBreed(const IHero* asking) const;  // shows the player the reason if it can't

    int Count() const { return static_cast<int>(_foods.size()); }
    const FoodInStomach& operator[](int index) const { return _foods.at(static_cast<size_t>(index)); }

private:
    std::vector<FoodInStomach> _foods;
    int _eaten = 0;
};

}  // namespace redev::quastel
