#pragma once

#include <string_view>

#include "content/paper/region.h"
#include "host/scene/component.h"
#include "host/scene/object.h"

namespace pellorin {
class Ingredient3;
}

// The things in a stage that the hero uses. Places are on the ground, where somebody would stand. Names are
// what the stage's description and saved games know them by, so they are unique in their stage.
namespace content {

// A cooker, a stove with its cook, an anvil: people who make room for the hero don't stand there.
class Workplace : public host::Component {};

// A rice cooker that keeps the game warm. It steams until the hero touches it: he eats it empty. It is full
// again once he has eaten from another one.
host::Object& PlaceSavePoint(std::string_view name, host::Vec2 place,
                             const Region& region = FindRegion("forest"));

// A door with a curtain in the region's colours. Its exit in the stage's description says where it leads; a
// hero who comes through it from the other side stands before it. Its frame is that of this region or, if
// this region only has the usual one, that of the region beyond: so one sees where it leads.
host::Object& PlaceExit(std::string_view name, host::Vec2 place, const Region& region, const Region& beyond);

// A cook with his stove, where the hero cooks: the first chapter's dishes, unless the stage's description
// says more.
host::Object& PlaceCookingSpot(std::string_view name, host::Vec2 place, std::string_view stove,
                               bool isOfChapter1);

// A bowl of incense, by the key of a teleport stop. The hero arrives before it when he travels there.
host::Object& PlaceTeleportStop(std::string_view key, host::Vec2 place, const Region& region);

// A box that breaks open under a few blows, and throws its ingredients out; their keys stand between commas.
host::Object& PlaceChest(std::string_view ingredients, host::Vec2 place);

// Ripe until a weapon strikes it. Where its looks are an animator's states, they are "Normal" and "Dead".
host::Object& PlaceCrop(std::string_view name, host::Vec2 place, bool hasStates);

// A tree for timber, or for something better.
host::Object& PlaceWoodTree(host::Vec2 place, pellorin::Ingredient3& gives);

// An anvil at which the hero makes weapons: the first chapter's, unless the stage's description names a book.
host::Object& PlaceForge(std::string_view name, host::Vec2 place, const Region& region, bool isOfChapter1);

// A stall where bonuses are sold for experience.
host::Object& PlaceStall(std::string_view name, host::Vec2 place, const Region& region);

// A thing that the hero uses or looks at, and that is one picture.
host::Object& PlaceUsed(std::string_view name, host::Vec2 place, std::string_view picture);

// Goes so many units up with the hero.
host::Object& PlaceLift(float rise, host::Vec2 place);
// Adds the rope from which a lift's cage hangs: up out of the picture, behind the rock, also from so far
// below its upper stop.
void AddLiftRope(host::Object& cage, float rise = 0);

// A place where the hero arrives and there is no way out, or where somebody appears.
host::Object& PlaceAnchor(std::string_view name, host::Vec2 place);

// An unseen area where a touch begins something.
host::Object& PlaceArea(std::string_view name, const host::Area& area);

// While the hero is there, the camera shows this part of the stage and nothing else.
host::Object& PlaceTunnel(std::string_view name, const host::Area& shown);

}  // namespace content
