namespace NSGameTask.Model;

using NSCopperKettle.Model;
using NSResource.Model;

public sealed class CraftItem(string args) : GameTaskInstance(args);
public sealed class CraftItemTierBonus(string args) : GameTaskInstance(args);
public sealed class CraftItemByItemTime(string args) : GameTaskInstance(args);
[Argument<Resource>(1)]
public sealed class SpendResource(string args) : GameTaskInstance(args);
