namespace NSTutorial;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSMapCharacter.View;

/// <summary>A control that the hand may point at, and what the task bar says meanwhile.</summary>
public sealed class Place
{
    readonly Func<Button?> find;
    Func<string>? task;
    Func<bool> isMeant = () => true;

    Place(string name, Func<Button?> find) => (Name, this.find) = (name, find);

    /// <summary>For the log, when it can't be found.</summary>
    public string Name { get; }
    public Func<string>? Task => task;

    public static Place On<T>(Func<T, bool>? which = null) where T : Component =>
        new(typeof(T).Name, () => ButtonOf(Scenes.All<T>().FirstOrDefault(c => c.Object.Active && which?.Invoke(c) != false)?.Object));

    /// <summary>What somebody says over her head.</summary>
    public static Place Bubble(string character) => new($"{character}'s bubble", () =>
        Scenes.All<MapCharacterView>().FirstOrDefault(w => w.CharacterName == character)?.CharacterBubble.GetBuyButton());

    public static Place At(string name, Func<SceneObject?> find) => new(name, () => ButtonOf(find()));

    static Button? ButtonOf(SceneObject? found) => found?.All<Button>(includeInactive: false).FirstOrDefault(button => button.CanUse);

    /// <param name="names">Of things, by their keys: the language may change meanwhile.</param>
    public Place Saying([TextKey] string key, params string[] names) =>
        Saying(() => LocalizationRepository.GetText(key, [.. names.Select(name => LocalizationRepository.GetText(name))]));

    public Place Saying(Func<string> text)
    {
        task = text;
        return this;
    }

    /// <summary>The task bar's picture.</summary>
    public Place Showing(string sprite)
    {
        Icon = sprite;
        return this;
    }

    public string Icon { get; private set; } = TutorialController.TaskIcon;

    /// <summary>Only then it is meant.</summary>
    public Place If(Func<bool> condition)
    {
        isMeant = condition;
        return this;
    }

    public Button? Find() => isMeant() && find() is { Object.Active: true, CanUse: true } button ? button : null;
}
