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

// Functions that the newer pages and the scripts of scenes share. If a parameter is a pointer, it may be null
// or point to a destroyed object.
namespace pellorin {

// --- Finding ---

// Objects on pages have names with a number, such as "10_TeleportStopSpot". Finds the first direct child with
// this name, ignoring the number in both names. If there is none, the first function throws, and the second
// returns null.
Object& IgnoingNumberFind(const Object* parent, std::string_view name);
Object* TryIgnoringNumberFind(const Object* parent, std::string_view name);
// Returns the name of a layer without its number.
std::string_view LayerKey(std::string_view name);

// Returns the object at a path such as "Root/Child/This" in this scene, even if the root isn't active.
Object* Find(const Scene& scene, std::string_view path);

// Returns the component of the active object at `path`. Searches only if `cache` is empty or its component
// was destroyed.
template <class T>
T* FindCache(std::string_view path, Ref<T>& cache) {
    if (!cache) {
        Object* object = host::Find(path);
        cache = object ? object->Get<T>() : nullptr;
    }
    return cache.Get();
}

// True if all of these scenes are loaded, or the list is empty.
bool AllReady(std::span<const SceneLoader> loaders);

// --- Icons, which are sprites in scenes of their own ---

// Returns the default icon if the dish has no icon, or if the scene with the icons isn't loaded.
const Picture* GetCuisineIcon(std::string_view key);
const Picture* GetWeaponIcon(std::string_view key);
// Returns null if neither name has an icon.
const Picture* GetIngredientIcon(std::string_view key, std::string_view oldSpriteName);

// --- Texts ---

inline TextLocalizer Localize(Text& label) {
    return TextLocalizer(label);
}
// Returns the text in the player's language.
std::string Translate(std::string_view text);

// --- Showing and placing ---

void Toggle(Object* object, bool on);
void Toggle(const Component* component, bool on);
void Toggle(std::span<const Ref<Object>> objects, bool on);
// Shows `picture` in the image component, or hides the component if `picture` is null.
void SetSpriteAndEnable(Image& image, const Picture* picture);

Vec2 GetCenter(const Rect& rect);
// Gives `rect` the place and the size of `target`, and makes it the next sibling, so that it is drawn in
// front of `target`.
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
