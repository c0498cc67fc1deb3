namespace NSChat.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What holds for all letters.</summary>
public sealed class ChatSystem : Model
{
    /// <summary>The shop's level from which heroines write.</summary>
    public int merchantLevel;
    /// <summary>So many seconds bring one energy.</summary>
    public int energyPerSeconds;
    public int maxChatEnergy;
    public long energyCrystalPrice;

    public override string GetID() => "";
    public int MerchantLevel => merchantLevel;
    public int EnergyPerSeconds => energyPerSeconds;
    public int MaxChatEnergy => maxChatEnergy;
    public Crystal EnergyCrystalPrice => Crystal.ValueOf(energyCrystalPrice);
}
