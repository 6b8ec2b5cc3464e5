#pragma once

#include <memory>
#include <vector>

namespace pellorin {

class CuisineData;

// Decides whether menus recommend a dish. They recommend dishes that fit the hero's weapons and his other
// dishes. An IRecommendingScore rates how well a dish fits.
class IRecommend {
public:
    virtual ~IRecommend() = default;
    virtual bool IsRecommended() const = 0;
};

// --- Recommendations that no dish uses ---

// Recommends the dish if all elements of the list do, or if the list is empty.
class IfRecommands : public IRecommend {
public:
    std::vector<std::shared_ptr<IRecommend>> List;

    explicit IfRecommands(std::vector<std::shared_ptr<IRecommend>> list = {}) : List(std::move(list)) {}
    bool IsRecommended() const override;
};

// Recommends the dish if a certain other dish is in the stomach.
class HadCuisine : public IRecommend {
public:
    explicit HadCuisine(CuisineData& dish) : _dish(dish) {}
    bool IsRecommended() const override;

private:
    CuisineData& _dish;
};

// Recommends the dish if the hero has a chain that he can throw.
class EquipingChain : public IRecommend {
public:
    bool IsRecommended() const override;
};

// Recommends the dish if the hero has a weapon with charged attacks.
class CanCharge : public IRecommend {
public:
    bool IsRecommended() const override;
};

}  // namespace pellorin
