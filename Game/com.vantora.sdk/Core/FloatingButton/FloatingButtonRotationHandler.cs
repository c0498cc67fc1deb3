namespace Vantora.FloatingButton;

public static class FloatingButtonRotationHandler
{
    /// <summary>Keeps a docked button at the same edge and share of it after the screen or its safe area changed.</summary>
    public static (float NewX, float NewY) Recalculate(ScreenEdge currentEdge, float currentProportionalOffset,
        float newScreenWidth, float newScreenHeight, float buttonWidth, float buttonHeight, SafeAreaInsets newSafeArea, float edgeVisibleRatio) =>
        FloatingButtonEdgeCalculator.DockedCentre(currentEdge, currentProportionalOffset,
            newScreenWidth, newScreenHeight, buttonWidth, buttonHeight, newSafeArea, edgeVisibleRatio);
}
