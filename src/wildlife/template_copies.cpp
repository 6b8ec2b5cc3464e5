/*
 * Fills scenes with copies of a template and spreads the ranges of bullets. CopyCats::Clear only
 * destroys copies; CopyCat::Update then finds its reference empty and makes the next one.
 */
#include "wildlife/template_copies.h"

#include "framework/hierarchy.h"
#include "host/base/random.h"

namespace redev::quastel {

void CopyCat::Update(float) {
    if (!Clone) {
        Clone = CopyAt(*Target, Owner().Position());
        Clone->SetParent(&Owner(), false);
        Freeze(*Clone);
    }
}

void CopyCats::Fields(FieldList& fields) {
    fields.Add("Cats", Cats).Method("Clear", &CopyCats::Clear);
}

void CopyCats::Clear() {
    for (const Ref<CopyCat>& cat : Cats) {
        // An entry may be null, and a CopyCat has no copy before its first update.
        if (cat && cat->Clone) {
            Destroy(cat->Clone.Get());
        }
    }
}

void DistanceRandomize::Fields(FieldList& fields) {
    fields.Add("Noize", Noize).Method("Randomize", &DistanceRandomize::Randomize);
}

void DistanceRandomize::Start() {
    std::vector<Bullet*> bullets;
    Owner().CollectBelow(bullets, true);
    _bullset.assign(bullets.begin(), bullets.end());
}

void DistanceRandomize::Randomize() {
    // The base is read before the loop, because the loop changes the first bullet too. With a base
    // of 4, a Noize of 0.3 and a random value of 0.5 a bullet gets 4.15.
    const float distance = _bullset.empty() ? 0 : _bullset.front()->Distance;
    for (const Ref<Bullet>& bullet : _bullset) {
        bullet->Distance = distance + RandomValue() * Noize;
    }
}

}  // namespace redev::quastel
