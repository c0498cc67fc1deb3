namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>level</summary>
public sealed class ShopLevel : Prerequisite<PlayerLevelController>
{
    public int Level { get; }

    public ShopLevel(string args) : base(args) => Level = IntArg(0);

    public override string RequiredText => LocalizationRepository.GetText("RequiresLevel", "", $"{Level}");

    public override bool IsSatisfied() => PlayerLevelController.Instance.CurrentLevel >= Level;

    [ObserverMethod] void OnLevelUp(PlayerLevel playerLevel) => Test();
}
