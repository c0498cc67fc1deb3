namespace Vantora.Interop;

/// <summary>The static side of a Java class.</summary>
public sealed class JavaClass
{
    readonly string _name;

    /// <summary>Fails when nothing is registered under the name.</summary>
    public JavaClass(string name)
    {
        JavaRuntime.Find(name);
        _name = name;
    }

    public void CallStatic(string method, params object?[] args) => JavaRuntime.Find(_name).Call(method, args);

    public T? CallStatic<T>(string method, params object?[] args) =>
        JavaRuntime.Convert<T>(method, JavaRuntime.Find(_name).Call(method, args));

    public T? GetStatic<T>(string field) => CallStatic<T>(field);
}
