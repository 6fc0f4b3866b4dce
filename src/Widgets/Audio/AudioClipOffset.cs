namespace Solvane.Widgets.Audio;

/// <summary>Lets a repeated sound begin somewhere within it, so that neighbours do not sound in step.</summary>
public sealed class AudioClipOffset : Component
{
    protected override void HandleStarted()
    {
        if (Object.Get<AudioSource>() is { Clip: { } clip } source)
            source.Time = Chance.Range(0, clip.Length);
    }
}
