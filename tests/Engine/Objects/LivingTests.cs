/*
 * Checks that Living.TargetIsGone finds the component behind a delegate, and that WhileEnabled
 * keeps a subscription in step with the state of its component. Owner makes handlers that reach it
 * in different ways, directly or through closures; Listener counts its subscriptions and writes
 * down their order next to its callbacks.
 */
namespace Solvane.Engine.Tests;

public sealed class LivingTests : IDisposable
{
    private readonly HeadlessHost host = Actor.Stage();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Handlers_of_destroyed_objects_are_recognised_through_lambdas()
    {
        var owner = new SceneObject("owner").Add<Owner>();
        var other = new SceneObject("other").Add<Owner>();
        var handlers = owner.MakeHandlers(other);
        Assert.DoesNotContain(handlers, Living.TargetIsGone);

        SceneObject.Destroy(other.Object);
        // One lambda also uses other, but the handlers belong to the component that made them, so
        // the end of other must not count.
        Assert.DoesNotContain(handlers, Living.TargetIsGone);
        SceneObject.Destroy(owner.Object);
        Assert.All(handlers, h => Assert.True(Living.TargetIsGone(h)));
        // A lambda that captures nothing has no owner that could be gone.
        Assert.False(Living.TargetIsGone(() => { }));
    }

    [Fact]
    public void Subscriptions_live_while_the_component_is_enabled_and_are_never_doubled()
    {
        var listener = new SceneObject("listener").Add<Listener>();
        Assert.Equal(1, listener.Subscriptions);
        listener.Enabled = false;
        listener.Object.SetActive(false);
        Assert.Equal(0, listener.Subscriptions);
        listener.Enabled = true;
        // Being enabled takes both the switch of the component and an active object, so the switch
        // alone brings no subscription back.
        Assert.Equal(0, listener.Subscriptions);
        listener.Object.SetActive(true);
        Assert.Equal(1, listener.Subscriptions);

        SceneObject.Destroy(listener.Object);
        Assert.Equal(0, listener.Subscriptions);
        host.Step();
        // Destroying has already unsubscribed; the disabled callback follows at the sweep and must
        // not take off a second one, which would give -1.
        Assert.Equal(0, listener.Subscriptions);
        Assert.Equal("+ enabled - disabled + enabled - disabled", string.Join(" ", listener.Order));
    }

    private sealed class Owner : Component
    {
        private int count;

        public List<Action> MakeHandlers(Owner other)
        {
            var local = 1;
            var handlers = new List<Action>
            {
                Count,
                () => count++,
                () => count += local,
                () => count += other.count,
            };
            Action outer = () =>
            {
                var inner = local;
                // This lambda is made within another one, so its closure reaches the owner through
                // the outer closure.
                handlers.Add(() => count += inner);
            };
            outer();
            using var steps = Steps(handlers);
            // An iterator does nothing until it is moved, so without this the last handler would
            // be missing from the list.
            steps.MoveNext();
            return handlers;
        }

        private void Count() => count++;

        private IEnumerator<int> Steps(List<Action> handlers)
        {
            var inner = 1;
            handlers.Add(() => count += inner);
            yield return inner;
        }
    }

    private sealed class Listener : Component
    {
        /// <summary>
        /// Subscribing comes before HandleEnabled and unsubscribing before HandleDisabled, as Order
        /// shows.
        /// </summary>
        public Listener() => WhileEnabled(() => Note("+", 1), () => Note("-", -1));

        public int Subscriptions { get; private set; }

        public List<string> Order { get; } = [];

        protected override void HandleEnabled() => Order.Add("enabled");

        protected override void HandleDisabled() => Order.Add("disabled");

        private void Note(string sign, int change)
        {
            Subscriptions += change;
            Order.Add(sign);
        }
    }
}
