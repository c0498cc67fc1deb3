namespace NSCopperKettle.Start;

/// <summary>What every feature stands on; new with each scene "Main".</summary>
static class CoreScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers =
        [
            typeof(TaskController), typeof(ProfileController), typeof(GameController), typeof(PopupController),
            typeof(PickupController),
        ],
    };
}
