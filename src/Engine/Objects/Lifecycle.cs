namespace Solvane.Engine;

/// <summary>Creates, enables, starts, disables and ends components whenever their objects change.</summary>
internal static class Lifecycle
{
    private const int DeepestNesting = 100;
    private const int MostRounds = 100;

    private static readonly FrameCalls frames = new(static c =>
    {
        EngineStats.FrameCalls++;
        c.CallFrame();
    });


    private static readonly FrameCalls lateFrames = new(static c =>
    {
        EngineStats.FrameCalls++;
        c.CallLateFrame();
    });


    private static readonly Stack<List<Component>> spareLists = [];
    private static readonly List<ILiving> dying = [];
    private static readonly List<(SceneObject Object, double Due)> doomed = [];

    private static List<Component> toEnable = [];
    private static List<Component> toStart = [];
    private static int nesting;
    private static int creating;
    private static long lastCreation;

    public static int FrameMembers => frames.Count + lateFrames.Count;

    /// <summary>
    /// Brings everything below an object in line with whether it is active now. For a tree that was built unsettled, its root.
    /// </summary>
    public static void Settle(SceneObject root)
    {
        if (root.Transform.Parent?.Object.IsDestroyed == true)
        {
            Destroy(root, 0);
            return;
        }

        var changed = Rent();
        root.RefreshActive(changed);
        if (changed.Count > 0)
            Settle(changed, root);
        Return(changed);
    }

    /// <summary>Creates and enables a component that was just added to a living object.</summary>
    public static void Settle(Component added)
    {
        var changed = Rent();
        changed.Add(added);
        Settle(changed, added.Object);
        Return(changed);
    }

    /// <summary>Enables or disables one component after its switch was turned.</summary>
    public static void Turn(Component component)
    {
        if (!component.Life.IsOn && creating > 0)
        {
            toEnable.Add(component);
            return;
        }

        if (!Enter(component.Object))
            return;
        if (component.Life.IsOn)
            Disable(component);
        else
            Enable(component);
        nesting--;
    }

    /// <summary>Until <see cref="Release"/>, what is settled is created but not yet enabled.</summary>
    public static void Hold() => creating++;

    public static void Release()
    {
        if (--creating == 0)
            EnableWaiting();
    }

    /// <summary>Starts what was enabled since the last time, and what that brings with it.</summary>
    public static void RunStarts()
    {
        for (var round = 0; toStart.Count > 0 && round < MostRounds; round++)
        {
            var due = toStart;
            toStart = Rent();
            due.Sort(static (a, b) => a.Life.Number.CompareTo(b.Life.Number));
            foreach (var component in due)
            {
                component.Life.IsStartDue = false;
                if (!component.Life.IsOn || component.Life.IsStarted)
                    continue;
                component.Life.IsStarted = true;
                JoinFrames(component);
                Guard(component, static c => c.CallStarted());
            }

            Return(due);
        }
    }

    public static void RunFrames() => frames.Run();

    public static void RunLateFrames() => lateFrames.Run();

    public static void Destroy(SceneObject o, float afterSeconds)
    {
        if (o.IsDestroyed)
            return;
        if (o.IsTemplate)
        {
            EngineLog.Error($"{o.Path} is a template and cannot be destroyed; clone it and destroy the copy.");
            return;
        }

        if (afterSeconds > 0)
        {
            doomed.Add((o, Clock.Seconds + afterSeconds));
            return;
        }

        var ended = Rent();
        o.MarkDestroyed(ended);
        o.Transform.SiblingsChanged();
        dying.Add(o);
        foreach (var component in ended)
            Silence(component);
        Return(ended);
    }

    public static void Destroy(Component component)
    {
        if (component.IsDestroyed)
            return;
        component.Life.IsRemoved = true;
        dying.Add(component);
        Silence(component);
    }

    /// <summary>Says farewell to everything destroyed since the last sweep.</summary>
    public static void Sweep()
    {
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i].Due > Clock.Seconds)
                continue;
            var o = doomed[i].Object;
            doomed.RemoveAt(i--);
            Destroy(o, 0);
        }

        for (var round = 0; dying.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                EngineLog.Error($"{dying[0]} and others keep destroying objects that they make while they end.");
                return;
            }

            var count = dying.Count;
            for (var i = 0; i < count; i++)
                Bury(dying[i]);
            dying.RemoveRange(0, count);
        }
    }

    /// <summary>Calls what overrides a rare callback on every active object.</summary>
    /// <summary>Calls the components of one object that have the callback.</summary>
    public static void Tell(SceneObject o, Callbacks callback, Action<Component> call)
    {
        for (var i = 0; i < o.Components.Count; i++)
        {
            var component = o.Components[i];
            if ((component.Life.Kind.Overrides & callback) != 0 && component.Life.IsCreated && !component.IsDestroyed && o.ActiveInHierarchy)
                Guard(component, call);
        }
    }

    public static void Tell(Callbacks callback, Action<Component> call)
    {
        var all = Rent();
        foreach (var scene in Scenes.All)
        {
            foreach (var root in scene.Roots)
                root.CollectAll(all);
        }

        foreach (var component in all)
        {
            if ((component.Life.Kind.Overrides & callback) != 0 && !component.IsDestroyed && component.Object.ActiveInHierarchy)
                Guard(component, call);
        }

        Return(all);
    }

    public static void Reset()
    {
        frames.Clear();
        lateFrames.Clear();
        dying.Clear();
        doomed.Clear();
        toEnable.Clear();
        toStart.Clear();
        (nesting, creating, lastCreation) = (0, 0, 0);
    }

    private static void Settle(List<Component> changed, SceneObject about)
    {
        if (!Enter(about))
            return;

        foreach (var component in changed)
        {
            if (!component.Object.ActiveInHierarchy)
                Routines.StopAll(component);
        }

        foreach (var component in changed)
        {
            if (component.Life.IsOn && !component.ShouldBeOn)
                Disable(component);
        }

        var place = toEnable.Count;
        creating++;
        foreach (var component in changed)
        {
            if (component.Life.IsCreated || component.IsDestroyed || !component.Object.ActiveInHierarchy)
                continue;
            component.Life.IsCreated = true;
            component.Life.Number = ++lastCreation;
            Guard(component, static c => c.CallCreated());
        }

        // Whatever was made meanwhile comes after its makers.
        toEnable.InsertRange(place, changed);
        if (--creating == 0)
            EnableWaiting();
        nesting--;
    }

    private static void EnableWaiting()
    {
        var waiting = toEnable;
        toEnable = Rent();
        foreach (var component in waiting)
            Enable(component);
        Return(waiting);
    }

    private static void Enable(Component component)
    {
        if (component.Life.IsOn || !component.ShouldBeOn)
            return;
        component.Life.IsOn = true;
        if (component.Life.IsStarted)
        {
            JoinFrames(component);
        }
        else if (!component.Life.IsStartDue)
        {
            component.Life.IsStartDue = true;
            toStart.Add(component);
        }

        component.Subscribe();
        if (component.Life.IsOn)
            Guard(component, static c => c.CallEnabled());
    }

    private static void Disable(Component component)
    {
        component.Life.IsOn = false;
        LeaveFrames(component);
        component.Unsubscribe();
        Guard(component, static c => c.CallDisabled());
    }

    /// <summary>From now on nothing reaches the component but its farewell.</summary>
    private static void Silence(Component component)
    {
        if (component.Life.IsOn)
            LeaveFrames(component);
        component.Unsubscribe();
        Routines.StopAll(component);
        NamedCalls.Drop(component);
    }

    private static void Bury(ILiving dead)
    {
        var ended = Rent();
        if (dead is SceneObject o)
            o.CollectAll(ended);
        else
            ended.Add((Component)dead);

        foreach (var component in ended)
        {
            if (component.Life.IsOn)
                Disable(component);
        }

        foreach (var component in ended)
        {
            if (!component.Life.IsCreated || component.Life.IsBuried)
                continue;
            component.Life.IsBuried = true;
            Guard(component, static c => c.CallDestroyed());
        }

        Return(ended);
        if (dead is SceneObject gone)
            gone.Dissolve();
        else
            ((Component)dead).Object.Components.Remove((Component)dead);
    }

    private static void JoinFrames(Component component)
    {
        if ((component.Life.Kind.Overrides & Callbacks.Frame) != 0)
            frames.Add(component);
        if ((component.Life.Kind.Overrides & Callbacks.LateFrame) != 0)
            lateFrames.Add(component);
    }

    private static void LeaveFrames(Component component)
    {
        if ((component.Life.Kind.Overrides & Callbacks.Frame) != 0)
            frames.Remove(component);
        if ((component.Life.Kind.Overrides & Callbacks.LateFrame) != 0)
            lateFrames.Remove(component);
    }

    /// <summary>Runs a callback. One that throws is logged and costs nobody else anything.</summary>
    public static void Guard(Component component, Action<Component> call)
    {
        try
        {
            call(component);
        }
        catch (Exception e)
        {
            EngineLog.Error(e, component.LogName);
        }
    }

    // Callbacks that switch each other on and off would otherwise end the process with a full stack.
    private static bool Enter(SceneObject about)
    {
        if (nesting < DeepestNesting)
        {
            nesting++;
            return true;
        }

        EngineLog.Error($"{about.Path}: callbacks switch objects on and off without end.");
        return false;
    }

    private static List<Component> Rent() => spareLists.TryPop(out var list) ? list : [];

    private static void Return(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
