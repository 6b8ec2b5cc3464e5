#pragma once

#include <memory>
#include <vector>

namespace pellorin {

class CuisineData;

// Whether a dish suits the hero's weapons and dishes. An IRecommendingScore says how well it does, for menus.
class IRecommend {
public:
    virtual ~IRecommend() = default;
    virtual bool IsRecommended() const = 0;
};

// --- Recommendations that no dish uses ---

// Recommends the dish if every element of the list does, or if the list is empty.
class IfRecommands : public IRecommend {
public:
    std::vector<std::shared_ptr<IRecommend>> List;

    explicit IfRecommands(std::vector<std::shared_ptr<IRecommend>> list = {}) : List(std::move(list)) {}
    bool IsRecommended() const override;
};

// Recommends the dish if another one is in the stomach.
class HadCuisine : public IRecommend {
public:
    explicit HadCuisine(CuisineData& dish) : _dish(dish) {}
    bool IsRecommended() const override;

private:
    CuisineData& _dish;
};

// Recommends the dish if the hero carries a chain to throw.
class EquipingChain : public IRecommend {
public:
    bool IsRecommended() const override;
};

// Recommends the dish if the hero carries a weapon with charged attacks.
class CanCharge : public IRecommend {
public:
    bool IsRecommended() const override;
};

}  // namespace pellorin
