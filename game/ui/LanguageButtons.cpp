/*
 * Makes the language buttons and finds out which one was pressed. Show writes index and code into
 * each button's name and CodeOf reads the code from there, so nobody may rename the buttons in
 * between.
 */
#include "game/ui/LanguageButtons.h"

#include "engine/formats/Text.h"
#include "engine/ui/UILabel.h"
#include "game/data/GameDataSystem_social.h"

bool LanguageButtons::Show(const Template<SceneObject>& button, const Ref<SceneObject>& grid) {
  const auto& countries = GameDataSystem::GetAnnounceCountry();
  while (buttons_.size() < countries.size()) buttons_.push_back(Copy(button, grid));
  for (std::size_t i = 0; i < buttons_.size(); ++i) {
    const bool used = i < countries.size();
    buttons_[i]->SetActive(used);
    if (!used) continue;
    buttons_[i]->name = std::to_string(i) + "-" + countries[i]->_c;
    const auto label = buttons_[i]->FindChild("Label - Text");
    if (label) label->GetComponent<UILabel>()->SetText(countries[i]->btn_label);
  }
  if (const auto layout = grid->GetComponent<UIGrid>()) layout->Reposition();
  return !countries.empty();
}

// Climbs from the pressed part to one of our buttons, or to null above the root.
std::string LanguageButtons::CodeOf(Ref<SceneObject> pressed) const {
  while (pressed && std::ranges::find(buttons_, pressed) == buttons_.end()) pressed = pressed->parent();
  // "0-uk" gives "0" and "uk". A code must therefore contain no "-" itself.
  const auto parts = Split(pressed ? pressed->name : "", "-");
  return parts.size() < 2 ? "" : parts[1];
}
