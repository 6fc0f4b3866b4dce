/*
 * Ending has two stages. Destroy marks an object with its tree, or a single component, cuts the
 * components off from frame calls, routines and named calls, and queues the dead in dying. Sweep
 * then has Bury disable the components, call their destroyed callbacks and take the dead out of
 * its tree or component list. Delayed requests wait in doomed; Sweep hands the due ones to Destroy
 * first, so they are buried in the same sweep.
 */
namespace Solvane.Engine;

/// <summary>Ends objects and components: at once for everyone else, at the sweep for themselves.</summary>
internal static class Farewell
{
    /// <summary>
    /// Bounds one Sweep, because callbacks may destroy more in each round; what is left stays in
    /// dying for the next Sweep.
    /// </summary>
    private const int MostRounds = 100;

    private static readonly List<ILiving> dying = [];
    private static readonly List<(SceneObject Object, double Due)> doomed = [];

    public static void Destroy(SceneObject o, float afterSeconds = 0)
    {
        if (o.IsDestroyed)
            return;
        if (o.IsTemplate)
        {
            ProgramLog.Error($"{o.Path} is a template and cannot be destroyed; clone it and destroy the copy.");
            return;
        }

        if (afterSeconds > 0)
        {
            doomed.Add((o, Clock.Time + afterSeconds));
            return;
        }

        var ended = ComponentLists.Rent();
        // Only objects not yet marked give their components, so a child destroyed earlier is not
        // silenced again with its parent.
        o.MarkDestroyed(ended);
        o.Transform.SiblingsChanged();
        dying.Add(o);
        foreach (var component in ended)
            Silence(component);
        ComponentLists.Return(ended);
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
            if (doomed[i].Due > Clock.Time)
                continue;
            var o = doomed[i].Object;
            // The next entry slides into this index, so i steps back to visit it.
            doomed.RemoveAt(i--);
            Destroy(o);
        }

        for (var round = 0; dying.Count > 0; round++)
        {
            if (round == MostRounds)
            {
                ProgramLog.Error($"{dying[0]} and others keep destroying objects that they make while they end.");
                return;
            }

            // Callbacks may append to dying, so the count is fixed first and only that front part
            // is removed afterwards.
            var count = dying.Count;
            for (var i = 0; i < count; i++)
                Bury(dying[i]);
            dying.RemoveRange(0, count);
        }
    }

    public static void Reset()
    {
        dying.Clear();
        doomed.Clear();
    }

    /// <summary>From now on nothing reaches the component but its farewell.</summary>
    private static void Silence(Component component)
    {
        FrameRounds.Leave(component);
        component.Unsubscribe();
        component.SayFarewell();
        Routines.StopAll(component);
        NamedCalls.Drop(component);
    }

    private static void Bury(ILiving dead)
    {
        var ended = ComponentLists.Rent();
        if (dead is SceneObject o)
            o.CollectAll(ended);
        else
            ended.Add((Component)dead);

        foreach (var component in ended)
        {
            if (component.Life.IsOn)
                Lifecycle.Disable(component);
        }

        foreach (var component in ended)
        {
            // A component removed singly from a tree that dies too is met twice, and IsBuried lets
            // its destroyed callback run once; one never created gets none.
            if (!component.Life.IsCreated || component.Life.IsBuried)
                continue;
            component.Life.IsBuried = true;
            Lifecycle.Guard(component, static c => c.CallDestroyed());
        }

        ComponentLists.Return(ended);
        if (dead is SceneObject gone)
            gone.Dissolve();
        else
            ((Component)dead).Object.Components.Remove((Component)dead);
    }
}
