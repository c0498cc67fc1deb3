namespace NSDiary.Save;

using NSCopperKettle.Base;

public sealed class Girls
{
    public GirlInstance? GetGirlInstance(string girlId) => null;
}

public sealed class GirlInstance : Model
{
    [Saved] string id = "";
    [Saved] int affinity;
    public int Affinity => affinity;
    public override string GetID() => id;
}
