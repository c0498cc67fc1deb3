// Turns the scores and effect definitions of Copper Kettle into sound; Content/Sound/README.md has the notation.
//
//   dotnet run -- FOLDER DEFINITION...    writes FOLDER/NAME.wav for each file (or for each file of a folder)
//
// Score reads a file into notes, Orchestra says how each instrument sounds, Studio puts the players in a room.

if (args.Length < 2)
{
    Console.Error.WriteLine("Usage: dotnet run -- FOLDER DEFINITION...");
    return 2;
}

try
{
    Directory.CreateDirectory(args[0]);
    foreach (string file in args.Skip(1).SelectMany(Definitions))
    {
        Score score = Score.Read(file);
        (float[] left, float[] right) = Studio.Record(score);
        WaveFile.Write(Path.Combine(args[0], score.Name + ".wav"), left, right);
        Console.WriteLine($"{score.Name,-20} {(double)left.Length / Studio.Rate,6:0.00} s");
    }
    return 0;
}
catch (Exception fault) when (fault is FormatException or IOException)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

static string[] Definitions(string path) => Directory.Exists(path) ? [.. Directory.GetFiles(path, "*.txt").Order()] : [path];
