namespace NSWorker.View;

using NSCopperKettle.Base;

/// <summary>The workshops' people.</summary>
public sealed class WorkersPanel : UIView;
