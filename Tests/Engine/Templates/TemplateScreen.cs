namespace Hollix.Tests;

/// <summary>A screen whose templates a test writes itself.</summary>
public abstract class TemplateScreen : ScreenTest
{
    /// <summary>Called as browsers call a folder that had a space in its name.</summary>
    readonly string folder = Directory.CreateTempSubdirectory("100%20templates-").FullName;

    protected TemplateScreen()
    {
        Kit.Use();
        Directory.CreateDirectory(Path.Combine(folder, "Some", "Templates"));
    }

    protected void Write(string name, string text)
    {
        File.WriteAllText(Path.Combine(folder, "Some", "Templates", name + ".xml"), text);
        Templates.Index(folder);
    }

    protected SceneObject Show(string text)
    {
        Write("Shown", text);
        var made = Templates.Create("Shown", Canvas);
        Run();
        return made;
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
