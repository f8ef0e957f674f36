#pragma once

class qov_Stream;

// Why a purchase or a challenge was refused: a byte and a text. With 0 the text is a tip; else a higher VIP level would help, and
// the text is a question that leads to the privileges.
void ReadRefusal(qov_Stream& body);
