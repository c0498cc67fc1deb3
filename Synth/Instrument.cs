/// <summary>Something that turns notes into one channel of sound, about 1 at its loudest.</summary>
abstract record Instrument(double OwnPitch = 0)
{
    protected const int Rate = Studio.Rate;

    /// <summary>Whether notes that touch are played in one breath.</summary>
    public virtual bool Legato => false;

    /// <summary>Plays the notes of one breath, or a single one. The sound begins with the first note.</summary>
    public abstract float[] Play(IReadOnlyList<Note> notes, Random chance);

    /// <summary>Hz of "f#4" or "440", and the instrument's own pitch for "x".</summary>
    public double Hz(string text)
    {
        if (text == "x" && OwnPitch > 0) return OwnPitch;
        if (double.TryParse(text, out double hz)) return hz;
        int step = text.Length is 2 or 3 ? "c.d.ef.g.a.b".IndexOf(text[0]) : -1;
        int shift = text.Length < 3 ? 0 : text[1] == '#' ? 1 : text[1] == 'b' ? -1 : 99;
        if (step < 0 || shift == 99 || !char.IsDigit(text[^1])) throw new FormatException($"'{text}' is no note for this instrument");
        return 440 * Pow(2, (step + shift - 9) / 12.0 + text[^1] - '4');
    }

    protected static double Hiss(Random chance) => chance.NextDouble() * 2 - 1;

    /// <summary>What a smoothing step of this many seconds moves towards its aim with each sample.</summary>
    protected static double Ease(double seconds) => 1 - Exp(-1 / (seconds * Rate));

    /// <summary>Lets a sound that rings by itself die away after its written length.</summary>
    protected static double Damper(double time, Note note) => time < note.Length ? 1 : Exp((note.Length - time) / note.Part.Ring);
}
