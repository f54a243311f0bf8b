/*
 * Numbers the yard's areas implicitly, from 0 for Area_Orders to 18 for Area_Workshop_Mechanics.
 * Add new areas at the end, both in the enum and in the ENUMERATION list: one inserted earlier
 * would renumber those after it and no longer fit the stored keys.
 */
#pragma once

#include "engine/classes/Enumeration.h"

namespace Template {

// The areas of the yard's stations. Stored keys contain these numbers and names.
enum class AreaId {
    Area_Orders,
    Area_CarLot,
    Area_Crane,
    Area_Compactor,
    Area_Storage_Raw,
    // The extractors follow the order of MaterialType.
    Area_Extractor_Rubber,
    Area_Extractor_Metal,
    Area_Extractor_Plastic,
    Area_Extractor_Glass,
    Area_Extractor_Textiles,
    Area_Extractor_Electronics,
    Area_Storage_Crafted,
    Area_Workshop_Wheel,
    Area_Workshop_Body,
    Area_Breaker01,
    Area_Breaker02,
    Area_Breaker03,
    Area_Workshop_Interior,
    Area_Workshop_Mechanics,
};
ENUMERATION(AreaId, Area_Orders, Area_CarLot, Area_Crane, Area_Compactor, Area_Storage_Raw,
            Area_Extractor_Rubber, Area_Extractor_Metal, Area_Extractor_Plastic, Area_Extractor_Glass,
            Area_Extractor_Textiles, Area_Extractor_Electronics, Area_Storage_Crafted, Area_Workshop_Wheel,
            Area_Workshop_Body, Area_Breaker01, Area_Breaker02, Area_Breaker03, Area_Workshop_Interior,
            Area_Workshop_Mechanics)

}  // namespace Template
