namespace NSGameTask.Model;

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

public sealed class HireWorker(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

public sealed class UpgradeBuilding(string args) : OnboardingTaskInstance(args)
{
    public override bool IsCompleted() => false;
}

public sealed class UnlockItem(string args) : OnboardingTaskInstance(args)
{
    public string BlueprintId => ArgsArray[0];
    public override bool IsCompleted() => false;
}
