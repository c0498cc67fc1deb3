namespace NSChainOffer.Model;

using System.Numerics;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSLocalization.Model;

/// <summary>Steps that are taken one after another, some for nothing and some for coins.</summary>
public sealed class ChainOfferModel : StartEndDateModel
{
    [SpriteId] public string backgroundImage = "";
    public string iconCharacter = "", iconBackground = "", iconBackgroundColor = "";
    public Vector2 iconBackgroundOffset;
    public float iconBackgroundScale;
    public string iconMask = "";
    public Vector2 iconMaskOffset;
    public float iconMaskScale;
    public ChainOfferIconOpening[] iconOpenings = [];
    public Vector2 iconFrameCenter;
    public float iconFrameSize, iconFrameHeight;
    public ChainOfferIconGlow iconGlow = new();
    public LocalizedLabel[] localizations = [];
    public ChainOfferStep[] steps = [];

    public string IconCharacter => iconCharacter;
    public string IconBackground => iconBackground;
    public string IconMask => iconMask;
    public string BackgroundImage => backgroundImage;
    public bool Ended => EndDate <= TimerController.Instance.DateTimeNow;
    public int StepCount => steps.Length;
    public List<ChainOfferStep> Steps => [.. steps];
    public List<LocalizedLabel> Localizations => [.. localizations];
    public string Title => localizations is [var title, ..] ? LocalizationRepository.GetText(title.GetID()) : "";
    public Color IconBackgroundColor => ChainOfferIconGlow.Read(iconBackgroundColor, Color.White);
    public float IconBackgroundScale => iconBackgroundScale <= 0 ? 1 : iconBackgroundScale;
    public float IconMaskScale => iconMaskScale <= 0 ? 1 : iconMaskScale;
    public float IconFrameHeight => iconFrameHeight <= 0 ? iconFrameSize : iconFrameHeight;
    public List<ChainOfferIconOpening> IconOpenings => [.. iconOpenings];
    public ChainOfferIconGlow IconGlow => iconGlow;

    public int IndexOfOffer(string offerId) => offerId.Length == 0 ? -1 : Array.FindIndex(steps, step => step.OfferId == offerId);
}
