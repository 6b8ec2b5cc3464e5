#include "wildlife/cattle_species.h"

#include <algorithm>

#include "host/scene/scene.h"

namespace redev::quastel {
namespace {

template <class T>
int Breeding(const std::vector<Ref<Component>>& herd) {
    return static_cast<int>(std::ranges::count_if(herd, [](const Ref<Component>& one) {
        const auto* found = dynamic_cast<const T*>(one.Get());
        return found && found->CanBreed();
    }));
}

}  // namespace

MatureCattleSpecies& MatureCattleSpecies::FindOrCreate() {
    if (auto* found = FindFirst<MatureCattleSpecies>()) {
        return *found;
    }
    auto& made = CreateObject("MatureCattleSpecies").Add<MatureCattleSpecies>();
    made.Species = redev::Species::BullFamily;
    made.Kind = "Cattle";
    return made;
}

int MatureCattleSpecies::GetCurrenPopulation() const {
    const int cows = Breeding<Cow>(Instances), bulls = Breeding<Bull>(Instances);
    return cows > 0 && bulls > 0 ? cows + bulls : 0;
}

}  // namespace redev::quastel
