namespace NSLocalization.Model;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A caption that a table puts on the picture of an offer.</summary>
public sealed class LocalizedLabel : Model
{
    [TextKey] public string localizationId = "";
    public float fontSize;
    public Vector2 anchoredPosition, sizeDelta;
    public bool italic;
    public string fontColor = "";

    public override string GetID() => localizationId;
}
