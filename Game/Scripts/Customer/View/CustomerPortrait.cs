namespace NSCustomer.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCustomer.Save;
using NSInventory;

/// <summary>Who stands behind the counter, and her name. Whoever was served is seen a moment longer: the rules have gone on already.</summary>
public sealed class CustomerPortrait : View
{
    const float MomentSeconds = 0.5f, LeaveSeconds = 0.6f, LeaveWay = -520, FadeSeconds = 0.2f;

    [Authored] CharacterPrefabHolder portrait;
    [Authored] Label nameText;
    CustomerInstance? customer, shown;
    Vector2 usualPlace;
    /// <summary>What those who leave have still before them: 1 is all of it.</summary>
    readonly Dictionary<SceneObject, float> leaving = [];
    bool isSeeingOff;
    /// <summary>What quick hands got out of her before she had stepped in.</summary>
    (string Gesture, string Face)? answer;
    SceneObject? last;

    /// <summary>The shop is back, but one still sees who was served last.</summary>
    public bool IsLastSeen => last is { IsAlive: true };

    protected override void WhenCreated() => usualPlace = portrait.Rect.AnchoredPosition;

    public void Setup(CustomerInstance next)
    {
        if (!ReferenceEquals(customer, next)) answer = null;
        customer = next;
        Object.SetActive(true);
        if (!isSeeingOff && !ReferenceEquals(shown, next)) StepIn();
    }

    void StepIn()
    {
        shown = customer;
        var id = customer!.GetID();
        nameText.SetLocalize(() => LocalizationRepository.GetText("Haggling", LocalizationRepository.GetText(id)));
        portrait.Hide();
        portrait.Rect.AnchoredPosition = CustomersPanelSpawnPositionRepository.Instance.GetByID(id)?.Value ?? usualPlace;
        portrait.Show();
        // Nobody laughs at what is sold out.
        var isThere = InventoryController.Instance.CraftedItems.Count(customer.CraftedItem!) > 0;
        portrait.Setup(id + "_UI", () =>
        {
            var (gesture, face) = answer ?? (isThere ? "Greeting" : "Worried", "Idle");
            React(gesture, face);
        });
    }

    /// <summary>Whoever has told her story isn't seen twice: she steps in when that has gone.</summary>
    public void StepBack() => portrait.Hide();

    protected override void AfterFrame()
    {
        if (!portrait.Object.ActiveSelf && !Entrance.IsScreenLeaving) portrait.Show();
    }

    /// <summary>With a gesture, if she knows it; else her face says it.</summary>
    public void React(string gesture, string face)
    {
        if (portrait.Object.First<Figure>() is { } figure) figure.Play(figure.HasAnimation(gesture) ? gesture : face);
        else answer = (gesture, face);
    }

    /// <summary>One sees how it was for her. Then she makes room for the next one.</summary>
    public void SeeOff(string face)
    {
        if (portrait.Object.First<Figure>() is not { } figure) return;
        var (her, holder) = (figure.Object, portrait.Object);
        figure.GoOn(face);
        Appear(her, holder);
        her.SetParent(holder.Parent);
        her.SiblingIndex = holder.SiblingIndex;
        Go(her, 1, MomentSeconds);
        isSeeingOff = true;
        After(MomentSeconds, () =>
        {
            isSeeingOff = false;
            StepIn();
        });
    }

    /// <summary>Whoever buys while she still comes in isn't solid at once.</summary>
    static void Appear(SceneObject her, SceneObject asSeen)
    {
        var fading = her.GetOrAdd<OpacityGroup>();
        fading.Alpha = asSeen.Require<OpacityGroup>().Alpha;
        fading.TweenAlpha(1, FadeSeconds);
    }

    void Go(SceneObject her, float way, float after)
    {
        var (fading, place) = (her.GetOrAdd<OpacityGroup>(), her.Rect.AnchoredPosition - new Vector2(LeaveWay * (1 - way), 0));
        fading.BlocksPointer = false;
        leaving[her] = way;
        Tween.Float(her, way, 0, LeaveSeconds * MathF.Sqrt(way), left =>
        {
            leaving[her] = left;
            fading.Alpha = Math.Min(1, left * 2);
            her.Rect.AnchoredPosition = place + new Vector2(LeaveWay * (1 - left), 0);
        }).Ease(Ease.OutQuad).Delay(after).OnEnd(() =>
        {
            leaving.Remove(her);
            her.Destroy();
        });
    }

    /// <summary>Nobody comes after her. The shop is back at once, behind a picture of her that can't be pressed and takes her place in the panel.</summary>
    public void SeeOffLast(string face)
    {
        var picture = Object.Copy(Transform.Canvas!.Object);
        last = picture;
        picture.SiblingIndex = 0;
        foreach (var entrance in picture.All<Entrance>()) entrance.Finish();
        foreach (var (figure, same) in Object.All<Figure>().Zip(picture.All<Figure>()).ToArray())
        {
            // Whoever was served before her is still on her way, and feels as she did.
            var isBefore = leaving.TryGetValue(figure.Object, out var way);
            same.TakeOver(figure);
            same.GoOn(isBefore ? figure.Face : face);
            if (isBefore && way < 1) Go(same.Object, way, 0);
            else Appear(same.Object, isBefore ? figure.Object : portrait.Object);
        }
        Object.SetActive(false);
        var fading = picture.GetOrAdd<OpacityGroup>();
        fading.BlocksPointer = false;
        Tween.Float(picture, 1, 0, FadeSeconds, left => fading.Alpha = left).Delay(MomentSeconds).OnEnd(picture.Destroy);
    }
}
