/*
 * Switches the sprite of a telephone prop on and off, depending on where a group's friends are.
 * `AddTelephone` places the prop and gives its sprite to a component on the group. This component
 * decides anew in each `LateUpdate`, so no other code here has to announce that friends come or
 * go.
 */
#include "content/people/telephone.h"

#include <algorithm>

#include "content/paper/figure.h"
#include "content/people/company.h"
#include "content/people/whereabouts.h"
#include "dialogue/bubble_talkers.h"
#include "host/drawing/sprite.h"
#include "world/one_of_each.h"
#include "world/simmer.h"

namespace content {
namespace {

// Looks only at direct children. A child with a disabled sprite or an inactive object counts as
// absent.
bool IsAnybodyAt(const host::Object& company) {
    return std::ranges::any_of(company.Children(), [](const host::Object* child) {
        const auto* figure = child->Get<host::Sprite>();
        return figure && figure->Enabled() && child->ActiveSelf();
    });
}

// Shows a telephone while the friends of this group (`Company`) are somewhere else and have nothing new to
// say. This component is on the group's object.
class Telephone : public host::Component {
public:
    host::Ref<host::Sprite> Picture;

    void LateUpdate(float) override {
        const host::Sprite* somebody = redev::quastel::OneOfEach::CurrentFigureOf(Owner());
        // Without a current figure this is false, so no telephone appears.
        const bool isElsewhere = somebody && somebody->Owner().Parent() != &Owner();
        Picture->SetEnabled(isElsewhere && NeedsNoFriendsAt(Owner()) && !HasLeft(Owner()));
    }
    void OnDisable() override {
        // `LateUpdate` doesn't run while the component is disabled, so the telephone would
        // otherwise stay visible.
        if (Picture) {
            Picture->SetEnabled(false);
        }
    }
};

}  // namespace

bool NeedsNoFriendsAt(const host::Object& place) {
    const auto* company = place.Get<Company>();
    return company && company->HasPlayerHeardAll() && !IsAnybodyAt(place) &&
           !place.Get<redev::quastel::Simmer>() && !place.Get<redev::quastel::BubbleTalker>();
}

void AddTelephone(host::Object& company) {
    if (company.Get<Telephone>()) {
        return;
    }
    const host::Object* hers = company.Find("simmer");
    // Without a "simmer" child, the group needs at least one other child, whose position is used.
    const host::Vec2 place = (hers ? *hers : *company.Child(0)).Position().XY();
    host::Object& telephone =
        PlaceProp(hers ? "prop/can_telephone" : "prop/soup_telephone", place, kPersonOrder);
    auto& stands = company.Add<Telephone>();
    stands.Picture = telephone.Get<host::Sprite>();
    stands.Picture->SetEnabled(false);
}

}  // namespace content
