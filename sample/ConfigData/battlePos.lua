-- Where fighters stand, in design points: BT, the slot less 1, then 0 for x and 1 for y. HB are the holy beasts.
-- Heroes have the back rows, their pets stand before them.
BT00, BT01 = 97, 288
BT10, BT11 = 205, 225
BT20, BT21 = 207, 358
BT30, BT31 = 315, 295
BT40, BT41 = 317, 428
BT50, BT51 = 425, 365
BT60, BT61 = 635, 150
BT70, BT71 = 520, 215
BT80, BT81 = 745, 220
BT90, BT91 = 630, 285
BT100, BT101 = 855, 290
BT110, BT111 = 740, 355
HB00, HB01 = 90, 460
HB10, HB11 = 880, 140
