namespace Vantora.Core;

internal static class ErrorCopy
{
    /// <summary>Hands a failure on to the next result, untouched.</summary>
    public static TResult WithErrorOf<TResult>(this TResult target, ActionResult source) where TResult : ActionResult
    {
        target.errorCode = source.errorCode;
        target.errorMessage = source.errorMessage;
        target.errorException = source.errorException;
        return target;
    }
}
