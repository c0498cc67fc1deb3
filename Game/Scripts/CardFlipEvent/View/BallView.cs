namespace NSCardFlipEvent.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSReward.Model;

/// <summary>Something closed with a surprise in it: a lantern, a dish under its lid.</summary>
public sealed class BallView : UIView, IPointerEnter
{
    const float Chosen = 1.16f, Other = 0.92f, Squash = 0.09f, Unfold = 0.2f;
    static readonly Color shade = new(0.74f, 0.7f, 0.78f);

    [Authored] Image openImage, closedImage, light;
    [Authored] Image picture;
    [Authored] SceneObject inside, held;
    [Authored] Label amountText;
    /// <summary>Swings so many degrees while it waits.</summary>
    [Authored] float swing;
    /// <summary>On a plate lies a heroine's picture: without its ground, it would be her head.</summary>
    [Authored] bool card;

    public bool Interactable { get => Require<Button>().Interactable; set => Require<Button>().Interactable = value; }
    public Image Picture => picture;

    protected override void WhenEnabled()
    {
        ShowOpen(false);
        Transform.LocalScale = Vector3.One;
        if (swing == 0) return;
        var at = closedImage.Rect;
        Tween.Float(this, 0, MathF.Tau, Chance.Range(4f, 5.5f), angle => at.LocalRotation = Rotation.FromDegrees(new Vector3(0, 0, swing * MathF.Sin(angle))))
            .Ease(Ease.Linear).Loops(-1).OwnedBy(closedImage);
    }

    protected override void WhenDisabled() => Tween.KillAll(closedImage);

    /// <summary>What the button lights up by itself lies behind it.</summary>
    void IPointerEnter.PointerEntered(PointerEvent e) => closedImage.Brightness = Interactable ? Theme.Current.States.Hover : 0;
    void IPointerEnter.PointerLeft(PointerEvent e) => closedImage.Brightness = 0;

    /// <param name="isChosen">The others follow in its shade.</param>
    public void Open(Reward reward, bool isChosen = true)
    {
        var amount = reward.GetRewardAmount();
        held.SetActive(amount > 0);
        amountText.Text = amount > 0 ? amount.ToFormattedString() : "";
        picture.LoadSprite(card ? reward.CardSpriteId : reward.GetSpriteId());
        openImage.Color = picture.Color = isChosen ? Color.White : shade;
        light.Object.SetActive(isChosen);
        Change(isOpen: true, isChosen ? Chosen : Other);
    }

    public void Close() => Change(isOpen: false, 1);

    /// <summary>Shrinks for a blink, and comes out of it as something else.</summary>
    void Change(bool isOpen, float scale)
    {
        Tween.KillAll(Transform);
        var from = Transform.LocalScale.X;
        Transform.TweenScale(new Vector3(from * 1.06f, from * 0.88f, 1), Squash).OnComplete(() =>
        {
            ShowOpen(isOpen);
            Transform.TweenScale(scale, Unfold).Ease(Ease.OutBack);
            if (!isOpen) return;
            inside.Transform.LocalScale = new Vector3(0.3f);
            inside.Transform.TweenScale(1, Unfold + 0.1f).Ease(Ease.OutBack);
        });
    }

    void ShowOpen(bool isOpen)
    {
        openImage.Object.SetActive(isOpen);
        inside.SetActive(isOpen);
        closedImage.Object.SetActive(!isOpen);
        if (!isOpen) light.Object.SetActive(true);
    }

    public void SetBallSprite(string spriteId)
    {
        openImage.LoadSprite(spriteId + "_opened");
        closedImage.LoadSprite(spriteId + "_closed");
    }
}
