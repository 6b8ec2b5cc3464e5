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

// An item that animals eat. Each dropped item is a copy, so two kinds of food are compared by their keys.
class FoodData : public ItemData {
public:
    const Picture* FoodEffectIcon = nullptr;
    int Space = 2;
    float DurationInStomach = 20, ChewingDuration = 2;  // seconds
    float HealthRecover = 1, WillRecover = 1;
    std::string DescriptionInStomach = "胃裡的效果";
    std::string OwnEatingMsg;
    std::shared_ptr<BuffData> Buff;

    std::string EatingMsg();  // returns the food's own message or the usual one, translated
};

// Food in a stomach, and how much of it is digested.
struct FoodInStomach {
    std::shared_ptr<FoodData> Data;
    int Space = 0;
    float DurationInStomach = 0, ChewingTime = 0;  // seconds
    float Time = 0;                                // seconds for which this food has been digested
    int Number = 0;  // 1 for the first food that the stomach has received, 2 for the second one, and so on

    FoodInStomach() = default;
    explicit FoodInStomach(std::shared_ptr<FoodData> data);
};

// The food that an older animal has eaten, oldest first. Only the first food is digested, while the others
// wait. Only animals with a large stomach ever get hungry, because `rate` depends only on the size of the
// stomach, not on the food.
class Stomach {
public:
    static constexpr int MaxSpace = 20;
    static constexpr std::string_view NotEnoughtFull = "飽食度不足一半";

    int SpaceCapacity = 10;
    std::function<void(FoodInStomach&)> Comsumed;  // called when a food is completely digested

    bool Add(std::shared_ptr<FoodData> food);  // returns false if the stomach is full
    void Add(FoodInStomach food);
    void Update(float dt);
    void Clear() { _foods.clear(); }

    bool Contains(FoodData& food) const;
    float CurrentSpace() const;  // returns the used space; food takes less and less while it is digested
    float rate() const { return static_cast<float>(MaxSpace) / static_cast<float>(SpaceCapacity); }
    // returns true if the animal can mate; otherwise shows the player the reason
    bool CanBreed(const IHero* asking) const;

    int Count() const { return static_cast<int>(_foods.size()); }
    const FoodInStomach& operator[](int index) const { return _foods.at(static_cast<size_t>(index)); }

private:
    std::vector<FoodInStomach> _foods;
    int _eaten = 0;
};

}  // namespace redev::quastel
