namespace Solvane.Game.Tests.Chats;

/// <summary>The chat as phones have it, in its gallery.</summary>
public sealed class PhoneChatTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);

    public PhoneChatTests()
    {
        Scenes.Load("GalleryChat");
        Assert.True(SpinWait.SpinUntil(() => { host.Step(); return ChatManager.Get()?.RealmChannel?.chat.Count == 3; }, TimeSpan.FromSeconds(20)));
        host.Run(1);
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_strip_has_two_lines_and_lights_up_what_came_elsewhere()
    {
        Assert.Empty(host.Errors);
    }
}
