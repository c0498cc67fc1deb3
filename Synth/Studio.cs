/// <summary>Places the players in a small room, closes the loop and sets the loudness.</summary>
static class Studio
{
    public const int Rate = 44100;

    public static (float[] Left, float[] Right) Record(Score score)
    {
        // Humanised notes may begin a little early.
        int lead = score.Loops ? Rate / 20 : 0, length = (int)Round(score.Seconds * Rate), tail = 4 * Rate;
        float[] left = new float[lead + length + tail], right = new float[left.Length], room = new float[left.Length];

        var phrases = Phrases(score.Notes).ToList();
        var sounds = phrases.AsParallel().AsOrdered().Select((phrase, i) => phrase[0].Part.Instrument.Play(phrase, new Random(i))).ToList();
        foreach ((List<Note> phrase, float[] sound) in phrases.Zip(sounds))
        {
            Part part = phrase[0].Part;
            double volume = Pow(10, part.Volume / 20), angle = (part.Pan + 1) * PI / 4;
            float toLeft = (float)(volume * Cos(angle)), toRight = (float)(volume * Sin(angle)), toRoom = (float)(volume * part.Room);
            int start = lead + (int)(phrase[0].Start * Rate);
            for (int i = Max(0, -start); i < sound.Length && start + i < left.Length; i++)
            {
                left[start + i] += sound[i] * toLeft;
                right[start + i] += sound[i] * toRight;
                room[start + i] += sound[i] * toRoom;
            }
        }
        Echo(room, left, right, score.Room);
        Clear(left);
        Clear(right);

        if (score.Loops)
        {
            // A loop begins with the earliest: in the middle of a note it would begin with a click.
            int first = lead + (int)Min(0, score.Notes.Min(note => note.Start) * Rate);
            (left, right) = (Close(left, first, length), Close(right, first, length));
        }
        SetLoudness(left, right, score);
        return score.Loops ? (left, right) : Trim(left, right);
    }

    /// <summary>Joins the notes that are played in one breath.</summary>
    static IEnumerable<List<Note>> Phrases(List<Note> notes)
    {
        foreach (var player in notes.GroupBy(note => note.Part))
        {
            List<Note> phrase = [];
            foreach (Note note in player.OrderBy(note => note.Start))
            {
                if (phrase.Count > 0 && !(player.Key.Instrument.Legato && Abs(note.Start - phrase[^1].End) < 0.03))
                {
                    yield return phrase;
                    phrase = [];
                }
                phrase.Add(note);
            }
            yield return phrase;
        }
    }

    /// <summary>The room: twelve paths of sound between walls, each feeding the others and losing its highs to wood and cloth.</summary>
    static void Echo(float[] room, float[] left, float[] right, double seconds)
    {
        int[] walls = [853, 967, 1103, 1231, 1373, 1511, 1669, 1823, 1999, 2179, 2371, 2593], corners = [142, 277, 379];
        var paths = walls.Select(wall => new double[wall]).ToArray();
        var spread = corners.Select(corner => new double[corner]).ToArray();
        double[] keep = [.. walls.Select(wall => Pow(10, -3 * wall / (seconds * Rate)))], dull = new double[walls.Length];
        Filter rumble = Filter.HighPass(150);
        for (int i = 0; i < room.Length; i++)
        {
            double sound = rumble.Next(room[i]);
            foreach (double[] corner in spread)
            {
                int at = i % corner.Length;
                double passed = corner[at] - 0.6 * sound;
                corner[at] = sound + 0.6 * passed;
                sound = passed;
            }
            // The air is never quite still, or single tones would stand out.
            double sum = 0, slow = Sin(i * 7e-5), quick = Sin(i * 12e-5);
            for (int p = 0; p < walls.Length; p++)
            {
                double sway = 25 + (p % 2 == 0 ? 24 : -24) * (p % 4 < 2 ? slow : quick), part = sway % 1;
                int at = i % walls[p] + (int)sway;
                double heard = paths[p][at % walls[p]] * (1 - part) + paths[p][(at + 1) % walls[p]] * part;
                dull[p] += (heard - dull[p]) * 0.5;
                sum += dull[p] * keep[p];
            }
            for (int p = 0; p < walls.Length; p++) paths[p][i % walls[p]] = sound + dull[p] * keep[p] - sum / 6;
            left[i] += (float)((dull[0] - dull[2] + dull[4] - dull[6] + dull[8] - dull[10]) * 0.4);
            right[i] += (float)((dull[1] - dull[3] + dull[5] - dull[7] + dull[9] - dull[11]) * 0.4);
        }
    }

    /// <summary>Takes away the rumble and brings the overtones a little nearer.</summary>
    static void Clear(float[] side)
    {
        Filter rumble = Filter.HighPass(30), overtones = Filter.HighPass(1200);
        for (int i = 0; i < side.Length; i++)
        {
            double clean = rumble.Next(side[i]);
            side[i] = (float)(clean + 0.4 * overtones.Next(clean));
        }
    }

    /// <summary>Lays what sounds before the start and after the end of a loop over its other end, so that it runs on without a seam.</summary>
    static float[] Close(float[] sound, int first, int length)
    {
        var loop = new float[length];
        for (int i = 0; i < sound.Length; i++) loop[(i - first + length) % length] += sound[i];
        return loop;
    }

    /// <summary>Brings a piece to its loudness: the average of a loop, the loudest fifth of a second of an effect.</summary>
    static void SetLoudness(float[] left, float[] right, Score score)
    {
        // The ear hears little of the lowest tones.
        Filter[] ear = [Filter.HighPass(120, 0.5), Filter.HighPass(120, 0.5)];
        int window = Rate / 5;
        double power = 0, loudest = 0;
        var recent = new double[window];
        for (int i = 0; i < left.Length + window; i++)
        {
            double l = i < left.Length ? ear[0].Next(left[i]) : 0, r = i < left.Length ? ear[1].Next(right[i]) : 0;
            power += l * l + r * r - (score.Loops ? 0 : recent[i % window]);
            recent[i % window] = l * l + r * r;
            loudest = Max(loudest, power);
        }
        double mean = loudest / (score.Loops ? left.Length : window);
        double gain = Pow(10, score.Loudness / 20) / Sqrt(mean);
        for (int i = 0; i < left.Length; i++) (left[i], right[i]) = (Soften(left[i] * gain), Soften(right[i] * gain));
    }

    /// <summary>Rounds off what would go over the top and leaves the rest alone.</summary>
    static float Soften(double x) => (float)(Abs(x) < 0.6 ? x : Sign(x) * (0.6 + 0.3 * Tanh((Abs(x) - 0.6) / 0.3)));

    /// <summary>Ends an effect where nobody hears it any more.</summary>
    static (float[], float[]) Trim(float[] left, float[] right)
    {
        int end = left.Length, fade = Rate / 50;
        while (end > fade && Abs(left[end - 1]) + Abs(right[end - 1]) < 0.002) end--;
        for (int i = 0; i < fade; i++) (left[end - 1 - i], right[end - 1 - i]) = (left[end - 1 - i] * i / fade, right[end - 1 - i] * i / fade);
        return (left[..end], right[..end]);
    }
}
