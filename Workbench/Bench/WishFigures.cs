namespace CopperKettle.Workbench;

using System.Diagnostics;
using CopperKettle.Trying;
using Hollix;
using NSGacha;
using NSGacha.Model;
using SkiaSharp;

/// <summary>What the ceremony of a wish costs when everything is drawn in memory at 1280x720, and whether the chances shown are true.</summary>
static class WishFigures
{
    const int Drawn = 1_000_000, Runs = 8;
    const double FrameTime = 1 / 30.0;

    public static readonly Measurement[] All =
    [
        new("pull-frame-ms", "ms", 33, SlowestFrame),
        new("wish-chances-off-percent", "%", 0.2, WorstChance),
    ];

    /// <summary>The slowest picture of a whole ceremony; of each picture the quickest of some runs, because other programs run as well.</summary>
    static double SlowestFrame()
    {
        using var game = HeadlessGame.Start(Profiles.Make("rich"), width: 1280, height: 720);
        using var surface = SKSurface.Create(new SKImageInfo(1280, 720, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        WishShots.OpenRoom(game, 100);
        var frames = new List<double>();
        for (var run = 0; run < Runs; run++)
        {
            Chance.Seed(5);
            WishShots.MakeWish(game, 10, 0);
            var screen = new ScreenPicture();
            for (var i = 0; game.IsShown("GachaAnimation/content"); i++)
            {
                var start = Stopwatch.GetTimestamp();
                game.Engine.Step(FrameTime);
                game.Engine.Draw(surface.Canvas, screen);
                var took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                if (i == frames.Count) frames.Add(took);
                else frames[i] = Math.Min(frames[i], took);
            }
            game.Run(6);
            game.Tap("GachaRewardWindow/done");
        }
        return frames.Max();
    }

    /// <summary>How far the share of any reward among a million wishes is from what players are told, in points of a hundred.</summary>
    static double WorstChance()
    {
        using var game = HeadlessGame.Start(Profiles.Make("rich")).OpenShop();
        Chance.Seed(11);
        var worst = 0.0;
        foreach (var banner in GachaController.Instance.GachaHolder.Banners.Where(banner => banner.Active))
        {
            var drawn = new Dictionary<string, int>();
            for (var i = 0; i < Drawn; i++)
            {
                var reward = banner.GetReward();
                var name = $"{reward.GetType().Name} {string.Join("|", reward.ArgsArray)}";
                drawn[name] = drawn.GetValueOrDefault(name) + 1;
            }
            foreach (var told in WishChances.Of(banner.Banner!).GroupBy(chance => $"{chance.Reward.GetID()} {chance.Reward.Value}", chance => chance.Part))
                worst = Math.Max(worst, Math.Abs(told.Sum() - (double)drawn.GetValueOrDefault(told.Key) / Drawn) * 100);
        }
        return worst;
    }
}
