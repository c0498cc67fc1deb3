namespace NSServer.Model;

using System.Text;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>Who is logged in to the game's server.</summary>
public sealed class Player : Model
{
    public const string KestraCurrency = "Kestra";
    /// <summary>Of a guest.</summary>
    public const string DefaultName = "Player";
    const int LongestName = 50;

    readonly string id;
    string currency;
    float modifier;

    public Player(string id, string name, string currency = "", float modifier = 0)
    {
        this.id = id;
        Name = SanitizeName(name);
        this.currency = currency;
        this.modifier = modifier;
    }

    public override string GetID() => id;
    public string Name { get; }
    public bool IsGuest => string.IsNullOrWhiteSpace(Name) || Name == DefaultName;
    /// <summary>On name plates and in letters: a guest is spoken to, not called "Player".</summary>
    public string ShownName => IsGuest ? LocalizationRepository.GetText("MC_Name") : Name;
    /// <summary>In which prices are shown.</summary>
    public string Currency => currency.Length == 0 ? KestraCurrency : currency;
    public float Modifier => modifier == 0 ? 1 : modifier;
    public bool IsKestraCurrency => Currency == KestraCurrency;

    public void SetCurrency(string currency, float modifier)
    {
        this.currency = currency;
        this.modifier = modifier;
    }

    public static string SanitizeName(string? input)
    {
        if (string.IsNullOrEmpty(input)) return "";
        // A lone half of a character can't be normalised, nor written as JSON.
        var whole = Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(input)).Normalize(NormalizationForm.FormC);
        var name = new string([.. whole.Where(c => !char.IsControl(c) && c != '\uFFFD')]).Trim();
        if (name.Length <= LongestName) return name;
        return name[..(char.IsHighSurrogate(name[LongestName - 1]) ? LongestName - 1 : LongestName)];
    }
}
