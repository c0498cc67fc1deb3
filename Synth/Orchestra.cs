/// <summary>Every instrument by its name in the scores. To add one, add a line.</summary>
static class Orchestra
{
    public static readonly Dictionary<string, Instrument> Instruments = new()
    {
        // Plucked: the spot on the string, edge of the finger in Hz, seconds of ring at a3, dullness, thump, the body's tones (Hz, sharpness, strength).
        ["guitar"] = new Plucked(0.21, 5200, 5.5, 0.13, 0.5, (104, 2.5, 0.8), (208, 3, 0.7), (415, 3, 0.35)),
        ["harp"] = new Plucked(0.42, 5600, 7.0, 0.06, 0.25, (170, 2, 0.5), (330, 2, 0.4)),
        ["lute"] = new Plucked(0.13, 5200, 3.2, 0.10, 0.5, (150, 3, 0.5), (290, 3, 0.6), (620, 3, 0.4)),
        ["pizzicato"] = new Plucked(0.30, 3600, 0.8, 0.20, 0.8, (270, 4, 0.8), (460, 4, 0.6)),
        ["bass"] = new Plucked(0.30, 1600, 5.0, 0.30, 0.9, (62, 2, 0.6), (108, 2.5, 0.8), (230, 2.5, 0.5)),

        // Struck: hardness of the mallet in Hz, knock of the blow, own pitch if it has one, the tones (ratio, strength, seconds of ring at a4).
        ["marimba"] = new Struck(2800, 0.14, 0, (1, 1, 1.6), (3.93, 0.38, 0.28), (9.3, 0.18, 0.07)),
        ["kalimba"] = new Struck(4500, 0.18, 0, (1, 1, 3.8), (1.0014, 0.2, 3.0), (2, 0.10, 1.4), (5.42, 0.26, 0.45), (8.9, 0.10, 0.14)),
        ["celesta"] = new Struck(4500, 0.04, 0, (1, 1, 4.0), (1.0011, 0.2, 3.2), (2, 0.14, 2.0), (4.02, 0.13, 1.0), (6.3, 0.05, 0.3)),
        ["glass"] = new Struck(5000, 0.02, 0, (1, 1, 1.6), (1.003, 0.5, 1.7), (2.32, 0.35, 0.8), (4.25, 0.14, 0.35)),
        ["bell"] = new Struck(6000, 0.03, 0, (1, 1, 2.4), (1.004, 0.6, 2.5), (2.0, 0.35, 1.4), (2.76, 0.3, 0.9), (5.4, 0.12, 0.35)),
        ["coin"] = new Struck(7000, 0.05, 0, (1, 1, 0.22), (1.006, 0.6, 0.28), (1.73, 0.6, 0.16), (2.33, 0.35, 0.10), (3.91, 0.12, 0.05)),
        ["metal"] = new Struck(4500, 0.20, 0, (1, 1, 0.45), (1.51, 0.6, 0.3), (2.43, 0.5, 0.25), (3.86, 0.3, 0.15), (5.1, 0.2, 0.08)),
        ["wood"] = new Struck(3000, 0.35, 620, (1, 1, 0.05), (1.62, 0.5, 0.035), (2.57, 0.4, 0.025), (4.3, 0.15, 0.015)),
        ["drum"] = new Struck(700, 0.25, 92, (1, 1, 0.22), (1.59, 0.5, 0.14), (2.14, 0.3, 0.10), (2.65, 0.15, 0.06)),
        ["jingle"] = new Struck(6000, 0.02, 3900, (1, 0.5, 0.10), (1.13, 0.6, 0.12), (1.37, 0.5, 0.09), (1.62, 0.4, 0.08), (1.9, 0.3, 0.06)),
        ["drop"] = new Struck(3000, 0.0, 0, (1, 1, 0.12), (2, 0.12, 0.06)),
        ["shell"] = new Struck(6000, 0.12, 2100, (1, 1, 0.05), (1.47, 0.7, 0.04), (2.21, 0.5, 0.025), (3.4, 0.2, 0.015)),

        // Blown: partials in dB when soft and when loud, air, seconds to speak, vibrato in cents, upper edge in Hz, players.
        ["flute"] = new Blown([0, -14, -22, -32, -40], [0, -7, -11, -19, -24, -30, -35, -41], 0.16, 0.045, 13, 5500),
        ["whistle"] = new Blown([0, -17, -25, -36], [0, -10, -14, -23, -28, -35], 0.20, 0.030, 10, 5500),
        ["clarinet"] = new Blown([0, -40, -14, -40, -26], [0, -33, -7, -30, -13, -29, -19, -30, -25, -33, -31], 0.035, 0.040, 5, 4000),
        ["concertina"] = new Blown([0, -6, -11, -16, -20, -26], [0, -3, -7, -10, -12, -17, -19, -24, -26, -30], 0.01, 0.050, 2, 2800, 2),
        ["strings"] = new Blown([0, -7, -13, -19, -24, -30], [0, -4, -8, -12, -15, -18, -20, -24, -27, -30, -33, -36], 0.04, 0.22, 9, 3200, 4),
        ["kettle"] = new Blown([0, -26], [0, -16, -26], 0.30, 0.16, 22, 6000),
        ["goose"] = new Blown([-2, 0, -5, -11, -16, -22, -30], [-4, 0, -1, -5, -9, -13, -18, -24, -30], 0.08, 0.014, 0, 3200),

        // Rustling: own pitch, width in octaves, when it peaks (0 to 1), how much it flutters and how often a second, throbs a second.
        ["brush"] = new Rustling(2600, 1.8, 0.45, 0.4, 60, 0),
        ["tap"] = new Rustling(2100, 1.9, 0.02, 0.3, 90, 0),
        ["clap"] = new Rustling(1300, 1.2, 0.02, 0.6, 140, 0),
        ["shaker"] = new Rustling(4300, 1.0, 0.25, 0.3, 90, 0),
        ["cloth"] = new Rustling(1100, 2.2, 0.35, 0.9, 45, 0),
        ["paper"] = new Rustling(2600, 1.8, 0.40, 1.0, 80, 0),
        ["puff"] = new Rustling(600, 1.6, 0.15, 0.3, 30, 0),
        ["purr"] = new Rustling(190, 2.2, 0.45, 0.3, 12, 25),
        ["saw"] = new Rustling(1700, 1.7, 0.50, 0.3, 70, 44),
        ["stone"] = new Rustling(2600, 1.1, 0.45, 0.3, 90, 11),
        ["wagon"] = new Rustling(330, 2.0, 0.45, 0.6, 25, 7),
        ["crowd"] = new Rustling(1350, 1.6, 0.35, 1.0, 120, 0),
    };
}
