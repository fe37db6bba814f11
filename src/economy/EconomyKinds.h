// Registers what content of shops names: the rules of the market's shelves, what the
// ad pass asks for, and reminders.
#pragma once

void RegisterEconomyKinds();
