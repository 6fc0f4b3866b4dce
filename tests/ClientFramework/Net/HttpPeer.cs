/*
 * Plays an HTTP server over raw TCP, so that a test decides the exact text of each reply. The
 * constructor starts the listener before the accept loop, so Address already holds a real port
 * once it returns. Each connection gets its own Answer, which reads one whole request, asks the
 * callback, then writes the reply and closes, or leaves the connection open and silent. Dispose
 * stops the listener, which ends the loop, and then closes the connections.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Solvane.ClientFramework.Tests.Net;

/// <summary>A server that answers each request with the text it is told; with null it keeps silent.</summary>
public sealed class HttpPeer : IDisposable
{
    /// <summary>
    /// Port 0 makes the system choose a free port.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<TcpClient> clients = [];
    private readonly Func<string, string?> answer;

    public HttpPeer(Func<string, string?> answer)
    {
        this.answer = answer;
        listener.Start();
        _ = Serve();
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/";

    /// <summary>
    /// The length counts UTF-8 bytes, not characters: "héllo" has 5 characters but needs 6.
    /// </summary>
    public static string Reply(string status, string body) =>
        $"HTTP/1.1 {status}\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\nConnection: close\r\n\r\n{body}";

    public void Dispose()
    {
        listener.Stop();
        clients.ForEach(client => client.Dispose());
    }

    private async Task Serve()
    {
        while (true)
        {
            TcpClient client;
            try
            {
                client = await listener.AcceptTcpClientAsync();
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                // Stopping the listener makes the pending accept throw, which is the way out of
                // the loop.
                return;
            }
            clients.Add(client);
            _ = Answer(client.GetStream());
        }
    }

    private async Task Answer(NetworkStream stream)
    {
        string request = "";
        byte[] block = new byte[4096];
        while (!IsWhole(request))
            request += Encoding.UTF8.GetString(block, 0, await stream.ReadAsync(block));
        if (answer(request) is not { } reply)
            return;
        await stream.WriteAsync(Encoding.UTF8.GetBytes(reply));
        stream.Close();
    }

    private static bool IsWhole(string request)
    {
        string[] parts = request.Split("\r\n\r\n", 2);
        // The 16 characters cut off are the header name, colon and space; without the header the
        // body counts as 0 bytes long.
        string? length = parts[0].Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length: "))?[16..];
        return parts.Length == 2 && Encoding.UTF8.GetByteCount(parts[1]) >= int.Parse(length ?? "0");
    }
}
