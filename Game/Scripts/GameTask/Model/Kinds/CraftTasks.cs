namespace NSGameTask.Model;

public sealed class CraftItem(string args) : GameTaskInstance(args);
public sealed class CraftItemTierBonus(string args) : GameTaskInstance(args);
public sealed class CraftItemByItemTime(string args) : GameTaskInstance(args);
public sealed class SpendResource(string args) : GameTaskInstance(args);
