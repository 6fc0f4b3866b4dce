/*
 * Keeps the books of a sound device without an output: a loaded clip becomes a number, and a
 * playing voice is little more than its start on the clock. Position and end are worked out from
 * that start whenever they are asked for, so nothing has to count along. A voice that has run out
 * counts as ended at once, but its entry stays until Stop or Update removes it.
 */
namespace Solvane.Engine.Platform;

/// <summary>Plays nothing, but takes as long as the sound would, since voices wait for each other.</summary>
public sealed class SilentSound(IClock clock) : ISoundDevice
{
    private readonly List<AudioClip> clips = [];
    private readonly Dictionary<int, Voice> voices = [];
    private readonly List<int> finished = [];
    private int lastVoice;

    /// <summary>The names of the sounds that would be heard now.</summary>
    public IEnumerable<string> Playing => voices.Values.Where(voice => !HasEnded(voice)).Select(voice => voice.Clip.Name);

    /// <summary>The same with all that it takes to play them elsewhere.</summary>
    internal IEnumerable<(int Number, int Sound, float Volume, bool Loop)> Voices => voices.Where(one => !HasEnded(one.Value))
        .Select(one => (one.Key, clips.IndexOf(one.Value.Clip) + 1, one.Value.Volume, one.Value.Loop));

    public int Load(AudioClip clip)
    {
        clips.Add(clip);
        return clips.Count;
    }

    public int Play(int sound, float volume, bool loop)
    {
        // Sounds are numbered from 1 by their place in the list, so 0 and unknown numbers give
        // voice 0, which is none.
        if (sound < 1 || sound > clips.Count)
            return 0;
        voices[++lastVoice] = new Voice(clock.Seconds, clips[sound - 1], volume, loop);
        return lastVoice;
    }

    public float Time(int voice)
    {
        if (!voices.TryGetValue(voice, out var v))
            return 0;
        var passed = clock.Seconds - v.Start;
        // After 10 seconds a looping clip of 4 seconds stands at 2, and one that plays once stays
        // at 4. A length of 0 is kept from the remainder, which would be no number.
        return (float)(v.Loop && v.Clip.Length > 0 ? passed % v.Clip.Length : Math.Min(passed, v.Clip.Length));
    }

    public bool IsPlaying(int voice) => voices.TryGetValue(voice, out var v) && !HasEnded(v);

    public void Stop(int voice) => voices.Remove(voice);

    public void SetVolume(int voice, float volume)
    {
        if (voices.TryGetValue(voice, out var v))
            voices[voice] = v with { Volume = volume };
    }

    public void Seek(int voice, float seconds)
    {
        // Only the start moves: seeking to 3 when the clock shows 10 sets it to 7.
        if (voices.TryGetValue(voice, out var v))
            voices[voice] = v with { Start = clock.Seconds - seconds };
    }

    public void Update()
    {
        foreach (var (number, voice) in voices)
        {
            if (HasEnded(voice))
                finished.Add(number);
        }

        foreach (var number in finished)
            voices.Remove(number);
        finished.Clear();
    }

    private bool HasEnded(Voice v) => !v.Loop && clock.Seconds - v.Start >= v.Clip.Length;

    private readonly record struct Voice(double Start, AudioClip Clip, float Volume, bool Loop);
}
