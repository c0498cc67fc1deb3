namespace CopperKettle.Workbench;

using System.Diagnostics;
using System.IO.Compression;
using System.Text;
using CopperKettle.Hosting;

/// <summary>The game as one gives it away: a zip for each system, with the thing to start on top.</summary>
static class Pack
{
    sealed record Target(string Name, string Runtime, Action<string, string> Arrange);

    static readonly Target[] targets = [new("windows", "win-x64", Windows), new("macos", "osx-arm64", Mac), new("linux", "linux-x64", Linux)];

    static string Files => Path.Combine(GameHost.ProjectFolder!, "Workbench", "Pack");

    public static int Run(string folder, string[] names)
    {
        Names.Know(names, name => targets.Any(target => target.Name == name));
        Directory.CreateDirectory(folder);
        var work = Directory.CreateTempSubdirectory("copper-kettle-pack-").FullName;
        try
        {
            Icons.Write(work);
            foreach (var target in targets.Where(target => names.Length == 0 || names.Contains(target.Name)))
            {
                var (built, tidy) = (Path.Combine(work, $"{target.Name}-built"), Path.Combine(work, target.Name));
                if (Publish(target.Runtime, work, built) is not 0 and var code) return code;
                ThirdParty.Write(Path.Combine(built, "THIRD-PARTY.txt"), built);
                target.Arrange(built, Directory.CreateDirectory(tidy).FullName);
                Console.WriteLine(Zip(tidy, Path.Combine(folder, $"copper-kettle-{target.Name}.zip")));
            }
            return 0;
        }
        finally
        {
            Directory.Delete(work, recursive: true);
        }
    }

    /// <summary>Beside what the developer has built: nothing of that changes.</summary>
    static int Publish(string runtime, string work, string folder)
    {
        using var publish = Process.Start("dotnet", [
            "publish", Path.Combine(GameHost.ProjectFolder!, "Play"), "-c", "Release", "-r", runtime, "--self-contained", "-o", folder, "-v", "q", "--nologo",
            "--artifacts-path", Path.Combine(work, $"{runtime}-work"), "-p:GivenAway=true", "-p:DebugType=none", $"-p:ApplicationIcon={Path.Combine(work, "icon.ico")}"]);
        publish.WaitForExit();
        if (publish.ExitCode != 0) return publish.ExitCode;
        // Only foreign programs and symbols: libraries bring them along.
        foreach (var file in Directory.GetFiles(folder, "*.pdb").Concat(Directory.GetFiles(folder, "createdump*")).Concat(Directory.GetFiles(folder, "CopperKettle.Server*")))
            if (!file.EndsWith(".dll", StringComparison.Ordinal)) File.Delete(file);
        return 0;
    }

    static void Windows(string built, string tidy) => StartOnTop(built, Path.Combine(tidy, "Copper Kettle"), "CopperKettle.exe", "Copper Kettle.exe");

    static void Linux(string built, string tidy)
    {
        var top = Path.Combine(tidy, "copper-kettle");
        StartOnTop(built, top, "CopperKettle", "CopperKettle");
        File.Copy(Path.Combine(Path.GetDirectoryName(tidy)!, "icon.png"), Path.Combine(top, "app", "icon.png"));
        File.Copy(Path.Combine(Files, "Linux", "add-to-menu.sh"), Path.Combine(top, "add-to-menu.sh"));
    }

    static void Mac(string built, string tidy)
    {
        var contents = Directory.CreateDirectory(Path.Combine(tidy, "Copper Kettle.app", "Contents")).FullName;
        Directory.CreateDirectory(Path.Combine(contents, "Resources"));
        var version = typeof(Pack).Assembly.GetName().Version!.ToString(3);
        File.WriteAllText(Path.Combine(contents, "Info.plist"), File.ReadAllText(Path.Combine(Files, "Mac", "Info.plist")).Replace("{version}", version));
        File.Copy(Path.Combine(Path.GetDirectoryName(tidy)!, "icon.icns"), Path.Combine(contents, "Resources", "icon.icns"));
        File.Move(Path.Combine(built, "THIRD-PARTY.txt"), Path.Combine(contents, "Resources", "THIRD-PARTY.txt"));
        Directory.Move(built, Path.Combine(contents, "MacOS"));
    }

    static void StartOnTop(string built, string top, string start, string shown)
    {
        Directory.CreateDirectory(top);
        Directory.Move(built, Path.Combine(top, "app"));
        File.Move(Path.Combine(top, "app", "THIRD-PARTY.txt"), Path.Combine(top, "THIRD-PARTY.txt"));
        File.Move(Path.Combine(top, "app", start), Path.Combine(top, shown));
        LeadTo($"app{(start.EndsWith(".exe", StringComparison.Ordinal) ? '\\' : '/')}CopperKettle.dll", Path.Combine(top, shown));
    }

    /// <summary>A start file knows the place of its program, seen from its own. There is room for a longer one.</summary>
    static void LeadTo(string program, string start)
    {
        var bytes = File.ReadAllBytes(start);
        var at = bytes.AsSpan().IndexOf("CopperKettle.dll\0"u8);
        if (at < 0 || bytes.AsSpan(at + 16, program.Length).ContainsAnyExcept((byte)0)) throw new InvalidDataException($"{start} doesn't say where its program is.");
        Encoding.UTF8.GetBytes(program, bytes.AsSpan(at));
        File.WriteAllBytes(start, bytes);
    }

    static string Zip(string folder, string file)
    {
        const int mayStart = 0x81ED << 16, mayRead = 0x81A4 << 16;
        File.Delete(file);
        using (var zip = ZipFile.Open(file, ZipArchiveMode.Create))
            foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            {
                var entry = zip.CreateEntryFromFile(path, Path.GetRelativePath(folder, path).Replace('\\', '/'), CompressionLevel.SmallestSize);
                // Windows knows no such right, and a zip that was made there has to start elsewhere.
                entry.ExternalAttributes = Path.GetFileName(path) is "CopperKettle" or "add-to-menu.sh" ? mayStart : mayRead;
            }
        MakeRightsCount(file);
        return $"{file}  {new FileInfo(file).Length / 1e6:0} MB";
    }

    /// <summary>They do only where each entry says that it was made on Unix. The list of entries stands at the end, and its place behind it.</summary>
    static void MakeRightsCount(string file)
    {
        const int unix = 3;
        using var zip = File.Open(file, FileMode.Open);
        using var reader = new BinaryReader(zip);
        zip.Position = zip.Length - 12;
        int entries = reader.ReadUInt16();
        zip.Position = zip.Length - 6;
        for (long at = reader.ReadUInt32(); entries > 0; entries--)
        {
            zip.Position = at + 5;
            zip.WriteByte(unix);
            zip.Position = at + 28;
            at += 46 + reader.ReadUInt16() + reader.ReadUInt16() + reader.ReadUInt16();
        }
    }
}
