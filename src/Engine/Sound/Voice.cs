/*
 * Ties one handle of the sound device to the source that plays it. The loudness is worked out from
 * volume, mixer group and distance when the voice starts, and again at each Adjust, which tells
 * the device only about a change.
 */
using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>One playing of a clip.</summary>
internal sealed class Voice(AudioSource source, ISoundDevice device, int sound, float volume, bool loop)
{
    private readonly int handle = device.Play(sound, Loudness(source, volume), loop);
    private float heard = Loudness(source, volume);

    public AudioSource Source => source;

    public bool IsPlaying => device.IsPlaying(handle);

    public float Time
    {
        get => device.Time(handle);
        set => device.Seek(handle, value);
    }

    public void Stop() => device.Stop(handle);

    /// <summary>Follows mixer, source and listener.</summary>
    public void Adjust()
    {
        var loudness = Loudness(source, volume);
        if (loudness == heard)
            return;
        heard = loudness;
        device.SetVolume(handle, loudness);
    }

    private static float Loudness(AudioSource source, float volume)
    {
        var loudness = Math.Clamp(volume * source.Volume, 0, 1) * AudioMixer.GainOf(source.Group);
        if (source.Far <= 0 || AudioListener.Current is not { } listener)
            return loudness;
        var distance = Vector3.Distance(source.Transform.Position, listener.Transform.Position);
        // With Near 10 and Far 30, a distance of 20 gives half the loudness. The least divisor
        // keeps Near equal to Far from dividing by zero.
        return loudness * Math.Clamp((source.Far - distance) / Math.Max(source.Far - source.Near, 0.001f), 0, 1);
    }
}
