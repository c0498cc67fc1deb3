/// <summary>Brushes, cloth, paper, breath: a band of noise that swells, flutters or throbs.</summary>
sealed record Rustling(double OwnPitch, double Width, double Peak, double Flutter, double Often, double Throb) : Instrument(OwnPitch)
{
    public override float[] Play(IReadOnlyList<Note> notes, Random chance)
    {
        Note note = notes[0];
        var sound = new float[(int)(note.Length * Rate)];
        double from = 0, to = chance.NextDouble(), step = 0;
        Filter low = default, high = default;
        // A narrow band lets less of the noise through.
        double loudness = note.Force * 80 / Sqrt(note.Pitch * (Pow(2, Width / 2) - Pow(2, -Width / 2)));
        for (int i = 0; i < sound.Length; i++)
        {
            double through = (double)i / sound.Length;
            if (i % 64 == 0)
            {
                double centre = note.Pitch * Pow(note.GlideTo / note.Pitch, through), half = Pow(2, Width / 2);
                low.Retune(Filter.HighPass(centre / half));
                high.Retune(Filter.LowPass(centre * half));
            }
            step += Often / Rate;
            if (step >= 1) (from, to, step) = (to, chance.NextDouble(), step - 1);

            double swell = through < Peak ? Pow(through / Peak, 1.5) : Pow((1 - through) / (1 - Peak), 2);
            double flutter = 1 - Flutter * (from + (to - from) * step);
            double throb = Throb == 0 ? 1 : Pow(0.5 + 0.5 * Sin(2 * PI * Throb * i / Rate), 3);
            sound[i] = (float)(high.Next(low.Next(Hiss(chance))) * swell * flutter * throb * loudness);
        }
        return sound;
    }
}
