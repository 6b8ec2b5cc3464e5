// "DishCard": the panel that describes an older dish, by itself. F1 shows the next dish.

#include "content/older/menus/notebook.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "state.h"

namespace {

using host::Object;
using host::Ref;
using redev::quastel::BuffBook::BuffRecipeDescriber;

// Sits on an object of its own, not on the card's, so switching the card off doesn't touch the
// object that listens for the key. Build has to set Card before the first key press, because
// Update uses it unchecked.
class Leafing : public host::Component {
public:
    Ref<BuffRecipeDescriber> Card;

    void Update(float) override {
        if (!host::KeyDown(host::KeyCode::F1)) {
            return;
        }
        const auto& dishes = redev::QSManager::Instance->OlderLists->AllBuffRecipes;
        // The index is taken before it is raised, and wraps round: with three dishes, four presses
        // show 0, 1, 2 and 0 again. The list mustn't be empty, since its size is the divisor.
        Card->Data = dishes[_next++ % dishes.Count()];
        // Data has to be set before this, so that whatever the card does on becoming active finds
        // the new dish.
        Card->Owner().SetActive(false);
        Card->Owner().SetActive(true);
    }

private:
    int _next = 0;
};

void Build(std::string_view) {
    Object& canvas = host::CreateCanvas("Canvas").Owner();
    content::Draw(content::Add(canvas, "Paper", {460, 30}, {580, 660}), "ui/slip", content::kSlipBorder);
    Object& page = content::Add(canvas, "Card", {500, 60}, content::kNotebookPage);
    auto& card = page.Add<BuffRecipeDescriber>();
    card.Icon = content::Draw(content::Add(page, "Icon", {190, 20}, {120, 120}), "ui/dish_unknown");
    card.Name = content::AddLabel(page, "Name", {0, 150}, {490, 50}, {}, 30, host::TextAlign::Center);
    card.Description = content::AddParagraph(page, "Description", {5, 210}, {490, 100});
    card.Components = content::AddParagraph(page, "Components", {5, 320}, {490, 100}, 18);
    card.IngredientsUICookbook = content::AddIngredients(page, {0, 430}, 3);
    card.IngredientsUICookbook->Hide = false;
    host::CreateObject("Leafing").Add<Leafing>().Card = card;
}

const player::BeforeGame kScene([] { host::RegisterScene("DishCard", Build); });

const player::StateSection kCard("dish_card", [] {
    // In scenes without such a card the section stays empty.
    const auto* card = host::FindFirst<BuffRecipeDescriber>();
    host::Json state;
    if (card) {
        state.Add("name", card->Name->Words);
        state.Add("says", card->Components->Words);
    }
    return state;
});

}  // namespace
