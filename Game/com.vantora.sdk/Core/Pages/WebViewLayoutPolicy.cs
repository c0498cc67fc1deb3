namespace Vantora.Core;

/// <summary>Screen pixels.</summary>
public class WebViewLayoutRequest
{
    public float ViewportX { get; set; }
    public float ViewportY { get; set; }
    public float ViewportWidth { get; set; }
    public float ViewportHeight { get; set; }
    public bool IsLoggedIn { get; set; }
    public float LoggedInWidthRatio { get; set; } = 0.75f;
}

public class WebViewLayoutResult
{
    public float X { get; set; }
    public float Y { get; set; }
    public float Width { get; set; }
    public float Height { get; set; }
}

/// <summary>A login fills the screen; afterwards the game stays visible beside the page.</summary>
public static class WebViewLayoutPolicy
{
    public static WebViewLayoutResult Calculate(WebViewLayoutRequest? request)
    {
        if (request is null) return new WebViewLayoutResult();
        return new WebViewLayoutResult
        {
            X = request.ViewportX,
            Y = request.ViewportY,
            Width = request.IsLoggedIn ? request.ViewportWidth * request.LoggedInWidthRatio : request.ViewportWidth,
            Height = request.ViewportHeight,
        };
    }
}
