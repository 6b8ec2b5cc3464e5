#include "scene/battle_contents.h"

#include <algorithm>

#include "engine/dialogue_boxes.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "scene/battle_runtime.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/page_registry.h"

namespace pellorin {
namespace {

constexpr std::string_view kCover = "CanvasCover";
constexpr Vec3 kFarAway{34534636, 34534636, 0};

}  // namespace

void BattleManager2::Awake() {
    LoadSceneBeside(BattleManagerPelko2);
}

void BattleManager2::Init(BattleManager2Component& runtime, MainEngine& engine) {
    const auto roots = runtime.Owner().InScene().Roots();
    auto pages = std::ranges::find_if(roots, [](const Object* root) {
        const Canvas* canvas = root->Get<Canvas>();
        return canvas && canvas->TakesPointer && root->Find("DiaBox");
    });
    auto cover = std::ranges::find(roots, kCover, &Object::Name);
    if (pages == roots.end() || cover == roots.end()) {
        LogError("the battle's scene lacks its pages or its cover");
        return;
    }
    BattleManager2Ui::Instance().Init(**cover);
    ConfirmingDiaBox::Instance().Init(*(*pages)->Find("DiaBox"));
    // PENDING: spawners and key items
    Interactables::Current->CollectStopsAndTalkers();
    if (Object* frame = (*cover)->Find("CursorDefault")) {
        UINavigatorCursor::Instance().CursorDefault = frame->Get<Rect>();
        frame->SetPosition(kFarAway);
        UINavigatorCursor::Hide();
    }
    CanvasRoot = *pages;
    // PENDING: the pages of the status book and of the chapters
    UIPagesBase::Initialize(**pages, engine, {});
}

}  // namespace pellorin
