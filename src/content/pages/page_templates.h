#pragma once

#include <initializer_list>
#include <string_view>

#include "host/animation/animator_plan.h"
#include "host/scene/object.h"

// Templates with animations, which the pages for dishes and weapons copy.
namespace content {

host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture,
                         host::Vec2 size, host::Vec2 place);
// the animation also plays while the game is paused
void AnimatePage(host::Object& object, const host::AnimatorPlan& plan);

// Makes a clip in which the hero's head shows these images one after the other, twelve per second.
const host::Clip* FaceClip(std::string_view name, std::initializer_list<const char*> pictures);

// Adds the icon that flies into the hero's stomach or into his hand.
void AddFlyingIcon(host::Object& templates);
// Adds the panel that appears when the hero gets a new dish, weapon or item. `learned` is the untranslated
// text of its last line.
void AddNewThing(host::Object& templates, std::string_view learned);

// Adds an image of the key with which the player continues, or of the controller's button.
host::Object& AddKeyToGoOn(host::Object& parent, host::Vec2 place);

}  // namespace content
