/*
 * Turns recipes into rows of tab-separated cells and back, works out their products and release
 * state, looks up cookbook statuses and filters hero templates. Import relies on the strict cell
 * readers at the top. Cookbook::Find hands out copies, so a changed status reaches the cookbook
 * only through Update.
 */
#include "progress/older_recipes.h"

#include <algorithm>
#include <charconv>

#include "framework/text.h"
#include "host/base/log.h"
#include "host/scene/object.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kEnd = "end", kTrue = "True", kFalse = "False";

template <class T>
T ReadNumber(std::string_view cell) {
    T number{};
    const auto [end, error] = std::from_chars(cell.data(), cell.data() + cell.size(), number);
    // from_chars stops at the first character it can't use, so the end is checked too: "12x" would
    // otherwise pass as 12. For uint8_t, 256 is out of range and throws as well.
    if (error != std::errc{} || end != cell.data() + cell.size()) {
        throw std::invalid_argument("'" + std::string(cell) + "' isn't such a number");
    }
    return number;
}

bool ReadFlag(std::string_view cell) {
    if (!IsSameIgnoringCase(cell, kTrue) && !IsSameIgnoringCase(cell, kFalse)) {
        throw std::invalid_argument("'" + std::string(cell) + "' is neither True nor False");
    }
    return IsSameIgnoringCase(cell, kTrue);
}

std::string Write(bool flag) {
    return std::string(flag ? kTrue : kFalse);
}

}  // namespace

std::vector<std::shared_ptr<ItemData>> Recipe::Products() const {
    // With a result count of 2 and one by-product of count 3, this gives 5 pointers, the result's
    // first.
    std::vector<std::shared_ptr<ItemData>> products(Result.Count, Result.Data);
    for (const Item& item : ByProducts) {
        products.insert(products.end(), item.Count, item.Data);
    }
    return products;
}

bool Recipe::InBeta() const {
    auto isBeta = [](const auto& item) { return item && item->Beta; };
    return std::ranges::any_of(Ingredients, isBeta) || std::ranges::any_of(Products(), isBeta);
}

bool Recipe::QAPassed() const {
    return std::ranges::all_of(std::array{&QevQA, &PelkoQA, &VrunaQA},
                               [](const Comment* comment) { return comment->Vote == Vote::ReadyForSale; });
}

std::string Recipe::Export() const {
    return Join(std::array{Result.Name(), std::to_string(Result.Count), DescribedValue(RequiringSeconds).Text,
                           Write(HideInCookbookWhenLocked), Description, Write(InBeta()), QevQA.Export(),
                           PelkoQA.Export(), VrunaQA.Export(), std::string(kEnd)},
                "\t");
}

void Recipe::Import(std::string_view row) {
    LogMessage(row, AssetName);
    const std::vector<std::string_view> cells = Split(row, '\t');
    // Reads these cells into locals, so that a bad number or flag throws before any field changes.
    const auto count = ReadNumber<uint8_t>(cells.at(1));
    const auto seconds = ReadNumber<float>(cells.at(2));
    const bool hide = ReadFlag(cells.at(3));
    // at(8) throws if the row is too short, so the cells 7, 6 and 4 below need no check.
    VrunaQA.Import(cells.at(8));
    PelkoQA.Import(cells[7]);
    QevQA.Import(cells[6]);
    Description = cells[4];
    HideInCookbookWhenLocked = hide;
    RequiringSeconds = seconds;
    Result.Count = count;
}

RecipeStatus Cookbook::Find(Recipe& recipe) const {
    // An unknown recipe gets a default status that already points to it, because Update uses this
    // pointer as the key.
    return _statuses.Contains(&recipe) ? _statuses[&recipe] : RecipeStatus{.Recipe = &recipe};
}

void TransformPotionPair::RemoveOthers() {
    for (Ref<Component>& hero : Pairs) {
        if (hero && !As<IHero>(*hero)) {
            LogError(hero->Owner().Name() + " is not an IHero", hero->Owner().Path());
            hero = nullptr;
        }
    }
}

}  // namespace redev::quastel
