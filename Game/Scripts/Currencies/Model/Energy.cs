namespace NSCopperKettle.Model;

using NSRack;

/// <summary>What haggling costs; the racks in the shop limit it.</summary>
public sealed class Energy(long value) : Currency(value, Id)
{
    public const string Id = "Energy";
    public static Energy ValueOf(long value) => new(value);

    /// <summary>Without limit as long as the row of a rack is gone from the tables: what is earned then must be there when it is back.</summary>
    public override long Add(long amount) => MathfExtension.Clamp(amount + Value, 0,
        RackController.Instance.Racks.IsRackMissing ? long.MaxValue : CurrenciesController.Instance.MaxEnergy);
}
