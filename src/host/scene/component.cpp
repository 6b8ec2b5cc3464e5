/*
 * Gives component classes their run-time records and lets components be called by name, at once or
 * later. A class registers a record with its name, index, callback bits and constructor; the
 * record's field list then resolves method names. Immediate calls run the method directly, while
 * delayed ones are queued in the world with a due time and a target, and cancelling clears that
 * target. Memory for instances comes from free lists that are refilled a page at a time.
 */
#include "host/scene/component.h"

#include <cxxabi.h>

#include <cstdlib>
#include <typeindex>
#include <unordered_map>

#include "host/base/log.h"
#include "host/scene/world_state.h"

#if __has_include(<sanitizer/asan_interface.h>)
#include <sanitizer/asan_interface.h>
#else
#define ASAN_POISON_MEMORY_REGION(address, size) ((void)(address), (void)(size))
#define ASAN_UNPOISON_MEMORY_REGION(address, size) ((void)(address), (void)(size))
#endif

namespace host {
namespace {

constexpr size_t kPageBytes = 64 * 1024;

// The list is never deleted, because each class registers itself only once, and every new world needs all
// classes.
std::vector<ComponentClass*>& AllClasses() {
    static auto* classes = new std::vector<ComponentClass*>;
    return *classes;
}

}  // namespace

// The returned reference stays valid, because an unordered_map doesn't move its elements when it
// grows.
const std::string& NameOfType(const std::type_info& type) {
    static auto* names = new std::unordered_map<std::type_index, std::string>;
    std::string& name = (*names)[type];
    if (name.empty()) {
        int status = 0;
        // The demangled text is allocated with malloc, so it must be released with free. On
        // failure it is null, which free accepts.
        char* text = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
        name = status == 0 ? text : type.name();
        std::free(text);
    }
    return name;
}

// The span is only good until the next class registers, since the list may then move. The records
// themselves stay where they are.
std::span<ComponentClass* const> detail::Classes() {
    return AllClasses();
}

ComponentClass& detail::RegisterClass(const std::type_info& type, int order, uint32_t callbacks, size_t size,
                                      Component* (*construct)(void*)) {
    auto* info = new ComponentClass;
    info->Name = NameOfType(type);
    // Must be read before the push_back below: the first class gets 0, and the index matches the
    // position in the list.
    info->Index = static_cast<int>(AllClasses().size());
    info->Order = order;
    info->Callbacks = callbacks;
    info->Size = size;
    info->Construct = construct;
    AllClasses().push_back(info);
    return *info;
}

void detail::AddClasses(std::vector<ptrdiff_t>& distances) {
    // Existing entries keep their offsets. Only the new ones start as unknown.
    distances.resize(AllClasses().size(), kUnknownDistance);
}

// A free list must serve a single block size, because any block in it may be returned. The size
// must not be 0, as the rounded size is a divisor.
void* AllocateBlock(std::vector<void*>& free, size_t size) {
    if (free.empty()) {
        constexpr size_t kAlign = alignof(std::max_align_t);
        // Rounds up so that each block is aligned. With an alignment of 16, a size of 100 gives a
        // step of 112 and 585 blocks per page; a size above the page size gives one block.
        size_t step = (size + kAlign - 1) / kAlign * kAlign;
        size_t count = std::max<size_t>(1, kPageBytes / step);
        char* page = static_cast<char*>(::operator new(step * count));
        // Pushed from last to first, so that blocks are taken from the back in ascending address
        // order.
        for (size_t i = count; i-- > 0;) {
            free.push_back(page + i * step);
        }
        ASAN_POISON_MEMORY_REGION(page, step * count);
    }
    void* block = free.back();
    free.pop_back();
    // Only the requested size is opened, so AddressSanitizer still reports access to the padding
    // behind it.
    ASAN_UNPOISON_MEMORY_REGION(block, size);
    return block;
}

// The object in the block must already be destroyed, and the size must be the one used to allocate
// it.
void FreeBlock(std::vector<void*>& free, void* block, size_t size) {
    ASAN_POISON_MEMORY_REGION(block, size);
    free.push_back(block);
}

FieldList& FieldList::AddField(std::string_view name, FieldKind kind, const void* member,
                               void (*copy)(void* to, const void* from)) {
    // The member must lie inside the record that Of was given, because the offset counts from its
    // start.
    auto offset = static_cast<const char*>(member) - _start;
    _fields.push_back({std::string(name), kind, static_cast<size_t>(offset), copy});
    return *this;
}

FieldList& FieldList::AddMethod(std::string_view name,
                                std::function<void(Component&, const EventArgument&)> call) {
    _methods.push_back({std::string(name), std::move(call)});
    return *this;
}

// If a name was declared twice, the first declaration wins. Delayed calls keep the returned
// pointer, so the list must not grow afterwards.
const Method* FieldList::FindMethod(std::string_view name) const {
    for (const host::Method& method : _methods) {
        if (method.Name == name) {
            return &method;
        }
    }
    return nullptr;
}

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    if (enabled) {
        TheWorld().Activate(*this);
    } else {
        TheWorld().Deactivate(*this);
    }
}

RoutineHandle Component::StartRoutine(std::function<Routine()> routine) {
    return TheWorld().Begin(std::move(routine), this);
}

bool Component::Call(std::string_view name, const EventArgument& argument) {
    const Method* method = _class->Fields.FindMethod(name);
    if (!method) {
        return false;
    }
    try {
        method->Call(*this, argument);
    } catch (...) {
        TheWorld().LogException(*this, name);
    }
    // Also reached after an exception: true means that the method was found, not that it
    // succeeded.
    return true;
}

void Component::CallLater(std::string_view name, float seconds) {
    CallRepeatedly(name, seconds, 0);
}

void Component::CallRepeatedly(std::string_view name, float seconds, float interval) {
    // The name is looked up now, so an unknown one is logged here and nothing is queued.
    const Method* method = _class->Fields.FindMethod(name);
    if (!method) {
        LogWarning("no method '" + std::string(name) + "' to call later on " + _class->Name, _owner->Path());
        return;
    }
    TheWorld().Calls.push_back({*this, method, {}, Time().Now + seconds, interval});
}

void Component::CallLater(std::function<void()> call, float seconds) {
    // Without a method, the entry has no name, so only CancelCalls without a name can cancel it.
    TheWorld().Calls.push_back({*this, nullptr, std::move(call), Time().Now + seconds});
}

void Component::CancelCalls() {
    Ref<Component> self = *this;
    for (auto* calls : {&TheWorld().Calls, &TheWorld().DueCalls}) {
        for (DelayedCall& call : *calls) {
            if (call.Target == self) {
                // The entry stays in its list, so no other entries shift.
                call.Target = nullptr;
            }
        }
    }
}

void Component::CancelCalls(std::string_view name) {
    Ref<Component> self = *this;
    for (auto* calls : {&TheWorld().Calls, &TheWorld().DueCalls}) {
        for (DelayedCall& call : *calls) {
            if (call.Target == self && call.Named && call.Named->Name == name) {
                call.Target = nullptr;
            }
        }
    }
}

}  // namespace host
