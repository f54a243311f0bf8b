#pragma once

#include <exception>
#include <string>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace Corvane {

// The reason why an operation failed. The receiver decides whether to log it.
class IError {
public:
    virtual ~IError() = default;
    virtual void Log() const = 0;
};

class LogError : public IError {
public:
    LogError(std::string category, std::string text)
        : logCategory(std::move(category)), message(std::move(text)) {}
    // Logs under the category of T.
    template <class T>
    requires std::is_polymorphic_v<T> LogError(const T& owner, std::string text)
        : LogError(CategoryOf(typeid(owner)), std::move(text)) {}

    void Log() const override;

    const std::string logCategory;
    const std::string message;

private:
    static std::string CategoryOf(const std::type_info& type);
};

class ExceptionError : public IError {
public:
    explicit ExceptionError(std::exception_ptr thrown) : exception(std::move(thrown)) {}
    void Log() const override;

    const std::exception_ptr exception;
};

}  // namespace Corvane
