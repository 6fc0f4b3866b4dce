/*
 * Checks when components are created, enabled, started, called each frame, disabled and destroyed,
 * and that callbacks may change the tree meanwhile. Tests build trees of Actors, which write their
 * callbacks into the shared diary; a script entry under a line such as "a enabled" runs right
 * after that line is written. Actor.Read returns the diary and empties it, so each check sees what
 * happened since the last one. Starts, frame calls and the final farewell of destroyed objects
 * need a host.Step, while creating and enabling happen at once.
 */
namespace Solvane.Engine.Tests;

public sealed class LifecycleTests : IDisposable
{
    private readonly HeadlessHost host = Actor.Stage();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_tree_is_created_whole_before_anything_in_it_is_enabled_and_starts_with_the_next_frame()
    {
        // The c is not marked as hidden itself, but stays uncreated as long as its parent is
        // hidden.
        Actor.Build("root(a(b) -hidden(c) d)");

        Assert.Equal("root created, a created, b created, d created, root enabled, a enabled, b enabled, d enabled", Actor.Read());
        host.Step();
        Assert.Equal("root started, a started, b started, d started", Actor.Read());

        Actor.Find("hidden").Object.SetActive(true);
        Assert.Equal("hidden created, c created, hidden enabled, c enabled", Actor.Read());
        Actor.Find("hidden").Object.SetActive(false);
        // Shown and hidden again between two frames, it has not started yet; the start waits for
        // the first frame that finds it active.
        Assert.Equal("hidden disabled, c disabled", Actor.Read());

        host.Step();
        Assert.Equal("", Actor.Read());
        Actor.Find("hidden").Object.SetActive(true);
        host.Step();
        Assert.Equal("hidden enabled, c enabled, hidden started, c started", Actor.Read());
    }

    [Theory]
    // What a callback shows, hides or makes. Everything must run once, in pairs, and parents come first.
    [InlineData("root created", "show", "root created, hidden created, a created, root enabled, a enabled, hidden enabled")]
    [InlineData("root created", "clone", "root created, copy created, a created, root enabled, a enabled, copy enabled")]
    [InlineData("root created", "hide", "root created, root enabled")]
    [InlineData("root enabled", "show", "root created, a created, root enabled, hidden created, hidden enabled, a enabled")]
    [InlineData("root enabled", "hide", "root created, a created, root enabled")]
    [InlineData("a enabled", "hide", "root created, a created, root enabled, a enabled, a disabled")]
    [InlineData("a created", "hide", "root created, a created, root enabled")]
    [InlineData("a created", "hide and show", "root created, a created, root enabled, a enabled")]
    [InlineData("root created", "destroy", "root created")]
    [InlineData("a created", "switch off", "root created, a created, root enabled")]
    public void Callbacks_may_change_what_is_active(string moment, string deed, string expected)
    {
        // Shown from "root created", hidden is created on the spot but enabled in tree order,
        // after a. Shown from "root enabled", creation of the tree is already over, so hidden is
        // created and enabled before a gets its turn.
        Actor.Script[moment] = actor =>
        {
            // The moment may belong to the root or to a child, and a root has no parent, so both
            // ways lead to the same root.
            var root = actor.Transform.Parent ?? actor.Transform;
            var a = root.Children[0].Object;
            var hidden = root.Children[1].Object;
            switch (deed)
            {
                case "show":
                    hidden.SetActive(true);
                    break;
                case "clone":
                    // The copy takes over the name it is cloned with, so the name is changed for
                    // just that long to tell the two apart in the diary.
                    hidden.Name = "copy";
                    SceneObject.Clone(hidden, root).SetActive(true);
                    hidden.Name = "hidden";
                    break;
                case "hide":
                    a.SetActive(false);
                    break;
                case "hide and show":
                    a.SetActive(false);
                    a.SetActive(true);
                    break;
                case "destroy":
                    SceneObject.Destroy(root.Object);
                    break;
                case "switch off":
                    a.Get<Actor>()!.Enabled = false;
                    break;
            }
        };

        Actor.Build("root(a -hidden)");

        // No frame has run yet, so the "destroy" case shows no farewell here, just that nothing is
        // created or enabled after it.
        Assert.Equal(expected, Actor.Read());
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void Callbacks_that_switch_each_other_without_end_cost_an_error_and_not_the_program()
    {
        // Each callback triggers the other, so without a limit in the engine this would recurse
        // until the stack overflows.
        Actor.Script["a enabled"] = a => a.Object.SetActive(false);
        Actor.Script["a disabled"] = a => a.Object.SetActive(true);

        Actor.Enter("a");
        host.Step();

        Assert.Contains("without end", host.Errors[0]);
    }

    [Fact]
    public void A_switched_off_component_is_created_but_neither_enabled_nor_started()
    {
        Actor.Script["a created"] = a => a.Enabled = false;
        var a = Actor.Enter("a");
        host.Step();
        // Switching off within the created callback comes before enabling, so neither enabled nor
        // disabled is told.
        Assert.Equal("a created", Actor.Read());

        a.Enabled = true;
        host.Step();
        a.Enabled = false;
        Assert.Equal("a enabled, a started, a disabled", Actor.Read());
    }

    [Fact]
    public void Frame_calls_go_by_creation_and_reach_newly_shown_objects_in_the_next_frame()
    {
        // Made first, late comes before a in the order of calls. That it gets no frame call below
        // is thus due to being shown in the middle of a frame, not to its place in the order.
        var late = Actor.Enter("late");
        var a = Actor.Enter("a");
        Actor.Enter("b");
        late.Object.SetActive(false);
        host.Step();
        Actor.Read();

        Actor.NotesFrames = true;
        Actor.Script["a frame"] = _ =>
        {
            late.Object.SetActive(true);
            Actor.Enter("new");
        };
        host.Step();
        // Enabling runs inside the callback of a, but the starts wait until the frame calls are
        // through. The late calls come after the starts, so late and new already take part in
        // them. In "late late" the first word is the name and the second the callback.
        Assert.Equal(
            "a frame, late enabled, new created, new enabled, b frame, late started, new started, late late, a late, b late, new late",
            Actor.Read());
        Actor.Script.Clear();

        a.Object.SetActive(false);
        host.Step();
        Assert.Equal("a disabled, late frame, b frame, new frame, late late, b late, new late", Actor.Read());
    }

    [Fact]
    public void What_is_destroyed_is_out_of_everything_at_once_and_says_farewell_at_the_sweep()
    {
        var root = Actor.Build("root(a(b) c)");
        host.Step();
        Actor.Read();
        Actor.NotesFrames = true;
        var a = Actor.Find("a");
        var b = Actor.Find("b");
        var seen = new List<Actor>();
        // During its farewell b still finds itself by looking up through its parents, though it is
        // already gone for others.
        Actor.Script["b destroyed"] = x => seen.Add(x.Object.GetInParents<Actor>()!);
        Actor.Script["root frame"] = _ =>
        {
            // The script removes itself so that it does not run again in the second step.
            Actor.Script.Remove("root frame");
            SceneObject.Destroy(a.Object);
            Assert.True(b.IsGone());
            // The destroyed child stays in the list of children until the sweep, so the count is
            // still 2, while GetAll already leaves it and its child out.
            Assert.Equal(2, root.Transform.Children.Count);
            root.Object.GetAll(seen);
            Assert.Equal(["root", "c"], seen.Select(s => s.Object.Name));
            seen.Clear();
        };

        host.Step();

        Assert.Equal("root frame, c frame, root late, c late, a disabled, b disabled, a destroyed, b destroyed", Actor.Read());
        Assert.Equal([b], seen);
        Assert.Single(root.Transform.Children);
        Assert.Null(b.Object.Get<Actor>());
        // Hiding or destroying what is already gone does nothing, so no second farewell for a may
        // turn up.
        a.Object.SetActive(false);
        SceneObject.Destroy(a.Object);
        host.Step();
        Assert.DoesNotContain("a ", Actor.Read());
    }

    [Fact]
    public void A_second_singleton_may_destroy_itself_while_it_is_created()
    {
        // It was never enabled, so its farewell has no "disabled" before it.
        Actor.Script["second created"] = x => SceneObject.Destroy(x.Object);
        Actor.Enter("second");
        host.Step();
        Assert.Equal("second created, second destroyed", Actor.Read());
    }

    [Fact]
    public void What_joins_a_destroyed_parent_goes_with_it()
    {
        var parent = Actor.Enter("parent");
        var other = Actor.Enter("other");
        SceneObject.Destroy(parent.Object);
        // The parent is marked as destroyed but not swept yet. Whatever is put below it in that
        // time counts as gone at once; otherwise it would hang on a parent that disappears.
        other.Transform.SetParent(parent.Transform);
        var copy = SceneObject.Clone(other, parent.Transform);
        Assert.True(other.IsGone());
        Assert.True(copy.IsGone());

        host.Step();
        Assert.Empty(Scenes.Active.Roots);
    }

    [Fact]
    public void Destroying_after_a_while_and_removing_one_component()
    {
        var a = Actor.Enter("a");
        // Both actors sit on one object and write the same name, so a single pair of lines in the
        // diary shows that just one of them went.
        var second = a.Object.Add<Actor>();
        host.Step();
        Actor.Read();

        SceneObject.RemoveComponent(second);
        Assert.Same(a, a.Object.Get<Actor>());
        host.Step();
        Assert.Equal("a disabled, a destroyed", Actor.Read());
        Assert.False(a.IsGone());

        SceneObject.Destroy(a.Object, 0.5f);
        // With a delay of 0.5 s the object is still there after 0.45 s and gone after 0.55 s.
        host.Run(0.45f);
        Assert.False(a.IsGone());
        host.Run(0.1f);
        Assert.True(a.IsGone());
    }

    [Fact]
    public void A_copy_leaves_out_what_was_destroyed_and_keeps_the_rest()
    {
        var root = Actor.Build("root(a b)");
        root.Transform.LocalPosition = new Vector3(1, 2, 3);
        var removed = root.Object.Add<Actor>();
        // No step follows before the clone, so the removed component and the destroyed child are
        // not swept yet and the copying itself has to skip them.
        SceneObject.RemoveComponent(removed);
        SceneObject.Destroy(Actor.Find("a").Object);
        Actor.Find("b").Enabled = false;

        var copy = SceneObject.Clone(root);

        Assert.NotSame(root, copy);
        Assert.Equal(new Vector3(1, 2, 3), copy.Transform.Position);
        Assert.Equal(["b"], copy.Transform.Children.Select(c => c.Object.Name));
        var all = new List<Actor>();
        copy.Object.GetAll(all);
        // The two actors are those of root and b: b keeps its switched off state, and the removed
        // second actor of root is missing.
        Assert.Equal([true, false], all.Select(x => x.Enabled));
    }

    [Fact]
    public void A_callback_that_throws_is_logged_with_its_object_and_the_frame_goes_on()
    {
        Actor.Script["a created"] = _ => throw new InvalidOperationException("first");
        Actor.Script["a frame"] = _ => throw new InvalidOperationException("second");
        Actor.NotesFrames = true;
        Actor.Build("root(a b)");
        host.Step();

        Assert.Contains("b frame", Actor.Read());
        Assert.Equal(2, host.Errors.Count);
        // The failure in "a created" does not shut a out, as its frame call still comes and throws
        // the second error.
        Assert.All(host.Errors, e => Assert.Contains("root/a (Actor)", e));
    }

    [Fact]
    public void A_component_belongs_to_an_object_from_its_first_moment()
    {
        // A component can't be made with new outside of Add. The inner one in Careless fails too,
        // although an Add is under way, and the third check shows that the failed Add leaves
        // nothing behind that would let a later new succeed.
        Assert.Throws<InvalidOperationException>(() => new Actor());
        Assert.Throws<InvalidOperationException>(() => new SceneObject("x").Add<Careless>());
        Assert.Throws<InvalidOperationException>(() => new Actor());
    }

    [Fact]
    public void An_idle_frame_makes_no_garbage_and_hidden_objects_cost_no_calls()
    {
        var idle = new SceneObject("idle").Add<Idle>();
        // A delay and an interval of 0 mean one call in each frame.
        idle.Repeat("Tick", 0, 0);
        idle.StartRoutine(idle.Wait());
        host.Run(0.2f);
        var calls = EngineStats.FrameCalls;
        // That makes 900 hidden actors, which do have frame and late callbacks, yet the count of
        // calls must stay as it was.
        for (var i = 0; i < 300; i++)
            Actor.Build("-window(a b)");
        host.Run(0.2f);

        // Idle overrides the late callback alone, so it costs one call a frame.
        Assert.Equal(1, calls);
        Assert.Equal(calls, EngineStats.FrameCalls);
        Assert.Equal(0, EngineStats.AllocatedBytes);
        // In about 24 frames both the named call and the late callback tick, so more than 10
        // proves that the idle object was really at work.
        Assert.True(idle.Ticks > 10);
    }

    private sealed class Careless : Component
    {
        public Careless() => Inner = new Actor();

        public Actor Inner { get; }
    }

    private sealed class Idle : Component
    {
        public int Ticks { get; private set; }

        public IEnumerator<Wait> Wait()
        {
            while (true)
                yield return Engine.Wait.Frame;
        }

        protected override void HandleLateFrame() => Ticks++;

        private void Tick() => Ticks++;
    }
}
