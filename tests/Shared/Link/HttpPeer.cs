using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Solvane.Tests;

/// <summary>A web server that answers each request with the bytes it is told, and hangs up; with null it keeps silent.</summary>
public sealed class HttpPeer : IDisposable
{
    // The system names the port: one that we picked could belong to any connection of this computer.
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly CancellationTokenSource end = new();
    private readonly Func<string, byte[]?> answer;

    public HttpPeer(Func<string, byte[]?> answer)
    {
        this.answer = answer;
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(Serve);
    }

    public string Address { get; }

    public static byte[] Reply(string status, string body) => Reply(status, Encoding.UTF8.GetBytes(body));

    /// <param name="length">What the head promises, if not the length of the body.</param>
    public static byte[] Reply(string status, byte[] body, int? length = null) =>
        [.. Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {length ?? body.Length}\r\nConnection: close\r\n\r\n"), .. body];

    public void Dispose()
    {
        end.Cancel();
        listener.Dispose();
    }

    private async Task Serve()
    {
        try
        {
            while (true)
                _ = Answer(await listener.AcceptTcpClientAsync(end.Token));
        }
        catch (Exception) when (end.IsCancellationRequested)
        {
            // The test is over.
        }
    }

    private async Task Answer(TcpClient client)
    {
        using (client)
        {
            try
            {
                NetworkStream stream = client.GetStream();
                if (await Read(stream) is not { } request)
                    return;
                if (answer(request) is { } reply)
                    await stream.WriteAsync(reply, end.Token);
                else
                    await Task.Delay(Timeout.Infinite, end.Token);
            }
            catch (Exception e) when (e is IOException or OperationCanceledException)
            {
                // The client has hung up, or the test is over.
            }
        }
    }

    /// <returns>Null when the client hangs up before it has said all.</returns>
    private async Task<string?> Read(NetworkStream stream)
    {
        string request = "";
        byte[] block = new byte[4096];
        while (!IsWhole(request))
        {
            int count = await stream.ReadAsync(block, end.Token);
            if (count == 0)
                return null;
            request += Encoding.UTF8.GetString(block, 0, count);
        }

        return request;
    }

    private static bool IsWhole(string request)
    {
        string[] parts = request.Split("\r\n\r\n", 2);
        string? length = parts[0].Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length: "))?[16..];
        return parts.Length == 2 && Encoding.UTF8.GetByteCount(parts[1]) >= int.Parse(length ?? "0");
    }
}
