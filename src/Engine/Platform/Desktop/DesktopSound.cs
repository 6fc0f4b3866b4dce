using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>The computer's loudspeakers. Short sounds are kept decoded; long and repeated ones are read while they play.</summary>
internal sealed unsafe class DesktopSound : ISoundDevice, IDisposable
{
    private const float LongestDecoded = 10;

    /// <summary>A stream is stopped this much before its end, within the frame that would pass it.</summary>
    private const float LastMoment = 0.02f;

    /// <summary>Loudspeakers that were taken away never tell the end of a sound.</summary>
    private const float LongestDelay = 2;

    /// <summary>Each stream has two of these, of a third of a second.</summary>
    private const int StreamBufferFrames = 16384;

    /// <summary>What is stopped fades out within so many frames, since a sudden end clicks.</summary>
    private const int FramesToSilence = 8;

    /// <summary>Why there was no sound the last time. It is looked for again and again, and would be told each time.</summary>
    private static string? lastProblem;

    private static readonly TimeSpan longestFarewell = TimeSpan.FromSeconds(1);

    private readonly IClock clock;
    private readonly SoundStreams streams = new();
    private readonly List<AudioClip> clips = [];
    private readonly List<Sound?> sounds = [];
    private readonly Dictionary<int, Playing> voices = [];
    private readonly List<int> finished = [];
    private readonly List<Playing> fading = [];
    private int lastVoice;

    private DesktopSound(IClock clock) => this.clock = clock;

    /// <summary>Null when the computer has no sound.</summary>
    public static DesktopSound? Open(IClock clock)
    {
        SilenceDriver();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return null;
        Raylib.SetAudioStreamBufferSizeDefault(StreamBufferFrames);
        return new DesktopSound(clock);
    }

    /// <summary>Whether a message of the sound library only says once more that there are no loudspeakers.</summary>
    public static bool IsKnown(string message)
    {
        if (!message.Contains("AUDIO: Failed to initialize", StringComparison.Ordinal))
            return false;
        var isKnown = message == lastProblem;
        lastProblem = message;
        return isKnown;
    }

    public int Load(AudioClip clip)
    {
        clips.Add(clip);
        sounds.Add(null);
        return clips.Count;
    }

    public int Play(int sound, float volume, bool loop)
    {
        var clip = clips[sound - 1];
        var playing = clip.File == null ? null
            : loop || clip.Length > LongestDecoded ? Stream(clip, volume, loop, 0)
            : PlayDecoded(sound - 1, volume);
        if (playing == null)
            return 0;
        voices[++lastVoice] = playing;
        return lastVoice;
    }

    public float Time(int voice) => !voices.TryGetValue(voice, out var playing) ? 0
        : playing.Music is { } music ? streams.Time(music)
        : (float)Math.Min(clock.Seconds - playing.StartedAt, playing.Clip.Length);

    public bool IsPlaying(int voice) => voices.TryGetValue(voice, out var playing) && !HasEnded(playing);

    public void Stop(int voice)
    {
        if (voices.Remove(voice, out var playing))
            fading.Add(playing);
    }

    public void SetVolume(int voice, float volume)
    {
        if (!voices.TryGetValue(voice, out var playing))
            return;
        playing.Volume = volume;
        Apply(playing, volume);
    }

    public void Seek(int voice, float seconds)
    {
        if (!voices.TryGetValue(voice, out var playing))
            return;
        if (playing.Music is { } music)
        {
            streams.Seek(music, seconds);
            playing.LastTime = 0;
            return;
        }

        // Decoded sounds only play from their start.
        Stop(voice);
        if (Stream(playing.Clip, playing.Volume, false, seconds) is { } stream)
            voices[voice] = stream;
    }

    public void Update()
    {
        foreach (var (number, playing) in voices)
        {
            if (HasEnded(playing))
                finished.Add(number);
        }

        foreach (var number in finished)
        {
            if (voices.Remove(number, out var playing))
                Free(playing);
        }

        finished.Clear();
        // Even without any, the delegate would be garbage in each frame.
        if (fading.Count > 0)
            fading.RemoveAll(HasFaded);
    }

    public void Dispose()
    {
        foreach (var playing in voices.Values.Concat(fading))
            Free(playing);
        streams.Dispose();
        voices.Clear();
        foreach (var sound in sounds)
        {
            if (sound is { } loaded)
                Raylib.UnloadSound(loaded);
        }

        // It never returns when the system's sound service was stopped or started anew meanwhile.
        Task.Run(Raylib.CloseAudioDevice).Wait(longestFarewell);
    }

    private Playing? Stream(AudioClip clip, float volume, bool loop, float start)
    {
        var music = Raylib.LoadMusicStream(clip.File!);
        if (!Raylib.IsMusicValid(music))
            return Complain(clip);

        // Raylib ends other streams as soon as their last piece is read, which would cut off what is not heard yet.
        music.Looping = true;
        Raylib.SetMusicVolume(music, volume);
        Raylib.PlayMusicStream(music);
        if (start > 0)
            Raylib.SeekMusicStream(music, start);
        streams.Add(music);
        return new Playing(clip) { Music = music, Volume = volume, Loops = loop };
    }

    private bool HasEnded(Playing playing)
    {
        if (playing.Music is not { } music)
            return !Raylib.IsSoundPlaying(playing.Alias) || clock.Seconds - playing.StartedAt > playing.Clip.Length + LongestDelay;
        if (playing.Loops)
            return false;
        var time = streams.Time(music);
        var hasEnded = time >= playing.Clip.Length - LastMoment || time < playing.LastTime / 2;
        playing.LastTime = time;
        return hasEnded;
    }

    private bool HasFaded(Playing playing)
    {
        playing.FramesLeft--;
        Apply(playing, playing.Volume * playing.FramesLeft / FramesToSilence);
        if (playing.FramesLeft > 0)
            return false;
        Free(playing);
        return true;
    }

    private void Free(Playing playing)
    {
        if (playing.Music is { } music)
        {
            streams.Unload(music);
            return;
        }

        Raylib.StopSound(playing.Alias);
        Raylib.UnloadSoundAlias(playing.Alias);
    }

    private static void Apply(Playing playing, float volume)
    {
        if (playing.Music is { } music)
            Raylib.SetMusicVolume(music, volume);
        else
            Raylib.SetSoundVolume(playing.Alias, volume);
    }

    /// <summary>Linux writes dozens of lines about missing sound cards to the console.</summary>
    private static void SilenceDriver()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetErrorHandler(&IgnoreDriver);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without the library there is nothing to silence.
        }
    }

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static extern int SetErrorHandler(delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void IgnoreDriver(nint file, int line, nint function, int error, nint format)
    {
    }

    private static Playing? Complain(AudioClip clip)
    {
        ProgramLog.Error($"{clip.File} cannot be played.");
        return null;
    }

    private Playing? PlayDecoded(int index, float volume)
    {
        var sound = sounds[index] ??= Raylib.LoadSound(clips[index].File!);
        if (!Raylib.IsSoundValid(sound))
            return Complain(clips[index]);

        // Each playing needs a buffer of its own, or it would cut off the last one.
        var alias = Raylib.LoadSoundAlias(sound);
        Raylib.SetSoundVolume(alias, volume);
        Raylib.PlaySound(alias);
        return new Playing(clips[index]) { Alias = alias, Volume = volume, StartedAt = clock.Seconds };
    }

    private sealed class Playing(AudioClip clip)
    {
        public AudioClip Clip { get; } = clip;

        public Sound Alias { get; init; }

        public Music? Music { get; init; }

        public bool Loops { get; init; }

        public float Volume { get; set; }

        /// <summary>Where a stream was last seen. When it is further back, it has begun anew.</summary>
        public float LastTime { get; set; }

        public double StartedAt { get; init; }

        /// <summary>Until it is silent, once it was stopped.</summary>
        public int FramesLeft { get; set; } = FramesToSilence;
    }
}
