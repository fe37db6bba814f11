// What tasks of the ad pass can ask for: an ad, gems, coins, a purchase, or nothing.
#pragma once

void RegisterAdPassActions();
