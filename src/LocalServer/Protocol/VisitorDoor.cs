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
/// sends away whom it has no place for: on a busy machine, a crowd would use up the open files that the server needs to go on. Before it
/// comes to that, the oldest visitor makes room: whoever took all places and read nothing would keep everybody else from logging in.
/// </summary>
internal sealed class VisitorDoor(IOptions<SocketTransportOptions> options, ILoggerFactory logs) : IConnectionListenerFactory
{
    /// <summary>Clients ask a few things over HTTP and go on without it.</summary>
    private const int MostServed = 1000;

    /// <summary>Those who are served, and as many who are being sent away.</summary>
    private static readonly int width = OpenFiles.Free / 4;

    /// <summary>How many are served at a time.</summary>
    public static int Served { get; } = Math.Min(MostServed, width / 2);

    private readonly SocketTransportFactory sockets = new(options, logs);

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellationToken = default) =>
        new Door(await sockets.BindAsync(endpoint, cancellationToken));

    private sealed class Door(IConnectionListener listener) : IConnectionListener
    {
        /// <summary>Whoever makes room is served for a moment longer.</summary>
        private static readonly int most = Served - (Served / 10);

        private readonly SemaphoreSlim places = new(width);

        /// <summary>The oldest one stands first.</summary>
        private readonly LinkedList<Visitor> visitors = [];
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

            if (await listener.AcceptAsync(cancellationToken) is not { } connection)
                return null;
            var visitor = new Visitor(connection, this);
            Enter(visitor)?.Abort(new ConnectionAbortedException("Others want to come in."));
            return visitor;
        }

        public async ValueTask UnbindAsync(CancellationToken cancellationToken = default)
        {
            await closing.CancelAsync();
            await listener.UnbindAsync(cancellationToken);
        }

        public ValueTask DisposeAsync() => listener.DisposeAsync();

        /// <summary>The visitor is about to go, and need not make room for anybody.</summary>
        public void Forget(Visitor visitor)
        {
            lock (visitors)
                visitors.Remove(visitor);
        }

        /// <summary>The visitor's socket is closed.</summary>
        public void GiveBackPlace() => places.Release();

        /// <returns>Who has to go instead; null where there is room.</returns>
        private Visitor? Enter(Visitor visitor)
        {
            lock (visitors)
            {
                visitors.AddLast(visitor);
                if (visitors.Count <= most)
                    return null;
                Visitor oldest = visitors.First!.Value;
                visitors.RemoveFirst();
                return oldest;
            }
        }
    }

    /// <summary>A connection that gives its place back once its socket is closed.</summary>
    private sealed class Visitor(ConnectionContext connection, Door door) : ConnectionContext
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
            door.Forget(this);
            await connection.DisposeAsync();
            if (Interlocked.Exchange(ref hasLeft, 1) == 0)
                door.GiveBackPlace();
        }
    }
}
