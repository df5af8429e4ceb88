/*
 * Carries one callback argument without its static type. The constructor sorts the value into
 * number, object, text or other, and as<P>() turns it back into what the parameter asks for.
 * Numbers convert through double, objects are cast by their dynamic type, and values of the last
 * kind must match exactly.
 */
#pragma once
#include <concepts>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>

#include "platform/base/Errors.h"
#include "platform/base/Object.h"

template <class T>
struct IsRef : std::false_type {};
// T must be a complete class here, since is_base_of needs its definition.
template <class T>
struct IsRef<Ref<T>> : std::is_base_of<Object, T> {};

template <class T>
concept ObjectPointer = std::is_pointer_v<T> && std::is_base_of_v<Object, std::remove_pointer_t<T>>;

// One argument on its way to a callback: a look at the caller's value, never longer than the call.
class Argument {
 public:
  template <class T>
  Argument(const T& value) : type_(&typeid(T)), data_(&value) {
    // Enums are not arithmetic, so they end up as Kind::other and need the exact type.
    if constexpr (std::is_arithmetic_v<T>) {
      kind_ = Kind::number;
      number_ = static_cast<double>(value);
    } else if constexpr (IsRef<T>::value) {
      kind_ = Kind::object;
      object_ = const_cast<Object*>(static_cast<const Object*>(value.get()));
    } else if constexpr (ObjectPointer<T>) {
      kind_ = Kind::object;
      object_ = const_cast<Object*>(static_cast<const Object*>(value));
    } else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
      kind_ = Kind::text;
      text_ = value;
    }
  }

  // The value as a parameter of type P wants it; a value of another kind is an error.
  template <class P>
  decltype(auto) as() const {
    using D = std::remove_cvref_t<P>;
    if constexpr (std::is_arithmetic_v<D>) {
      require(kind_ == Kind::number);
      // The cast cuts off fractions: 2.7 given to an int parameter arrives as 2.
      return static_cast<D>(number_);
    } else if constexpr (IsRef<D>::value) {
      require(kind_ == Kind::object);
      // Null fits a Ref of any class; only an existing object can be of the wrong one.
      if (!object_) return D();
      auto* wanted = dynamic_cast<typename D::element_type*>(object_);
      require(wanted != nullptr);
      // Shares ownership with the holders the object already has, while pointing to the wanted
      // class.
      return D(object_->shared_from_this(), wanted);
    } else if constexpr (ObjectPointer<D>) {
      require(kind_ == Kind::object);
      auto* wanted = dynamic_cast<D>(object_);
      require(wanted || !object_);
      return wanted;
    } else if constexpr (std::same_as<D, std::string> || std::same_as<D, std::string_view>) {
      require(kind_ == Kind::text);
      return D(text_);
    } else {
      require(*type_ == typeid(D));
      // This is the caller's own value, not a copy.
      return *const_cast<D*>(static_cast<const D*>(data_));
    }
  }

 private:
  enum class Kind { other, number, object, text };
  void require(bool fits) const {
    if (!fits) throw Error(std::string("Callback got an argument of another type: ") + type_->name());
  }

  const std::type_info* type_;
  const void* data_;
  Kind kind_ = Kind::other;
  double number_ = 0;
  Object* object_ = nullptr;
  std::string_view text_;
};
