namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>A row with conditions.</summary>
public abstract class PrerequisiteModel : Model
{
    public string id = "";
    [KindOf<Prerequisite>] public List<KeyStringPair> prerequisites = [];

    List<Prerequisite>? prerequisiteList;
    bool isBroken;

    public override string GetID() => id;

    /// <summary>
    /// Built on first use. A mistake in one condition reaches whoever asks first; from then on the row stays locked,
    /// rather than open with fewer conditions.
    /// </summary>
    public List<Prerequisite> Prerequisites
    {
        get
        {
            if (isBroken) return [];
            if (prerequisiteList != null) return [.. prerequisiteList];
            isBroken = true;
            try
            {
                prerequisiteList = [.. prerequisites.Select(Build)];
            }
            catch (Exception error)
            {
                Log.Error($"[{GetType().Name}] '{id}' stays locked: {error.Message}");
                throw;
            }
            isBroken = false;
            return [.. prerequisiteList];
        }
    }

    static Prerequisite Build(KeyStringPair pair) =>
        Property.CreateInstance<Prerequisite>(pair) ?? throw new InvalidOperationException($"'{pair.GetID()}' is no condition.");

    public List<Prerequisite> UnsatisfiedPrerequisites => [.. Prerequisites.Where(p => !p.IsSatisfied())];
    public bool CanUnlock => prerequisites.Count == 0 || (UnsatisfiedPrerequisites.Count == 0 && !isBroken);
}
