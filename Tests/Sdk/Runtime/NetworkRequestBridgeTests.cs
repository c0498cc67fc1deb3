/*
 * Sends platform requests through the bridge while Web.Sender, replaced in the tests that send,
 * plays the network. The sender fills in status, error and answer, and the bridge turns them into
 * a result. Sending belongs to the main thread, so a RunningEngine has to step until the task is
 * done.
 */
namespace Vantora.Tests.Runtime;

using System.Text;
using Hollix;
using Vantora.Core;
using Vantora.Runtime;

public sealed class NetworkRequestBridgeTests
{
    /// <summary>
    /// The status decides about success, and the error text becomes the message. Without one the
    /// message is made from the status, as in HTTP 302. The body of a 401 is still handed on.
    /// </summary>
    [Theory]
    [InlineData(204, "", "", true, null)]
    [InlineData(302, "", "", false, "HTTP 302")]
    [InlineData(401, "HTTP/1.1 401 Unauthorized", """{"errorCode":3102}""", false, "HTTP/1.1 401 Unauthorized")]
    [InlineData(0, "Connection refused", "", false, "Connection refused")]
    public void An_answer_becomes_a_result_with_its_body(int status, string error, string body, bool isSuccess, string? message)
    {
        using var engine = new RunningEngine();
        Web.Sender = (request, _) =>
        {
            (request.Status, request.Error, request.Answer) = (status, error, Encoding.UTF8.GetBytes(body));
            return Task.CompletedTask;
        };

        var result = engine.Finish(new NetworkRequestBridgeImpl().SendNetworkRequest(new NetworkRequestOptions { Url = "http://platform/" }));

        Assert.Equal((isSuccess, message, body, status.ToString()), (result.isSuccess, result.errorMessage, result.result, result.stateCode));
    }

    [Fact]
    public void A_request_from_any_thread_leaves_from_the_main_one()
    {
        using var engine = new RunningEngine();
        // Has to run here, on the engine's thread, before the request starts on another one; the
        // dispatcher brings the sending back to this context.
        HollixMainThreadDispatcher.CaptureCurrentContext();
        var (sent, onMainThread) = ((WebRequest?)null, false);
        Web.Sender = (request, _) =>
        {
            (sent, onMainThread) = (request, MainThread.IsHere);
            return Task.CompletedTask;
        };

        // Task.Run calls the bridge from a pool thread, while Finish steps the engine here so that
        // the sending gets its turn.
        engine.Finish(Task.Run(() => new NetworkRequestBridgeImpl().SendNetworkRequest(new NetworkRequestOptions
        {
            Url = "http://platform/bind",
            Method = NetworkRequestMethod.POST,
            Authorization = "a.b.c",
            DeviceId = "dev-1",
            Body = """{"name":"Käthe"}""",
        })));

        Assert.True(onMainThread);
        Assert.Equal(("POST", "application/json", """{"name":"Käthe"}"""), (sent!.Method, sent.ContentType, Encoding.UTF8.GetString(sent.Body!)));
        Assert.Equal(("Bearer a.b.c", "dev-1"), (sent.Headers["Authorization"], sent.Headers["DeviceId"]));
    }

    [Fact]
    public void A_request_without_an_address_is_the_callers_mistake()
    {
        using var engine = new RunningEngine();
        var sending = new NetworkRequestBridgeImpl().SendNetworkRequest(new NetworkRequestOptions { Url = " " });
        // The call above stands outside Record.Exception, so the exception has to come out of the
        // task and not out of the call.
        Assert.IsType<ArgumentException>(Record.Exception(() => engine.Finish(sending)));
    }
}
