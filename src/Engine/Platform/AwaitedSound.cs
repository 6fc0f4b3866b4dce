namespace Solvane.Engine.Platform;

/// <summary>
/// Plays in silence until the computer has something to be heard with, such as headphones that are plugged in late.
/// From then on everything goes on there.
/// </summary>
/// <param name="clock">How long the silence lasts.</param>
/// <param name="open">Looks for loudspeakers; null for none. It runs beside the frames, since a sound service can take its time.</param>
internal sealed class AwaitedSound(IClock clock, Func<ISoundDevice?> open) : ISoundDevice, IDisposable
{
    private const double SecondsBetweenLooks = 10;

    private static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(1);

    private readonly SilentSound silence = new(clock);
    private readonly List<AudioClip> clips = [];

    /// <summary>What began in silence has other numbers there.</summary>
    private readonly Dictionary<int, int> moved = [];

    private double lastLook = clock.Seconds;
    private Task<ISoundDevice?>? look;
    private ISoundDevice? found;
    private int lastSilent;

    public int Load(AudioClip clip)
    {
        clips.Add(clip);
        found?.Load(clip);
        return silence.Load(clip);
    }

    public int Play(int sound, float volume, bool loop) =>
        found == null ? lastSilent = silence.Play(sound, volume, loop)
        : found.Play(sound, volume, loop) is > 0 and var voice ? voice + lastSilent
        : 0;

    public float Time(int voice) => found?.Time(Find(voice)) ?? silence.Time(voice);

    public bool IsPlaying(int voice) => found?.IsPlaying(Find(voice)) ?? silence.IsPlaying(voice);

    public void Stop(int voice) => (found ?? silence).Stop(Find(voice));

    public void SetVolume(int voice, float volume) => (found ?? silence).SetVolume(Find(voice), volume);

    public void Seek(int voice, float seconds) => (found ?? silence).Seek(Find(voice), seconds);

    public void Update()
    {
        if (found == null)
            LookForDevice();
        (found ?? silence).Update();
    }

    public void Dispose()
    {
        // A sound service that never answers must not keep the game from closing.
        if (found == null && look?.Wait(longestFarewell) == true)
            found = look.Result;
        (found as IDisposable)?.Dispose();
    }

    private int Find(int voice) => found == null ? voice : voice > lastSilent ? voice - lastSilent : moved.GetValueOrDefault(voice);

    private void LookForDevice()
    {
        if (look?.IsCompleted == true)
        {
            (Task<ISoundDevice?> done, look) = (look, null);
            found = done.Result;
            if (found != null)
                GoOn(found);
        }
        else if (look == null && clock.Seconds - lastLook >= SecondsBetweenLooks)
        {
            lastLook = clock.Seconds;
            look = Task.Run(open);
        }
    }

    private void GoOn(ISoundDevice device)
    {
        clips.ForEach(clip => device.Load(clip));
        foreach (var (number, sound, volume, loop) in silence.Voices)
        {
            var voice = moved[number] = device.Play(sound, volume, loop);
            device.Seek(voice, silence.Time(number));
        }
    }
}
