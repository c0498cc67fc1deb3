namespace NSFlirt.View;

using NSAddressables;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSGacha;
using NSQuest;
using NSQuest.Save;

/// <summary>Introduces a heroine when she is met. It can be closed once everything was seen.</summary>
public sealed class FlirtSceneRevealView : View
{
    public const string PrefabIdSuffix = "_FlirtScene";
    const string FactionKeySuffix = "_Race", NewLabelKey = "New";

    [Authored] SceneObject content;
    [Authored] Button skipButton, anywhere;
    string prefabId = "", girlId = "", girlType = "";
    SceneObject? reveal;
    bool canSkip;
    /// <summary>Since the start: fairs that have ended pay before the game begins.</summary>
    readonly HashSet<string> announced = [];

    protected override void WhenCreated()
    {
        QuestController.Instance.Attach(this);
        GachaController.Instance.Attach(this);
        GameController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnGameStarted()
    {
        foreach (var hero in QuestController.Instance.Quests.QuestHeroes.UnseenIntroductions)
            if (!announced.Contains(hero.GetID())) OnUnlockHero(hero);
    }

    [ObserverMethod]
    void OnUnlockHero(QuestHero hero)
    {
        var (id, type, isFromPull) = (hero.GetID(), hero.Customer.Type, GachaController.Instance.IsClaimingPullRewards);
        announced.Add(id);
        QuestController.Instance.Quests.QuestHeroes.IntroductionBegins(id);
        IntroductionCard.PaintPlace(id);
        PopupController.Instance.ShowAfterStory(this, () => StartReveal(id, type, isFromPull));
    }

    void StartReveal(string id, string type, bool isFromGachaPull)
    {
        (girlId, girlType, prefabId) = (id, type, id + PrefabIdSuffix);
        if (!isFromGachaPull && !Scenes.All<PanelView>().Any(panel => panel is { IsOpen: true, KeepsPlayer: true })) UIController.Instance.ShowMainScreen();
        canSkip = false;
        skipButton.Object.SetActive(false);
        AddressablesController.Instance.GetPrefab(prefabId, OnPrefabLoaded, () => OnPrefabLoaded(null));
    }

    void OnPrefabLoaded(SceneObject? template)
    {
        if (!IsAlive) return;
        if (template == null)
        {
            Log.Warning($"[Flirt] Reveal prefab '{prefabId}' is missing or failed to load. Closing reveal.");
            CloseReveal();
            return;
        }
        content.SetActive(true);
        reveal = template.Copy(content);
        // Behind the buttons: a tap on what is written about her is one anywhere, too.
        reveal.SiblingIndex = anywhere.Object.SiblingIndex;
        Localize("NameText", girlId);
        Localize("RoleText", girlType);
        Localize("FactionText", girlId + FactionKeySuffix);
        Localize("NewLabel", NewLabelKey);
        if (reveal.First<FlirtSceneDirector>() is not { } director)
        {
            Log.Warning($"[Flirt] Reveal prefab '{prefabId}' has no FlirtSceneDirector. Closing reveal.");
            CloseReveal();
            return;
        }
        reveal.SetActive(true);
        SoundController.Instance.PlaySound("GachaReveal");
        director.Play(OnCamerasFinished);
    }

    /// <summary>Without a translation the card says what stands on it.</summary>
    void Localize(string node, string key)
    {
        foreach (var label in reveal!.All<Label>().Where(label => label.Object.Name == node))
        {
            var authored = label.Text;
            label.SetLocalize(() => LocalizationRepository.Instance.GetByID(key)?.Value ?? authored);
        }
    }

    void OnCamerasFinished()
    {
        canSkip = true;
        skipButton.Object.SetActive(true);
    }

    void OnTapClose()
    {
        if (canSkip) CloseReveal();
    }

    /// <summary>Who doesn't want to wait sees all of her at once, and goes on with the next tap.</summary>
    void OnTapAnywhere()
    {
        if (canSkip) CloseReveal();
        else reveal?.First<FlirtSceneDirector>()?.Skip();
    }

    void CloseReveal()
    {
        QuestController.Instance.Quests.QuestHeroes.IntroductionSeen(girlId);
        canSkip = false;
        skipButton.Object.SetActive(false);
        reveal?.Destroy();
        reveal = null;
        content.SetActive(false);
        AddressablesController.Instance.DestroyPrefab(prefabId);
        PopupController.Instance.ClosePopupWindow(this);
    }
}
