namespace CopperKettle.Backend;

using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

/// <summary>The web server without a host around it: it starts in a third of the time, reads no environment and touches no signal of the game's process.</summary>
sealed class Listener : IHttpApplication<HttpContext>, IAsyncDisposable
{
    const int LargestBody = 16 << 20;

    readonly KestrelServer kestrel;
    readonly RequestDelegate handle;

    public int Port => new Uri(kestrel.Features.Get<IServerAddressesFeature>()!.Addresses.First()).Port;

    Listener(int port, RequestDelegate handle)
    {
        this.handle = handle;
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            ApplicationServices = new ServiceCollection().BuildServiceProvider(),
            Limits = { MaxRequestBodySize = LargestBody, RequestHeadersTimeout = TimeSpan.FromSeconds(10) },
        };
        options.Listen(IPAddress.Loopback, port, listen => listen.Protocols = HttpProtocols.Http1);
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        kestrel = new(Options.Create(options), sockets, NullLoggerFactory.Instance);
    }

    /// <summary>None when somebody else has the port, or the system keeps it back, as Windows does with some.</summary>
    public static async Task<Listener?> Start(int port, RequestDelegate handle)
    {
        var listener = new Listener(port, handle);
        try
        {
            await listener.kestrel.StartAsync(listener, default);
            return listener;
        }
        catch (Exception error) when (error is IOException { InnerException: AddressInUseException } or SocketException { SocketErrorCode: SocketError.AccessDenied })
        {
            listener.kestrel.Dispose();
            return null;
        }
    }

    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(3));
        await kestrel.StopAsync(patience.Token);
        kestrel.Dispose();
    }

    public HttpContext CreateContext(IFeatureCollection features) => new DefaultHttpContext(features);

    public Task ProcessRequestAsync(HttpContext context) => handle(context);

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }
}
