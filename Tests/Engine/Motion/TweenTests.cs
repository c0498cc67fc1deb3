namespace Hollix.Tests;

using System.Numerics;

public sealed class TweenTests : IDisposable
{
    readonly Engine engine = new();
    readonly SceneObject thing = new("thing");

    public TweenTests() => Scenes.Persistent.Add(thing);
    public void Dispose() => engine.Dispose();

    float X => thing.Transform.LocalPosition.X;
    Tween Move(float to, float seconds) => thing.Transform.TweenPosition(new Vector3(to, 0, 0), seconds).Ease(Ease.Linear);

    void Run(double seconds)
    {
        for (var i = 0; i < Math.Round(seconds * 20); i++) engine.Step(0.05);
    }

    [Theory]
    [InlineData(Ease.Linear, 0.25f)]
    [InlineData(Ease.SmoothStep, 0.15625f)]
    [InlineData(Ease.InQuad, 0.0625f)]
    [InlineData(Ease.OutQuad, 0.4375f)]
    [InlineData(Ease.InOutCubic, 0.0625f)]
    [InlineData(Ease.OutSine, 0.382683f)]
    [InlineData(Ease.InExpo, 0.005524f)]
    [InlineData(Ease.OutCirc, 0.661438f)]
    [InlineData(Ease.OutBounce, 0.472656f)]
    [InlineData(Ease.InBack, -0.064137f)]
    [InlineData(Ease.OutBack, 0.817410f)]
    [InlineData(Ease.InOutElastic, -0.0078125f)]
    public void Easings_have_their_shape_and_keep_both_ends(Ease ease, float atQuarter)
    {
        Assert.Equal(atQuarter, ease.At(0.25f), 3);
        Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
    }

    [Fact]
    public void Easings_are_found_by_number_and_name()
    {
        Assert.Equal((4, 21, 32), ((int)Ease.OutQuad, (int)Ease.InCirc, (int)Ease.InOutElastic));
        Assert.True(Easing.TryParse("easeinoutsine", out var ease) && ease == Ease.InOutSine);
        Assert.True(Easing.TryParse("1", out ease) && ease == Ease.SmoothStep);
        Assert.False(Easing.TryParse("33", out _) || Easing.TryParse("EaseIn", out _));
    }

    [Fact]
    public void A_tween_waits_runs_and_reports_its_end_once()
    {
        var log = new List<string>();
        Move(10, 1).Delay(0.5f).OnComplete(() => log.Add("complete")).OnEnd(() => log.Add("end"));
        Run(0.5);
        Assert.Equal(0, X, 3);
        Run(0.5);
        Assert.Equal(5, X, 3);
        Run(2);
        Assert.Equal(10, X);
        Assert.Equal(["complete", "end"], log);
    }

    [Theory]
    [InlineData(LoopKind.Restart, 2.5, 5)]
    [InlineData(LoopKind.Yoyo, 1.25, 7.5f)]
    [InlineData(LoopKind.Incremental, 2.5, 25)]
    [InlineData(LoopKind.Yoyo, 9, 0)]
    [InlineData(LoopKind.Incremental, 9, 40)]
    public void Loops_start_again_turn_back_or_go_on(LoopKind kind, double seconds, float expected)
    {
        Move(10, 1).Loops(4, kind);
        Run(seconds);
        Assert.Equal(expected, X, 3);
    }

    [Fact]
    public void A_killed_tween_stays_where_it_is_a_completed_one_jumps_to_its_end()
    {
        var completed = 0;
        Move(10, 1).OnComplete(() => completed++);
        Run(0.5);
        Tween.KillAll(thing.Transform);
        Run(1);
        Assert.Equal((5, 0), (MathF.Round(X), completed));
        Move(10, 1).OnComplete(() => completed++);
        Tween.KillAll(thing, complete: true);
        Assert.Equal((10, 1), (X, completed));
        var owner = thing.Add<OpacityGroup>();
        new Sequence().Append(Move(50, 1)).OwnedBy(owner);
        Run(0.1);
        Tween.KillAll(owner);
        Run(1);
        Assert.InRange(X, 11, 20);
        Move(10, 0);
        Run(0.1);
        var endless = Move(20, 1).Loops(-1);
        endless.Complete();
        Assert.False(endless.IsActive);
        Assert.Equal(10, X);
    }

    [Fact]
    public void A_sequence_moves_its_parts_in_turn_and_each_starts_where_the_last_ended()
    {
        var log = new List<string>();
        var group = thing.Add<OpacityGroup>();
        var sequence = new Sequence().Append(Move(10, 1)).Join(group.TweenAlpha(0, 0.5f)).Wait(0.5f).Call(() => log.Add("call"))
            .Append(Move(0, 1));
        sequence.OnComplete(() => log.Add("done"));
        Run(0.5);
        Assert.Equal((5, 0f), (MathF.Round(X), group.Alpha));
        Run(0.9);
        Assert.Equal(10, X);
        Assert.Empty(log);
        Run(0.6);
        Assert.Equal(["call"], log);
        Assert.Equal(5, X, 3);
        Run(1);
        Assert.Equal(["call", "done"], log);
        Assert.Equal(0, X);
    }

    [Fact]
    public void A_repeated_sequence_runs_all_of_its_calls_every_time()
    {
        var calls = 0;
        new Sequence().Append(Move(10, 0.33f)).Call(() => calls++).Loops(3);
        Run(2);
        Assert.Equal((3, 10), (calls, X));
    }

    [Fact]
    public void Punches_and_shakes_end_exactly_where_they_began()
    {
        var furthest = 0f;
        thing.Transform.PunchScale(new Vector3(0.2f), 0.5f).OnUpdate(() => furthest = Math.Max(furthest, thing.Transform.LocalScale.X));
        thing.Transform.ShakePosition(new Vector3(3), 1);
        thing.Transform.ShakeRotation(new Vector3(0, 0, 30), 1);
        Run(0.25);
        Assert.NotEqual(0, X);
        Run(1);
        Assert.InRange(furthest, 1.08f, 1.2f);
        Assert.Equal((Vector3.One, Vector3.Zero, Quaternion.Identity),
            (thing.Transform.LocalScale, thing.Transform.LocalPosition, thing.Transform.LocalRotation));
    }

    [Fact]
    public void Tweens_end_with_their_target_and_some_run_in_real_time()
    {
        FrameTime.Scale = 0;
        var real = 0f;
        Tween.Float(null, 0, 1, 1, v => real = v).Ease(Ease.Linear).RealTime();
        Move(10, 1);
        Run(1);
        Assert.Equal((1f, 0f), (real, X));
        var ended = false;
        Move(20, 1).OnEnd(() => ended = true);
        thing.Destroy();
        engine.Step(0.05);
        Assert.True(ended);
        Assert.Equal(0, X);
        var (other, calls) = (new SceneObject("other"), 0);
        new Sequence().Append(other.Transform.TweenScale(2, 0.1f)).Wait(0.1f).Call(() => calls++);
        engine.Step(0.05);
        other.Destroy();
        Run(1);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void Turns_keep_their_degrees()
    {
        var degrees = new Vector3(20, -35, 60);
        var back = Rotation.ToDegrees(Rotation.FromDegrees(degrees));
        Assert.True((degrees - back).Length() < 0.01f, back.ToString());
        thing.Transform.TweenTurn(new Vector3(0, 0, 360), 1).Ease(Ease.Linear);
        Run(0.5);
        Assert.Equal(180, MathF.Abs(thing.Transform.Angle), 2);
        Run(0.5);
        Assert.Equal(0, thing.Transform.Angle, 2);
    }
}
