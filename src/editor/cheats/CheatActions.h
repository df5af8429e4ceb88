#pragma once

// What the buttons of the cheat menu do. On a screen where one makes no sense, it does nothing.
namespace CheatActions {

// --- screens
void editPlayedLevel();
void remakeScreen();  // a level, the main menu or the map
void restartApplication();

// --- the played level
void winLevel();
void winWithRandomStars();
void failLevel();

// --- progress; it is saved, and the screen is made again
void finishNextLevel();
void openLevels(int count);
void openAllWithStars();
void clearAllData();

// --- stocks and ads
void addDesignerBoosters();
void setPanelBoosters();
void takeStartBombs();
void addDiamonds();
void toggleAds();

// --- dialogs that need more than being opened
void countAdAfterLevel();
void showLastDailyBonus();
void rewardConnect();
void rewardInvitations();
void showPreLevelDialog();

// --- diagnostics and tuning
void readTipsAgain();
void nextTextColour();
void toggleStatistics();
void traceLevelState();

}  // namespace CheatActions
