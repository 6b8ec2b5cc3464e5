/*
 * Maps the state of a weapon to the texts and colors that pages show. The functions test for null
 * before they read the weapon, then whether it is locked or revealed, so that hidden details don't
 * reach the page. Whether it is crafted or can be crafted then selects among the remaining colors.
 */
#include "weapons/presentation.h"

#include "framework/text.h"
#include "progress/recipe_states.h"

namespace pellorin {
namespace {

constexpr std::string_view kNone = "--", kLocked = "???";  // untranslated

}  // namespace

std::string_view GetNameText(const WeaponData2Base* weapon) {
    // The returned view can point into the weapon's own name, so it must not outlive the weapon.
    return !weapon ? kNone : weapon->IsLocked() ? kLocked : std::string_view(weapon->Name);
}

std::string_view GetSlotText(const WeaponData2Base* weapon) {
    return weapon && weapon->IsRevealed() ? GetSlotName(weapon->WeaponSlot) : kLocked;
}

std::string GetExpText(const WeaponData2Base* weapon) {
    return std::string(!weapon              ? kNone
                       : weapon->IsLocked() ? kLocked
                                            : std::string_view(ToStringCache(weapon->ExpRequired)));
}

std::string GetDescriptionForUi(WeaponData2Base* weapon) {
    return weapon && weapon->IsRevealed() ? weapon->DescriptionFormated() : std::string(kNone);
}

bool WillShowIngredients(const WeaponData2Base* weapon) {
    return weapon && !weapon->IsCrafted() && weapon->IsRevealed() && weapon->Ingredients3.Count() > 0;
}

Color GetDetailColor(const WeaponData2Base* weapon) {
    return weapon && weapon->IsRevealed() ? RecipeStates::Known : RecipeStates::Unknown;
}

Color FrameColor(const WeaponData2Base* weapon) {
    // Crafted and craftable weapons share a frame color; IconColor tells them apart.
    return weapon && (weapon->IsCrafted() || weapon->CanCraft()) ? RecipeStates::Known
                                                                 : RecipeStates::UnavailableFrame;
}

Color IconColor(const WeaponData2Base* weapon) {
    // Tested first, so a locked weapon stays hidden even if it could be crafted.
    if (!weapon || weapon->IsLocked()) {
        return RecipeStates::Hidden;
    }
    return weapon->IsCrafted()  ? RecipeStates::Known
           : weapon->CanCraft() ? RecipeStates::NotPracticed
                                : RecipeStates::Unavailable;
}

}  // namespace pellorin
