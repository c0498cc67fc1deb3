/*
 * Fills the upgrade window with a levelled piece as it is and as it will be, and sends the chosen
 * way of paying to MapObjectController. OnOpenUpgradeWindow sets up the whole window from one
 * piece, and the arrows call it directly with a neighbour, so nothing may be left over from the
 * piece shown before. The gold price is set for the next level first, and AskForBuilding then
 * writes over it when a building is too low.
 */
namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSMapObject.Save;

/// <summary>A piece now and at its next level, and the two ways there: gold and time, or crystals.</summary>
public sealed class MapObjectUpgrade : PanelView
{
    const float NotYet = 0.45f;

    [Authored] SceneObject stageTwo, stageThree;
    [Authored] Label levelText, nameText, infoText, upgradeTimeText, goldInfoText;
    [Authored] Image picture;
    [Authored] Image[] stagePicture, stageCard;
    /// <summary>On the second and the third.</summary>
    [Authored] SceneObject[] stageLock;
    [Authored] NowAndNext[] values;
    [Authored] NowAndNext floorSpace;
    [Authored] CurrencyLevelRequiredView goldPrice;
    [Authored] CurrencyView crystalPrice;
    MapObjectLevelInstance instance = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        MapObjectController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenUpgradeWindow(MapObjectLevelInstance instance)
    {
        // The piece must have a next level, since its costs, size and time are read below.
        // MapObjectUpgradeButton is disabled at the highest level, and the neighbour search skips
        // such pieces.
        this.instance = instance;
        var next = instance.NextMapObjectLevel;
        // Levels count from 0 inside and from 1 on the screen.
        levelText.Text = $"{instance.Level + 1}";
        nameText.SetLocalize(instance.MapObjectId);
        picture.LoadSprite(instance.PrefabId);
        floorSpace.Setup("icon-tiles", "Floor space", instance.CurrentMapObjectLevel.TileGrid.GetID(), next.TileGrid.GetID());
        upgradeTimeText.SetLocalize(() => LocalizationController.Instance.LocalizeStaticTime(TimeSpan.FromSeconds(next.UpgradeTime)));
        ShowStages();
        goldInfoText.SetLocalize("AvailableAt");
        goldPrice.Setup(next.MerchantLevel, next.GoldCost);
        crystalPrice.SetupMissingColor(next.CrystalCost);
        ShowValues();
        if (instance.BuildingForNextLevel is { } building) AskForBuilding(building);
        Open();
    }

    void ShowStages()
    {
        var stages = instance.StagesId;
        var reached = stages.IndexOf(instance.StageId);
        // There may be more cards than stages, and the spare ones are hidden. With two stages and
        // the first reached, card 0 is marked as selected, card 1 is faint and locked, and a third
        // card is gone. The first card has no lock, hence i - 1.
        for (var i = 0; i < stagePicture.Length; i++)
        {
            stageCard[i].Object.SetActive(i < stages.Count);
            if (i >= stages.Count) continue;
            stageCard[i].Sprite = Sprites.Find(i == reached ? "card-selected" : "card");
            stagePicture[i].LoadSprite($"{instance.MapObjectId}_{stages[i]}");
            stagePicture[i].Color = Color.White.WithAlpha(i > reached ? NotYet : 1);
            if (i > 0) stageLock[i - 1].SetActive(i > reached);
        }
        stageTwo.SetActive(reached > 0);
        stageThree.SetActive(reached > 1);
    }

    void ShowValues()
    {
        infoText.SetLocalize(instance.InfoKey);
        // All lines are hidden first because Setup shows a line again. Zip stops at the shortest
        // list, so lines without a value stay hidden.
        foreach (var line in values) line.Hide();
        foreach (var (line, (now, next)) in values.Zip(instance.GetValues(instance.Level).Zip(instance.GetValues(instance.Level + 1))))
            line.Setup(now.SpriteId, now.TextKey, $"{now.Amount}", $"{next.Amount}");
    }

    /// <summary>It only grows with its building; one the player hasn't got counts as level 0.</summary>
    void AskForBuilding(KeyIntPair required)
    {
        // If level 3 is required, a building at 2 goes on to change the price line, while one at 3
        // leaves the ordinary price as it is.
        var level = Profile.Instance.ProfileData!.Buildings.GetBuilding(required.GetID())?.Level ?? 0;
        if (level >= required.Value) return;
        // One level above the player's own is a demand the player can't meet yet. The building's
        // level is written into LevelText afterwards, so that it is the number left standing.
        goldPrice.Setup(PlayerLevelController.Instance.CurrentLevel + 1, instance.LevelUpGoldCost);
        goldInfoText.SetLocalize(() => LocalizationRepository.GetText("RequiredBuilding", LocalizationRepository.GetText(required.GetID())));
        goldPrice.LevelText.Text = $"{required.Value}";
    }

    void OnTapGold() => MapObjectController.Instance.StartUpgrade(instance);
    void OnTapCrystals() => MapObjectController.Instance.InstantUpgrade(instance);

    void OnTapNext() => OpenNeighbourUpgradeWindow(1);
    void OnTapPrevious() => OpenNeighbourUpgradeWindow(-1);

    void OpenNeighbourUpgradeWindow(int direction)
    {
        var all = MapObjectFacade.MapObjectInstancesInShopThatOccupiedExpansionSpace;
        var at = all.IndexOf(instance);
        // Goes round the list in the given direction and opens the first piece that can still
        // grow. The last step comes back to the start, so a lone upgradable piece opens itself
        // again. With an empty list the loop doesn't run, and the remainder is never taken by 0.
        for (var i = 1; i <= all.Count; i++)
        {
            // A remainder can be negative in C#, so the count is added: from 0 backwards in a list
            // of 5, -1 % 5 is -1, then -1 + 5 = 4, the last piece.
            var index = ((at + i * direction) % all.Count + all.Count) % all.Count;
            if (all[index] is not MapObjectLevelInstance { IsMaxLevel: false } other) continue;
            OnOpenUpgradeWindow(other);
            return;
        }
    }
}
