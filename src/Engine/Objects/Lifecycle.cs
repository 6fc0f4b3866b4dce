namespace Solvane.Engine;

/// <summary>Creates, enables and disables components whenever their objects change.</summary>
internal static class Lifecycle
{
    private const int DeepestNesting = 100;

    private static List<Component> toEnable = [];
    private static int nesting;
    private static int creating;
    private static long lastCreation;

    /// <summary>
    /// Brings everything below an object in line with whether it is active now. For a tree that was built unsettled, its root.
    /// </summary>
    public static void Settle(SceneObject root)
    {
        if (root.Transform.Parent?.Object.IsDestroyed == true)
        {
            Farewell.Destroy(root);
            return;
        }

        var changed = ComponentLists.Rent();
        root.RefreshActive(changed);
        if (changed.Count > 0)
            Settle(changed, root);
        ComponentLists.Return(changed);
    }

    /// <summary>Creates and enables a component that was just added to a living object.</summary>
    public static void Settle(Component added)
    {
        var changed = ComponentLists.Rent();
        changed.Add(added);
        Settle(changed, added.Object);
        ComponentLists.Return(changed);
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

    /// <summary>Calls the components of every active object that override a rare callback.</summary>
    public static void Tell(Callbacks callback, Action<Component> call)
    {
        var all = ComponentLists.Rent();
        foreach (var scene in Scenes.All)
        {
            foreach (var root in scene.Roots)
                root.CollectAll(all);
        }

        foreach (var component in all)
            Tell(component, callback, call);
        ComponentLists.Return(all);
    }

    /// <summary>Calls the components of one object that override the callback.</summary>
    public static void Tell(SceneObject o, Callbacks callback, Action<Component> call)
    {
        for (var i = 0; i < o.Components.Count; i++)
            Tell(o.Components[i], callback, call);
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
            ProgramLog.Error(e, component.LogName);
        }
    }

    public static void Disable(Component component)
    {
        component.Life.IsOn = false;
        FrameRounds.Leave(component);
        component.Unsubscribe();
        Guard(component, static c => c.CallDisabled());
    }

    public static void Reset()
    {
        toEnable.Clear();
        (nesting, creating, lastCreation) = (0, 0, 0);
        FrameRounds.Reset();
        Farewell.Reset();
    }

    private static void Tell(Component component, Callbacks callback, Action<Component> call)
    {
        if ((component.Life.Kind.Overrides & callback) != 0
            && component.Life.IsCreated && !component.IsDestroyed && component.Object.ActiveInHierarchy)
            Guard(component, call);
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
        toEnable = ComponentLists.Rent();
        foreach (var component in waiting)
            Enable(component);
        ComponentLists.Return(waiting);
    }

    private static void Enable(Component component)
    {
        if (component.Life.IsOn || !component.ShouldBeOn)
            return;
        component.Life.IsOn = true;
        FrameRounds.Join(component);
        component.Subscribe();
        if (component.Life.IsOn)
            Guard(component, static c => c.CallEnabled());
    }

    // Callbacks that switch each other on and off would otherwise end the process with a full stack.
    private static bool Enter(SceneObject about)
    {
        if (nesting < DeepestNesting)
        {
            nesting++;
            return true;
        }

        ProgramLog.Error($"{about.Path}: callbacks switch objects on and off without end.");
        return false;
    }
}
