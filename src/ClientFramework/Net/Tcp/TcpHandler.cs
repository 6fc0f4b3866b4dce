namespace Solvane.ClientFramework.Net;

/// <summary>The game link as a whole: its connection, the threads that read and write it, and what sorts the packets.</summary>
public sealed class TcpHandler : IDisposable
{
    private bool disposed;

    public TcpHandler()
    {
        Connection = new TcpConnection();
        // First of all listeners, so that the threads have the new stream before anyone hears of the connection.
        Connection.ConnectedEvent += OnTcpConnected;
        PacketReader = new TcpPacketReader();
        PacketWriter = new TcpPacketWriter();
        PacketHandler = new TcpPacketHandler(PacketReader, PacketWriter);
        PacketHandler.OnPacketError += OnTcpPacketError;
    }

    public TcpConnection Connection { get; }

    public TcpPacketReader PacketReader { get; }

    public TcpPacketWriter PacketWriter { get; }

    public TcpPacketHandler PacketHandler { get; }

    public bool IsConnected() => Connection.IsConnected();

    public void Dispose()
    {
        if (disposed)
            return;
        disposed = true;
        PacketReader.Dispose();
        PacketWriter.Dispose();
        Connection.Dispose();
    }

    private void OnTcpConnected(object? sender, TcpConnectedEventArgs args)
    {
        PacketReader.SetStream(args.NetworkStream);
        PacketWriter.SetStream(args.NetworkStream);
    }

    private void OnTcpPacketError(object? sender, EventArgs args)
    {
        // An error of the last connection that is heard late must not end the new one.
        if (Connection.Owns((args as PacketErrorEventArgs)?.Stream))
            Connection.Disconnect(TcpDisconnectReason.Error);
    }
}
