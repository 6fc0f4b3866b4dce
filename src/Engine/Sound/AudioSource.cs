namespace Solvane.Engine;

/// <summary>Plays sounds in one group of the mixer.</summary>
public sealed class AudioSource : Component
{
    private Voice? main;
    private float start;

    [Wired] public AudioClip? Clip { get; set; }

    [Wired] public float Volume { get; set; } = 1;

    /// <summary>Seconds from the clip's start. Set before <see cref="Play"/>, it starts there.</summary>
    public float Time
    {
        get => main?.Time ?? start;
        set
        {
            if (main is { IsPlaying: true })
                main.Time = value;
            else
                start = value;
        }
    }

    [Wired] public bool Loop { get; set; }

    /// <summary>Plays its clip whenever it becomes active.</summary>
    [Wired] public bool Autoplay { get; set; }

    /// <summary>True while its own clip plays; sounds over it do not count.</summary>
    public bool IsPlaying => main is { IsPlaying: true };

    /// <summary>The mixer's parameter that sets this source's loudness.</summary>
    [Wired] public string Group { get; set; } = "";

    /// <summary>Up to this distance from the listener it has its full loudness.</summary>
    [Wired] public float Near { get; set; }

    /// <summary>From this distance on it is silent; 0 is heard everywhere.</summary>
    [Wired] public float Far { get; set; }

    public void Play()
    {
        main?.Stop();
        main = IsActiveAndEnabled && Clip != null ? Voices.Play(this, Clip, 1, Loop) : null;
        if (main != null && start > 0 && start < Clip!.Length)
            main.Time = start;
        start = 0;
    }

    public void Stop()
    {
        main?.Stop();
        (main, start) = (null, 0);
    }

    /// <summary>Plays a sound over whatever this source plays already.</summary>
    public void PlayOnce(AudioClip? clip, float volume = 1)
    {
        if (clip != null && IsActiveAndEnabled)
            Voices.Play(this, clip, volume, loop: false);
    }

    protected override void HandleEnabled()
    {
        if (Autoplay)
            Play();
    }

    protected override void HandleDisabled()
    {
        Stop();
        Voices.StopAll(this);
    }
}
