namespace NSBuilding.View;

using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What a building does for the shop, now and at its next level.</summary>
public sealed class BuildingEffectView : UIView
{
    [Authored] Image icon, face;
    [Authored] SceneObject faceFrame, arrow;
    [Authored] Label typeName, nameText, valueCurrentText, valueNextText;

    public void Setup(BuildingInstance building)
    {
        Show();
        var (subject, isWorker) = (building.EffectSubject, building.LevelEffect is MaxWorkerLevel);
        faceFrame.SetActive(isWorker);
        icon.Object.SetActive(!isWorker);
        if (isWorker) face.LoadSprite(subject + "_Bust");
        else icon.LoadSprite(subject);
        typeName.SetLocalize(building.LevelEffect switch { MaxWorkerLevel => "Worker", MaxHeroTypeLevel => "Adventurers", _ => "Resource" });
        nameText.SetLocalize(() => building.EffectName);
        var next = building.NextLevel;
        valueCurrentText.SetLocalize(() => building.CurrentLevel!.EffectText);
        valueCurrentText.Color = Theme.Current.Colour(next != null ? "ink-soft" : "ink");
        arrow.SetActive(next != null);
        valueNextText.Object.SetActive(next != null);
        if (next != null) valueNextText.SetLocalize(() => next.EffectText);
    }
}
