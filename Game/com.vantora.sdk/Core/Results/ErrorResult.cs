namespace Vantora;

public sealed class ErrorResult(ErrorCode errorCode, string? message, Exception? exception)
{
    public const string DEFAULT_MESSAGE = "An error occurred.";

    public readonly ErrorCode errorCode = errorCode;
    public readonly string? message = message;
    public readonly Exception? exception = exception;

    public static ErrorResult Create(ErrorCode errorCode, string? message, Exception? exception) =>
        new(errorCode, message, exception);
}
