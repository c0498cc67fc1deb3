/// <summary>Bars, tines, bells, coins, blocks and skins: a few pure tones, each dying away at its own pace.</summary>
sealed record Struck(double Hardness, double Knock, double OwnPitch, params (double Ratio, double Strength, double Ring)[] Tones) : Instrument(OwnPitch)
{
    public override float[] Play(IReadOnlyList<Note> notes, Random chance)
    {
        Note note = notes[0];
        double slower = Pow(440 / note.Pitch, OwnPitch > 0 ? 0 : 0.6), loudness = Pow(note.Force, 1.3);
        double longest = Tones.Max(tone => tone.Ring) * slower;
        var sound = new float[(int)(Min(longest * 1.3, note.Length + note.Part.Ring * 8) * Rate)];
        foreach ((double ratio, double strength, double ring) in Tones)
        {
            double pitch = note.Pitch * ratio, limit = Hardness * (0.5 + note.Force);
            if (pitch > 13000) continue;
            double level = loudness * strength * (0.9 + 0.2 * chance.NextDouble()) / (1 + Pow(pitch / limit, 2));
            double fade = Pow(10, -3 / (ring * slower * Rate)), phase = 0;
            for (int i = 0; i < sound.Length && level > 0.00001; i++)
            {
                double glide = note.GlideTo == note.Pitch ? 1 : Pow(note.GlideTo / note.Pitch, Min(1, i / (note.Length * Rate)));
                phase += 2 * PI * pitch * glide / Rate;
                sound[i] += (float)(level * Sin(phase));
                level *= fade;
            }
        }

        Filter blow = Filter.Band(Min(Hardness, 2500) * 0.5, 0.7);
        double contact = 0, soften = Ease(0.6 / Hardness);
        for (int i = 0; i < sound.Length; i++)
        {
            double time = (double)i / Rate;
            double knock = time > 0.06 ? 0 : blow.Next(Hiss(chance)) * Knock * loudness * Exp(-time / 0.008) * 4;
            sound[i] = (float)((sound[i] + knock) * contact * Damper(time, note));
            contact += (1 - contact) * soften;
        }
        return sound;
    }
}
