/*
 * Answers which language, region and culture apply to the player. The region comes from the
 * device; the language comes from the store, with the device's as the fallback. The region tests
 * build on each other: GDPR covers GB and the EEA, which is the EU list and three more countries.
 * CultureInfo turns language and region into a code and keeps the culture made from it.
 */
#include "core/text/Locale.h"

#include "core/logging/DebugLogging.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "engine/system/Device.h"
#include "engine/system/Store.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <memory>

namespace Corvane {
namespace {

constexpr std::array<std::string_view, 27> EuCountries = {
    "AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE",
    "IT", "LV", "LT", "LU", "MT", "NL", "PL", "PT", "RO", "SK", "SI", "ES", "SE"};

struct KeptCulture {
    std::shared_ptr<const Culture> culture;
};

std::shared_ptr<const Culture> MakeCulture() {
    const std::string code = Locale::LanguageCode();
    try {
        auto culture = Culture::Of(code);
        // A trial call whose result is dropped: an Error from formatting a date is also caught
        // here and leads to the default culture.
        culture->LongDate(Current().GetClock().LocalSeconds());
        return culture;
    } catch (const Error&) {
        DebugLogging::LogWarning<Locale>(
            fmt::format("Failed to get culture info for: {}: Using default", code));
        // This stands outside the try block, so an Error for the default code itself reaches the
        // caller.
        return Culture::Of(Locale::DefaultLanguageCode);
    }
}

}  // namespace

std::string Locale::DeviceLanguage() {
    const std::string& language = Current().GetDevice().language;
    return language.empty() ? std::string(DefaultLanguage) : LowerAscii(language);
}

std::string Locale::Region() {
    const std::string& country = Current().GetDevice().country;
    return country.empty() ? std::string(DefaultRegion) : UpperAscii(country);
}

std::string Locale::Language() {
    return Current().GetStore().GetString(LanguageKey, DeviceLanguage());
}

void Locale::SetLanguage(std::string language) {
    Current().GetStore().SetString(LanguageKey, std::move(language));
}

// The list holds capitals, so the region is raised first: "fr" is looked up as "FR".
bool Locale::IsEuRegion(std::string_view region) {
    return std::ranges::find(EuCountries, UpperAscii(region)) != EuCountries.end();
}

bool Locale::IsEeaRegion(std::string_view region) {
    const std::string country = UpperAscii(region);
    return country == "IS" || country == "LI" || country == "NO" || IsEuRegion(country);
}

bool Locale::IsDpa18Region(std::string_view region) {
    return UpperAscii(region) == "GB";
}

bool Locale::IsGdprRegion(std::string_view region) {
    return IsDpa18Region(region) || IsEeaRegion(region);
}

bool Locale::IsCcpaRegion(std::string_view region) {
    return UpperAscii(region) == "CCPA";
}

const Culture& Locale::CultureInfo() {
    if (!IsRunning())
        return Culture::Invariant();
    KeptCulture& kept = Current().Keep<KeptCulture>();
    // Made only while the kept entry is empty, so later calls return a reference to the same
    // object, which the entry keeps alive.
    if (!kept.culture)
        kept.culture = MakeCulture();
    return *kept.culture;
}

}  // namespace Corvane
