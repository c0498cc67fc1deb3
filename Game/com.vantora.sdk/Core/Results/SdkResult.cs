namespace Vantora;

/// <summary>What the game gets from an operation without a value.</summary>
public readonly struct SdkResult(bool isSuccess, ErrorResult? error)
{
    public bool IsSuccess { get; } = isSuccess;
    public ErrorResult? Error { get; } = error;

    public ErrorCode ErrorCode => Error?.errorCode ?? ErrorCode.Unknown;
    public string? Message => Error?.message;
    public Exception? Exception => Error?.exception;

    public static SdkResult Success() => new(true, null);

    public static SdkResult Failure(ErrorResult? error) =>
        new(false, error ?? new ErrorResult(ErrorCode.Unknown, ErrorResult.DEFAULT_MESSAGE, null));

    public static SdkResult Failure(ErrorCode errorCode, string? message = null, Exception? exception = null) =>
        Failure(ErrorResult.Create(errorCode, message ?? ErrorResult.DEFAULT_MESSAGE, exception));
}

/// <summary>What the game gets from an operation with a value.</summary>
public readonly struct SdkResult<T>(bool isSuccess, T? value, ErrorResult? error)
{
    public bool IsSuccess { get; } = isSuccess;
    public T? Value { get; } = value;
    public ErrorResult? Error { get; } = error;

    public ErrorCode ErrorCode => Error?.errorCode ?? ErrorCode.Unknown;
    public string? Message => Error?.message;
    public Exception? Exception => Error?.exception;

    public static SdkResult<T> Success(T? value) => new(true, value, null);

    public static SdkResult<T> Failure(ErrorResult? error) => new(false, default, SdkResult.Failure(error).Error);

    public static SdkResult<T> Failure(ErrorCode errorCode, string? message = null, Exception? exception = null) =>
        new(false, default, SdkResult.Failure(errorCode, message, exception).Error);
}
