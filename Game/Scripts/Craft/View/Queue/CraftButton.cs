namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;

/// <summary>Says how many places at the workbench are free, and hammers while a craft runs.</summary>
public sealed class CraftButton : UIView
{
    const float FirstBlow = 0.4f, Rest = 4.5f;
    /// <summary>Heard for a while, then only seen: a craft may take hours.</summary>
    const int HeardBlows = 10;

    [Authored] Animator work;
    [Authored] Particles sparks;
    [Authored] TooltipItem tooltipItem;
    float untilBlow = FirstBlow;
    int blowsToHear;

    static Craft Craft => CraftController.Instance.Craft;

    protected override void WhenCreated()
    {
        Object.Find("dot")!.Require<Dot>().Ask(FreePlaces);
        tooltipItem.Ask(WhatToResearch);
        CraftController.Instance.Attach(this);
    }

    [ObserverMethod] void OnCraftBlueprint(CraftedBlueprint crafted) => blowsToHear = HeardBlows;

    static Sign? FreePlaces() => Craft.FreeSlotCount > 0 ? Sign.Teal(Craft.FreeSlotCount) : Sign.Teal(!Craft.IsMaxSlotsCount, "+");

    /// <summary>One after the other, the cheapest first, as far as the scrolls go.</summary>
    static string WhatToResearch()
    {
        var scrolls = CurrenciesController.Instance.GetValue(ResearchScroll.Id);
        var payable = Craft.DiscoveredBlueprints.Select(id => BlueprintRepository.Instance.GetByID(id)!.ResearchScrolls.Value).Order()
            .Count(price => (scrolls -= price) >= 0);
        return payable > 0 ? LocalizationRepository.GetText("ResearchHint", $"{payable}") : "";
    }

    protected override void EachFrame()
    {
        if (!Craft.IsWorking)
        {
            untilBlow = FirstBlow;
            return;
        }
        untilBlow -= FrameTime.Delta;
        if (untilBlow > 0) return;
        untilBlow = Rest;
        work.SetTrigger("Strike");
    }

    void Blow()
    {
        sparks.Play();
        if (blowsToHear-- > 0) SoundController.Instance.PlaySound("AnvilAfar");
    }
}
