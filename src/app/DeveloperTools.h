// Switches the short cuts for developers on; see DeveloperView. The option --developer does it.
#pragma once

void AddDeveloperTools();
