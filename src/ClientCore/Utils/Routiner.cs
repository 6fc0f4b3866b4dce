namespace Solvane.ClientCore.Utils;

/// <summary>Runs routines for code that has no component of its own, as long as the program runs.</summary>
public sealed class Routiner : Component
{
    private static readonly SingleComponent<Routiner> single = new();

    /// <summary>Null when there is nothing to run, or nothing runs any more.</summary>
    public static Routine? Start(IEnumerator<Wait>? routine)
    {
        if (routine == null)
        {
            LogUtils.LogError("The routine must not be null");
            return null;
        }

        return Application.IsQuitting || GameClient.IsShuttingDown() ? null : (single.Instance ?? Create()).StartRoutine(routine);
    }

    /// <summary>Answers with nothing, to be kept in place of the routine.</summary>
    public static Routine? Stop(Routine? routine)
    {
        single.Instance?.StopRoutine(routine);
        return null;
    }

    protected override void HandleCreated() => single.Take(this, keepAcrossScenes: true);

    private static Routiner Create() => new SceneObject(nameof(Routiner)).Add<Routiner>();
}
