namespace NSCopperKettle.Start;

using NSResource;

static class InGameResourcesFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ResourceRepository)],
        Controllers = [typeof(ResourceController)],
        NewGame = profile =>
        {
            var iron = profile.Resources.AddNewResource(ResourceRepository.Instance.GetByID("Iron")!);
            iron.Put(iron.MaxCount);
        },
    };
}
