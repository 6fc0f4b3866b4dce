/*
 * Checks how KelmLogger queues reports and posts them through a transport that the tests answer by
 * hand. The logger is static: Init prepares it, Start names the player and lets reports leave, and
 * Stop ends it. A report goes out only after the one before it was answered, so each answer drives
 * the queue forward.
 */
namespace Solvane.ClientFramework.Tests.Log;

public sealed class KelmLoggerTests : IDisposable
{
    private readonly FrameworkHost host = new();
    private readonly FakeTransport transport = new();

    public KelmLoggerTests() => KelmLogger.Init("solvane_dev", "desktop", "1.2", developmentMode: true, transport);

    public void Dispose()
    {
        // An answer can bring the next queued report, so this runs until nothing follows; only
        // then is the static logger stopped.
        while (transport.Waiting.Count > 0)
            transport.Answer("""{"success":true}""");
        KelmLogger.Stop();
        host.Dispose();
    }

    [Fact]
    public void Reports_wait_for_the_player_and_leave_one_at_a_time()
    {
        KelmLogger.Log("first token=1", LogLevel.All, KelmCategory.Tutorial);
        // With the first report this makes 25, of which only 20 are sent below; the earliest is
        // among them.
        for (int i = 0; i < 24; i++)
            KelmLogger.Log($"report {i}", LogLevel.Error, KelmCategory.Networking);
        Assert.Empty(transport.Waiting);

        KelmLogger.Start(42);
        FrameworkHost.Frame();
        JsonData first = JsonData.Parse(transport.Waiting.Single().PostData)!;
        Assert.Equal(
            ["solvane_dev", "desktop", "default", "message", "first token=***", "1.2", "0", "unknown"],
            first.Members.Select(member => member.Value!.IsText ? (string)member.Value : member.Value.ToJson()));

        int sent = 0;
        for (; transport.Waiting.Count > 0; sent++)
        {
            Assert.Single(transport.Waiting);
            transport.Answer("""{"success":true}""");
        }
        Assert.Equal(20, sent);

        // Nothing is under way any more, so this report is posted at once, without a frame.
        KelmLogger.Log("now", LogLevel.Warning, KelmCategory.System);
        Assert.Equal("42", JsonData.Parse(transport.Waiting.Single().PostData).GetPropertyString("uid"));
    }

    [Fact]
    public void A_failed_post_ends_it_for_good()
    {
        KelmLogger.Start(42);
        KelmLogger.Log("one", LogLevel.Error, KelmCategory.Default);
        KelmLogger.Log("two", LogLevel.Error, KelmCategory.Default);
        transport.Waiting[0].HandleResponse(new HttpResponse(NetworkResult.Error, "full"u8.ToArray(), 500));
        FrameworkHost.Frame();
        // HandleResponse was called directly, so the answered post is cleared by hand; whatever
        // arrives after this is new.
        transport.Waiting.Clear();

        // Neither another Start nor another report brings the logger back after the failed post.
        KelmLogger.Start(42);
        KelmLogger.Log("three", LogLevel.Error, KelmCategory.Default);
        FrameworkHost.Frame();

        Assert.Empty(transport.Waiting);
        Assert.False(KelmLogger.IsInitialized());
        Assert.Equal(["Logger Disabled: InternalServerError Response: full"], host.Log);
    }

    [Fact]
    public void A_refused_report_is_told_and_the_next_one_sent()
    {
        KelmLogger.Start(42);
        // An empty message is refused with a log line and never posted, so the answer below
        // belongs to "one" and the post left waiting is "two".
        KelmLogger.Log("", LogLevel.Error, KelmCategory.Default);
        KelmLogger.Log("one", LogLevel.Error, KelmCategory.Default);
        KelmLogger.Log("two", LogLevel.Error, KelmCategory.Default);

        transport.Answer("""{"success":false}""");

        Assert.Equal(["E Missing message content", "Kelm: Failed - {\"success\":false}"], host.Log);
        Assert.Single(transport.Waiting);
    }
}
