/*
 * Sends event bodies and takes failed ones through two stages of retry. A first failure puts the
 * body into a list in memory; ProcessImmediateRetriesAsync tries it once more and, if that fails
 * too, adds it to the stored list. RetryQueuedMessagesAsync works through the stored list and
 * drops entries whose count is used up. DeliverAsync makes the actual send for all of them and
 * decides what counts as success.
 */
namespace Vantora.Analytics;

public sealed partial class AnalyticsWebGlParityCoordinator
{
    /// <summary>The collector's whole answer when it has taken an event.</summary>
    const string Accepted = "OK";

    /// <summary>
    /// DueTime is in Unix milliseconds, like the time it is compared with.
    /// </summary>
    readonly record struct DelayedRetryCandidate(long DueTime, string Payload);

    /// <summary>Events that failed once and get one more try from memory.</summary>
    readonly List<DelayedRetryCandidate> _delayedRetryCandidates = [];

    async Task SendWithSingleRetryFallbackAsync(string payloadJson, CancellationToken cancellationToken)
    {
        // Only an answer other than Accepted queues the body; an exception from the send goes to
        // the caller instead.
        if (await DeliverAsync(payloadJson, isRetry: false, cancellationToken))
            return;
        _delayedRetryCandidates.Add(new(GetCurrentTimeMilliseconds() + InitialRetryDelayMilliseconds, payloadJson));
        _logWarn(Describe("store", "queued", payloadJson, "response was not successful; payload scheduled for retry"));
    }

    bool HasDueImmediateRetry(long now) => _delayedRetryCandidates.Exists(candidate => candidate.DueTime <= now);

    async Task ProcessImmediateRetriesAsync(long now, CancellationToken cancellationToken)
    {
        // Newest first. Events that fail meanwhile wait for the next tick; a disposal empties the list under way.
        foreach (var candidate in _delayedRetryCandidates.Where(candidate => candidate.DueTime <= now).Reverse().ToArray())
        {
            // Removal comes before the send, so the body leaves memory whatever the answer is.
            // Remove returns false once Dispose has cleared the list, and the candidate is then
            // skipped.
            if (!_delayedRetryCandidates.Remove(candidate) || await DeliverAsync(candidate.Payload, isRetry: true, cancellationToken))
                continue;

            var entries = await LoadRetryEntriesAsync(cancellationToken);
            // Count starts at 0: the two failures so far don't use up tries of the stored list.
            entries.Add(new AnalyticsWebGlRetryEntry { Data = candidate.Payload, CreateTime = now });
            _logWarn(Describe(
                "retry", "persisted", candidate.Payload, "payload moved from immediate retry to persistent retry list", 0));
            await SaveRetryEntriesAsync(entries, cancellationToken);
        }
    }

    async Task RetryQueuedMessagesAsync(CancellationToken cancellationToken)
    {
        var entries = await LoadRetryEntriesAsync(cancellationToken);
        if (entries.Count == 0)
            return;

        var pending = new List<AnalyticsWebGlRetryEntry>();
        foreach (var entry in entries)
        {
            // A null entry or one without a body isn't added to pending, so the save below removes
            // it.
            if (string.IsNullOrWhiteSpace(entry?.Data))
                continue;

            if (await DeliverAsync(entry.Data, isRetry: true, cancellationToken))
            {
                _logInfo(Describe("retry", "delivered", entry.Data, "queued WebGL payload delivered successfully", entry.Count));
            }
            else if (entry.Count >= MaxQueueRetryCount)
            {
                // Count holds the failures before this one. If the maximum were 3, failures would
                // raise it to 1, 2 and 3, and the fourth would drop the entry.
                _logWarn(Describe("retry", "dropped", entry.Data, "queued WebGL payload exceeded the maximum retry count", entry.Count));
            }
            else
            {
                entry.Count++;
                pending.Add(entry);
                _logWarn(Describe(
                    "retry", "rescheduled", entry.Data, "queued WebGL payload remains pending after retry failure", entry.Count));
            }
        }
        // Written once after the full pass, so an exception on the way leaves the stored list as
        // it was loaded.
        await SaveRetryEntriesAsync(pending, cancellationToken);
    }

    async Task<bool> DeliverAsync(string payload, bool isRetry, CancellationToken cancellationToken)
    {
        if (_enableVerboseDiagnostics)
            _logInfo(AnalyticsLogMessages.TransportSend(_dispatchMode, ExtractMessageType(payload), null, payload, isRetry));

        var response = await _sendPayloadAsync(payload, cancellationToken);
        // The match is exact: null, "ok" or "OK" with a line break behind it all count as failure.
        var isSuccess = response == Accepted;
        if (_enableVerboseDiagnostics)
            _logInfo(AnalyticsLogMessages.TransportReceive(
                _dispatchMode, null, null, response, isSuccess, null, isSuccess ? null : response, isRetry));
        return isSuccess;
    }

    static string Describe(string action, string outcome, string payload, string detail, int? retryCount = null) =>
        AnalyticsLogMessages.Queue(action, outcome, ExtractMessageType(payload), null, detail, retryCount);
}
