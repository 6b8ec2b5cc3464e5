/*
 * Turns the last position and velocity of a bullet into a rotated effect, and the place of an
 * effect's part into a new shot.
 */
#include "bullets/shot_effects.h"

#include "framework/geometry.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"

namespace pellorin {

void FletchingFx::End(BulletHellManager&, const BulletPara& bullet) {
    const auto item = _fx->Launch(bullet.Position);
    if (item && item->Transform) {
        item->Transform->SetAngles({0, 0, redev::Degree(bullet.Velocity) + _offset});
    }
}

void FletchingFx::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(*_fx);
}

void FxBulletEmitter::Callback(Fx& fx, FxItem&, Object& part) {
    // Installed on first use, because the monster whose prefab it needs comes with `fx`.
    if (!_emitter->IsInstalled()) {
        _emitter->Install(*fx.Monster->Asset.Prefab, false);
    }
    _emitter->Launch(BulletHellFaction::Monster, part.Position().XY());
}

void FxBulletEmitter::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(*_emitter);
}

}  // namespace pellorin
