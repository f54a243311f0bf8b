/*
 * Checks the JSON parser's limit on nesting: brackets nested exactly DeepestJson deep still parse,
 * while 20,000 levels end in a ContentError.
 */
#include "engine/base/Error.h"
#include "engine/content/Json.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include <string>

using namespace Engine;

TEST(Json, WhatIsNestedTooDeeplyIsRefused) {
    const auto nested = [](int levels) {
        return std::string(static_cast<std::size_t>(levels), '[') +
               std::string(static_cast<std::size_t>(levels), ']');
    };
    EXPECT_NO_THROW(ParseJson(nested(DeepestJson)));
    EXPECT_THROW(ParseJson(nested(20'000)), ContentError);
}
