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

// What the newer pages and scene scripts share. "None" and what was destroyed are fine wherever a pointer is
// taken.
namespace pellorin {

// --- Finding ---

// Pages are built in layers named "10_TeleportStopSpot". A layer is asked for by its name; the number, also
// one in the question, doesn't count. Of the parent's own children the first wins; without one it throws.
Object& IgnoingNumberFind(const Object* parent, std::string_view name);
Object* TryIgnoringNumberFind(const Object* parent, std::string_view name);
// A layer's name without its number.
std::string_view LayerKey(std::string_view name);

// "Root/Child/This" in one scene; the root need not be active.
Object* Find(const Scene& scene, std::string_view path);

// The component at a path of any active object. Looks again only once the one found is gone.
template <class T>
T* FindCache(std::string_view path, Ref<T>& cache) {
    if (!cache) {
        Object* object = host::Find(path);
        cache = object ? object->Get<T>() : nullptr;
    }
    return cache.Get();
}

// All of them are there; so are none.
bool AllReady(std::span<const SceneLoader> loaders);

// --- Icons, which are sprites in scenes of their own ---

// The default icon where the dish has none, or its scene isn't loaded.
const Picture* GetCuisineIcon(std::string_view key);
const Picture* GetWeaponIcon(std::string_view key);
// None where neither name has one.
const Picture* GetIngredientIcon(std::string_view key, std::string_view oldSpriteName);

// --- Texts ---

inline TextLocalizer Localize(Text& label) {
    return TextLocalizer(label);
}
// Into the player's language.
std::string Translate(std::string_view text);

// --- Showing and placing ---

void Toggle(Object* object, bool on);
void Toggle(const Component* component, bool on);
void Toggle(std::span<const Ref<Object>> objects, bool on);
// Shows the picture; without one the image goes.
void SetSpriteAndEnable(Image& image, const Picture* picture);

Vec2 GetCenter(const Rect& rect);
// Onto the target, as its next sibling.
void Snap(Rect& rect, const Rect& target);
void SetDegreeMirrored(Object& object, float angle, bool facingRight);
// Far off the screen.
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
