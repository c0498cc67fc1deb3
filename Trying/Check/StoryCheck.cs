namespace CopperKettle.Trying;

using System.Text.Json;
using Hollix;
using NSTutorial.Model;
using Quillet;
using Quillet.View;

/// <summary>Reads every story: what its lines name, whether they fit into their boxes, also translated, and every way through it.</summary>
sealed class StoryCheck
{
    /// <summary>Nobody is called longer on the screen.</summary>
    const string LongName = "Robinson";
    const int ScreenWidth = 1920;

    readonly string folder;
    readonly List<string> mistakes = [];
    readonly Label line, answer;
    readonly Stage stage;

    StoryCheck(string contentFolder)
    {
        folder = Path.Combine(contentFolder, "Story");
        var screen = Templates.Create("StoryScreen", null);
        stage = screen.First<Stage>()!;
        line = screen.First<TextBox>()!.Object.Find("text")!.Require<Label>();
        answer = screen.First<ChoiceButton>()!.Object.Find("text")!.Require<Label>();
        Layout.Run();
    }

    public static IEnumerable<string> Mistakes(string contentFolder)
    {
        var check = new StoryCheck(contentFolder);
        var scripts = Directory.GetFiles(Path.Combine(check.folder, "Scripts"), "*.story").Order().ToArray();
        foreach (var file in scripts) check.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllText(file));
        var missing = People.All.Select(person => $"{person.Name}_Intro").Where(name => !StoryFiles.Names.Contains(name));
        check.Photos(Path.Combine(check.folder, "Pictures.json"));
        return
        [
            .. check.mistakes, .. missing.Select(name => $"Story/Scripts: there is no {name}.story"),
            .. Untold(contentFolder).Select(name => $"Story/Scripts/{name}.story: no table names it, so nobody tells it"),
        ];
    }

    /// <summary>The first story and introductions begin without a row.</summary>
    static IEnumerable<string> Untold(string contentFolder)
    {
        var tables = Directory.GetDirectories(contentFolder).Select(feature => Path.Combine(feature, "Tables")).Where(Directory.Exists);
        var rows = string.Concat(tables.SelectMany(Directory.GetFiles).Select(File.ReadAllText));
        return StoryFiles.Names.Except([Crafting_01_Story_tut_01.IntroStoryName, .. People.All.Select(person => $"{person.Name}_Intro")]).Where(name => !rows.Contains($"\"{name}\""));
    }

    void Read(string name, string text)
    {
        var script = ScriptReader.Read(name, text, out var unread);
        foreach (var mistake in unread) Add($"Scripts/{mistake}");
        foreach (var command in script.Commands) Look(name, command);
        foreach (var (number, what) in new StoryWalk(script).Mistakes()) Add($"Scripts/{name}.story:{number}: {what}");
        foreach (var language in Directory.GetDirectories(Path.Combine(folder, "Localization"))) Translated(script, Path.GetFileName(language));
    }

    /// <summary>What the gallery shows: people before a place.</summary>
    void Photos(string file)
    {
        var text = File.ReadAllText(file);
        using var json = JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (var photo in json.RootElement.EnumerateObject())
        {
            var place = photo.Value.GetProperty("background").GetString()!;
            var stranger = photo.Value.GetProperty("people").EnumerateArray().Select(person => person.GetString()!)
                .FirstOrDefault(person => person.Split(' ') is not [var who, var face] || !People.Exists(who) || !HasFace(who, face));
            if (Sprites.Exists(place) && stranger == null) continue;
            Add($"Pictures.json:{Json.LineOf(text, photo.ToString())}: there is no {(stranger == null ? $"picture of a place \"{place}\"" : $"\"{stranger}\"")}");
        }
    }

    void Add(string mistake) => mistakes.Add($"Story/{mistake}");

    // ---- what a line names

    void Look(string name, Command command)
    {
        var wrong = command switch
        {
            Background { Place: var place } when stage.PictureOf(place) is not { Size.X: >= ScreenWidth } => $"there is no picture of a place \"{place}\"",
            Character { Who: var who } when !People.Exists(who) => $"nobody is called \"{who}\"",
            Character { At: not (null or "left" or "centre" or "right") and var at } => $"\"{at}\" is no place on the stage",
            Character { Who: var who, Face: { } face } when !HasFace(who, face) => $"{who} has no face \"{face}\"",
            Hide { Who: var who } when !People.Exists(who) => $"nobody is called \"{who}\"",
            Say { Who: var who } when who is not ("" or Say.Player) && !People.Exists(who) => $"nobody is called \"{who}\"",
            Say { Who: var who, Face: var face } when who is not ("" or Say.Player) && !HasFace(who, face) => $"{who} has no face \"{face}\"",
            Music { Piece: not "stop" and var piece } when !Sounds.Exists(piece) => $"there is no music \"{piece}\"",
            Sound { Id: var id } when !Sounds.Exists(id) => $"there is no sound \"{id}\"",
            Spawn { Given: var path } when !Templates.Exists(path.Split('#')[0]) => $"there is no effect \"{path}\"",
            ShowScreen { Name: var screen } when !Templates.Exists(screen) => $"there is no template \"{screen}\"",
            Menu menu when IsUnclear(menu) => "one answer of a question leads to a label with Correct in its name, all others to one with Incorrect",
            _ => null,
        };
        if (wrong != null) Add($"Scripts/{name}.story:{command.Line}: {wrong}");
    }

    public static bool HasFace(string who, string face) => face == "Idle" || new Figure { Person = who, Kind = FigureKind.Portrait }.HasAnimation(face);
    static bool IsUnclear(Menu menu) => menu.Choices.Any(c => c.IsRight != null) && (menu.Choices.Any(c => c.IsRight == null) || menu.Choices.Count(c => c.IsRight == true) != 1);

    // ---- what is read

    void Translated(Script script, string language)
    {
        var (name, file) = (script.Name, Path.Combine(folder, "Localization", language, $"{script.Name}.txt"));
        List<ScriptMistake> unread = [];
        var translation = File.Exists(file) ? Translation.Read(name, File.ReadAllText(file), out unread) : new Dictionary<string, string>();
        foreach (var mistake in unread) Add($"Localization/{language}/{name}.txt:{mistake.Line}: {mistake.Text}");
        var texts = TextsOf(script).ToArray();
        foreach (var (number, text, box) in texts)
        {
            if (!Fits(text, box)) Add($"Scripts/{name}.story:{number}: too long for its box: {text}");
            if (!translation.TryGetValue(text, out var translated)) Add($"Scripts/{name}.story:{number}: not translated into '{language}': {text}");
            else if (!Fits(translated, box)) Add($"Localization/{language}/{name}.txt: too long for its box: {translated}");
        }
        foreach (var stranger in translation.Keys.Except(texts.Select(t => t.Text))) Add($"Localization/{language}/{name}.txt: translates nothing: {stranger}");
    }

    IEnumerable<(int Line, string Text, Label Box)> TextsOf(Script script)
    {
        foreach (var command in script.Commands)
            if (command is Say said) yield return (said.Line, said.Text, line);
            else if (command is Menu menu) foreach (var choice in menu.Choices) yield return (choice.Line, choice.Text, answer);
    }

    static bool Fits(string text, Label box)
    {
        box.Text = text.Replace("{G_PlayerName}", LongName);
        var (needed, room) = (box.PreferredSize(box.Rect.Size.X), box.Rect.Size);
        return needed.X <= room.X && needed.Y <= room.Y;
    }
}
