#pragma once

#include <stdexcept>

namespace Engine {

// The kinds of error that callers distinguish. The text is for people; code must not parse it.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class InvalidOperation : public Error {
public:
    using Error::Error;
};

class ArgumentError : public Error {
public:
    using Error::Error;
};

class OutOfRange : public ArgumentError {
public:
    using ArgumentError::ArgumentError;
};

class KeyNotFound : public Error {
public:
    using Error::Error;
};

class InvalidCast : public Error {
public:
    using Error::Error;
};

class NotImplemented : public Error {
public:
    using Error::Error;
};

class NotSupported : public Error {
public:
    using Error::Error;
};

class FileNotFound : public Error {
public:
    using Error::Error;
};

// A mistake in authored content. The text begins with the file and the position in it.
class ContentError : public Error {
public:
    using Error::Error;
};

}  // namespace Engine
