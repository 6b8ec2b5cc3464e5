#pragma once

#include "framework/text.h"

// What the parts of dishes say of themselves. Players read the dish's own description; this is for those who
// put a dish together, and stands in its log.
namespace pellorin {

// A source text with its numbers, or the class's name where it has none.
std::string DescribePart(const std::type_info& kind, const void* part);
std::string DescribePart(const IColoredDescriber& part);
template <class Part>
std::string DescribePart(const Part& part) {
    const auto* describer = dynamic_cast<const IColoredDescriber*>(&part);
    return describer ? DescribePart(*describer)
                     : DescribePart(typeid(part), dynamic_cast<const void*>(&part));
}

}  // namespace pellorin
