/*
 * Sends HttpRequest to a local HttpPeer and checks what its response event delivers, then covers
 * form encoding and the client version text. Responses are handed over in a frame, so a test runs
 * the request, then a frame, and only then looks at the result. FrameworkHost supplies the clock
 * that the time-out follows and the log that collects warnings.
 */
namespace Solvane.ClientFramework.Tests.Net;

public sealed class HttpRequestTests : IDisposable
{
    private readonly FrameworkHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_body_is_posted_as_a_form_and_its_answer_comes_with_a_frame()
    {
        string seen = "";
        using var peer = new HttpPeer(request =>
        {
            seen = request;
            return HttpPeer.Reply("200 OK", "héllo");
        });
        var data = new HttpRequestData(peer.Address + "auth/device", "a=1"u8.ToArray());
        string? text = null;
        data.ResponseEvent += (_, args) => text = HttpEventArgs.GetText(args);

        new HttpRequest(data).Run(asynchronous: false);
        // The exchange is already over here, yet the event must still wait for the frame.
        Assert.Null(text);
        FrameworkHost.Frame();

        Assert.Equal("héllo", text);
        Assert.StartsWith("POST /auth/device HTTP/1.1", seen);
        Assert.Contains("Content-Type: application/x-www-form-urlencoded", seen);
        // The blank line that ends the headers is part of the check, so the body is exactly "a=1"
        // with nothing before it.
        Assert.EndsWith("\r\n\r\na=1", seen);
    }

    /// <summary>
    /// A page makes the 404 an answer: code 404, the body "gone" and no exception. An empty page
    /// gives code 0, no data and an exception instead. The peer replies to GET only, so the test
    /// also holds that a request without a body is sent as GET.
    /// </summary>
    [Theory]
    [InlineData("404 Not Found", "gone", "gone", 404)]
    [InlineData("404 Not Found", "", null, 0)]
    public void An_error_status_is_known_by_its_page_alone(string status, string page, string? body, int code)
    {
        using var peer = new HttpPeer(request => request.StartsWith("GET ") ? HttpPeer.Reply(status, page) : null);

        HttpResponse response = Ask(new HttpRequestData(peer.Address));

        Assert.Equal((NetworkResult.Error, code), (response.Result, response.ResponseCode));
        Assert.Equal(body, FileUtils.GetString(response.Data));
        Assert.Equal(body == null, response.Exception != null);
    }

    /// <summary>
    /// A refused connection and a text that is no address both arrive as an error response with a
    /// message; neither may throw out of Run.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    public void What_cannot_be_reached_ends_in_an_error(string address)
    {
        HttpResponse response = Ask(new HttpRequestData(address));

        Assert.Equal(NetworkResult.Error, response.Result);
        Assert.NotEmpty(response.Message!);
    }

    [Fact]
    public void A_silent_server_ends_a_request_that_has_a_time_out()
    {
        bool asked = false;
        using var peer = new HttpPeer(_ =>
        {
            asked = true;
            return null;
        });
        HttpResponse? response = null;
        var data = new HttpRequestData(peer.Address);
        data.ResponseEvent += (_, args) => response = args.Response;

        // Run must return at once here, because the peer never answers and this thread has to move
        // the clock.
        new HttpRequest(data).Run();
        // The clock may move only after the peer has the whole request, or the time-out would be
        // measured on a request not yet sent.
        FrameworkHost.FramesUntil(() => asked);
        // One second short of the limit nothing may happen; the next second completes it.
        host.Clock.Advance(TimeSpan.FromSeconds(HttpRequest.StallSeconds - 1));
        FrameworkHost.Frame();
        Assert.Null(response);
        host.Clock.Advance(TimeSpan.FromSeconds(1));
        FrameworkHost.FramesUntil(() => response != null);

        Assert.IsType<TimeoutException>(response!.Exception);
    }

    /// <summary>
    /// Null is left out with a warning while an empty text stays as "empty=". True becomes 1, a
    /// space becomes %20 rather than a plus sign, and é becomes its two UTF-8 bytes, %C3%A9. Names
    /// are encoded too, so "ids[]" turns into "ids%5B%5D", repeated for each element.
    /// </summary>
    [Fact]
    public void Parameters_are_percent_encoded_and_missing_ones_left_out()
    {
        var form = new HttpPostParamBuilder();
        form.AddParam("none", null);
        form.AddParam("a", -1);
        form.AddParam("b", "x y é a+b/c ~._-");
        form.AddParam("flag", true);
        form.AddParam("empty", "");
        form.AddArrayParam("ids[]", new long[] { 3000000000, 4 });

        Assert.Equal("a=-1&b=x%20y%20%C3%A9%20a%2Bb%2Fc%20~._-&flag=1&empty=&ids%5B%5D=3000000000&ids%5B%5D=4", form.ToString());
        Assert.Equal(["W Param: none does not have a value set, ignoring."], host.Log);
    }

    [Fact]
    public void Only_the_live_environment_is_no_development()
    {
        Assert.Equal("v1.2.3", new ServerEnvironment(ServerType.Live, "", "live", "1.2.3").GetClientVersion());
        Assert.Equal("dev", new ServerEnvironment(ServerType.Test, "", "dev", "").GetClientVersion());
        // The single entry shows that the live version was accepted without a warning.
        Assert.Equal(["W Server Environment Version is null or empty: "], host.Log);
    }

    /// <summary>
    /// The request runs to its end inside Run, so one frame is enough to deliver the response and
    /// the result is not null.
    /// </summary>
    private static HttpResponse Ask(HttpRequestData data)
    {
        HttpResponse? response = null;
        data.ResponseEvent += (_, args) => response = args.Response;
        new HttpRequest(data).Run(asynchronous: false);
        FrameworkHost.Frame();
        return response!;
    }
}
