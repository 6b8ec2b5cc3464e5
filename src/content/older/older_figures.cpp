/*
 * Assembles the objects that a monster of the older kind needs to be seen and hit. BuildLooks
 * nests the turning, mirroring and drawn objects, then connects the shaker and the animator to the
 * component for hurt effects.
 */
#include "content/older/older_figures.h"

namespace content::wild {

using host::AnimatorPlan;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

namespace {

void AddPuff(Object& object, Vec2 place) {
    Object& puff = Child(object, "Puff", place);
    auto& dust = puff.Add<host::Particles>();
    dust.Image = host::FindPicture("fx/dust");
    // With a rate of 0, the dust comes only from the burst of nine.
    dust.Rate = 0;
    dust.Burst = 9;
    dust.Duration = 0.1f;
    dust.Life = {0.25f, 0.5f};
    dust.Speed = {0.8f, 2};
    dust.Direction = {0, 360};
    dust.Size = {0.7f, 1.2f};
    dust.EndSize = 0.3f;
    dust.Order = 9;
    puff.SetActive(false);
}

}  // namespace

Looks BuildLooks(Object& object, Vec2 size, Vec2 middle, std::span<const FigurePart> parts,
                 const AnimatorPlan* plan) {
    Object& rotator = Child(object, "Rotator");
    Object& look = Child(rotator, "Look");
    look.SetLocalScale({-1, 1, 1});
    Object& figure = Child(look, "Figure");
    BuildFigure(figure, parts, 4);
    object.Add<host::Animator>().Plan = plan;
    AddPuff(object, middle);

    auto& shaker = object.Add<redev::RedevFxShake>();
    shaker.target = look;
    shaker.value = 0.04f;
    // The shaker starts disabled, so the figure stays still until the effects use it.
    shaker.SetEnabled(false);
    auto& fx = object.Add<DefensiveFx>();
    fx.Shaker = shaker;
    fx.Animator = object.Get<host::Animator>();
    fx.Figure = figure.GetBelow<host::Sprite>();
    // The sensor is a tenth larger than the body: a size of {1, 2} gives {1.1, 2.2}. It hangs on
    // the rotator and turns with it.
    host::Collider& receiver =
        Sensor(rotator, "DamageReciever", BattleManager::RecieverLayer, size * 1.1f, middle);
    return {rotator, figure, receiver, fx};
}

}  // namespace content::wild
