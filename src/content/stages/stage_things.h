#pragma once

#include <string_view>

#include "content/paper/region.h"
#include "host/scene/component.h"
#include "host/scene/object.h"

namespace pellorin {
class Ingredient3;
}

// The things in a stage that the hero uses. Places are on the ground, where somebody would stand. The stage's
// description and saved games know a thing by its name, so the name is unique in its stage.
namespace content {

// Marks a place where the hero works: a cooker, a stove with its cook, or an anvil. People who step aside for
// the hero don't stop in front of it.
class Workplace : public host::Component {};

// A rice cooker that saves the game. It steams until the hero touches it and eats it empty. It is full again
// once he has eaten from another one.
host::Object& PlaceSavePoint(std::string_view name, host::Vec2 place,
                             const Region& region = FindRegion("forest"));

// A door with a curtain in the region's colours. The exit of that name in the stage's description says where
// the door leads. A hero who comes from there appears in front of the door. Its frame has the style of this
// region. If this region has no style of its own, the frame has the style of the region beyond, so that
// players see where the door leads.
host::Object& PlaceExit(std::string_view name, host::Vec2 place, const Region& region, const Region& beyond);

// A cook with his stove, where the hero cooks: the first chapter's dishes, unless the stage's description
// says more.
host::Object& PlaceCookingSpot(std::string_view name, host::Vec2 place, std::string_view stove,
                               bool isOfChapter1);

// The teleport stop with this key: a bowl of incense. The hero arrives in front of it when he travels there.
host::Object& PlaceTeleportStop(std::string_view key, host::Vec2 place, const Region& region);

// A box that breaks open under a few blows, and throws its ingredients out. `ingredients` holds their keys,
// with commas between them.
host::Object& PlaceChest(std::string_view ingredients, host::Vec2 place);

// A crop that is ripe until a weapon strikes it. With `hasStates` its animator plays "Normal" or "Dead".
host::Object& PlaceCrop(std::string_view name, host::Vec2 place, bool hasStates);

// A tree that gives wood, or something better.
host::Object& PlaceWoodTree(host::Vec2 place, pellorin::Ingredient3& gives);

// An anvil at which the hero makes weapons: the first chapter's, unless the stage's description names others.
host::Object& PlaceForge(std::string_view name, host::Vec2 place, const Region& region, bool isOfChapter1);

// A stall where the hero buys bonuses for experience.
host::Object& PlaceStall(std::string_view name, host::Vec2 place, const Region& region);

// A thing with a single image, which the hero uses or looks at.
host::Object& PlaceUsed(std::string_view name, host::Vec2 place, std::string_view picture);

// A lift that takes the hero up by `rise` units.
host::Object& PlaceLift(float rise, host::Vec2 place);
// Adds the rope from which a lift's cage hangs, behind the rock. It reaches beyond the top of the view even
// when the cage is `rise` units below its upper stop.
void AddLiftRope(host::Object& cage, float rise = 0);

// An empty object where the hero arrives without a door, or where somebody appears.
host::Object& PlaceAnchor(std::string_view name, host::Vec2 place);

// An invisible area that begins something when the hero touches it.
host::Object& PlaceArea(std::string_view name, const host::Area& area);

// An area for the camera: while the hero is in it, the view shows nothing outside of it.
host::Object& PlaceTunnel(std::string_view name, const host::Area& shown);

}  // namespace content
