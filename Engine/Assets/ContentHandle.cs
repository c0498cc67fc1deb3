namespace Hollix;

/// <summary>A load that runs: how far it is, and what came of it.</summary>
public sealed class ContentHandle
{
    public bool IsDone { get; private set; }
    public bool Succeeded { get; private set; }
    public object? Result { get; internal set; }
    public string Error { get; private set; } = "";
    /// <summary>0 as long as it isn't known, and when nothing has to be fetched.</summary>
    public long TotalBytes { get; internal set; }
    public long DownloadedBytes { get; internal set; }
    /// <summary>False after it was released.</summary>
    public bool IsValid { get; private set; } = true;

    public void Release()
    {
        IsValid = false;
        Result = null;
    }

    /// <summary>Does the work from the next frame on. Whatever goes wrong stands in the handle.</summary>
    internal static ContentHandle Run(Func<ContentHandle, Task> work)
    {
        var handle = new ContentHandle();
        _ = handle.Finish(work);
        return handle;
    }

    async Task Finish(Func<ContentHandle, Task> work)
    {
        await MainThread.NextFrame();
        try
        {
            await work(this);
            Succeeded = true;
        }
        catch (Exception error)
        {
            Error = error.Message;
        }
        IsDone = true;
    }
}
