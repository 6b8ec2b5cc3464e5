#include "scene/battle_contents.h"

#include <algorithm>
#include <utility>

#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/main_engine.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"
#include "scene/camera_tunnels.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/framework/page_registry.h"
#include "ui/status_book/ui_pages.h"
#include "world/key_item_pickup.h"

namespace pellorin {
namespace {

constexpr std::string_view kCover = "CanvasCover";
constexpr Vec3 kHidingPlace{34534636, 34534636, 0};

// While the hero is locked in an arena, makes a key item pale, and prevents him from picking it up. Otherwise
// the panel for the new item would cover the fight.
class PaleInFights : public Component {
public:
    void Update(float) override {
        const bool lies = !DetainCamera::IsHeroLockedIn();
        if (std::exchange(_lies, lies) == lies) {
            return;
        }
        Color& tint = Owner().Get<Sprite>()->Tint;
        tint = tint.WithAlpha(lies ? 1 : kPaleAlpha);
        Owner().Get<Collider>()->SetEnabled(lies);
        for (Object* shine : Owner().Children()) {
            shine->SetActive(lies);
        }
    }

private:
    static constexpr float kPaleAlpha = 0.35f;

    bool _lies = true;
};

// Places the key items in the stage. The sprite of each marker decides which item it is. If the player
// already has the item, the marker is hidden.
void CollectImportantItems() {
    for (Object* marker : FindTagged("[ImportantItem]", false)) {
        Sprite* look = marker->Get<Sprite>();
        ImportantItem2* item = look && look->Image ? ImportantItem2::FindBySprite(look->Image) : nullptr;
        if (!look || !look->Image) {
            continue;
        }
        if (!item) {
            LogError("no key item looks like this", marker->Path());
        } else if (UserStatus::Current().ImportantItems.Contains(item)) {
            marker->SetActive(false);
        } else {
            PlaceImportantItem(*item, *look);
            marker->Add<PaleInFights>();
        }
    }
}

// Copies the templates of the pages. Each new copy is drawn behind the others.
void PlaceTemplates(Object& canvas, const AssetManager& assets) {
    const std::vector<IPage*> pages = UiPages::Instance().All();
    for (const Ref<Object>& original : assets.UIAssets) {
        const bool isBound = std::ranges::find(pages, original->Name(), &IPage::RootPath) != pages.end();
        if (isBound) {
            Object& page = Copy(*original, &canvas);
            page.SetName(original->Name());
            page.SetSiblingIndex(0);
        }
    }
}

}  // namespace

void BattleManager2::Awake() {
    // The battle's scene may already be loading, if the hero has left the previous stage in its first frame.
    if (!FindScene(BattleManagerPelko2) && !IsSceneRequested(BattleManagerPelko2)) {
        LoadSceneBeside(BattleManagerPelko2);
    }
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
    SpawnersUpdater.Collect();
    CollectImportantItems();
    Interactables::Current->CollectStopsAndTalkers();
    if (Object* frame = (*cover)->Find("CursorDefault")) {
        UINavigatorCursor::Instance().CursorDefault = frame->Get<Rect>();
        frame->SetPosition(kHidingPlace);
        UINavigatorCursor::Hide();
    }
    CanvasRoot = *pages;
    PlaceTemplates(**pages, *engine.AssetManager);
    UIPagesBase::Initialize(**pages, engine, UiPages::Instance().All());
}

}  // namespace pellorin
