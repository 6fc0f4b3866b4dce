/*
 * Checks who hears an EventSlot when listeners fail or belong to a template. The tests subscribe
 * components through ListenAlways, raise numbers on a slot and compare what was heard. A headless
 * host with a temporary content folder supplies the Sign template.
 */
namespace Solvane.ClientCore.Tests;

public sealed class SubscriptionsTests : IDisposable
{
    private readonly TestSession game = new();
    private readonly TempFolder content = new();
    private readonly HeadlessHost host;

    public SubscriptionsTests()
    {
        // The template has to be on disk before the host starts with this folder as its content.
        Directory.CreateDirectory(content.File("templates"));
        File.WriteAllText(content.File("templates/Sign.xml"), "<Label/>");
        host = HeadlessHost.Start(content: content.Path);
    }

    public void Dispose()
    {
        host.Dispose();
        content.Dispose();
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
        // The failing listener subscribes first, so the second one hears the number only if the
        // exception is contained.
        first.ListenAlways(() => slot, (_, _) => throw new InvalidOperationException("first"));
        new SceneObject("Second").Add<Silent>().ListenAlways(() => slot, (_, number) => heard.Add(number));

        Raise(1);
        Assert.Equal([1], heard);
        Assert.Contains("X first", game.Log);

        // Destroying the object ends its subscription, so the second raise logs no failure.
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
            // A posted event is delivered by this frame; RaiseNow needs none, but both variants
            // run it to stay alike.
            FrameworkHost.Frame();
        }
    }

    /// <summary>Constructors subscribe, and each template has been constructed, too.</summary>
    [Fact]
    public void A_template_hears_nothing_that_its_copies_hear()
    {
        var slot = new EventSlot<int>();
        List<Component> heard = [];
        Label template = Templates.Find("Sign")!.Get<Label>()!;
        Label copy = SceneObject.Clone(template);
        // Template and copy subscribe in the same way, and each would record itself, so the list
        // shows exactly who was called.
        foreach (Label sign in new[] { template, copy })
            sign.ListenAlways(() => slot, (_, _) => heard.Add(sign));

        slot.RaiseNow(null, 1);
        Assert.Equal([copy], heard);
    }

    private sealed class Silent : Component;
}
