namespace Vantora.Core;

public interface IEndpointProvider
{
    /// <summary>Finds the platform's address; the result is the one now in force.</summary>
    Task<StringResult> GetLatestEndpointAsync();

    /// <summary>The absolute address of a path under it.</summary>
    string BuildUrl(string? relativePath);
}
