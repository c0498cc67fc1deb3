/// <summary>A filter with two poles.</summary>
struct Filter
{
    double b0, b1, b2, a1, a2, z1, z2;

    public static Filter LowPass(double hz, double q = 0.707) => Make(hz, q, (cos, _) => ((1 - cos) / 2, 1 - cos, (1 - cos) / 2));
    public static Filter HighPass(double hz, double q = 0.707) => Make(hz, q, (cos, _) => ((1 + cos) / 2, -1 - cos, (1 + cos) / 2));
    public static Filter Band(double hz, double q) => Make(hz, q, (_, alpha) => (alpha, 0, -alpha));

    static Filter Make(double hz, double q, Func<double, double, (double, double, double)> shape)
    {
        double turn = 2 * PI * Min(hz, 20000) / Studio.Rate, alpha = Sin(turn) / (2 * q), scale = 1 + alpha;
        (double b0, double b1, double b2) = shape(Cos(turn), alpha);
        return new Filter { b0 = b0 / scale, b1 = b1 / scale, b2 = b2 / scale, a1 = -2 * Cos(turn) / scale, a2 = (1 - alpha) / scale };
    }

    /// <summary>Takes over another filter's shape and keeps what is sounding.</summary>
    public void Retune(Filter other) => this = other with { z1 = z1, z2 = z2 };

    public double Next(double x)
    {
        double y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return y;
    }
}
