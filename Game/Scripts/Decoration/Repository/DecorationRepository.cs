namespace NSDecoration;

using NSCopperKettle.Repository;
using NSDecoration.Model;

public sealed class DecorationRepository : JsonRepository<DecorationRepository, Decoration>
{
    protected override string JsonFile() => "Decoration/Decoration.json";
}
