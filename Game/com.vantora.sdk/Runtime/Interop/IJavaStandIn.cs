namespace Vantora.Interop;

/// <summary>
/// A managed object that answers in a Java one's place. The SDK speaks to the device's Java classes by name; on a computer
/// that has none, each name is registered with one of these.
/// </summary>
public interface IJavaStandIn
{
    /// <summary>Calls a method, or reads a field by its name alone. Another stand-in as the answer arrives as a <see cref="JavaObject"/>.</summary>
    object? Call(string method, object?[] args);
}

/// <summary>A component that the Java side sends texts to.</summary>
public interface IJavaMessageTarget
{
    void ReceiveMessage(string method, string text);
}

/// <summary>What the Java side can't do: a class that isn't there, a method it doesn't know, an answer of another type.</summary>
public sealed class JavaException(string message) : Exception(message);
