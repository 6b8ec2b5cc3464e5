#pragma once

#include <span>
#include <string>
#include <string_view>

#include "engine/input_name.h"
#include "host/drawing/picture.h"
#include "host/scene/scene.h"
#include "host/ui/graphics.h"
#include "host/ui/rect.h"
#include "localization/text_localizer.h"
#include "ui/framework/scene_loader.h"

// Functions that the newer pages and scene scripts share. Those that take a pointer also accept null and
// destroyed objects.
namespace pellorin {

// --- Finding ---

// Objects on pages have names with a number, such as "10_TeleportStopSpot". Finds the first direct child with
// this name, ignoring the numbers of both names. The first function throws if there is none.
Object& IgnoingNumberFind(const Object* parent, std::string_view name);
Object* TryIgnoringNumberFind(const Object* parent, std::string_view name);
// A layer's name without its number.
std::string_view LayerKey(std::string_view name);

// Returns the object at a path such as "Root/Child/This" in one scene. The root need not be active.
Object* Find(const Scene& scene, std::string_view path);

// Returns the component of the active object at the path. It is cached until it is destroyed.
template <class T>
T* FindCache(std::string_view path, Ref<T>& cache) {
    if (!cache) {
        Object* object = host::Find(path);
        cache = object ? object->Get<T>() : nullptr;
    }
    return cache.Get();
}

// True if all of the scenes are loaded, or the list is empty.
bool AllReady(std::span<const SceneLoader> loaders);

// --- Icons, which are sprites in scenes of their own ---

// Returns the default icon if the dish has none, or its scene isn't loaded.
const Picture* GetCuisineIcon(std::string_view key);
const Picture* GetWeaponIcon(std::string_view key);
// Returns null if neither name has an icon.
const Picture* GetIngredientIcon(std::string_view key, std::string_view oldSpriteName);

// --- Texts ---

inline TextLocalizer Localize(Text& label) {
    return TextLocalizer(label);
}
// Translates into the player's language.
std::string Translate(std::string_view text);

// --- Showing and placing ---

void Toggle(Object* object, bool on);
void Toggle(const Component* component, bool on);
void Toggle(std::span<const Ref<Object>> objects, bool on);
// Shows `picture` in the image component, or hides the component if `picture` is null.
void SetSpriteAndEnable(Image& image, const Picture* picture);

Vec2 GetCenter(const Rect& rect);
// Puts the rectangle onto the target, as its next sibling.
void Snap(Rect& rect, const Rect& target);
void SetDegreeMirrored(Object& object, float angle, bool facingRight);
// Moves the object far outside of the screen.
void GetOff(Object& object);

// --- Numbers and inputs ---

inline bool IsValid(float number) {
    return std::isfinite(number);
}
inline bool IsValid(Vec2 vector) {
    return IsValid(vector.x) && IsValid(vector.y);
}
inline bool IsValid(Vec3 vector) {
    return IsValid(vector.XY()) && IsValid(vector.z);
}
inline bool IsArrowKey(InputName name) {
    return name >= InputName::Up && name <= InputName::Down;
}

}  // namespace pellorin
