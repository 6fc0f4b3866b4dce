using System.IO.Pipelines;
using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging;
using Microsoft.Extensions.Options;

namespace Solvane.LocalServer.Protocol;

/// <summary>
/// Lets only so many visitors of the HTTP side in at a time, while others wait outside. The web server itself takes in everybody, and then
/// sends away whom it has no place for: on a busy machine, a crowd would use up the open files that the server needs to go on.
/// </summary>
internal sealed class VisitorDoor(IOptions<SocketTransportOptions> options, ILoggerFactory logs) : IConnectionListenerFactory
{
    /// <summary>Those who are served, and as many who are being sent away.</summary>
    public static int Width { get; } = OpenFiles.Free / 4;

    private readonly SocketTransportFactory sockets = new(options, logs);

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        new Door(await sockets.BindAsync(endpoint, cancellationToken));

    private sealed class Door(IConnectionListener listener) : IConnectionListener
    {
        private readonly SemaphoreSlim places = new(Width);
        private readonly CancellationTokenSource closing = new();

        public EndPoint EndPoint => listener.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellationToken = default)
        {
            try
            {
                await places.WaitAsync(closing.Token);
            }
            catch (OperationCanceledException)
            {
                return null;
            }

            ConnectionContext? connection = await listener.AcceptAsync(cancellationToken);
            return connection == null ? null : new Visitor(connection, places);
        }

        public async ValueTask UnbindAsync(CancellationToken cancellationToken = default)
        {
            await closing.CancelAsync();
            await listener.UnbindAsync(cancellationToken);
        }

        public ValueTask DisposeAsync() => listener.DisposeAsync();
    }

    /// <summary>A connection that gives its place back once its socket is closed.</summary>
    private sealed class Visitor(ConnectionContext connection, SemaphoreSlim places) : ConnectionContext
    {
        private int hasLeft;

        public override string ConnectionId
        {
            get => connection.ConnectionId;
            set => connection.ConnectionId = value;
        }

        public override IFeatureCollection Features => connection.Features;

        public override IDictionary<object, object?> Items
        {
            get => connection.Items;
            set => connection.Items = value;
        }

        public override IDuplexPipe Transport
        {
            get => connection.Transport;
            set => connection.Transport = value;
        }

        public override CancellationToken ConnectionClosed
        {
            get => connection.ConnectionClosed;
            set => connection.ConnectionClosed = value;
        }

        public override EndPoint? LocalEndPoint
        {
            get => connection.LocalEndPoint;
            set => connection.LocalEndPoint = value;
        }

        public override EndPoint? RemoteEndPoint
        {
            get => connection.RemoteEndPoint;
            set => connection.RemoteEndPoint = value;
        }

        public override void Abort(ConnectionAbortedException abortReason) => connection.Abort(abortReason);

        public override async ValueTask DisposeAsync()
        {
            await connection.DisposeAsync();
            if (Interlocked.Exchange(ref hasLeft, 1) == 0)
                places.Release();
        }
    }
}
