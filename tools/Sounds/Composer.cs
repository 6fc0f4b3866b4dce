/*
 * Turns a recipe's chords and loudness lines into a finished stereo recording. The constructor
 * reads the lines and reserves the length; Play then goes through all chords once per round, and
 * PlayChord hands each to the instruments that are heard in that round. Every tone ends in Add,
 * which mixes it into both channels. Echo and ending come last, when all tones are in. Play is
 * meant to be called once, since it adds to the one recording and uses up the random numbers.
 */
namespace Solvane.Sounds;

/// <summary>
/// Plays a piece from its chords. Each instrument has a line with its loudness, 0 to 9, in each round through the chords, so that a
/// piece grows and calms down again.
/// </summary>
public sealed class Composer
{
    private const int Beats = 8;
    private const float RoomSize = 0.86f;
    private const float Tail = 6;

    private readonly Recipe recipe;
    /// <summary>
    /// One seeded source serves rests, timing and tone seeds, so a recipe sounds the same each
    /// time. An additional draw anywhere changes all that follows.
    /// </summary>
    private readonly Random chance;
    private readonly List<float[]> chords = [];
    private readonly Dictionary<string, string[]> parts = [];
    private readonly float beat;
    private readonly int rounds;
    private readonly Recording sound;

    public Composer(Recipe recipe)
    {
        this.recipe = recipe;
        chance = new Random((int)recipe.Number("seed", 1));
        beat = 60 / recipe.Number("tempo", 66);
        foreach (var line in recipe.Lines)
        {
            if (line.Words[0] == "chord")
                chords.Add(
                    [.. line.Words[1..].Select(note => Pitch.Of(note) ?? throw new RecipeException($"{line.Place}: {note} is no note."))]);
            else
                parts[line.Words[0]] = line.Words[1..];
        }

        // The longest part decides the number of rounds. At tempo 66 a chord lasts 8 * 60 / 66 =
        // 7.27 seconds, so four chords in two rounds take 58.2 seconds, and 6 more let the last
        // tones die away.
        rounds = parts.Values.Max(part => part.Length);
        sound = new Recording(2, Recording.Samples((rounds * chords.Count * Beats * beat) + Tail));
    }

    public Recording Play()
    {
        for (var round = 0; round < rounds; round++)
        {
            for (var chord = 0; chord < chords.Count; chord++)
                PlayChord(chords[chord], ((round * chords.Count) + chord) * Beats * beat, round);
        }

        // The room is added before the ending, so that its echo is wrapped or faded together with
        // the tones.
        Room.AddTo(sound, 0.9f, RoomSize);
        return recipe.Number("loop", 0) > 0 ? sound.Wrap(sound.Length - Recording.Samples(Tail)) : End(sound);
    }

    // Pieces that others follow begin and end in silence.
    private static Recording End(Recording sound)
    {
        var fade = Recording.Samples(Tail / 2);
        foreach (var samples in sound.Channels)
        {
            // Counts from the end backwards: the very last sample becomes 0, and the one three
            // seconds earlier is nearly untouched.
            for (var i = 0; i < fade; i++)
                samples[^(i + 1)] *= i / (float)fade;
        }

        return sound;
    }

    /// <summary>
    /// The first note of a chord is its bass; pad, pluck and bell use only those after it, and the
    /// pluck pattern needs at least one of them.
    /// </summary>
    private void PlayChord(float[] notes, float start, int round)
    {
        var length = Beats * beat;
        if (Loudness("pad", round) is > 0 and var pad)
            PlayPad(notes, start, length, pad);
        if (Loudness("bass", round) is > 0 and var bass)
        {
            // Small loudspeakers have no ground tone; they let it be heard through its octave.
            Add(new Tone("sine", Steady(notes[0])) { Seconds = length, Attack = 0.15f,
                Release = 0.8f, Fading = 1.2f, Gain = bass * 0.2f }, start, 0.5f);
            Add(new Tone("pluck", Steady(notes[0] * 2)) { Seconds = length * 0.6f,
                Attack = 0.05f, Release = 0.5f, Fading = 3, Gain = bass * 0.3f }, start, 0.5f);
        }

        if (Loudness("pluck", round) is > 0 and var pluck)
            PlayPattern(notes, start, pluck);
        if (Loudness("bell", round) is > 0 and var bell)
            PlayMelody(notes, start, bell);
        if (Loudness("beat", round) is > 0 and var drum)
            PlayBeat(start, drum);
    }

    private void PlayPad(float[] notes, float start, float length, float gain)
    {
        for (var i = 1; i < notes.Length; i++)
        {
            var place = i / (float)notes.Length;
            // Two saws a quarter of a percent below and above the note, one to each side, make it
            // wide. The clamp keeps outer notes from sitting in one channel alone.
            foreach (var (detune, side) in new[] { (0.9975f, -0.25f), (1.0025f, 0.25f) })
            {
                Add(
                    new Tone("saw", Steady(notes[i] * detune))
                    {
                        Seconds = length + 2.5f, Attack = 2.2f, Release = 2.5f, Fading = 0, Gain = gain * 0.07f, Low = new Slide(700, 1900),
                    },
                    start,
                    Math.Clamp(place + side, 0.1f, 0.9f));
            }
        }
    }

    // Up and down the chord in half beats, with a rest now and then; each note comes back quieter from the other side.
    private void PlayPattern(float[] notes, float start, float gain)
    {
        for (var step = 0; step < Beats * 2; step++)
        {
            if (chance.NextSingle() < 0.3f)
                continue;
            // With four notes the turn runs from 0 to 5 and picks notes 1, 2, 3, 3, 2, 1: the top
            // and the bottom sound twice.
            var turn = step % ((notes.Length - 1) * 2);
            var note = notes[1 + (turn < notes.Length - 1 ? turn : ((notes.Length - 1) * 2) - 1 - turn)];
            var time = start + (step * beat / 2) + (chance.NextSingle() * 0.012f);
            // The seventh of each eight steps is played an octave higher.
            var tone = new Tone("pluck", Steady(note * (step % 8 == 6 ? 2 : 1))) { Seconds = 1.1f,
                Gain = gain * (0.2f + (chance.NextSingle() * 0.08f)), Fading = 5 };
            Add(tone, time, 0.3f);
            Add(tone with { Gain = tone.Gain * 0.4f }, time + (beat * 0.75f), 0.75f);
            Add(tone with { Gain = tone.Gain * 0.18f }, time + (beat * 1.5f), 0.25f);
        }
    }

    private void PlayMelody(float[] notes, float start, float gain)
    {
        // The places are beats within the chord. Each is left out four times in ten, so the melody
        // differs from round to round.
        foreach (var at in new[] { 0f, 3, 4.5f, 6 })
        {
            if (chance.NextSingle() < 0.4f)
                continue;
            var note = notes[chance.Next(1, notes.Length)] * 2;
            Add(new Tone("bell", Steady(note)) { Seconds = 3.2f, Attack = 0.01f, Gain = gain * 0.16f, Fading = 5 }, start + (at * beat),
                0.35f + (chance.NextSingle() * 0.3f));
        }
    }

    private void PlayBeat(float start, float gain)
    {
        for (var i = 0; i < Beats; i++)
        {
            var time = start + (i * beat);
            // Low drum on beats 0, 4 and 5, a noise stroke on 2 and 6, and a short, high one
            // halfway after each beat.
            if (i % 4 == 0 || i == 5)
                Add(new Tone("sine", new Slide(110, 46)) { Seconds = 0.35f, Gain = gain * 0.4f, Fading = 5 }, time, 0.5f);
            if (i % 4 == 2)
                Add(new Tone("noise", default) { Seconds = 0.16f, Gain = gain * 0.22f,
                    Fading = 6, Band = new Slide(1500, 1100) }, time, 0.55f);
            Add(new Tone("noise", default) { Seconds = 0.05f, Gain = gain * 0.08f, Fading = 6, Band = new Slide(7000, 7000) },
                time + (beat / 2), 0.65f);
        }
    }

    private static Slide Steady(float hertz) => new(hertz, hertz);

    /// <summary>
    /// A level is the first character of its word, so "9" gives 1 and "3" gives 0.33. A part that
    /// is missing or has ended is silent.
    /// </summary>
    private float Loudness(string part, int round) =>
        parts.TryGetValue(part, out var levels) && round < levels.Length ? (levels[round][0] - '0') / 9f : 0;

    /// <summary>
    /// Side runs from 0, left, to 1, right. The roots keep the power the same wherever a tone
    /// stands: in the middle each channel gets 0.71 of the gain.
    /// </summary>
    private void Add(Tone tone, float start, float side)
    {
        // Both channels share the seed, so that a noise is the same on both sides and is heard
        // from one place.
        var seed = chance.Next();
        var at = Recording.Samples(start);
        (tone with { Gain = tone.Gain * MathF.Sqrt(1 - side) }).AddTo(sound.Channels[0], at, seed);
        (tone with { Gain = tone.Gain * MathF.Sqrt(side) }).AddTo(sound.Channels[1], at, seed);
    }
}
