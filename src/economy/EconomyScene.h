// What is sold and given on a board, a line each for its scene: managers, windows, buttons, and the content of that board.
// Each goes without the others.
#pragma once

#include <string>

class SceneObject;

void AddMarket(SceneObject& scene, const std::string& content);
// Sells the energy of this board. It is saved under the name of a section of the board's record.
void AddEnergyShop(SceneObject& scene, const std::string& content, const std::string& section = "energyShopData");
// With it, whoever runs short of coins, gems or energy is shown where there are more.
void AddGemShop(SceneObject& scene);
void AddOffers(SceneObject& scene);
void AddAdPass(SceneObject& scene);
void AddPiggyBank(SceneObject& scene);
void AddMail(SceneObject& scene);
void AddBalloons(SceneObject& scene, const std::string& content);
