/*
 * Mixes each line of a recipe as a tone into one channel, adds the room's echo, softens the highs,
 * then either wraps the sound into a loop or fades it out.
 */
namespace Solvane.Sounds;

/// <summary>Lays the tones of a recipe over each other.</summary>
public static class EffectMaker
{
    private const float RoomSize = 0.72f;

    public static Recording Make(Recipe recipe)
    {
        var room = recipe.Number("room", 0);
        // The latest end among the lines, plus space for the echo: at=0.5 for=0.2 with a room
        // gives 1.4 s.
        var seconds = recipe.Lines.Max(line => line.Number("at", 0) + line.Number("for", 0.2f)) + (room > 0 ? 0.7f : 0.01f);
        var sound = new Recording(1, Recording.Samples(seconds));
        for (var i = 0; i < recipe.Lines.Count; i++)
        {
            var line = recipe.Lines[i];
            Tone.Read(line).AddTo(sound.Channels[0], Recording.Samples(line.Number("at", 0)), i + 1);
        }

        Room.AddTo(sound, room, RoomSize);
        sound.Mellow();
        if (recipe.Number("loop", 0) is > 0 and var loop)
            return sound.Wrap(Recording.Samples(loop));
        // A loop has returned before this, as its end must run on into its start.
        FadeOut(sound.Channels[0], Recording.Samples(room > 0 ? 0.3f : 0.005f));
        return sound;
    }

    private static void FadeOut(float[] samples, int count)
    {
        for (var i = 0; i < count; i++)
            samples[^(i + 1)] *= i / (float)count;
    }
}
