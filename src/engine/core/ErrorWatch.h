#pragma once
#include <string>
#include <vector>

/// Collects the errors that are logged while it lives, whoever else prints or captures them.
class ErrorWatch {
public:
    ErrorWatch();
    ~ErrorWatch();
    ErrorWatch(const ErrorWatch&) = delete;

    std::vector<std::string> errors;
};
