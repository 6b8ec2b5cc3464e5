#pragma once

#include <initializer_list>
#include <string_view>

#include "host/animation/animator_plan.h"
#include "host/scene/object.h"

// Templates that the pages for dishes and weapons copy, and play.
namespace content {

host::Object& AddPicture(host::Object& parent, std::string_view name, std::string_view picture,
                         host::Vec2 size, host::Vec2 place);
void AnimatePage(host::Object& object, const host::AnimatorPlan& plan);  // also while the game is paused

// The hero's head pulls these faces, twelve a second.
const host::Clip* FaceClip(std::string_view name, std::initializer_list<const char*> pictures);

// The icon on its way into the stomach, or into the hand.
void AddFlyingIcon(host::Object& templates);
// The card that presents something new. `learned` is its last line, a source text.
void AddNewThing(host::Object& templates, std::string_view learned);

// The key, or the button, that leads on.
host::Object& AddKeyToGoOn(host::Object& parent, host::Vec2 place);

}  // namespace content
