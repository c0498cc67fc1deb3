namespace CopperKettle.Trying;

using System.Numerics;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSLocalization.View;
using NSQuillet;
using NSTutorial;

/// <summary>Notices after each move what nobody needs to know the game for.</summary>
public static class Watch
{
    /// <summary>Parts of the screen that something on the map may cover, and seconds for which nothing may answer.</summary>
    const float Widest = 0.5f, Highest = 0.6f, LongestHold = 10, Moment = 3;
    /// <summary>How much larger than designed words may be.</summary>
    const float Largest = 2;

    /// <summary>Words that only one language has.</summary>
    static readonly Lazy<Dictionary<string, HashSet<string>>> words = new(() =>
    {
        var texts = new ContentSnapshot(GameHost.ContentFolder, HeadlessGame.Today).Texts.ToDictionary(language => language.Key, language => language.Value.Values.Select(text => text.Value.Trim()).ToHashSet());
        return texts.ToDictionary(language => language.Key, language => language.Value.Where(text => text.Length > 3 && texts.Count(other => other.Value.Contains(text)) == 1).ToHashSet());
    });

    /// <summary>The first thing that is wrong; what stands before the colon is the kind of it.</summary>
    public static string? Look(HeadlessGame game) => Complaint(game) ?? Sizes() ?? Language() ?? (IsTaught ? Hold(game) ?? Cross(game) ?? Order() : null);

    /// <summary>Before that, a hand points at the one thing that can be pressed.</summary>
    static bool IsTaught => TutorialController.Instance.TutorialHolder.IsFinished;

    static string? Complaint(HeadlessGame game)
    {
        // The first hour sends people back to the shop who have lost their way.
        var complaint = game.Complaints.FirstOrDefault(line => !line.Contains("nothing to point at"));
        game.Complaints.Clear();
        return complaint == null ? null : $"the game complains: {complaint}";
    }

    static string? Sizes()
    {
        foreach (var graphic in Scenes.All<Graphic>())
            if (graphic.Enabled && graphic.Transform is RectTransform rect)
            {
                var size = Vector2.Abs(rect.ToScreen(rect.Max) - rect.ToScreen(rect.Min)) / Screen.Size;
                if (!float.IsFinite(size.X + size.Y)) return $"it has no size: {graphic.Object.Path}";
                if (rect.Canvas == null ? Camera.Main != null && (size.X > Widest || size.Y > Highest) : graphic is Label && new Vector2(rect.LocalToRoot.M11, rect.LocalToRoot.M12).Length() > Largest)
                    return $"it is far too large: {graphic.Object.Path}";
            }
        return null;
    }

    static string? Hold(HeadlessGame game)
    {
        // That takes the server's time, not the game's.
        game.Until(() => !QuilletController.Instance.IsLoadingStory && !LocalizationController.Instance.IsLoadingLanguage, "the story or the language");
        for (var waited = 0.0; !Receivers.IsOpen(Receivers.MainUi) || !Answers(); waited += 0.5)
        {
            if (waited > LongestHold) return $"nothing can be pressed: {(Keys.TopWindow as Component)?.Object.Path}";
            game.Run(0.5);
        }
        return null;
    }

    /// <summary>While the wheel turns there is only the switch that hurries it.</summary>
    static bool Answers() => GameTestBot.Reachable.Any() || Scenes.All<Toggle>().Any(toggle => toggle.CanPress && GameTestBot.IsReached(toggle.Object));

    static string? Language()
    {
        if (LocalizationController.Instance.IsLoadingLanguage || FontPackages.Instance.Localization is not { } own) return null;
        foreach (var label in Scenes.All<Label>())
            if (label.Object.InParents<LanguagesPanel>() == null && words.Value.Any(language => language.Key != own && language.Value.Contains(label.Text.Trim())))
                return $"it is written in another language: {label.Object.Path} \"{label.Text}\"";
        return null;
    }

    /// <summary>A short note may lie over it for a moment.</summary>
    static string? Cross(HeadlessGame game)
    {
        if (CoveredCross() == null) return null;
        game.Run(Moment);
        return CoveredCross() is { } misfit ? $"a window can't be closed: {misfit}" : null;
    }

    /// <summary>A popup waits in front of what it belongs to. Of panels the last one that was asked for is seen.</summary>
    static string? Order() =>
        Keys.Windows is [.., Component last] && Keys.TopWindow is Component top && top != last && top.Object.InParents<PanelView>() != null
            ? $"it opened behind something else: {last.Object.Path}, behind {top.Object.Path}" : null;

    static Misfit? CoveredCross() =>
        Keys.TopWindow is KeyWindow { CloseButton: { } close } ? Presses.Missed().FirstOrDefault(misfit => misfit.Part == close.Object.Path) : null;
}
