namespace Vantora.Core;

/// <summary>The envelope of every answer of the platform. Each call adds a "data" of its own.</summary>
[Serializable]
public abstract class NetworkResponseModel
{
    public string? status;
    public int errorCode;
    public string? message;
}

[Serializable]
public class NetworkResponseErrorModel : NetworkResponseModel;

[Serializable]
public class HttpResonseModel<T>
{
    public string? Status { get; set; }
    public string? ErrorCode { get; set; }
    public string? Message { get; set; }
    public T? Data { get; set; }

    public static implicit operator bool(HttpResonseModel<T>? model) =>
        model is not null && string.Equals(model.Status, "SUCCESS", StringComparison.OrdinalIgnoreCase);
}
