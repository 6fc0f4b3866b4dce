/*
 * Holds the playing tweens in one shared list, which a Tween joins in its constructor and leaves
 * at the end of Run, once it is done or part of a sequence.
 */
namespace Solvane.Engine;

/// <summary>Plays all tweens that are not part of a sequence.</summary>
internal static class Tweens
{
    private static readonly List<Tween> playing = [];

    public static int Count => playing.Count;

    public static void Add(Tween tween) => playing.Add(tween);

    public static void Run()
    {
        // Taken before the loop, so a tween made by a callback waits for the next frame.
        var count = playing.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = playing[i];
            try
            {
                tween.RunFrame();
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, $"Tween of {tween.Target ?? "a sequence"}");
                // Dropped, or it could throw again in every frame.
                tween.Drop();
            }
        }

        // Removing only after the loop keeps the indexes above valid while tweens end.
        playing.RemoveAll(static t => t.IsDone || t.IsPart);
    }

    public static void Kill(object target)
    {
        for (var i = 0; i < playing.Count; i++)
            playing[i].Kill(target);
    }

    public static void Reset() => playing.Clear();
}
