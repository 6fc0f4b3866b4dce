/*
 * Ties the tracks and events of one clip to the objects under a root. The constructor finds the
 * targets and reads the calls once, so that playing need not search again. In a frame, Animator
 * runs CallEvents over the time that has passed, then Show for the pose. Both take a time that
 * counts on through loops.
 */
namespace Solvane.Engine;

/// <summary>A clip on the objects of one animator.</summary>
internal sealed class BoundClip
{
    private readonly FileClip clip;
    private readonly List<BoundTrack> tracks = [];
    private readonly List<SceneObject> targets = [];
    /// <summary>
    /// Runs parallel to clip.Events; null marks an event whose call could not be read.
    /// </summary>
    private readonly EventCall?[] calls;

    public BoundClip(FileClip clip, SceneObject root, ContentErrors errors)
    {
        this.clip = clip;
        foreach (var track in clip.Tracks)
        {
            if (TrackBinder.Bind(track, root, errors) is not { } bound)
                continue;
            tracks.Add(bound.Track);
            if (!targets.Contains(bound.Target))
                targets.Add(bound.Target);
        }

        calls = new EventCall?[clip.Events.Count];
        for (var i = 0; i < calls.Length; i++)
        {
            calls[i] = EventCall.Read(root, clip.Events[i].Call);
            if (calls[i] == null)
                errors.Add(clip.Events[i].Place, $"'{clip.Events[i].Call}' is no call");
            else
                calls[i]!.Check(null, errors, clip.Events[i].Place);
        }
    }

    public void Show(double time)
    {
        var at = clip.Loops && clip.Length > 0 ? time % clip.Length : time;
        for (var i = 0; i < tracks.Count; i++)
            tracks[i].Show((float)at);

        // Told only after all tracks are set, so that callbacks meet the whole pose, and once per
        // object however many tracks it has.
        for (var i = 0; i < targets.Count; i++)
            Lifecycle.Tell(targets[i], Callbacks.Animated, static c => c.CallAnimated());
    }

    /// <summary>Calls what stands after one moment and up to another.</summary>
    public void CallEvents(double after, double upTo)
    {
        if (calls.Length == 0)
            return;
        var length = clip.Loops ? clip.Length : 0;
        // The loop in which the last moment fell. With length 2, from 3.5 to 4.5, it begins at 2
        // and goes on to 4, so an event at 0 runs again. Animator passes -1 on entering, which
        // lets an event at 0 run.
        var start = length > 0 ? Math.Floor(Math.Max(0, after) / length) * length : 0;
        do
        {
            for (var i = 0; i < calls.Length; i++)
            {
                if (start + clip.Events[i].At > after && start + clip.Events[i].At <= upTo)
                    calls[i]?.Run(false, hasValue: false);
            }

            start += length;
        }
        while (length > 0 && start <= upTo);
    }
}
