// What tasks of the ad pass can ask for: an ad, gems, coins, or nothing.
#pragma once

void RegisterAdPassActions();
