-- Where fighters stand, in design points: BT, the slot less 1, then 0 for x and 1 for y. HB are the holy beasts.
-- Heroes have the back rows, their pets stand before them.
BT00, BT01 = 92, 278
BT10, BT11 = 207, 203
BT20, BT21 = 207, 358
BT30, BT31 = 322, 283
BT40, BT41 = 322, 438
BT50, BT51 = 437, 363
BT60, BT61 = 640, 140
BT70, BT71 = 525, 215
BT80, BT81 = 755, 220
BT90, BT91 = 640, 295
BT100, BT101 = 870, 300
BT110, BT111 = 755, 375
HB00, HB01 = 90, 475
HB10, HB11 = 885, 145
