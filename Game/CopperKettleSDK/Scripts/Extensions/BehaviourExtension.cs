namespace NSCopperKettle;

public static class BehaviourExtension
{
    /// <summary>What is set, else what is found on the same object. A destroyed one counts as set.</summary>
    public static T? AssertComponent<T>(this Component component, T? checkAgainst) where T : class => checkAgainst ?? component.Get<T>();

    public static T? AssertComponentInChildren<T>(this Component component, T? checkAgainst, bool includeInactive = false) where T : class =>
        checkAgainst ?? component.Object.First<T>(includeInactive);
}
