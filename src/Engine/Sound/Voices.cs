/*
 * Starts voices on the platform's sound device and keeps them in a list until they have ended.
 * RunFrame lets the device end finished voices first, then drops those and adjusts the rest.
 */
namespace Solvane.Engine;

/// <summary>Everything that can be heard at the moment.</summary>
internal static class Voices
{
    private static readonly List<Voice> voices = [];
    private static readonly Dictionary<AudioClip, int> sounds = [];

    public static int Count => voices.Count;

    public static Voice Play(AudioSource source, AudioClip clip, float volume, bool loop)
    {
        var device = FrameLoop.Platform.Sound;
        // A clip is loaded at its first playing, and later ones share its handle.
        if (!sounds.TryGetValue(clip, out var sound))
            sounds[clip] = sound = device.Load(clip);
        var voice = new Voice(source, device, sound, volume, loop);
        voices.Add(voice);
        return voice;
    }

    public static void StopAll(AudioSource source)
    {
        // Stopped voices stay in the list, and so in Count, until the next RunFrame.
        foreach (var voice in voices)
        {
            if (voice.Source == source)
                voice.Stop();
        }
    }

    public static void RunFrame()
    {
        FrameLoop.Platform.Sound.Update();
        // Backwards, so that removing one does not skip its neighbour.
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (voices[i].IsPlaying)
                voices[i].Adjust();
            else
                voices.RemoveAt(i);
        }
    }

    public static void Reset()
    {
        foreach (var voice in voices)
            voice.Stop();
        voices.Clear();
        sounds.Clear();
        AudioListener.Reset();
        AudioMixer.Reset();
    }
}
