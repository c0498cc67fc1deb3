namespace NSDiary.Model;

using NSCopperKettle.Base;

public sealed class Gift : Model
{
    public string id = "";
    public override string GetID() => id;
}
