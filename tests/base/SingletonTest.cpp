/*
 * Tests three kinds of singleton: one that makes its behaviour on first use, one that knows the
 * behaviour added to the scene, and a plain one that insists on a hidden constructor. The first
 * two live in an App and are tried in two runs, so that nothing may carry over from one to the
 * next. The plain one is also checked for being initialised and disposed.
 */
#include "base/Singleton.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"

namespace {
class One : public Singleton<One> {};
class Latest : public MonoGetSingleton<Latest> {};

class Hidden : public VZRSingleton<Hidden> {
public:
    bool Initialize() { return initialized = true; }
    void Dispose() { ++disposed; }
    bool initialized = false;
    // Static, so the count can be read without an object.
    static inline int disposed = 0;

private:
    // The base creates the object, and the private constructor would otherwise shut it out.
    friend class VZRSingleton<Hidden>;
    Hidden() = default;
};
struct Open {};
// Its only constructor is private, like a proper one, but takes an argument, so there is no
// default constructor to call.
class Closed {
    explicit Closed(int) {}
};

template <class T>
std::string Refusal() {
    try {
        VZRSingleton<T>::Instance();
    } catch (const std::logic_error& error) {
        std::string text = error.what();
        // Cuts the namespaces off the type name at the start of the message: "a::b::Open has ..."
        // becomes "Open has ...". An accepted type gives an empty string.
        return text.substr(text.find("::") == std::string::npos ? 0 : text.rfind("::") + 2);
    }
    return {};
}
}  // namespace

TEST(SingletonTest, ABehaviourIsMadeOnFirstUseAndNeverWhileTheApplicationEnds) {
    // The second round shows that a destroyed singleton is refused only for the rest of its App; a
    // new App can make it again.
    for (int run = 0; run < 2; ++run) {
        App app(AppOptions{});
        One* one = One::Instance();
        ASSERT_NE(one, nullptr);
        EXPECT_EQ(One::Instance(), one);
        Latest* latest = SceneObject::Create("latest")->Add<Latest>();
        EXPECT_EQ(Latest::Instance(), latest);
        one->Object()->Destroy();
        latest->Object()->Destroy();
        // Once the object is destroyed, asking returns null and does not create another.
        EXPECT_EQ(One::Instance(), nullptr);
        EXPECT_EQ(Latest::Instance(), nullptr);
    }
}

TEST(SingletonTest, APlainSingletonHidesItsConstructor) {
    EXPECT_EQ(Refusal<Open>(), "Open has one more public constructors so the property cannot be enforced.");
    EXPECT_EQ(Refusal<Closed>(),
              "Closed doesn't have a private/protected constructor so the property cannnot be enforced.");
    Hidden* hidden = Hidden::Instance();
    ASSERT_NE(hidden, nullptr);
    EXPECT_TRUE(hidden->initialized);
    SingletonCollect::Destory();
    // Destroying the collected singletons disposed this one exactly once.
    EXPECT_EQ(Hidden::disposed, 1);
    hidden->Destory();
    EXPECT_EQ(Hidden::Instance(), nullptr);
}
