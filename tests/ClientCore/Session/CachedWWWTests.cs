/*
 * Checks when CachedWWW asks the web for a picture, when it uses the copy in the SLVCache folder,
 * and what it refuses to keep. Each test goes through Load, which puts one answer into nextAnswer,
 * runs the loading routine on a component of the headless host and reports whether a texture came
 * out. The local HttpPeer takes its answer from the same field, so an answer that is left over
 * shows that no request was made.
 */
namespace Solvane.ClientCore.Tests;

public sealed class CachedWWWTests : IDisposable
{
    private static readonly byte[] picture = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");

    /// <summary>
    /// Fields are initialized from top to bottom, so the host is running when component is made.
    /// </summary>
    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly HttpPeer web;
    private readonly Image component = new SceneObject("Article", null, rect: true).Add<Image>();
    private byte[]? nextAnswer;

    public CachedWWWTests()
    {
        // The exchange takes the answer and empties the field in one step, so one answer serves
        // one request.
        web = new HttpPeer(_ => Interlocked.Exchange(ref nextAnswer, null) is { } body ? HttpPeer.Reply("200 OK", body) : null);
        // Files are as old as the machine's clock says, and a copy from long ago would be deleted.
        host.Platform.Clock.Shift = DateTime.UtcNow - host.Platform.Clock.UtcNow;
        host.Step();
    }

    private string Address => web.Address + "news.png";

    public void Dispose()
    {
        web.Dispose();
        host.Dispose();
    }

    [Fact]
    public void A_picture_is_fetched_again_only_when_its_copy_is_old_or_broken()
    {
        Assert.True(Load(Address, answers: picture));

        string copy = Directory.GetFiles(Path.Combine(Application.DataFolder, "SLVCache")).Single();
        // A copy of 167 hours is still used, without any answer from the web, while one of 169
        // hours is fetched again.
        File.SetLastWriteTimeUtc(copy, Clock.UtcNow.AddHours(-167));
        Assert.True(Load(Address, answers: null));
        File.SetLastWriteTimeUtc(copy, Clock.UtcNow.AddHours(-169));
        Assert.True(Load(Address, answers: picture));

        File.WriteAllText(copy, "no picture");
        // The copy is made fresh again, so that its content is the sole reason for the new
        // request.
        File.SetLastWriteTimeUtc(copy, Clock.UtcNow);
        Assert.True(Load(Address, answers: picture));
        Assert.Equal(picture, File.ReadAllBytes(copy));
    }

    [Theory]
    [InlineData("http://example.com/news.png")]
    [InlineData("file:///etc/hostname")]
    [InlineData("")]
    public void Pictures_come_over_secure_lines_only(string address)
    {
        Assert.False(Load(address, answers: null));
        Assert.Empty(Directory.GetFiles(Path.Combine(Application.DataFolder, "SLVCache")));
    }

    [Fact]
    public void What_is_no_picture_is_not_kept()
    {
        Assert.False(Load(Address, answers: "<html>"u8.ToArray()));
        Assert.Empty(Directory.GetFiles(Path.Combine(Application.DataFolder, "SLVCache")));
    }

    private bool Load(string address, byte[]? answers)
    {
        nextAnswer = answers;
        var picture = new CachedWWW(address);
        Routine routine = component.StartRoutine(picture.GetCachedTexture());
        host.Until(() => routine.IsDone);
        Assert.True(nextAnswer == null, "Nobody asked for the picture.");
        // Without this wait a test could look into the folder before the copy is written.
        StoredFile.WaitForSaves();
        return picture.Texture != null;
    }
}
