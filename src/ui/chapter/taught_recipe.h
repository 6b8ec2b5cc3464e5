#pragma once

#include <memory>
#include <string_view>

#include "engine/input_state.h"
#include "progress/older_recipes.h"
#include "ui/framework/scene_loader.h"

namespace redev::quastel::UI {

// Shows the cookbook in a stage, at a recipe that somebody teaches the hero. The game is paused until the
// player has read it.
class TaughtRecipe : public pellorin::UserInputState {
public:
    static constexpr std::string_view SceneName = "Cookbook";

    explicit TaughtRecipe(std::shared_ptr<Recipe> recipe);

    // Waits until no page is open and nobody talks, and then opens the cookbook.
    static void Open(std::shared_ptr<Recipe> recipe);

    void Enter(pellorin::MainEngine& engine) override;
    void Update(float dt, pellorin::MainEngine& engine) override;
    void Exit() override;

private:
    SceneLoader _book{SceneName}, _monsterIcons{"MonsterIcons"};
    std::shared_ptr<Recipe> _recipe;  // null after the book has shown the recipe
    // The stage in which the book was opened. If this stage ends before the book is loaded, the book isn't
    // shown.
    Ref<Scene> _stage;
};

}  // namespace redev::quastel::UI
