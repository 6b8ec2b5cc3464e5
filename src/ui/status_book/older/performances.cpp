#include "ui/status_book/older/performances.h"

#include "framework/hierarchy.h"
#include "framework/timers.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "ui/chapter/key_item_pop_up.h"

namespace redev::quastel {
namespace {

// Seconds for which keys are ignored, so that the press that has started the cut-scene doesn't end it.
constexpr float kKeyDelay = 0.2f;

int makings = 0;  // number of dishes and weapons that are being made now

template <class Kind>
PerformanceBaseTimeline* PerformanceOf() {
    const Ref<Kind> kind = FindOnce<Kind>();
    return kind ? kind->Owner().template Get<PerformanceBaseTimeline>() : nullptr;
}

}  // namespace

void PerformanceBaseTimeline::Fields(FieldList& fields) {
    fields.Add("EndMark", EndMark).Add("Director", Director).Add("CanCancel", CanCancel);
}

CanvasGroup& PerformanceBaseTimeline::Cover() {
    if (!_cover) {
        _cover = Director->Owner().GetOrAdd<CanvasGroup>();
    }
    return *_cover;
}

void PerformanceBaseTimeline::Start() {
    EndMark->SetActive(false);
    Director->Owner().SetActive(false);
    Director->AtEnd = Director::Ending::Hold;
    Cover().BlocksPointer = false;
}

void PerformanceBaseTimeline::Play() {
    Canceled = false;
    _counter = kKeyDelay;
    EndMark->SetActive(false);
    Director->Owner().SetActive(false);  // so that the cut-scene starts at its beginning
    Director->Owner().SetActive(true);
    QSManager::Instance->SetPause(true);
    Cover().BlocksPointer = true;
    Playing = true;
}

void PerformanceBaseTimeline::Update(float) {
    _counter -= Time().UnscaledDelta;
    if (_counter > 0) {
        return;
    }
    if (CanCancel && !Done() && AnyKeyDown()) {
        End();
    }
    if (Done()) {
        Cover().BlocksPointer = false;
    }
}

void PerformanceBaseTimeline::End() {
    Director->Owner().SetActive(false);
    EndMark->SetActive(true);
    Canceled = true;
    Playing = false;
}

PerformanceBaseTimeline* CookPerformance::PerformanceBase() {
    return PerformanceOf<CookPerformance>();
}
PerformanceBaseTimeline* WeaponCraftingPerformance::PerformanceBase() {
    return PerformanceOf<WeaponCraftingPerformance>();
}

void FirstMaking::Begin() const {
    if (!Performance) {
        Count();
        return;
    }
    CoroutineProxy::Start([making = *this]() -> Routine {
        QSManager& game = *QSManager::Instance;
        const Ref<PerformanceBaseTimeline>& performance = making.Performance;
        ++makings;
        performance->CanCancel = game.UserData.*making.Seen;
        performance->Play();
        while (performance && !performance->Done()) {
            co_await NextFrame();
        }
        --makings;
        // If the scene was unloaded, the player has left the game, and nothing was made.
        if (performance) {
            if (!performance->Canceled) {
                making.Present();
            }
            game.UserData.*making.Seen = true;
        }
        if (!ImportantUIOpener::Showing()) {  // the pop-up ends the pause itself
            game.SetPause(false);
        }
        if (performance) {
            making.Count();
        }
    });
}

bool FirstMaking::IsUnderWay() {
    return makings > 0 || ImportantUIOpener::Showing();
}

}  // namespace redev::quastel
