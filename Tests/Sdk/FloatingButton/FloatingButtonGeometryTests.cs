namespace Vantora.Tests.FloatingButton;

using Vantora.FloatingButton;
using static Vantora.FloatingButton.ScreenEdge;

public sealed class FloatingButtonGeometryTests
{
    const float Width = 1920, Height = 1080, Button = 100, VisibleRatio = 0.75f;

    [Theory]
    // On a wide screen the exact centre is nearer to the top than to the sides, and the top wins over the bottom.
    [InlineData(960, 540, Top, 0.5f, 960, 1055)]
    [InlineData(50, 540, Left, 0.5f, 25, 540)]
    [InlineData(1900, 50, Right, 0, 1895, 50)]
    [InlineData(1000, 20, Bottom, 950f / 1820, 1000, 25)]
    // Outside the screen the distance is negative, and the offset stays on the edge.
    [InlineData(2000, 1200, Top, 1, 1870, 1055)]
    public void DocksAtTheNearestEdge(float x, float y, ScreenEdge edge, float offset, float dockedX, float dockedY)
    {
        var snap = FloatingButtonEdgeCalculator.CalculateNearestEdge(
            x, y, Width, Height, Button, Button, SafeAreaInsets.Zero, VisibleRatio);

        Assert.Equal(edge, snap.Edge);
        Assert.Equal(offset, snap.ProportionalOffset, 0.0001f);
        Assert.Equal(dockedX, snap.X, 0.01f);
        Assert.Equal(dockedY, snap.Y, 0.01f);
    }

    [Fact]
    public void ATieGoesToTheLeftEdge()
    {
        var snap = FloatingButtonEdgeCalculator.CalculateNearestEdge(
            500, 500, 1000, 1000, Button, Button, SafeAreaInsets.Zero, VisibleRatio);

        Assert.Equal(Left, snap.Edge);
    }

    [Theory]
    [InlineData(Left, 0, 125, 90)]
    [InlineData(Left, 1, 125, 990)]
    [InlineData(Right, 0.5f, 1835, 540)]
    [InlineData(Top, 0, 150, 1015)]
    [InlineData(Bottom, 1, 1810, 65)]
    [InlineData(Bottom, 7, 1810, 65)]
    [InlineData((ScreenEdge)9, 0.3f, 960, 540)]
    public void StaysInsideTheSafeArea(ScreenEdge edge, float offset, float x, float y)
    {
        var insets = new SafeAreaInsets(left: 100, top: 40, right: 60, bottom: 40);

        var docked = FloatingButtonEdgeCalculator.CalculateEdgePosition(edge, offset, Width, Height, Button, Button, insets, VisibleRatio);

        Assert.Equal((x, y), docked);
    }

    [Fact]
    public void ASafeAreaSmallerThanTheButtonLeavesItInItsFirstPlace()
    {
        var insets = new SafeAreaInsets(left: 0, top: 500, right: 0, bottom: 520);

        var snap = FloatingButtonEdgeCalculator.CalculateNearestEdge(0, 700, Width, Height, Button, Button, insets, VisibleRatio);
        var left = FloatingButtonEdgeCalculator.CalculateEdgePosition(Left, 0.9f, Width, Height, Button, Button, insets, VisibleRatio);

        Assert.Equal(0.5f, FloatingButtonEdgeCalculator.ComputeProportionalOffset(Left, 0, 700, Width, Height, Button, Button, insets));
        Assert.Equal(Top, snap.Edge);
        Assert.Equal((25, 570), left);
    }

    [Theory]
    [InlineData(Left, 190, 200)]
    [InlineData(Right, 10, 200)]
    [InlineData(Top, 100, 110)]
    [InlineData(Bottom, 100, 290)]
    public void ActivationSlidesInward(ScreenEdge edge, float x, float y) =>
        Assert.Equal((x, y), FloatingButtonEdgeCalculator.CalculateActivatedPosition(100, 200, edge, 90));

    [Fact]
    public void TurningTheScreenKeepsEdgeAndShare()
    {
        var snap = FloatingButtonEdgeCalculator.CalculateNearestEdge(
            1900, 295, Width, Height, Button, Button, SafeAreaInsets.Zero, VisibleRatio);

        var turned = FloatingButtonRotationHandler.Recalculate(
            snap.Edge, snap.ProportionalOffset, Height, Width, Button, Button, SafeAreaInsets.Zero, VisibleRatio);

        Assert.Equal((1055, 505), turned);
    }

    [Fact]
    public void TweensRunInAStraightLineAndEndExactly()
    {
        var slide = new FloatingButtonPositionAnimator(0.2f);
        var fade = new FloatingButtonAlphaAnimator(0.2f);
        slide.Begin(0, 100, 10, 300);
        fade.Begin(0.5f, 1);

        Assert.True(slide.Tick(0.05f, out var x, out var y));
        Assert.True(fade.Tick(0.05f, out var alpha));
        Assert.Equal((2.5f, 150, 0.625f), (x, y, alpha));

        Assert.True(slide.Tick(1, out x, out y));
        Assert.True(fade.Tick(1, out alpha));
        Assert.Equal((10, 300, 1), (x, y, alpha));

        Assert.False(slide.Tick(1, out x, out y));
        Assert.False(fade.Tick(1, out alpha));
        Assert.Equal((10, 300, 1), (x, y, alpha));
    }

    [Fact]
    public void ATweenWithoutLengthEndsAtItsFirstTick()
    {
        var fade = new FloatingButtonAlphaAnimator(0);
        fade.Begin(0, 1);

        Assert.True(fade.Tick(0, out var alpha));
        Assert.Equal(1, alpha);
        Assert.False(fade.IsAnimating);
    }
}
