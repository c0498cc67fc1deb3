namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Says how many places at the workbench are free, and hammers while a craft runs.</summary>
public sealed class CraftButton : UIView
{
    const float FirstBlow = 0.4f, Rest = 4.5f;

    [Authored] Animator work;
    [Authored] Particles sparks;
    float untilBlow = FirstBlow;

    static Save.Craft Craft => CraftController.Instance.Craft;

    protected override void WhenCreated() => Object.Find("dot")!.Require<Dot>().Ask(FreePlaces);

    static Sign? FreePlaces() => Craft.FreeSlotCount > 0 ? Sign.Teal(Craft.FreeSlotCount) : Sign.Teal(!Craft.IsMaxSlotsCount, "+");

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
        SoundController.Instance.PlaySound("AnvilAfar");
    }
}
