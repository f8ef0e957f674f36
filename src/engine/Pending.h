#pragma once

// Marks a definition in src/pending/: what is called already but not built yet. The real definition wins over it.
#define PENDING __attribute__((weak))
