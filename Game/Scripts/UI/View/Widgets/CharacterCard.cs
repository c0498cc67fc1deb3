namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>
/// Somebody in the characters panel: her picture, and what there is to say of her. The parts below <c>states</c> belong to some
/// of her states only. Who isn't here yet is a pale grey picture on a flat card.
/// </summary>
public abstract class CharacterCard : UIView
{
    [Authored] Image cardImage, portrait, icon;
    [Authored] SceneObject states;
    /// <summary>Head and shoulders; a small card shows only the head, whose picture has no ending.</summary>
    [Authored] string picture = BustEnding;
    Action? tapAction;

    const string BustEnding = "_Bust";

    /// <summary>Draws somebody's picture ahead; eight at once would be felt.</summary>
    public static void Prepare(string id) => Sprites.Find(id + BustEnding)!.Prepare(new Vector2(180, 324));

    /// <summary>Called first by every state.</summary>
    protected void Setup(string id, Action? tap, bool isHere, params SceneObject[] parts)
    {
        Show();
        tapAction = tap;
        Require<Button>().Interactable = tap != null;
        cardImage.Sprite = Sprites.Find(isHere ? "card" : "card-locked");
        icon.LoadSprite(id + picture);
        portrait.Sprite = Sprites.Find(isHere ? "portrait-ground" : "portrait-ground-stranger");
        icon.Material = isHere ? null : MaterialRepository.GetGrayscaleMaterial();
        icon.Color = Color.White.WithAlpha(isHere ? 1 : 0.6f);
        foreach (var part in states.Children) part.SetActive(parts.Contains(part));
    }

    void OnTap() => tapAction?.Invoke();
}
