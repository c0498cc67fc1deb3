namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

[Usage("level", "The shop has this level.")]
public sealed class ShopLevel(string args) : Prerequisite<PlayerLevelController>(args)
{
    public int Level { get; } = Arg<int>(args, 0);

    public override string RequiredText => LocalizationRepository.GetText("ReachLevel", $"{Level}");

    public override bool IsSatisfied() => PlayerLevelController.Instance.CurrentLevel >= Level;

    [ObserverMethod] void OnLevelUp(PlayerLevel playerLevel) => Test();
}
