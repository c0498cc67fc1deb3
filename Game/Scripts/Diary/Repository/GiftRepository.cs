namespace NSDiary;

using NSCopperKettle.Repository;
using NSDiary.Model;

public sealed class GiftRepository : JsonRepository<GiftRepository, Gift>
{
    protected override string JsonFile() => "Diary/Gift.json";
}
