namespace Solvane.Widgets.Audio;

/// <summary>Starts an endless sound somewhere in its middle, so that many of a kind do not play in step.</summary>
public sealed class AudioClipOffset : Component
{
    protected override void HandleStarted()
    {
        if (Object.Get<AudioSource>() is { Clip: { } clip } source)
            source.Time = Chance.Range(0, clip.Length);
    }
}
