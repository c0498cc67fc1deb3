namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using NSTutorial;

/// <summary>The first hour, as somebody new sees it, and the library that explains it again.</summary>
static class TutorialShots
{
    /// <param name="step">Played up to there; then until the wanted thing is on the screen.</param>
    static Shot At(string name, string step, string wanted) => new(name, game =>
    {
        game.OpenShop();
        var player = new Newcomer(game);
        while (!Newcomer.At.Contains(step) || !game.IsShown(wanted)) player.Play();
        game.Run(0.6);
    }, "new");

    static Shot Library(string name, params string[] entries) => new(name, game =>
    {
        game.OpenShop();
        foreach (var entry in entries) TutorialController.Instance.TutorialLibraryHolder.MarkRead(entry);
        TutorialController.Instance.OpenTutorialLibrary();
        if (name.EndsWith("page", System.StringComparison.Ordinal)) TutorialController.Instance.ShowLibraryEntry("Equipment");
        game.Run(1);
    }, "taught");

    public static readonly Shot[] All =
    [
        At("tutorial-dialogue", "Crafting_01", "TutorialDialoguePanel/content"),
        At("tutorial-hand", "Crafting_03", "TutorialPanel/tutorialButton"),
        At("tutorial-customer", "Trade_03", "TutorialMapButton/tutorialButton"),
        At("tutorial-gold", "AdvanceCrafting_01", "TutorialTask/progressRoot"),
        At("tutorial-robes", "AdvanceCrafting_05", "TutorialTask/craftItemBackground"),
        Library("tutorial-library", "Crafting", "Haggling", "Town"),
        Library("tutorial-page"),
    ];
}
