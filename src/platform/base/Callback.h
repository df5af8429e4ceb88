#pragma once
#include <array>
#include <cstring>
#include <functional>
#include <span>

#include "platform/base/Argument.h"

// The one callable type. It is called with as many arguments as it declares parameters.
// An operation of an object (see bind) equals another binding of the same two, does not keep its
// object alive, and is skipped once the object is gone. A lambda equals only its own copies.
class Callback {
 public:
  Callback();
  Callback(std::nullptr_t);
  Callback(const Callback&);
  Callback(Callback&&) noexcept;
  Callback& operator=(const Callback&);
  Callback& operator=(Callback&&) noexcept;
  ~Callback();

  template <class R, class... A>
  Callback(R (*function)(A...)) : parameters_(sizeof...(A)) {
    store(function);
    invoke_ = [](const Callback& self, Object*, const Argument* arguments) {
      apply<A...>(self.load<R (*)(A...)>(), arguments, std::index_sequence_for<A...>());
    };
  }

  template <class F>
  requires(!std::same_as<std::remove_cvref_t<F>, Callback> &&
           requires { &std::remove_cvref_t<F>::operator(); }) Callback(F&& function) {
    fromFunctor(std::forward<F>(function), &std::remove_cvref_t<F>::operator());
  }

  explicit operator bool() const { return invoke_ != nullptr; }
  int parameters() const { return parameters_; }
  // False once the bound object is gone; lambdas and functions always live.
  bool isAlive() const { return !bound_ || !target_.expired(); }
  // The bound object, or none.
  Ref<Object> target() const { return target_.lock(); }
  // The same callback, keeping its object alive.
  Callback held() const;

  // Calls it with the first parameters() of the arguments; too few are an error. Empty: nothing.
  template <class... A>
  void operator()(const A&... arguments) const {
    if constexpr (sizeof...(A) == 0) {
      call({});
    } else {
      const Argument list[] = {Argument(arguments)...};
      call(list);
    }
  }
  void call(std::span<const Argument> arguments) const;

  friend bool operator==(const Callback& a, const Callback& b);

  template <class O, class C, class R, class... A>
  static Callback bound(O* object, R (C::*operation)(A...)) {
    return fromMember<O, C, R (C::*)(A...), A...>(object, operation);
  }
  template <class O, class C, class R, class... A>
  static Callback bound(O* object, R (C::*operation)(A...) const) {
    return fromMember<O, C, R (C::*)(A...) const, A...>(object, operation);
  }

 private:
  using Invoke = void (*)(const Callback&, Object*, const Argument*);

  template <class T>
  void store(T value) {
    static_assert(sizeof(T) <= sizeof operation_);
    std::memcpy(operation_.data(), &value, sizeof value);
  }
  template <class T>
  T load() const {
    T value;
    std::memcpy(&value, operation_.data(), sizeof value);
    return value;
  }

  template <class... A, class F, std::size_t... I>
  static void apply(F&& function, [[maybe_unused]] const Argument* arguments, std::index_sequence<I...>) {
    std::invoke(function, arguments[I].template as<A>()...);
  }

  template <class F, class C, class R, class... A>
  void fromFunctor(F&& function, R (C::*)(A...) const) {
    fill<F, A...>(std::forward<F>(function));
  }
  template <class F, class C, class R, class... A>
  void fromFunctor(F&& function, R (C::*)(A...)) {
    fill<F, A...>(std::forward<F>(function));
  }
  template <class F, class... A>
  void fill(F&& function) {
    using D = std::remove_cvref_t<F>;
    parameters_ = sizeof...(A);
    function_ = std::make_shared<D>(std::forward<F>(function));
    invoke_ = [](const Callback& self, Object*, const Argument* arguments) {
      apply<A...>(*static_cast<D*>(self.function_.get()), arguments, std::index_sequence_for<A...>());
    };
  }

  template <class O, class C, class M, class... A>
  static Callback fromMember(O* object, M operation) {
    // The declaring class where possible, so that a binding made by a base equals one made by a derived
    // class.
    using Own = std::conditional_t<std::is_base_of_v<Object, C>, C, std::remove_const_t<O>>;
    Callback callback;
    callback.bound_ = true;
    callback.target_ = const_cast<std::remove_const_t<O>*>(object)->weak_from_this();
    callback.parameters_ = sizeof...(A);
    callback.store(operation);
    callback.invoke_ = &invokeMember<Own, M, A...>;
    return callback;
  }
  template <class Own, class M, class... A>
  static void invokeMember(const Callback& self, Object* target, const Argument* arguments) {
    auto* own = static_cast<Own*>(target);
    const auto member = self.load<M>();
    apply<A...>([own, member](auto&&... a) { (own->*member)(std::forward<decltype(a)>(a)...); }, arguments,
                std::index_sequence_for<A...>());
  }

  Invoke invoke_ = nullptr;
  alignas(void*) std::array<std::byte, 2 * sizeof(void*)> operation_{};
  std::weak_ptr<Object> target_;
  std::shared_ptr<void> function_;  // a lambda, or the held object
  int parameters_ = 0;
  bool bound_ = false;
};

template <class O, class M>
Callback bind(O* object, M operation) {
  return Callback::bound(object, operation);
}
template <class O, class M>
Callback bind(const Ref<O>& object, M operation) {
  return Callback::bound(object.get(), operation);
}
// The standard library's bind would suit a changeable Ref better than the one above.
template <class O, class M>
Callback bind(Ref<O>& object, M operation) {
  return Callback::bound(object.get(), operation);
}
template <class O, class M>
Callback bind(Ref<O>&& object, M operation) {
  return Callback::bound(object.get(), operation);
}
// Like bind, but keeps the object alive until the callback is dropped.
template <class O, class M>
Callback hold(O* object, M operation) {
  return Callback::bound(object, operation).held();
}
template <class O, class M>
Callback hold(const Ref<O>& object, M operation) {
  return Callback::bound(object.get(), operation).held();
}
