/*
 * Runs single downloads and sets of them against a fake transport and checks the events, the log
 * and the saved files. A test starts the download, answers its requests in turn, with null for a
 * failure, and then runs frames, since the events are delivered there. The helpers at the end
 * build the downloads and write a set's events into one shared list, so their order can be
 * compared.
 */
namespace Solvane.ClientFramework.Tests.Net;

public sealed class HttpDownloadTests : IDisposable
{
    private readonly FrameworkHost host = new();
    private readonly FakeTransport transport = new();
    /// <summary>
    /// Each test gets its own folder, so files left by one cannot satisfy another.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("solvane-downloads").FullName;
    private readonly List<string> events = [];

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        host.Dispose();
    }

    [Fact]
    public void A_second_attempt_may_succeed()
    {
        HttpDownload download = Download("molds.gz");
        download.DownloadCompleted += (_, _) => events.Add("completed");
        download.DownloadFailed += (_, _) => events.Add("failed");

        download.Run();
        // Null uses up the first of the two attempts. No failure is reported while one is left.
        transport.Answer(null);
        transport.Answer("content");
        FrameworkHost.Frame();

        Assert.Equal(["completed"], events);
        Assert.Equal("content", File.ReadAllText(Path.Combine(folder, "molds.gz")));
    }

    [Fact]
    public void A_set_completes_without_its_optional_part()
    {
        HttpDownload optional = Download("news");
        optional.SetOptional();
        HttpDownloadSet set = Run(Download("a"), optional, null);

        transport.Answer("1");
        transport.Answer(null);
        FrameworkHost.Frame();
        FrameworkHost.Frame();

        // The null entry is not counted, hence a total of 2. The failed optional download reports
        // progress too, but does not raise the number of finished ones.
        Assert.Equal(["progress 1/2", "progress 1/2", "completed"], events);
        Assert.Equal([$"W Optional download failed: {optional.GetStoragePath()}"], host.Log);
        Assert.Equal(Path.Combine(folder, "a"), Assert.Single(set.DownloadedFiles));
        Assert.Throws<InvalidOperationException>(set.Run);
    }

    [Fact]
    public void A_required_failure_is_told_with_its_reason_while_the_others_go_on()
    {
        // The first has one attempt, so a single null is final. The second is received but cannot
        // be saved, because its folder "missing" does not exist; it is not fetched again.
        HttpDownloadSet set = Run(Download("a", attempts: 1), Download("missing/b"), Download("c"));

        transport.Answer(null);
        transport.Answer("2");
        transport.Answer("3");
        FrameworkHost.Frame();
        FrameworkHost.Frame();

        Assert.Equal(["DownloadFailed None", "SaveFailed ClientIOGenericFailure"], events.Where(line => !line.StartsWith("progress")));
        Assert.Single(set.DownloadedFiles);
    }

    [Fact]
    public void An_empty_set_is_complete_at_once()
    {
        Run();
        FrameworkHost.Frame();

        Assert.Equal(["completed"], events);
    }

    private HttpDownload Download(string name, int attempts = 2) =>
        new(transport, new HttpRequestData("https://host.example/" + name), Path.Combine(folder, name), attempts);

    private HttpDownloadSet Run(params HttpDownload?[] downloads)
    {
        var set = new HttpDownloadSet(progressTracking: true, downloads);
        set.DownloadsCompleted += (_, _) => events.Add("completed");
        set.DownloadsFailed += (_, args) => events.Add($"{args.Failure} {args.GetSaveFailureAsError()}");
        // Despite their names, the two numbers count downloads of the set here, not bytes.
        set.OnDownloadUpdate += (sender, _) =>
        {
            var progress = (HttpDownloadProgress)sender!;
            events.Add($"progress {progress.BytesReceived}/{progress.TotalBytes}");
        };
        set.Run();
        return set;
    }
}
