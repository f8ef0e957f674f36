#pragma once

class MapObject;

// The player stands at an object of a manor or a home, and has tapped it: a bar or a window opens, or a request goes out.
void UsePlantObject(MapObject* object);
