/// <summary>A piece or an effect: its settings, its parts and its notes in seconds.</summary>
sealed class Score
{
    readonly Dictionary<string, double> settings = new()
    {
        ["tempo"] = 90,
        ["beats"] = 4,
        ["loop"] = 0,
        ["loudness"] = -23,
        ["room"] = 0.7,
        ["swing"] = 0,
        ["rubato"] = 0,
        ["phrase"] = 4,
    };
    readonly Dictionary<string, Part> parts = [];
    readonly Dictionary<string, List<Row>> sections = [];
    readonly List<Note> written = [];
    double bars;

    /// <summary>Some bars of one part.</summary>
    sealed record Row(string Part, int First, List<string> Bars, double Force)
    {
        public int End => First + Bars.Count;
    }

    public required string Name { get; init; }
    public List<Note> Notes { get; private set; } = [];
    public bool Loops => settings["loop"] > 0;
    public double Loudness => settings["loudness"];
    public double Room => settings["room"];
    public double Seconds => bars > 0 ? At(bars * settings["beats"]) : Notes.Max(note => note.End);

    public static Score Read(string path)
    {
        var score = new Score { Name = Path.GetFileNameWithoutExtension(path) };
        string section = "";
        int number = 0, first = 0;
        try
        {
            foreach (string line in File.ReadLines(path))
            {
                number++;
                string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                if (words.Length == 0) first = section == "" ? 0 : score.Length(section);
                else if (words[0][0] == '#') continue;
                else if (words[0] == "section") (score.sections[section = words[1]], first) = ([], 0);
                else if (words.Contains("|")) score.ReadRow(line, words, score.sections[section], first);
                else score.ReadLine(words);
            }
        }
        catch (Exception fault) when (fault is FormatException or IndexOutOfRangeException or ArgumentOutOfRangeException or KeyNotFoundException)
        {
            throw new FormatException($"{path}({number}): {(fault is FormatException ? fault.Message : "something is missing")}");
        }
        score.Notes.AddRange(score.written.Select(score.Perform));
        if (score.Notes.Count == 0) throw new FormatException($"{path}: there is nothing to play");
        return score;
    }

    void ReadLine(string[] words)
    {
        if (words[0] == "part") parts[words[1]] = new Part(words[2], words.Skip(3));
        else if (words[0] == "play") foreach (string name in words.Skip(1)) PlaySection(name);
        else if (settings.ContainsKey(words[0])) settings[words[0]] = double.Parse(words[1]);
        else if (double.TryParse(words[0], out double start)) ReadSound(start, words);
        else throw new FormatException($"'{words[0]}' is no setting");
    }

    /// <summary>"0.07 coin a5 volume=-3": one sound of an effect.</summary>
    void ReadSound(double start, string[] words)
    {
        var part = new Part(words[1], words.Skip(3));
        string[] glide = words[2].Split('>');
        double pitch = part.Instrument.Hz(glide[0]);
        Notes.Add(new Note(part, start, pitch, part.Instrument.Hz(glide[^1]), 0.6) { Length = part.Length });
    }

    /// <summary>"flute -3 | f5 - e5 d5 | ...": some bars of one part, here 3 dB softer than usual.</summary>
    void ReadRow(string line, string[] words, List<Row> section, int first)
    {
        if (words[0] != "chords" && !parts.ContainsKey(words[0])) throw new FormatException($"there is no part '{words[0]}'");
        var row = new Row(words[0], first, [], words[1] == "|" ? 1 : Pow(10, double.Parse(words[1]) / 26));
        foreach (string bar in line.Split('|').Skip(1).Select(bar => bar.Trim()).Where(bar => bar != ""))
            row.Bars.Add(bar == "%" ? row.Bars[^1] : bar);
        if (section.Any(other => other.First == first && other.End != row.End))
            throw new FormatException($"{row.Part} has {row.Bars.Count} bars here, the part above it has not");
        section.Add(row);
    }

    int Length(string section) => sections[section].Max(row => (int?)row.End) ?? 0;

    void PlaySection(string name)
    {
        if (!sections.TryGetValue(name, out var rows)) throw new FormatException($"there is no section '{name}'");
        foreach (Row row in rows.Where(row => row.Part != "chords"))
        {
            for (int bar = 0; bar < row.Bars.Count; bar++)
            {
                try
                {
                    Place(parts[row.Part], row.Bars[bar], (bars + row.First + bar) * settings["beats"], settings["beats"], row.Force);
                }
                catch (FormatException fault)
                {
                    throw new FormatException($"section {name}, {row.Part}, bar {row.First + bar + 1}: {fault.Message}");
                }
            }
        }
        bars += Length(name);
    }

    /// <summary>The steps of a bar, or of a (group) within one, share its time evenly.</summary>
    void Place(Part part, string text, double start, double length, double force)
    {
        var steps = Steps(text).ToList();
        double share = length / steps.Count;
        for (int i = 0; i < steps.Count; i++)
        {
            string step = steps[i];
            double at = Round(start + i * share, 6);
            if (step[0] == '(') Place(part, step[1..^1], at, share, force);
            else if (step == "-") Hold(part, at, share);
            else if (step != ".")
            {
                double accent = step[^1] == '!' ? 1.3 : step[^1] == '?' ? 0.7 : 1;
                foreach (string pitch in step.TrimEnd('!', '?').Split('+'))
                {
                    double hz = part.Instrument.Hz(pitch);
                    written.Add(new Note(part, at, hz, hz, 0.6 * force * accent) { Length = share });
                }
            }
        }
    }

    void Hold(Part part, double until, double longer)
    {
        var held = written.Where(note => note.Part == part && Abs(note.End - until) < 0.001).ToList();
        if (held.Count == 0) throw new FormatException("there is no note before '-'");
        foreach (Note note in held) note.Length += longer;
    }

    static IEnumerable<string> Steps(string text)
    {
        int depth = 0, from = 0;
        for (int i = 0; i <= text.Length; i++)
        {
            char letter = i < text.Length ? text[i] : ' ';
            depth += letter == '(' ? 1 : letter == ')' ? -1 : 0;
            if (letter != ' ' || depth > 0) continue;
            if (i > from) yield return text[from..i];
            from = i + 1;
        }
        if (depth != 0) throw new FormatException("a bracket has no partner");
    }

    /// <summary>A written note as a person plays it: not quite on the beat, no two alike, swelling with the phrase.</summary>
    Note Perform(Note note, int index)
    {
        var chance = new Random(index * 7919 + 17);
        double phrase = settings["phrase"] * settings["beats"], beat = note.Start % settings["beats"];
        double swell = 0.10 * Sin(PI * (note.Start % phrase) / phrase) + (beat == 0 ? 0.04 : beat % 1 == 0 ? 0 : -0.05);
        double late = (chance.NextDouble() + chance.NextDouble() - 1) * 0.010;
        int above = written.Count(other => other.Part == note.Part && other.Start == note.Start && other.Pitch < note.Pitch);
        return note with
        {
            Start = At(note.Start) + late + above * note.Part.Roll,
            Length = At(note.End) - At(note.Start),
            Force = Clamp(note.Force * (1 + swell + (chance.NextDouble() - 0.5) * 0.14), 0.05, 1),
        };
    }

    /// <summary>Seconds from the start to a beat, with swung off-beats and phrases that linger at their ends.</summary>
    double At(double beat)
    {
        double phrase = settings["phrase"] * settings["beats"], part = beat % 1, swing = settings["swing"];
        double swung = Floor(beat) + (part < 0.5 ? part * (1 + 2 * swing) : part + (1 - part) * 2 * swing);
        return (swung + settings["rubato"] * phrase / (2 * PI) * Sin(2 * PI * beat / phrase)) * 60 / settings["tempo"];
    }
}

/// <summary>A player: an instrument, how loud it is and where it stands.</summary>
sealed class Part
{
    static readonly string[] Known = ["volume", "pan", "room", "ring", "roll", "length"];
    readonly Dictionary<string, double> options = [];

    public Instrument Instrument { get; }
    public double Volume => Option("volume", 0);    // dB
    public double Pan => Option("pan", 0);          // -1 left, 1 right
    public double Room => Option("room", 0.25);     // how much of it goes into the room
    public double Ring => Option("ring", 0.25);     // seconds a string or bar sounds on after its written length
    public double Roll => Option("roll", 0.012);    // seconds between the notes of a chord
    public double Length => Option("length", 0.1);  // seconds, for a single sound of an effect

    public Part(string instrument, IEnumerable<string> settings)
    {
        Instrument = Orchestra.Instruments.GetValueOrDefault(instrument)
            ?? throw new FormatException($"there is no instrument '{instrument}'");
        foreach (string setting in settings)
        {
            string[] pair = setting.Split('=');
            if (pair.Length != 2 || !Known.Contains(pair[0]) || !double.TryParse(pair[1], out double value))
                throw new FormatException($"'{setting}' is no setting; there are {string.Join(", ", Known)}");
            options[pair[0]] = value;
        }
    }

    double Option(string name, double otherwise) => options.GetValueOrDefault(name, otherwise);
}

/// <summary>One note. Start and length are beats while a score is read and seconds when it is played.</summary>
sealed record Note(Part Part, double Start, double Pitch, double GlideTo, double Force)
{
    public double Length { get; set; }
    public double End => Start + Length;
}
