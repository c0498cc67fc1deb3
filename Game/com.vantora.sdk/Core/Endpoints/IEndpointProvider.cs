namespace Vantora.Core;

public interface IEndpointProvider
{
    /// Finds the platform's address; the result is the one now in force.
    Task<StringResult> GetLatestEndpointAsync();

    /// The absolute address of a path under it.
    string BuildUrl(string? relativePath);
}
