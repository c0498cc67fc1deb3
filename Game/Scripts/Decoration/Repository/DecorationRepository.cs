namespace NSDecoration;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDecoration.Model;

public sealed class DecorationRepository : JsonRepository<DecorationRepository, Decoration>
{
    protected override string JsonFile() => "Decoration/Decoration.json";
}
