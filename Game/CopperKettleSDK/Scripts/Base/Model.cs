namespace NSCopperKettle.Base;

/// <summary>Base of every data class: its identity is the text of <see cref="GetID"/>, also for equality and look-ups.</summary>
public abstract class Model : IEquatable<Model>
{
    public abstract string GetID();

    public static bool operator ==(Model? a, Model? b) =>
        ReferenceEquals(a, b) || (a is not null && b is not null && a.GetID() == b.GetID());

    public static bool operator !=(Model? a, Model? b) => !(a == b);

    public override bool Equals(object? other) => other is Model model && Equals(model);
    public bool Equals(Model? other) => other is not null && GetID() == other.GetID();
    public override int GetHashCode() => string.IsNullOrEmpty(GetID()) ? 0 : GetID().GetHashCode();
    public override string ToString() => GetID();
}
