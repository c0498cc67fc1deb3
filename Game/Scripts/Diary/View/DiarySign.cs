namespace NSDiary.View;

using NSCopperKettle.View;
using NSDiary.Save;

/// <summary>Stories call to be read. Gifts may be kept for later.</summary>
static class DiarySign
{
    public static Sign? Of(IEnumerable<GirlInstance> girls) => Sign.Red(girls.Any(girl => girl.HasUnreadStory)) ?? Sign.Teal(girls.Any(girl => girl.CanGiveGift));
}
