/*
 * Resolves stored paths to objects at the moment of use, either below a given template or below
 * the figure of the current hero.
 */
#include "components/game/path.h"

#include <stdexcept>

#include "framework/game_side.h"
#include "host/base/log.h"

namespace pellorin {

Object* RelativeToPrefab::GetChild(Object& prefab) const {
    Object* child = prefab.Find(Path);
    if (!child) {
        LogWarning("Path:" + Path + " not found in transform:" + prefab.Name(), prefab.Path());
    }
    return child;
}

Object* RelativeToHeroAnimator::GetChild(Object&) const {
    // The figure is fetched anew for each call, and a missing hero or figure counts as a missing
    // object.
    Object* figure = IHero::Instance ? IHero::Instance->Figure() : nullptr;
    Object* child = figure ? figure->Find(Path) : nullptr;
    if (!child) {
        throw std::out_of_range("there is no '" + Path + "' below the hero's animator");
    }
    return child;
}

bool RelativeToHeroAnimator::CanGetChild(Object&) const {
    Object* figure = IHero::Instance ? IHero::Instance->Figure() : nullptr;
    return figure && figure->Find(Path);
}

}  // namespace pellorin
