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

// --- No dish has one of these ---

// Several recommendations at once; without any the dish suits.
class IfRecommands : public IRecommend {
public:
    std::vector<std::shared_ptr<IRecommend>> List;

    explicit IfRecommands(std::vector<std::shared_ptr<IRecommend>> list = {}) : List(std::move(list)) {}
    bool IsRecommended() const override;
};

// Another dish is in the stomach.
class HadCuisine : public IRecommend {
public:
    explicit HadCuisine(CuisineData& dish) : _dish(dish) {}
    bool IsRecommended() const override;

private:
    CuisineData& _dish;
};

// The hero carries a chain to throw.
class EquipingChain : public IRecommend {
public:
    bool IsRecommended() const override;
};

// The hero carries a weapon whose blows can be held back.
class CanCharge : public IRecommend {
public:
    bool IsRecommended() const override;
};

}  // namespace pellorin
