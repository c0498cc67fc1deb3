namespace NSCopperKettle.Start;

using NSCraft;

static class CraftFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(CraftController)],
        NewGame = profile => profile.Craft.AddSlotCount(),
    };
}
