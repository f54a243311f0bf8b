#pragma once

#include <stdexcept>
#include <string>

namespace Engine {

// The kinds of error that callers tell apart. Each carries a text for people; nothing parses it.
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

// A mistake in what an author wrote. The text begins with the file and the place in it.
class ContentError : public Error {
public:
    using Error::Error;
};

}  // namespace Engine
