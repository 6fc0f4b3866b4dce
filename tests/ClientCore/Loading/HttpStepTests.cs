/*
 * Feeds canned replies to the loading steps that ask for version and configuration, and to the
 * search for a lost server. FakeTransport holds the requests until a test answers them, with null
 * standing for a failed request. Completion, abort and desync errors all end up as words in one
 * outcomes list. Frames and a controllable clock move the waiting code along, so no real time has
 * to pass.
 */
namespace Solvane.ClientCore.Tests;

/// <summary>The questions before there is a link. Whatever comes back, the loading must go on, start over or say why not.</summary>
public sealed class HttpStepTests : IDisposable
{
    /// <summary>
    /// The four content keys that the version replies share, without braces, so that it can be
    /// spliced into a larger object.
    /// </summary>
    private const string Content = """ "schema": "", "molds": "", "language": "", "client_language": "" """;

    private readonly FrameworkHost framework = new();
    private readonly FakeTransport transport = new();
    private readonly GameManager manager = new();
    private readonly List<string> outcomes = [];

    public HttpStepTests()
    {
        TimerManager.SetTimerManager(new TimerManager());
        SetProtocol(LinkProtocol.First);
        manager.GetNetworkHandler().SetHttpHandler(transport);
        // An error that reaches the player is recorded by its name, next to the "complete" and
        // "abort" that Ask records.
        manager.GetNetworkHandler().DesyncEvent += (_, args) => outcomes.Add(args.Error.ToString());
    }

    public void Dispose()
    {
        manager.Dispose();
        framework.Dispose();
    }

    [Theory]
    [InlineData($$"""{ "type": "success", "time": 5, "data": { "version": "1", {{Content}} } }""", "complete")]
    [InlineData($$"""{ "type": "success", "time": 0, "data": { "version": "1", {{Content}} } }""", "abort")]
    [InlineData($$"""{ "type": "success", "time": 5, "data": { {{Content}} } }""", nameof(Error.ClientVersionMismatch))]
    [InlineData("""{ "type": "success", "time": 5, "data": { "version": "1", "maintenance": true } }""",
        nameof(Error.ClientServerMaintenance))]
    [InlineData("""{ "type": "error", "time": 5, "error": 10081 }""", nameof(Error.UpdateRequired))]
    [InlineData("""{ "type": "error", "time": 5, "error": 10002 }""", "abort")]
    [InlineData("""{ "message": "Please sign in to this network." }""", "abort")]
    [InlineData("""{ "type": "error" }""", "abort")]
    [InlineData("<html>", "abort")]
    [InlineData(null, "abort")]
    public void The_version_reply_lets_the_client_in_or_tells_why_not(string? reply, string outcome) =>
        Assert.Equal(outcome, Ask(new RetrieveVersionProcess(), reply));

    [Theory]
    [InlineData(1, "", "complete")]
    [InlineData(1, """, "protocol": 2""", "complete")]
    [InlineData(2, """, "protocol": 2""", "complete")]
    [InlineData(2, """, "protocol": 1""", nameof(Error.InvalidVersion))]
    [InlineData(2, "", nameof(Error.InvalidVersion))]
    [InlineData(2, """, "maintenance": true""", nameof(Error.ClientServerMaintenance))]
    public void A_game_that_is_too_new_for_its_server_says_so(int protocol, string told, string outcome)
    {
        SetProtocol(protocol);
        Assert.Equal(outcome,
            Ask(new RetrieveVersionProcess(), $$"""{ "type": "success", "time": 5, "data": { "version": "1", {{Content}} {{told}} } }"""));
    }

    [Theory]
    [InlineData("""{ "type": "success", "time": 5, "data": { "game": { "spin_cost": 7 } } }""", "complete")]
    [InlineData("""{ "type": "error" }""", "abort")]
    [InlineData("<html>", "abort")]
    public void The_configuration_comes_or_is_asked_for_again(string reply, string outcome) =>
        Assert.Equal(outcome, Ask(new RetrieveConfigProcess(), reply));

    /// <summary>After the last failed attempt, it may have come back before it was looked for.</summary>
    [Theory]
    [InlineData(false, false, 0, false)]
    [InlineData(false, false, 10, true)]
    [InlineData(false, true, 0, true)]
    [InlineData(true, false, 0, true)]
    public void A_server_is_found_only_after_it_was_away(bool mayBeBack, bool fails, int secondsUntilAnswer, bool isFound)
    {
        // With a patience of just one pause, the search may accept a server that it has never seen
        // away; with ten minutes it must first see a failure or a slow answer.
        TimeSpan patience = mayBeBack ? ServerSearch.Pause : TimeSpan.FromMinutes(10);
        using var search = new ServerSearch(manager, patience, () => outcomes.Add("found"));
        FrameworkHost.FramesUntil(() => transport.Waiting.Count > 0);
        if (fails || mayBeBack)
        {
            transport.Answer(fails ? null : "{}");
            // The first answer never suffices here, be it a failure or a good reply; the next
            // question follows within five seconds.
            Assert.Empty(outcomes);
            framework.Clock.Advance(TimeSpan.FromSeconds(5));
            FrameworkHost.FramesUntil(() => transport.Waiting.Count > 0);
        }

        // In the case with 10 seconds, the delay alone counts as the server having been away, so
        // the first good answer is enough. Answered at once, the same reply proves nothing.
        framework.Clock.Advance(TimeSpan.FromSeconds(secondsUntilAnswer));
        transport.Answer("{}");
        Assert.Equal(isFound, outcomes.Contains("found"));
    }

    /// <summary>
    /// Replaces the whole provider, so a test can override the protocol that the constructor has
    /// set.
    /// </summary>
    private void SetProtocol(int protocol) => manager.SetGameInformationProvider(
        new GameInformation(new ServerEnvironment(ServerType.Dev, "http://server", "dev", "1")) { Protocol = protocol });

    private string Ask(AbstractLoadingProcess step, string? reply)
    {
        // The handlers are attached before Execute, so an outcome that comes at once is not
        // missed.
        step.LoadingComplete += () => outcomes.Add("complete");
        step.LoadingAborted += () => outcomes.Add("abort");
        step.Execute(new LoadingStateData(new LoadingManager(manager)));
        transport.Answer(reply);
        FrameworkHost.FramesUntil(() => outcomes.Count > 0);
        // Single also fails the test if a step reports two outcomes, such as an error followed by
        // an abort.
        return outcomes.Single();
    }
}
