namespace Solvane.Engine;

/// <summary>Plays sounds in one group of the mixer.</summary>
public sealed class AudioSource : Component
{
    [Wired] public AudioClip? Clip { get; set; }

    [Wired] public float Volume { get; set; } = 1;

    /// <summary>Seconds from the clip's start.</summary>
    public float Time { get; set; }

    [Wired] public bool Loop { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>The mixer's parameter that sets this source's loudness.</summary>
    [Wired] public string Group { get; set; } = "";

    public void Play()
    {
    }

    public void Stop()
    {
    }

    /// <summary>Plays a sound over whatever this source plays already.</summary>
    public void PlayOnce(AudioClip? clip, float volume = 1)
    {
    }
}
