/*
 * Connects a cooking station in a stage to the cooking menu; SetCollider must run first, because
 * it creates the hint that Enter and Exit use without a check, and the component that keeps the
 * mark for new dishes up to date.
 */
#include "scene/cooking_stations.h"

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "engine/asset_manager.h"
#include "host/sound/sound.h"
#include "ui/remake/cooking_page.h"

namespace pellorin {
namespace {

class NewHintUpdate : public Component {
public:
    Ref<Animator> NewHint;
    int Chapter = 0;  // whose dishes it tells of

    void Update(float) override {
        // `at` throws if the chapter doesn't exist.
        const bool anyNew = std::ranges::any_of(CuisineData::Chapters.at(Chapter), &INewArrival::IsNewArrival);
        // Compares with the present state first, so that SetActive is called only when the mark
        // has to change.
        if (NewHint && NewHint->Owner().ActiveSelf() != anyNew) {
            NewHint->Owner().SetActive(anyNew);
        }
    }
};

}  // namespace

void OpenCookChapterBase::SetCollider(Collider& collider) {
    _collider = &collider;
    Object& station = collider.Owner();
    const AssetManager* assets = AssetManager::Instance;
    _hint.emplace(station, assets ? assets->Interactee.CuisineUIHintSprite : nullptr);
    auto& mark = station.Add<NewHintUpdate>();
    mark.NewHint = UIOpenerComponent::CreateOrGetNewHint(station);
    mark.Chapter = _newOf;
}

void OpenCookChapterBase::Enter(MainEngine& engine) {
    _hint->Enter(engine);
}

void OpenCookChapterBase::Exit() {
    _hint->Exit();
}

void OpenCookChapterBase::Interact(MainEngine& engine) {
    CookingUiRemake::OpenInField(engine, _chapter);
}

void UiOpener::Enter(MainEngine& engine) {
    OpenCookChapterBase::Enter(engine);
    // Needs the collider from SetCollider, since the sound plays at the station's position.
    PlayOnce(CuisineUiOpenerSfx, _collider->Owner().Position().XY());
}

}  // namespace pellorin
