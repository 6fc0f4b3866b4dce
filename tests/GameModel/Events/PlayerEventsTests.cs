/*
 * Checks how player events reach their handlers: raising one only queues it, and the handlers run
 * when game.Frame moves the session on. Tests therefore raise, step a frame and then read what was
 * heard, either in the shared list or in the counters of two small components. MarchDelegate is
 * the exception and is called while the event is being raised. Listener and Follower subscribe in
 * their constructors, and the subscription then follows the component as it is shown, hidden and
 * destroyed. Tests with scene objects start a HeadlessHost first.
 */
namespace Solvane.GameModel.Tests;

public sealed class PlayerEventsTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test, so neither the session nor the list carries
    /// anything over.
    /// </summary>
    private readonly TestSession game = new();
    private readonly List<string> heard = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Handlers_run_in_a_later_frame_as_they_stood_when_the_event_was_raised()
    {
        EventHandler<StructureEventArgs> early = (sender, _) => heard.Add("early " + (sender == game.Player));
        EventHandler<StructureEventArgs> late = (_, _) => heard.Add("late");
        game.Events.StructureEvent.Add(early);

        game.Events.InvokeStructureEvent(new StructureEventArgs(null!, StructureEventType.StructureInit));
        // The handlers are fixed when the event is raised. Removing early no longer stops its
        // call, and late has come too late for this event.
        game.Events.StructureEvent.Remove(early);
        game.Events.StructureEvent.Add(late);
        Assert.Empty(heard);

        game.Frame();
        Assert.Equal(["early True"], heard);
    }

    [Fact]
    public void A_hub_without_a_player_speaks_of_accounts_alone()
    {
        Player loading = game.Player;
        game.Events.AccountEvent.Add((sender, _) => heard.Add("account " + (sender == loading)));
        game.Events.VipEvent.Add((_, _) => heard.Add("vip"));
        // With no player the vip event is dropped when it is raised. The account event still gets
        // through because its arguments carry their own player, who becomes the sender.
        game.Player = null!;

        game.Events.InvokeVipEvent(new VipEventArgs(VipEventType.VipLevelUp));
        CorePlayerEvents.FireAccountEvent(new AccountEventArgs(loading, AccountEventType.LinkSuccess, default));
        // The player is back before the frame runs, so the silence of the vip handler comes from
        // the moment of raising and not from the moment of delivery.
        game.Player = loading;
        game.Frame();
        Assert.Equal(["account True"], heard);

        // Once the session counts as disposed, account events are dropped too, and the list keeps
        // its single entry.
        game.IsDisposed = true;
        CorePlayerEvents.FireAccountEvent(new AccountEventArgs(loading, AccountEventType.LinkSuccess, default));
        game.Frame();
        Assert.Single(heard);
    }

    [Fact]
    public void The_map_learns_of_marches_before_anyone_else()
    {
        var march = (March)game.Read<MarchMold>("{}");
        game.Events.MarchEvent.Add((sender, _) => heard.Add("event " + (sender == march)));
        game.Events.MarchDelegate.Add((sender, _) => heard.Add("map " + (sender == march)));

        game.Events.InvokeMarchEvent(new MarchEventArgs(game.Player, march, MarchEventType.MarchStart, silent: false));
        // No frame has run yet, so this entry can only come from a direct call. The handler in
        // MarchEvent was added first and still has to wait.
        Assert.Equal(["map True"], heard);

        game.Frame();
        Assert.Equal(["map True", "event True"], heard);
    }

    [Fact]
    public void What_is_short_comes_as_the_sender()
    {
        var cost = (Cost)game.Read<CostMold>("""{ "type": "cost" }""");
        // The cost travels as the sender and the arguments are null, so handlers of this event
        // must not read args.
        game.Events.InsufficientCostEvent.Add((sender, args) => heard.Add($"{sender == cost} {args == null}"));
        CorePlayerEvents.FireInsufficientCostEvent(cost);
        game.Frame();
        Assert.Equal(["True True"], heard);
    }

    [Fact]
    public void Components_hear_events_while_they_are_shown_or_while_they_live()
    {
        using HeadlessHost host = HeadlessHost.Start();
        var shown = new SceneObject("Window");
        var listener = shown.Add<Listener>();
        shown.SetActive(false);
        Raise();
        Assert.Equal((0, 1), (listener.WhileShown, listener.Always));

        // Showing the window twice must not leave two subscriptions behind: a single raise
        // afterwards adds 1 to WhileShown, not 2.
        shown.SetActive(true);
        shown.SetActive(false);
        shown.SetActive(true);
        Raise();
        Assert.Equal((1, 2), (listener.WhileShown, listener.Always));

        SceneObject.Destroy(shown);
        // Destroying the object has to remove both kinds of subscription, or the hub would go on
        // calling a dead component.
        Assert.Equal((0, 0), (game.Events.VipEvent.Count, game.Events.UnitEvent.Count));

        void Raise()
        {
            game.Events.InvokeVipEvent(new VipEventArgs(VipEventType.VipLevelUp));
            game.Events.InvokeUnitEvent(new UnitEventArgs(UnitEventType.Discard));
            game.Frame();
        }
    }

    [Fact]
    public void What_was_missed_while_hidden_is_caught_up_when_shown_again()
    {
        using HeadlessHost host = HeadlessHost.Start();
        var shown = new SceneObject("Window");
        var window = shown.Add<Follower>();
        (string Then, int Looks)[] story =
        [
            ("once for several events", Look(3, 0)),
            ("not while hidden", Look(2, 0, isShown: false)),
            ("once when shown again", Look(0, 0)),
            ("not when nothing was missed", Look(0, 0, isShown: false) + Look(0, 0)),
            ("not for others of the kind", Look(0, 2) + Look(0, 2, isShown: false) + Look(0, 0)),
        ];
        Assert.Equal([1, 0, 1, 0, 0], story.Select(part => part.Looks));
        SceneObject.Destroy(shown);
        Assert.Equal(0, game.Events.VipEvent.Count);

        int Look(int levels, int others, bool isShown = true)
        {
            int before = window.Looks;
            shown.SetActive(isShown);
            for (int i = 0; i < levels + others; i++)
                game.Events.InvokeVipEvent(new VipEventArgs(i < levels ? VipEventType.VipLevelUp : VipEventType.VipPointsChanged));
            game.Frame();
            // The count is read after both the session's frame and the host's run, so a look made
            // in either is included.
            host.Run(0.1f);
            return window.Looks - before;
        }
    }

    [Fact]
    public void An_answer_counts_only_for_what_is_still_shown()
    {
        using HeadlessHost host = HeadlessHost.Start();
        var shown = new SceneObject("Window");
        var window = shown.Add<Listener>();
        // This local hides the list of the same name in the class.
        string heard = "";
        window.Await(new Fetched<Player>(() => new PlayerLookupTask(7)), _ => heard += "the window before");
        // Hiding the window ends its interest in the first answer. The window is shown again when
        // the refusal arrives, and still that callback must not run.
        shown.SetActive(false);
        shown.SetActive(true);
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        // A request made since the window came back does get its callback, even though the answer
        // is a refusal.
        window.Await(new Fetched<Player>(() => new PlayerLookupTask(8)), _ => heard += "this one");
        game.Server.Refuse(Error.LookupNotFound);
        game.Frame();
        Assert.Equal("this one", heard);
    }

    private sealed class Follower : Component
    {
        public Follower() =>
            this.Follow(() => CorePlayerEvents.Get()?.VipEvent, () => Looks++, args => args.eventType == VipEventType.VipLevelUp);

        public int Looks { get; private set; }
    }

    private sealed class Listener : Component
    {
        public Listener()
        {
            this.Listen(hub => hub.VipEvent, (_, _) => WhileShown++);
            this.ListenAlways(hub => hub.UnitEvent, (_, _) => Always++);
        }

        public int WhileShown { get; private set; }

        public int Always { get; private set; }
    }
}
