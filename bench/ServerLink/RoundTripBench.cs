/*
 * Compares a command through the real client and server with an echo between two loopback sockets.
 * Start connects both pairs, so that no benchmark pays for connecting. The client's side waits in
 * FramesUntil, which drains the message queue on the calling thread, while a background thread
 * runs Echo for the bare sockets. Save is the command's handler, which the server gets by way of
 * this assembly.
 */
using System.Net;
using System.Net.Sockets;
using BenchmarkDotNet.Attributes;

namespace Solvane.ServerLink.Bench;

/// <summary>
/// A command from the player's wish to its answer, client and server included, beside the same number of bytes going to and fro
/// between two bare sockets. A command may take 2 ms.
/// </summary>
public class RoundTripBench
{
    private readonly TempFolder folder = new();
    private readonly NetworkHandler client = new();
    /// <summary>
    /// The same command and parameters as in Command, packed as a frame, so that both ways carry a
    /// like number of bytes.
    /// </summary>
    private readonly byte[] line = TcpFrame.Pack("call 1000 /bench/save?city_uid=1&plot=12")!;
    private GameServer server = null!;
    private Socket near = null!;
    private Socket far = null!;

    [GlobalSetup]
    public async Task Start()
    {
        server = await GameServer.StartAsync(new ServerOptions { DataFolder = folder.Path, CommandAssemblies = [typeof(Save).Assembly] });
        client.SetHttpHandler(new PlainHttp());
        client.SetGameInformationProvider(new TestDevice(server.Address));
        client.ConnectionHandler.StartConnect();
        FramesUntil(() => client.ConnectionHandler.GetConnectionState() == TcpConnectionState.Ready);

        // Port 0 lets the system choose a free one, which LocalEndpoint then tells.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // Without NoDelay, on both ends, small packets could be held back to be joined with later
        // ones, and the baseline would measure that delay.
        near = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        // The listener's backlog completes the connection, so one thread can connect first and
        // accept afterwards.
        near.Connect(listener.LocalEndpoint);
        far = listener.AcceptSocket();
        far.NoDelay = true;
        new Thread(Echo) { IsBackground = true }.Start();
    }

    [GlobalCleanup]
    public async Task Stop()
    {
        near.Dispose();
        far.Dispose();
        client.Dispose();
        await server.DisposeAsync();
        folder.Dispose();
    }

    [Benchmark(Baseline = true)]
    public void BareSocket()
    {
        near.Send(line);
        byte[] back = new byte[line.Length];
        // TCP keeps no message borders: 40 bytes may arrive as 25 and 15, so it reads on until all
        // are back.
        for (int read = 0; read < back.Length;)
            read += near.Receive(back.AsSpan(read));
    }

    [Benchmark]
    public void Command()
    {
        bool answered = false;
        var command = new NetCommand("/bench/save", "city_uid=1&plot=12");
        client.CommandHandler.QueueCommand(command);
        command.ResponseReceived += (_, _) => answered = true;
        FramesUntil(() => answered);
    }

    /// <summary>Frames without any drawing, one right after the other.</summary>
    private static void FramesUntil(Func<bool> done)
    {
        // Spins without sleeping, as a timer's coarse steps would show up in the result.
        while (!done())
            MessageHandler.Instance().ProcessQueue();
    }

    private void Echo()
    {
        byte[] buffer = new byte[line.Length];
        try
        {
            // Receive returns 0 once the other end has closed, which ends the loop.
            for (int read; (read = far.Receive(buffer)) > 0;)
                far.Send(buffer.AsSpan(0, read));
        }
        catch (SocketException)
        {
            // The benchmark is over.
        }
    }
}

/// <summary>Changes one small document, as most commands do.</summary>
public sealed class Save : CommandHandler
{
    public override string Path => "/bench/save";

    public override ServerReply Handle(CommandCall call)
    {
        // The benchmark sends the same city each time, so it writes one document again and again.
        call.Store.Documents.Write("city", call.Parameters.Long("city_uid"), new JsonData { ["plot"] = call.Parameters.Int("plot") });
        return ServerReply.Success();
    }
}
