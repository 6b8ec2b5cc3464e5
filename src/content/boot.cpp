/*
 * Builds the first scenes of the program and the assets that the whole game shares. BuildEntrance
 * makes a camera and, if no engine exists yet, a GameEntry that receives the result of MakeAssets.
 * BuildLogo prepares the stops, shows the title's scenery and adds LogoEnd, which counts the time
 * and then loads "_title". RegisterBoot only ties these builders to their scene names.
 */
#include "content/boot.h"

#include "components/game/music.h"
#include "content/dishes/item_icons.h"
#include "content/dishes/key_items.h"
#include "content/display/hints.h"
#include "content/display/lasting_canvas.h"
#include "content/hero/effect_templates.h"
#include "content/hero/fight_looks.h"
#include "content/hero/hero_clips.h"
#include "content/hero/hero_template.h"
#include "content/maps/stage_names.h"
#include "content/older/older_books.h"
#include "content/older/older_lists.h"
#include "content/pages/buff_shop_looks.h"
#include "content/pages/controllers.h"
#include "content/pages/key_schemes.h"
#include "content/pages/menus.h"
#include "content/pages/status_book_looks.h"
#include "content/pages/stop_list_looks.h"
#include "content/pages/teleport_page_looks.h"
#include "content/pages/title_pages.h"
#include "content/pages/title_stage.h"
#include "content/paper/region.h"
#include "content/stages/stop_neighbours.h"
#include "content/weapons/bullets.h"
#include "content/wildlife/creatures.h"
#include "engine/asset_manager.h"
#include "engine/game_entry.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "host/sound/bus_group.h"
#include "progress/game_manager.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

// Fills one AssetManager in two ways: some helpers return a value that is stored here, others take
// the manager and write into it themselves.
std::shared_ptr<pellorin::AssetManager> MakeAssets() {
    auto assets = std::make_shared<pellorin::AssetManager>();
    assets->StunFx = MakeStunStars();
    assets->WoundSigns = MakeWoundSigns();
    MakeShieldMasks(*assets);
    MakeBullets(*assets);
    // Must exist before the next lines, which set its members through this pointer.
    assets->QSManager = std::make_shared<redev::QSManager>();
    assets->QSManager->InputScenarioDecider = MakeKeySchemes();
    assets->QSManager->HeroAnimations = MakeHeroAnimations();
    // Stores the function itself, not its result as in the two lines above, so this line doesn't
    // build the lists yet.
    assets->QSManager->MakeOlderLists = MakeOlderLists;
    assets->HeroStunHint = MakeStunHint();
    assets->vacuumFx = MakeVacuumFx();
    assets->HeroFaction = &HeroSide();
    // The result of Find is dereferenced unchecked, so whoever renames a part of the hero's
    // template must change this path as well.
    assets->heroAnimator = *HeroTemplate().Find("FaceRoot/Shaker/HeroAnimator");
    // The groups and the snapshot below are added to this mixer, so it has to be made first.
    assets->AudioMixer = std::make_shared<host::Mixer>();
    host::JoinBus(
        redev::quastel::BGMManager::MasterBusMusic,
        assets->AudioMixer->AddGroup("Music", redev::quastel::BGMManager::PlayerMusicVolumeControl));
    // The snapshot finds its group by name, so "Music" must stay the same as in AddGroup above.
    assets->AudioMixer->AddSnapshot({"Quieter music", {{"Music", -3}}});
    assets->UINavigating = "event:/UISfx/CursorMove";
    assets->UINavigatingConfirm = "event:/UISfx/ButtonConfirm";
    assets->UINavigatingCancel = "event:/UISfx/ButtonCancel";
    assets->soundFxOutput =
        assets->AudioMixer->AddGroup("SoundFx", redev::quastel::BGMManager::PlayerSoundVolumeControl);
    assets->autoAsset.canvasRoot = MakeLastingCanvas();
    assets->autoAsset.uiPopMessage = MakePopMessage();
    MakeHealthSouls(*assets);
    MakeCorpse(*assets);
    assets->sceneNameMapper = OlderStageNames();
    // Takes the stage names from the table, so a stage that is added there needs no second entry
    // here.
    for (const auto& [name, stage] : pellorin::SceneData2::Table()) {
        assets->AllScenses.emplace_back(name);
    }
    assets->teleportingStopsScreenshots = StopSnaps();
    MakeHints(*assets);
    MakeItemIcons(*assets);
    MakeKeyItemLooks(*assets);
    MakeMenus(*assets);
    MakeOlderBooks(*assets);
    assets->autoAsset.uiAsset.buffShop = MakeBuffShop();
    assets->autoAsset.uiAsset.telportingUI = MakeStopList();
    assets->autoAsset.uiAsset.status = MakeStatusBook();
    MakeTitlePages(*assets);
    assets->autoAsset.uiAsset.joystickDecective = MakePadPage();
    assets->joystickButtons = PadButtons();
    return assets;
}

void BuildEntrance(std::string_view) {
    // Comes before the check below, so that the scene has a camera even when it is loaded again.
    host::CreateObject("Camera").Add<host::Camera>();
    if (pellorin::MainEngine::Instance()) {
        return;  // the game has already begun, and this scene was only loaded again: nothing to do
    }
    // The right side of an assignment is evaluated first, so all assets are finished before the
    // GameEntry object is created. Code in MakeAssets therefore can't rely on that object.
    host::CreateObject("GameEntry").Add<pellorin::GameEntry>().assetManager = MakeAssets();
}

// Loads the title screen a short time after the logo. Both are shown in front of the same scenery.
class LogoEnd : public host::Component {
public:
    void Update(float dt) override {
        constexpr float kLogoTime = 0.3f;  // seconds
        _time += dt;
        // With frames of 0.125 seconds the sums are 0.125, 0.25 and 0.375, so the third frame
        // loads the title.
        if (_time > kLogoTime) {
            host::LoadScene("_title");
            // Without this, each later frame would ask for the title again while this object still
            // exists.
            SetEnabled(false);
        }
    }

private:
    float _time = 0;
};

void BuildLogo(std::string_view) {
    SetStopNeighbours();  // called here and not earlier, because it reads the game's tables
    BuildTitleStage().Add<LogoEnd>();
}

}  // namespace

void RegisterBoot() {
    host::RegisterScene("NewEntrance", BuildEntrance);
    host::RegisterScene("_logo", BuildLogo);
    RegisterItemIcons();
    RegisterTitle();
}

}  // namespace content
