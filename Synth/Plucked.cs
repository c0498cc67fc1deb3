/// <summary>A pulse that runs round a string and loses some of its edge with every round, heard through a wooden body.</summary>
sealed record Plucked(double Spot, double Finger, double Sustain, double Dullness, double Thump, params (double Hz, double Q, double Gain)[] Body) : Instrument
{
    public override float[] Play(IReadOnlyList<Note> notes, Random chance)
    {
        Note note = notes[0];
        double ring = Sustain * Pow(220 / note.Pitch, 0.5);
        var sound = new float[(int)(Min(ring * 1.2, note.Length + note.Part.Ring * 8) * Rate)];
        // A string swings in two planes that are not quite in tune: this is what makes it live.
        Vibrate(sound, note.Pitch * 0.9998, note.Force, ring, chance);
        Vibrate(sound, note.Pitch * 1.0004, note.Force, ring * 0.6, chance);

        Filter[] body = [.. Body.Select(tone => Filter.Band(tone.Hz, tone.Q))];
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Rate;
            double thump = time < 0.006 ? Thump * note.Force * Sin(PI * time / 0.006) : 0;
            double heard = sound[i] * 0.7;
            for (int b = 0; b < body.Length; b++) heard += body[b].Next(sound[i] + thump) * Body[b].Gain * 0.5;
            sound[i] = (float)(heard * Damper(time, note));
        }
        return sound;
    }

    void Vibrate(float[] sound, double pitch, double force, double ring, Random chance)
    {
        // The string's length is what is left of a period after the delay of the dulling filter; an all-pass adds the fraction.
        double turn = 2 * PI * pitch / Rate;
        double period = Rate / pitch - Atan2(Dullness * Sin(turn), 1 - Dullness * Cos(turn)) / turn;
        var line = new double[(int)(period - 0.5)];
        double fraction = period - line.Length, tune = (1 - fraction) / (1 + fraction);

        double finger = 1 - Exp(-2 * PI * Finger * (0.4 + force) / Rate), first = 0, second = 0;
        for (int i = 0; i < line.Length * 3; i++)
        {
            int at = i % line.Length;
            double pulse = (at < Spot * line.Length ? 1 - Spot : -Spot) + 0.12 * Hiss(chance);
            first += (pulse - first) * finger;
            line[at] = second += (first - second) * finger;
        }

        double rest = line.Average();
        for (int i = 0; i < line.Length; i++) line[i] -= rest;

        double keep = Pow(10, -3 / (pitch * ring)), dull = 0, before = 0, after = 0, loudness = Pow(force, 1.3);
        for (int i = 0; i < sound.Length; i++)
        {
            int at = i % line.Length;
            dull += (line[at] * keep - dull) * (1 - Dullness);
            after = tune * (dull - after) + before;
            before = dull;
            line[at] = after;
            sound[i] += (float)(after * loudness * Min(1, i / 60.0));
        }
    }
}
