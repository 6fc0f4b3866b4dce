using System.Net;
using System.Net.Sockets;

namespace Solvane.Tests;

/// <summary>One end of a game link, played by a test: client or server, line by line.</summary>
public sealed class LinkPeer(TcpClient socket) : IDisposable
{
    private readonly NetworkStream stream = socket.GetStream();

    /// <summary>Connects as a client.</summary>
    public static async Task<LinkPeer> ConnectAsync(string address)
    {
        var server = IPEndPoint.Parse(address);
        var socket = new TcpClient { NoDelay = true };
        await socket.ConnectAsync(server);
        return new LinkPeer(socket);
    }

    public void Send(string text) => SendBytes(TcpFrame.Pack(text)!);

    public void SendBytes(params ReadOnlySpan<byte> bytes) => stream.Write(bytes);

    /// <summary>Lets the other side read an end while this one still listens.</summary>
    public void EndSending() => socket.Client.Shutdown(SocketShutdown.Send);

    /// <summary>The next text, or null when the other side has ended the link.</summary>
    public async Task<string?> ReadAsync()
    {
        using var waiting = new CancellationTokenSource(FrameworkHost.Patience);
        try
        {
            return await TcpFrame.ReadAsync(stream, stop: waiting.Token);
        }
        catch (IOException)
        {
            return null;
        }
    }

    /// <summary>Reads up to this line.</summary>
    public async Task ReadToAsync(string line)
    {
        while (await ReadAsync() is var text && text != line)
        {
            if (text == null)
                throw new IOException($"The link ended before \"{line}\" came.");
        }
    }

    /// <summary>Waits until the server has heard all that was sent. It takes lines in order.</summary>
    public async Task SettleAsync()
    {
        Send("ping");
        await ReadToAsync("pong");
    }

    /// <summary>Reads until the other side ends the link.</summary>
    public async Task ReadToEndAsync()
    {
        while (await ReadAsync() != null)
        {
        }
    }

    /// <summary>The next JSON packet; pings on the way are answered.</summary>
    public async Task<JsonData> ReadJsonAsync()
    {
        while (true)
        {
            string text = await ReadAsync() ?? throw new IOException("The link ended.");
            if (text == LinkWords.Ping)
                Send(LinkWords.Pong);
            else if (text.StartsWith('{'))
                return JsonData.Parse(text)!;
        }
    }

    public void Dispose() => socket.Dispose();
}
