/*
 * Runs WebRequest against a listener on this machine that sends raw answers, so that broken HTTP
 * can be tried as well. A test usually starts Answer, sends the request, waits for its end and
 * then compares both the result and the text the listener received. No host is needed, as requests
 * finish without frames.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Solvane.Engine.Tests;

public sealed class WebRequestTests : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free one; Address reads it, so the listener must have been
    /// started by then.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public WebRequestTests() => listener.Start();

    public void Dispose() => listener.Dispose();

    /// <summary>
    /// A 404 still delivers its body. A HEAD answer announces 5 bytes and rightly sends none. An
    /// answer of 5 bytes out of 50 keeps its code but gives no data, and one that is not HTTP has
    /// code 0. A null error means that some text is expected, whatever it says.
    /// </summary>
    [Theory]
    [InlineData("GET", "HTTP/1.1 200 OK\r\nContent-Length: 5\r\nX-Kind: a\r\n\r\nhello", WebResult.Success, 200, "hello", "")]
    [InlineData("POST", "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\nnone", WebResult.ProtocolError, 404, "none", "404 Not Found")]
    [InlineData("HEAD", "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\n", WebResult.Success, 200, "", "")]
    [InlineData("GET", "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\nhello", WebResult.ConnectionError, 200, null, null)]
    [InlineData("GET", "nonsense\r\n\r\n", WebResult.ConnectionError, 0, null, null)]
    public void Answers_arrive_whole_or_as_an_error(string method, string answer, WebResult result, int code, string? data, string? error)
    {
        // Begins to accept before the request is sent; the task ends with the text of the request.
        var asked = Answer(answer);
        // Far longer than an answer takes here, so a failure does not come from the stall limit.
        using var request = new WebRequest(method, Address) { StallSeconds = 60 };
        request.Headers["X-Player"] = "Mira";
        if (method == "POST")
            (request.Body, request.ContentType) = ("question"u8.ToArray(), "application/json");
        request.Send();
        Wait(request);

        Assert.Equal((result, code), (request.Result, request.Code));
        Assert.Equal(data, request.Data == null ? null : Encoding.UTF8.GetString(request.Data));
        if (error != null)
            Assert.Equal(error, request.Error);
        else
            Assert.NotEmpty(request.Error);
        Assert.StartsWith($"{method} /path HTTP/1.1\r\n", asked.Result);
        Assert.Contains("X-Player: Mira\r\n", asked.Result);
        if (method == "POST")
            Assert.Contains("Content-Type: application/json\r\n", asked.Result);
    }

    [Fact]
    public void Silence_abortion_and_wrong_addresses_end_a_request()
    {
        // Nobody accepts in this test, but the system completes the connection for a listening
        // socket, so the request waits in silence until its limit.
        using var stalled = new WebRequest("GET", Address) { StallSeconds = 0.2f };
        using var aborted = new WebRequest("GET", Address);
        using var unsent = new WebRequest("GET", Address);
        using var wrong = new WebRequest("GET", "no address");
        stalled.Send();
        aborted.Send();
        wrong.Send();
        aborted.Abort();
        // A request that was aborted before it was sent must still be done, or the wait below
        // would run out.
        unsent.Abort();
        foreach (var request in new[] { stalled, aborted, unsent, wrong })
        {
            Wait(request);
            Assert.Equal(WebResult.ConnectionError, request.Result);
        }

        Assert.Contains("0.2 seconds", stalled.Error);
        Assert.Contains("no address", wrong.Error);
    }

    /// <summary>A network that is gone does not say so to the connections that were kept.</summary>
    [Fact]
    public async Task In_another_network_a_request_gets_a_connection_of_its_own()
    {
        const string Hello = "HTTP/1.1 200 OK\r\nContent-Length: 5\r\n\r\nhello";
        using var first = new WebRequest("GET", Address);
        first.Send();
        // Held open until the test ends, so the client has a live connection that it could use
        // again.
        using var kept = await listener.AcceptTcpClientAsync();
        await AnswerAsync(kept, Hello);
        Wait(first);

        // Without this the next request could go over the kept connection, where nobody reads any
        // more.
        WebRequest.ForgetConnections();
        var asked = Answer(Hello);
        using var next = new WebRequest("GET", Address);
        next.Send();
        // If no new connection comes, the delay wins after 20 seconds and the test fails instead
        // of hanging.
        Assert.Same(asked, await Task.WhenAny(asked, Task.Delay(TimeSpan.FromSeconds(20))));
        Wait(next);
        Assert.Equal(WebResult.Success, next.Result);
    }

    private string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/path";

    /// <summary>
    /// Blocks for at most a minute; running out of time fails the assertion.
    /// </summary>
    private static void Wait(IOperation operation) => Assert.True(SpinWait.SpinUntil(() => operation.IsDone, TimeSpan.FromMinutes(1)));

    /// <summary>Answers one request and returns what was asked.</summary>
    private async Task<string> Answer(string answer)
    {
        // Closing the connection after the answer is what ends the case that promises 50 bytes and
        // sends 5.
        using var connection = await listener.AcceptTcpClientAsync();
        return await AnswerAsync(connection, answer);
    }

    private static async Task<string> AnswerAsync(TcpClient connection, string answer)
    {
        var stream = connection.GetStream();
        var asked = new StringBuilder();
        var bytes = new byte[4096];
        // The header may come in several pieces, so the whole text so far is searched for the
        // blank line that ends it. A body is not waited for.
        while (!asked.ToString().Contains("\r\n\r\n"))
            asked.Append(Encoding.UTF8.GetString(bytes, 0, await stream.ReadAsync(bytes)));
        await stream.WriteAsync(Encoding.UTF8.GetBytes(answer));
        return asked.ToString();
    }
}
