namespace NSCopperKettle.Model;

/// <summary>Pays for new recipes.</summary>
public sealed class ResearchScroll(long value) : Currency(value, Id)
{
    public const string Id = "Research Scroll";
    public static ResearchScroll ValueOf(long value) => new(value);
}
