#include "content/battle_scene.h"

#include "bullets/rigid_bullets.h"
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
#include "hero/walking.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "monsters/ground_mover.h"
#include "progress/achievements.h"
#include "scene/battle_runtime.h"
#include "wildlife/creature_utility.h"

namespace content {
namespace {

constexpr int kPagesOrder = 200, kCoverOrder = 300;  // above the canvases of stages

void BuildBattle(std::string_view) {
    redev::quastel::Step& steps = BuildPageSteps();
    host::Object& pages = host::CreateCanvas("CanvasPages", kPagesOrder).Owner();
    BuildTravel(pages, steps);
    AddQuestion(pages);
    host::Canvas& cover = host::CreateCanvas("CanvasCover", kCoverOrder);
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
    LetBodiesPass();
    BuildPerformances();
    BuildKeyItemPopUp();
    BuildMusicManager();
    BuildSoundMix();
    host::Object& records = host::CreateObject("DamageRecords");
    records.Add<redev::quastel::DPSRecorder>();
    records.Add<redev::quastel::AttackFormulaBeltList>();
    host::CreateObject("PlayTime").Add<pellorin::PlayTimeRecorder>();
}

void BuildNothing(std::string_view) {}

}  // namespace

void LetBodiesPass() {
    using redev::quastel::BodyColliderLayerManager;
    using redev::quastel::CreatureUtility;
    using redev::quastel::newtype::GroundMover;
    const auto pass = [](int a, int b) { host::SetLayersMeet(a, b, false); };
    // Corpses.
    pass(CreatureUtility::LayerCreature, CreatureUtility::LayerRolling);
    pass(CreatureUtility::LayerRolling, CreatureUtility::LayerRolling);
    // The hero's, in a dash or a roll: through creatures and monsters alike, or he couldn't get behind them.
    pass(CreatureUtility::LayerCreature, BodyColliderLayerManager::kRollingLayer);
    pass(CreatureUtility::LayerRolling, BodyColliderLayerManager::kRollingLayer);
    // Arrows, which strike creatures with their attack: their bodies stop none before it.
    pass(CreatureUtility::LayerCreature, pellorin::BulletRigidBody::kLayer);
    pass(CreatureUtility::LayerRolling, pellorin::BulletRigidBody::kLayer);
    // What lies about, and monsters, newer and older.
    constexpr int kMonsterLayer = 14;
    for (int free : {kDropLayer, GroundMover::kWalkingLayer, kMonsterLayer}) {
        for (int other :
             {CreatureUtility::LayerCreature, CreatureUtility::LayerRolling, kDropLayer,
              GroundMover::kWalkingLayer, kMonsterLayer, BodyColliderLayerManager::kRollingLayer}) {
            pass(free, other);
        }
    }
}

void RegisterBattle() {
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
