namespace NSCopperKettle.Model;

/// <summary>What haggling costs; the racks in the shop limit it.</summary>
public sealed class Energy(long value) : Currency(value, Id)
{
    public const string Id = "Energy";
    public static Energy ValueOf(long value) => new(value);

    public override long Add(long amount) => MathfExtension.Clamp(amount + Value, 0, CurrenciesController.Instance.MaxEnergy);
}
