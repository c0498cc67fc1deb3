namespace NSGameTask.Model;

using NSCraft.Model;
using NSBuilding.Model;
using NSCopperKettle.Model;

public sealed class BuyFurniture(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

public sealed class UpgradeFurniture(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

public sealed class ExpandShop(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

[Argument<Building>(0)]
public sealed class HireWorker(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

[Argument<Building>(0)]
public sealed class UpgradeBuilding(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

[Argument<Blueprint>(0)]
public sealed class UnlockItem(string args) : OnboardingTaskInstance(args)
{
    public string BlueprintId => ArgsArray[0];
    public override bool IsCompleted() => false;
}
