/*
 * Collects log calls in order as plain strings, so Warn("slow") becomes "Warn slow" and a null
 * message leaves "Warn ".
 */
namespace Vantora.Tests.Core;

using Vantora.Core;

/// <summary>"Level message"</summary>
sealed class LogList : List<string>, ILogger
{
    public void Info(object? message) => Add("Info " + message);
    public void Warn(object? message) => Add("Warn " + message);
    public void Error(object? message) => Add("Error " + message);
}
