namespace Vantora.Interop;

/// <summary>A handle to a Java object. Whoever got it releases it; the object itself lives on.</summary>
public sealed class JavaObject(IJavaStandIn target) : IDisposable
{
    bool _released;

    public void Call(string method, params object?[] args) => Call<object>(method, args);

    public T? Call<T>(string method, params object?[] args)
    {
        ObjectDisposedException.ThrowIf(_released, this);
        return JavaRuntime.Convert<T>(method, target.Call(method, args));
    }

    public void Dispose() => _released = true;
}
