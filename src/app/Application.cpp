#include "app/Application.h"

Ref<Application> Application::instance() {
  static const auto application = make<Application>();
  return application;
}
