/*
 * Turns the stored form of an experiment into values that the game can query. Repair derives the
 * mode, its validity and the hash from the stored name. ModeName and Mode depend on that validity,
 * so before Repair they return nothing, except for the name of a control group.
 */
#include "idle/start/IdleExperiment.h"

#include <fmt/format.h>
#include <openssl/evp.h>

namespace Template {
namespace {

std::string ShortHashOf(const std::string& modeName) {
    unsigned char digest[EVP_MAX_MD_SIZE];
    EVP_Digest(modeName.data(), modeName.size(), digest, nullptr, EVP_md5(), nullptr);
    // Three bytes give six digits: 0x0A, 0xB1 and 0xFF become 0AB1FF.
    return fmt::format("{:02X}{:02X}{:02X}", digest[0], digest[1], digest[2]);
}

}  // namespace

IdleExperiment IdleExperiment::Control(std::string name) {
    IdleExperiment control;
    control.Default = true;
    control.Name = std::move(name);
    return control;
}

void IdleExperiment::Repair() {
    // A name that is already present wins over legacyMode.
    if (!repaired && modeString.empty())
        modeString = NameOf(legacyMode);
    repaired = true;
    const auto parsed = ValueOf<ExperimentMode>(modeString);
    EnumValid = parsed.has_value();
    mode = parsed.value_or(ExperimentMode{});
    hash = EnumValid ? ShortHashOf(NameOf(mode)) : "";
}

std::optional<std::string> IdleExperiment::ModeName() const {
    if (Default)
        return Name;
    return EnumValid ? std::optional(modeString) : std::nullopt;
}

std::optional<ExperimentMode> IdleExperiment::Mode() const {
    return !Default && EnumValid ? std::optional(mode) : std::nullopt;
}

}  // namespace Template
