#pragma once
#include "cloud/dialogs/LeaderBoardData.h"
#include "framework/View.h"

class BaseDialog;
class LeaderBoardConnect;
class Movie;

// One cell of the leaderboard: a person, or the button that invites friends or connects the account.
class LeaderBoardElemView : public View {
 public:
  static constexpr int WIDTH = 214;  // design units

  LeaderBoardElemView(LeaderBoardData data, WeakRef<BaseDialog> dialog)
      : data_(std::move(data)), dialog_(std::move(dialog)) {}
  void build() override;
  void destroy() override;

 private:
  void createPerson();
  void createButton();
  void releaseButton();
  void onInvite();
  void onConnect();

  LeaderBoardData data_;
  WeakRef<BaseDialog> dialog_;
  Ref<Container> button_;
  Ref<Movie> buttonMovie_;
  Ref<LeaderBoardConnect> connect_;
};
