using System.Net.Sockets;
using System.Threading.Channels;
using Channel = System.Threading.Channels.Channel;

namespace Solvane.LocalServer.Protocol;

/// <summary>What a client of the game link is still to be sent, in its order.</summary>
internal sealed class LinkOutbox(TcpClient client, ServerSwitches switches, TimeProvider clock)
{
    private readonly Channel<OutgoingText> texts =
        Channel.CreateUnbounded<OutgoingText>(new UnboundedChannelOptions { SingleReader = true });
    private readonly CancellationTokenSource patience = new();
    private long waiting;

    /// <summary>Cancelled when nobody waits for the client any more.</summary>
    public CancellationToken Patience => patience.Token;

    /// <summary>How many letters the client has not taken yet.</summary>
    public long Waiting => Interlocked.Read(ref waiting);

    /// <summary>Adds a text of any length; false when more letters than the limit wait already.</summary>
    public bool TryAdd(OutgoingText text, int limit)
    {
        if (Interlocked.Add(ref waiting, text.Length) - text.Length > limit)
            return false;
        texts.Writer.TryWrite(text);
        return true;
    }

    /// <summary>Ends the link once everything is sent, or soon when the client does not take it.</summary>
    public void Close()
    {
        texts.Writer.TryComplete();
        patience.CancelAfter(TimeSpan.FromSeconds(1));
    }

    /// <summary>Ends the link at once, and with it what still waits; false when it was ending already.</summary>
    public bool Drop()
    {
        if (!texts.Writer.TryComplete())
            return false;
        Interlocked.Exchange(ref waiting, 0);
        patience.Cancel();
        return true;
    }

    /// <summary>Sends what comes until the link ends.</summary>
    public async Task RunAsync()
    {
        try
        {
            NetworkStream stream = client.GetStream();
            while (await texts.Reader.WaitToReadAsync())
            {
                if (switches.Link is { } slow)
                    await switches.HoldAsync(slow.DrawDown(), clock, patience.Token);
                while (texts.Reader.TryRead(out OutgoingText? text))
                {
                    await stream.WriteAsync(text.Frame ?? throw new IOException("A text could not be packed."), patience.Token);
                    Interlocked.Add(ref waiting, -text.Length);
                }
            }
        }
        catch (Exception fault) when (fault is IOException or InvalidOperationException or OperationCanceledException)
        {
            // The client is gone; the reading side ends the link.
        }
        finally
        {
            client.Close();
        }
    }
}
