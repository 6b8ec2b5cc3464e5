/*
 * Gives the host the functions that build a battle's scenes, and fills the main one.
 * RegisterBattle stores BuildBattle and BuildNothing under scene names, so the objects of a battle
 * are made only when the host builds that scene. BuildBattle makes the pages, then the cover above
 * them, then the display, effects and recorders. On the way it calls SetPassingLayers, whose rules
 * apply to whole physics layers and not to single objects.
 */
#include "content/battle_scene.h"

#include "combat/damage_records.h"
#include "content/bosses/spell_card_looks.h"
#include "content/debug_scene.h"
#include "content/dishes/key_items.h"
#include "content/display/battle_hud.h"
#include "content/display/hints.h"
#include "content/display/result_screen_looks.h"
#include "content/hero/experience_orbs.h"
#include "content/hero/fight_looks.h"
#include "content/monsters/asset_scenes.h"
#include "content/music.h"
#include "content/older/menus/older_menus.h"
#include "content/older/old_forest.h"
#include "content/older/older_books.h"
#include "content/pages/menus.h"
#include "content/pages/performances_looks.h"
#include "content/pages/temple_pages.h"
#include "content/paper/slips.h"
#include "content/people/people.h"
#include "content/people/talking_window.h"
#include "content/stages/lying_things.h"
#include "content/wildlife/creatures.h"
#include "framework/layers.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "progress/achievements.h"
#include "scene/battle_runtime.h"

namespace content {
namespace {

// The cover has the higher order, so the cursor frame and the flying item are drawn over the pages
// too.
constexpr int kPagesOrder = 200, kCoverOrder = 300;  // above the canvases of stages

void BuildBattle(std::string_view) {
    redev::quastel::Step& steps = BuildPageSteps();
    host::Object& pages = host::CreateCanvas("CanvasPages", kPagesOrder).Owner();
    BuildTravel(pages, steps);
    AddQuestion(pages);
    host::Canvas& cover = host::CreateCanvas("CanvasCover", kCoverOrder);
    // The cover lies above the pages. If it or the cursor frame took the pointer, it would catch
    // clicks that are meant for the buttons below.
    cover.TakesPointer = false;
    host::Object& frame = host::CreateRect("CursorDefault", &cover.Owner()).Owner();
    Draw(frame, "ui/cursor", kCursorBorder).TakesPointer = false;
    AddFlyingItem(cover.Owner());
    BuildBattleHud();
    BuildSpeechBubble();
    BuildWhiteOut();
    BuildDamageNumbers();
    BuildHitSparks();
    BuildInteractionScanner();
    BuildAim();
    BuildExperience();
    BuildBossEffects();
    BuildBossHud();
    BuildOlderFights();
    BuildDrops();
    SetPassingLayers();
    BuildPerformances();
    BuildKeyItemPopUp();
    BuildMusicManager();
    BuildSoundMix();
    host::Object& records = host::CreateObject("DamageRecords");
    records.Add<redev::quastel::DPSRecorder>();
    records.Add<redev::quastel::AttackFormulaBeltList>();
    host::CreateObject("PlayTime").Add<pellorin::PlayTimeRecorder>();
}

// Lets the scene name "BattleManager" be loaded without adding a second set of battle objects.
void BuildNothing(std::string_view) {}

}  // namespace

void SetPassingLayers() {
    const auto pass = [](int a, int b) { host::SetLayersMeet(a, b, false); };
    // FallingLayer is for arrows and dead bodies, RollingLayer for the hero in a dash or a roll. Living
    // bodies don't stop them: arrows hurt with their attack instead, and a rolling hero must be able to get
    // behind a monster.
    for (int free : {redev::FallingLayer, redev::RollingLayer}) {
        pass(free, redev::BodyLayer);
        // Falling things also pass through one another and through a rolling hero. Two objects in
        // RollingLayer keep their setting, as that pair isn't listed.
        pass(free, redev::FallingLayer);
    }
    // Dropped things and monsters pass through each other, and through the hero and animals.
    for (int free : {redev::DropLayer, redev::OlderMonsterLayer, redev::MonsterLayer}) {
        // These 18 calls cover 15 different pairs: Drop with Monster, for example, comes up again
        // as Monster with Drop, which changes nothing. Layers that aren't in the list keep their
        // settings, so a new layer for monsters must be added to both lists.
        for (int other : {redev::BodyLayer, redev::FallingLayer, redev::DropLayer, redev::OlderMonsterLayer,
                          redev::MonsterLayer, redev::RollingLayer}) {
            pass(free, other);
        }
    }
}

void RegisterBattle() {
    // Callers get the component through this function, so they needn't know its concrete type.
    pellorin::BattleRuntime::Make = [](pellorin::AssetManager& assets, host::Object& owner) {
        return std::make_shared<pellorin::BattleManager2Component>(assets, owner);
    };
    host::RegisterScene("BattleManagerPelko2", BuildBattle);
    RegisterNewerHud();
    RegisterDebug();
    RegisterMonsterAssets();
    RegisterSpellCards();
    RegisterConversations();
    RegisterChapterBooks();
    RegisterOlderMenus();
    RegisterOldForest();
    host::RegisterScene("BattleManager", BuildNothing);
}

}  // namespace content
