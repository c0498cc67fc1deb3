namespace NSLoading.View;

using NSCopperKettle.Base;
using NSServer;

/// <summary>A short film when the game opens: light runs over the sign. Its last moment calls back here.</summary>
public sealed class IntroVideo : UIView
{
    void LoopPointReached()
    {
        Log.Info("LoopPointReached");
        ServerController.Instance.IntroVideoFinish();
        Hide();
    }
}
