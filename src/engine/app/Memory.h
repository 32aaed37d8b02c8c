#pragma once

/// A page of memory is slow when it is first written, above all in a virtual machine, where a background's
/// pages cost more than all else that a screen does as it opens.
class Memory {
public:
    /// Takes as much as play needs before the game starts, and keeps freed memory for the next use.
    static void Reserve();
};
