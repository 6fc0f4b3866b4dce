namespace Solvane.ClientCore.Tests;

public sealed class SubscriptionsTests : IDisposable
{
    private readonly TestSession game = new();
    private readonly HeadlessHost host = HeadlessHost.Start();

    public void Dispose()
    {
        host.Dispose();
        game.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_fails_to_follow_an_event_keeps_it_from_nobody(bool isQueued)
    {
        var slot = new EventSlot<int>();
        List<int> heard = [];
        var first = new SceneObject("First").Add<Silent>();
        first.ListenAlways(() => slot, (_, _) => throw new InvalidOperationException("first"));
        new SceneObject("Second").Add<Silent>().ListenAlways(() => slot, (_, number) => heard.Add(number));

        Raise(1);
        Assert.Equal([1], heard);
        Assert.Contains("X first", game.Log);

        SceneObject.Destroy(first.Object);
        Raise(2);
        Assert.Equal([1, 2], heard);
        Assert.DoesNotContain("X first", game.Log);

        void Raise(int number)
        {
            if (isQueued)
                slot.Post(null, number);
            else
                slot.RaiseNow(null, number);
            FrameworkHost.Frame();
        }
    }

    private sealed class Silent : Component;
}
