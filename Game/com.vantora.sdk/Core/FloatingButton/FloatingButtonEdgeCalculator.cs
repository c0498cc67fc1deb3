namespace Vantora.FloatingButton;

/// <summary>
/// Docks the button at the edges of the safe area. Positions are the button's centre in screen pixels,
/// counted from the bottom-left corner.
/// </summary>
public static class FloatingButtonEdgeCalculator
{
    public static EdgeSnapResult CalculateNearestEdge(float posX, float posY, float screenWidth, float screenHeight,
        float buttonWidth, float buttonHeight, SafeAreaInsets safeArea, float edgeVisibleRatio)
    {
        var edge = ScreenEdge.Left;
        var nearest = posX - safeArea.Left;
        Consider(ScreenEdge.Right, screenWidth - safeArea.Right - posX);
        Consider(ScreenEdge.Top, screenHeight - safeArea.Top - posY);
        Consider(ScreenEdge.Bottom, posY - safeArea.Bottom);

        var offset = ComputeProportionalOffset(edge, posX, posY, screenWidth, screenHeight, buttonWidth, buttonHeight, safeArea);
        var (x, y) = CalculateEdgePosition(
            edge, offset, screenWidth, screenHeight, buttonWidth, buttonHeight, safeArea, edgeVisibleRatio);
        return new EdgeSnapResult(edge, offset, x, y);

        void Consider(ScreenEdge candidate, float distance)
        {
            if (distance >= nearest)
                return;
            edge = candidate;
            nearest = distance;
        }
    }

    /// <summary>How far along the edge the button lies, as a share of the way a fully visible button can go.</summary>
    public static float ComputeProportionalOffset(ScreenEdge edge, float posX, float posY, float screenWidth, float screenHeight,
        float buttonWidth, float buttonHeight, SafeAreaInsets safeArea)
    {
        return edge switch
        {
            ScreenEdge.Left or ScreenEdge.Right => Share(posY, safeArea.Bottom, screenHeight - safeArea.Top, buttonHeight),
            ScreenEdge.Top or ScreenEdge.Bottom => Share(posX, safeArea.Left, screenWidth - safeArea.Right, buttonWidth),
            _ => 0.5f,
        };

        static float Share(float position, float from, float to, float size)
        {
            var low = from + size / 2;
            var travel = to - size / 2 - low;
            return travel > 0 ? Clamp01((position - low) / travel) : 0.5f;
        }
    }

    public static (float X, float Y) CalculateEdgePosition(ScreenEdge edge, float proportionalOffset,
        float screenWidth, float screenHeight, float buttonWidth, float buttonHeight, SafeAreaInsets safeArea, float edgeVisibleRatio) =>
        DockedCentre(edge, Clamp01(proportionalOffset), screenWidth, screenHeight, buttonWidth, buttonHeight, safeArea, edgeVisibleRatio);

    public static (float X, float Y) CalculateActivatedPosition(float edgeX, float edgeY, ScreenEdge edge, float activationOffset) =>
        edge switch
        {
            ScreenEdge.Left => (edgeX + activationOffset, edgeY),
            ScreenEdge.Right => (edgeX - activationOffset, edgeY),
            ScreenEdge.Top => (edgeX, edgeY - activationOffset),
            ScreenEdge.Bottom => (edgeX, edgeY + activationOffset),
            _ => (edgeX, edgeY),
        };

    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    internal static (float X, float Y) DockedCentre(ScreenEdge edge, float offset,
        float screenWidth, float screenHeight, float buttonWidth, float buttonHeight, SafeAreaInsets safeArea, float edgeVisibleRatio)
    {
        // The centre stands inside the safe edge by what is visible of the half that faces it.
        var inside = 0.5f - (1 - edgeVisibleRatio);
        return edge switch
        {
            ScreenEdge.Left => (safeArea.Left + inside * buttonWidth, AlongHeight()),
            ScreenEdge.Right => (screenWidth - safeArea.Right - inside * buttonWidth, AlongHeight()),
            ScreenEdge.Top => (AlongWidth(), screenHeight - safeArea.Top - inside * buttonHeight),
            ScreenEdge.Bottom => (AlongWidth(), safeArea.Bottom + inside * buttonHeight),
            _ => (screenWidth / 2, screenHeight / 2),
        };

        float AlongHeight() =>
            safeArea.Bottom + buttonHeight / 2 + Math.Max(0, screenHeight - safeArea.Top - safeArea.Bottom - buttonHeight) * offset;

        float AlongWidth() =>
            safeArea.Left + buttonWidth / 2 + Math.Max(0, screenWidth - safeArea.Left - safeArea.Right - buttonWidth) * offset;
    }
}
