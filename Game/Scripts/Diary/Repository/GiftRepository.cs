namespace NSDiary;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDiary.Model;

public sealed class GiftRepository : JsonRepository<GiftRepository, Gift>
{
    protected override string JsonFile() => "Diary/Gift.json";
}
