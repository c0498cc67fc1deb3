namespace Vantora.FloatingButton;

/// <summary>The recent samples of one detector user, oldest first, and when it last reported a shake.</summary>
public sealed class ShakeDetectionState
{
    public SampleNode? Oldest { get; private set; }
    public SampleNode? Newest { get; private set; }
    public int SampleCount { get; private set; }
    public int AcceleratingCount { get; private set; }
    /// <summary>Negative until the first shake.</summary>
    public float LastShakeTime { get; set; } = -1;

    public void Clear(bool resetCooldown, float cooldownSeconds)
    {
        while (Oldest != null)
            RemoveOldest();
        if (resetCooldown)
            LastShakeTime = -cooldownSeconds;
    }

    internal void Add(float timestampSeconds, bool accelerating)
    {
        var node = SampleNodePool.Acquire();
        node.TimestampSeconds = timestampSeconds;
        node.Accelerating = accelerating;

        if (Newest == null)
            Oldest = node;
        else
            Newest.Next = node;
        Newest = node;
        SampleCount++;
        if (accelerating)
            AcceleratingCount++;
    }

    internal void RemoveOldest()
    {
        var node = Oldest!;
        Oldest = node.Next;
        if (Oldest == null)
            Newest = null;
        SampleCount--;
        if (node.Accelerating)
            AcceleratingCount--;
        SampleNodePool.Release(node);
    }

    public sealed class SampleNode
    {
        public float TimestampSeconds { get; internal set; }
        public bool Accelerating { get; internal set; }
        public SampleNode? Next { get; internal set; }
    }

    /// <summary>Nodes between two uses, so that a sample a frame costs no garbage.</summary>
    internal static class SampleNodePool
    {
        // One list a thread: the game feeds its detector from one, and others need no lock.
        [ThreadStatic] static SampleNode? _head;

        public static SampleNode Acquire()
        {
            if (_head is not { } node)
                return new SampleNode();
            _head = node.Next;
            node.Next = null;
            return node;
        }

        public static void Release(SampleNode node)
        {
            node.Next = _head;
            _head = node;
        }
    }
}
