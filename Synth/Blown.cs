/// <summary>Flutes, reeds and bows: a turning wave that brightens with the breath, and the air around it.</summary>
sealed record Blown(double[] Soft, double[] Loud, double Air, double Rise, double Vibrato, double Dullness, int Players = 1) : Instrument
{
    public override bool Legato => true;

    public override float[] Play(IReadOnlyList<Note> notes, Random chance)
    {
        double[] soft = Wave(Soft), loud = Wave(Loud);
        var sound = new float[(int)((notes[^1].End - notes[0].Start + Rise * 5 + 0.1) * Rate)];
        for (int player = 0; player < Players; player++) Blow(sound, notes, soft, loud, player, chance);
        Filter dull = Filter.LowPass(Dullness);
        for (int i = 0; i < sound.Length; i++) sound[i] = (float)dull.Next(sound[i]);
        return sound;
    }

    void Blow(float[] sound, IReadOnlyList<Note> notes, double[] soft, double[] loud, int player, Random chance)
    {
        double tuning = Pow(2, (player == 0 ? 0 : (player % 2 * 2 - 1) * (4 + 2 * player)) / 1200.0);
        double pace = 4.7 + chance.NextDouble() * 0.7, phase = chance.NextDouble(), sway = chance.NextDouble();
        double pitch = notes[0].Pitch * 0.985, breath = 0, drift = 0, rise = Ease(Rise), fall = Ease(Rise * 0.8 + 0.02), slide = Ease(0.008);
        double share = 0.6 / (1 + 0.5 * player);
        Filter air = Filter.Band(notes.Average(note => note.Pitch) * 2, 0.6);
        int at = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double time = notes[0].Start + (double)i / Rate;
            while (at + 1 < notes.Count && time >= notes[at + 1].Start) at++;
            Note note = notes[at];
            double since = time - note.Start, through = Clamp(since / note.Length, 0, 1);

            // The tongue holds the breath back for a moment between two notes, longer when the pitch stays.
            bool tongue = at > 0 && since < (notes[at - 1].Pitch == note.Pitch ? 0.05 : 0.02);
            double aim = time > notes[^1].End ? 0 : tongue ? 0.3 * note.Force : note.Force * (0.85 + 0.2 * Sin(PI * through));
            breath += (aim - breath) * (aim > breath ? rise : fall);

            double want = note.Pitch * Pow(note.GlideTo / note.Pitch, through);
            pitch += (want - pitch) * slide;
            drift += (Hiss(chance) * 600 - drift) * 0.0002;
            double depth = Clamp((since - 0.25) / 0.5, 0, 1);
            sway = (sway + pace / Rate) % 1;
            double wobble = depth * Sin(2 * PI * sway);
            phase = (phase + pitch * tuning * Pow(2, (wobble * Vibrato + drift) / 1200) / Rate) % 1;

            double bright = Clamp(breath * (1.2 + 0.25 * wobble), 0, 1), spot = phase * soft.Length;
            int left = (int)spot, right = (left + 1) % soft.Length;
            double tone = (soft[left] + (soft[right] - soft[left]) * (spot - left)) * (1 - bright)
                + (loud[left] + (loud[right] - loud[left]) * (spot - left)) * bright;
            double puff = air.Next(Hiss(chance)) * Air * (1 + 2.5 * Exp(-since / 0.03));
            sound[i] += (float)((tone * (1 + 0.1 * wobble + 0.01 * drift) + puff) * Pow(breath, 1.3) * share);
        }
    }

    static double[] Wave(double[] partials)
    {
        var wave = new double[2048];
        for (int i = 0; i < wave.Length; i++)
            for (int p = 0; p < partials.Length; p++)
                wave[i] += Pow(10, partials[p] / 20) * Sin(2 * PI * i * (p + 1) / wave.Length + p * p);
        return wave;
    }
}
