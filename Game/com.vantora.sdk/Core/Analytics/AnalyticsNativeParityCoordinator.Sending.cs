namespace Vantora.Analytics;

public sealed partial class AnalyticsNativeParityCoordinator
{
    async Task SendOrQueueAsync(string messageType, string? correlationId, string payload, CancellationToken cancellationToken)
    {
        if (await DeliverAsync(messageType, correlationId, payload, isRetry: false, cancellationToken).ConfigureAwait(false))
            return;

        _nativeStore.SavePendingMessage(new AnalyticsPendingMessage
        {
            Key = AnalyticsPendingMessage.BuildMessageKey(messageType, correlationId),
            Payload = payload,
            MessageType = messageType,
            CorrelationId = correlationId ?? "",
        });
        _logWarn(AnalyticsLogMessages.Queue(
            "store", "queued", messageType, correlationId, "response was not successful; payload persisted for retry", 0));
    }

    /// <summary>Tries every waiting event once, oldest first. Each goes out as it was built.</summary>
    async Task RetryQueuedMessagesAsync(CancellationToken cancellationToken)
    {
        foreach (var message in _nativeStore.GetPendingMessages())
        {
            if (string.IsNullOrWhiteSpace(message?.Key))
                continue;

            var delivered = await DeliverAsync(
                message.MessageType, message.CorrelationId, message.Payload, isRetry: true, cancellationToken).ConfigureAwait(false);
            if (delivered)
            {
                _nativeStore.RemovePendingMessage(message.Key);
                _logInfo(Describe(message, "delivered", message.RetryCount, "queued payload delivered successfully"));
            }
            else if (message.RetryCount >= MaxQueueRetryCount)
            {
                _nativeStore.RemovePendingMessage(message.Key);
                _logWarn(Describe(message, "dropped", message.RetryCount + 1, "queued payload exceeded the maximum retry count"));
            }
            else
            {
                _nativeStore.UpdateRetryCount(message.Key, message.RetryCount + 1);
                _logWarn(Describe(message, "rescheduled", message.RetryCount + 1, "queued payload remains pending after retry failure"));
            }
        }

        static string Describe(AnalyticsPendingMessage message, string outcome, int retryCount, string detail) =>
            AnalyticsLogMessages.Queue("retry", outcome, message.MessageType, message.CorrelationId, detail, retryCount);
    }

    async Task<bool> DeliverAsync(
        string? messageType, string? correlationId, string? payload, bool isRetry, CancellationToken cancellationToken)
    {
        if (_enableVerboseDiagnostics)
            _logInfo(AnalyticsLogMessages.TransportSend(_dispatchMode, messageType, correlationId, payload, isRetry));

        var result = await _sendPayloadAsync(payload ?? "", cancellationToken).ConfigureAwait(false);
        var isSuccess = result?.isSuccess == true;
        if (_enableVerboseDiagnostics)
        {
            var error = result?.errorMessage?.ToString();
            var response = string.IsNullOrEmpty(result?.result) ? error : result.result;
            _logInfo(AnalyticsLogMessages.TransportReceive(
                _dispatchMode, messageType, correlationId, response, isSuccess, result?.stateCode, error, isRetry));
        }
        return isSuccess;
    }
}
