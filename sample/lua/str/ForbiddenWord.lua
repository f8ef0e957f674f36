-- Words that nobody may write, and those that a name may not hold either.
LIMITED_MSG = {"badword", "坏话"}
REG_LIMITED_MSG = {"gamemaster", "客服"}
