using System.Net;
using System.Net.Sockets;
using Solvane.Engine;

namespace Solvane.Tests;

public sealed class CachedWWWTests : IDisposable
{
    private static readonly byte[] Picture = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==");

    private readonly HeadlessHost host = HeadlessHost.Start();
    private readonly TcpListener web = new(IPAddress.Loopback, 0);
    private readonly Image component = new SceneObject("Article", null, rect: true).Add<Image>();

    public CachedWWWTests() => web.Start();

    private string Address => $"http://127.0.0.1:{((IPEndPoint)web.LocalEndpoint).Port}/news.png";

    public void Dispose()
    {
        web.Dispose();
        host.Dispose();
    }

    [Fact]
    public void A_picture_is_fetched_again_only_when_its_copy_is_old_or_broken()
    {
        Assert.True(Load(Address, answers: Picture));
        Assert.True(Load(Address, answers: null));

        string copy = Directory.GetFiles(Path.Combine(Application.DataFolder, "SLVCache")).Single();
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddHours(-167));
        Assert.True(Load(Address, answers: null));
        File.SetLastWriteTimeUtc(copy, DateTime.UtcNow.AddHours(-169));
        Assert.True(Load(Address, answers: Picture));

        File.WriteAllText(copy, "no picture");
        Assert.True(Load(Address, answers: Picture));
        Assert.Equal(Picture, File.ReadAllBytes(copy));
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
        Task asked = answers == null ? Task.CompletedTask : Answer(answers);
        var picture = new CachedWWW(address);
        Routine routine = component.StartRoutine(picture.GetCachedTexture());
        Assert.True(SpinWait.SpinUntil(() => { host.Step(); return routine.IsDone; }, TimeSpan.FromSeconds(10)));
        Assert.True(asked.IsCompleted, "Nobody asked for the picture.");
        StoredFile.WaitForSaves();
        return picture.Texture != null;
    }

    private async Task Answer(byte[] body)
    {
        using TcpClient connection = await web.AcceptTcpClientAsync();
        NetworkStream stream = connection.GetStream();
        await stream.ReadAsync(new byte[4096]);
        await stream.WriteAsync(System.Text.Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(body);
    }
}
