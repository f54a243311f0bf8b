/*
 * Turns typed objects into the text of a body and back. The templates Serialise and Deserialise
 * look up the description of the type and hand it, with an untyped pointer, to the virtual Write
 * and Read, so a derived class needs no template of its own. The two empty interfaces tell JSON
 * from XML by type alone. JsonSerialiserCommon implements the settings and content types and
 * leaves Write and Read to the classes derived from it.
 */
#pragma once

#include "engine/classes/FieldType.h"
#include "services/web/RestManager.h"

#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

// Converts values to the text of a body and back.
class RestManager::ISerialiser {
public:
    virtual ~ISerialiser() = default;

    template <class TObject>
    std::string Serialise(const TObject& object) const {
        return Write(*TypeOf<TObject>(), &object);
    }
    template <class TObject>
    TObject Deserialise(std::string_view text) const {
        // The braces give plain members a zero value, so a field that Read leaves alone is not
        // indeterminate. TObject must have a default constructor.
        TObject object{};
        Read(*TypeOf<TObject>(), &object, text);
        return object;
    }
    // The pointer has lost its type: it must point to an object of just the type that the
    // description names. The two templates above keep the pair together.
    virtual std::string Write(const FieldType& type, const void* object) const = 0;
    virtual void Read(const FieldType& type, void* object, std::string_view text) const = 0;

    virtual const std::string& RootElement() const = 0;
    virtual void SetRootElement(std::string name) = 0;
    virtual const std::string& Namespace() const = 0;
    virtual void SetNamespace(std::string name) = 0;
    virtual const std::string& DateFormat() const = 0;
    virtual void SetDateFormat(std::string format) = 0;
    virtual std::string RequestContentType() const = 0;
    // "*+json" matches all types that end with "+json", and "*" everything.
    virtual std::vector<std::string> ReponseContentTypeList() const = 0;
};

class RestManager::IJsonSerialiser : public ISerialiser {};
class RestManager::IXmlSerialiser : public ISerialiser {};

// The common part of all JSON serialisers. The three texts are stored for derived classes.
class RestManager::JsonSerialiserCommon : public IJsonSerialiser {
public:
    const std::string& RootElement() const override { return m_rootElement; }
    void SetRootElement(std::string name) override { m_rootElement = std::move(name); }
    const std::string& Namespace() const override { return m_namespace; }
    void SetNamespace(std::string name) override { m_namespace = std::move(name); }
    const std::string& DateFormat() const override { return m_dateFormat; }
    void SetDateFormat(std::string format) override { m_dateFormat = std::move(format); }
    std::string RequestContentType() const override { return "application/json"; }
    std::vector<std::string> ReponseContentTypeList() const override {
        // Through the last entry, a type such as "application/problem+json" is matched as well.
        return {"application/json", "text/json", "text/x-json", "text/javascript", "*+json"};
    }

private:
    std::string m_rootElement, m_namespace, m_dateFormat;
};

}  // namespace Corvane
