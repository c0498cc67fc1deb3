namespace NSBuilding.View;

using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>What a building does for the shop, now and at its next level.</summary>
public sealed class BuildingEffectView : UIView
{
    [Authored] Image icon, face;
    [Authored] SceneObject faceFrame, arrow;
    [Authored] Label typeName, nameText, valueCurrentText, valueNextText;

    /// <summary>Whom or what an effect names.</summary>
    public static string SubjectOf(BuildingInstance building) => building.LevelEffect?.ArgsArray[0] ?? "";

    public void Setup(BuildingInstance building)
    {
        Show();
        var (subject, isWorker) = (SubjectOf(building), building.LevelEffect is MaxWorkerLevel);
        faceFrame.SetActive(isWorker);
        icon.Object.SetActive(!isWorker);
        if (isWorker) face.LoadSprite(subject + "_Bust");
        else icon.LoadSprite(subject);
        typeName.SetLocalize(building.LevelEffect switch { MaxWorkerLevel => "Worker", MaxHeroTypeLevel => "Adventurers", _ => "Resource" });
        if (building.LevelEffect is Production) nameText.SetLocalize(subject);
        else nameText.SetLocalize(() => LocalizationRepository.GetText("MaxHeroTypeLevelLabel", LocalizationRepository.GetText(subject)));
        var hasNext = building.NextLevel != null;
        valueCurrentText.SetLocalize(() => TextOf(building.LevelEffect));
        valueCurrentText.Color = Theme.Current.Colour(hasNext ? "ink-soft" : "ink");
        arrow.SetActive(hasNext);
        valueNextText.Object.SetActive(hasNext);
        if (hasNext) valueNextText.SetLocalize(() => TextOf(building.NextLevel?.Property));
    }

    static string TextOf(Property? effect) => effect switch
    {
        Production production => production.ProductionSpeedText,
        MaxWorkerLevel worker => worker.MaxLevelText,
        MaxHeroTypeLevel heroine => heroine.MaxLevelText,
        _ => "",
    };
}
