/*
 * Follows listeners from the start to the end of the SystemEventManager that owns them, both in
 * normal play and while the session is shutting down. Listeners write their calls into the
 * manager's Heard list, whose order is then compared as one string. Listener "b" throws on
 * purpose, to show that its neighbours still get their calls.
 */
namespace Solvane.ClientCore.Tests;

public sealed class SystemEventManagerTests : IDisposable
{
    private readonly TestSession game = new();
    private readonly HeadlessHost host = HeadlessHost.Start();

    public void Dispose()
    {
        host.Dispose();
        game.Dispose();
    }

    [Theory]
    [InlineData(false, "start a, start b, start c, start late, end late, end a, end c")]
    [InlineData(true, "start a, start b, start c, start late, end late")]
    public void Listeners_live_as_long_as_their_manager(bool shuttingDown, string heard)
    {
        var manager = new SceneObject("Listeners").Add<Manager>();
        // This step comes before "late" is added, so the default listeners are expected to have
        // started first.
        host.Step();
        var late = new Listener(manager, "late");
        manager.Add(late);
        manager.Remove(late);

        // Set only after "late" was removed, which is why "end late" is heard in both cases while
        // the ends of "a" and "c" are missing during a shutdown.
        game.IsDisposed = shuttingDown;
        SceneObject.Destroy(manager.Object);
        host.Step();
        Assert.Equal(heard, string.Join(", ", manager.Heard));
        // One failing start, and one failing end unless the program is ending.
        Assert.Equal(shuttingDown ? 1 : 2, game.Log.Count(line => line == "X b"));
    }

    private sealed class Manager : SystemEventManager
    {
        public List<string> Heard { get; } = [];

        protected override void CreateDefaultListeners()
        {
            foreach (string name in (string[])["a", "b", "c"])
                Add(new Listener(this, name));
        }
    }

    private sealed class Listener(Manager manager, string name) : SystemEventListener(manager)
    {
        public override void Start() => Hear("start ");

        public override void End()
        {
            // Throws before anything is recorded, so "end b" is never heard; Hear records first
            // and throws afterwards, so "start b" is.
            if (name == "b")
                throw new InvalidOperationException(name);
            Hear("end ");
        }

        private void Hear(string what)
        {
            manager.Heard.Add(what + name);
            if (name == "b")
                throw new InvalidOperationException(name);
        }
    }
}
