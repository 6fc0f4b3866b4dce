/*
 * Runs the music manager through the frames of a test game and checks which track plays, from what
 * position and how loud. Each test clones the manager from the "Music" resource and reads the
 * audio source beneath it. SetMusic names the new track at once, but the source follows only while
 * the game runs, so tests mostly let LoadAndFade pass before they look at it.
 */
namespace Solvane.Game.Tests.Audio;

public sealed class MusicManagerTests
{
    /// <summary>
    /// Seconds, enough for a clip to load and the fades to end.
    /// </summary>
    private const float LoadAndFade = 2.5f;

    [Fact]
    public void The_world_changes_its_music_with_each_visit_and_the_city_goes_on_where_it_was_left()
    {
        using var game = TestGame.With();
        MusicManager music = MakeMusic();
        var source = music.Object.GetInChildren<AudioSource>()!;

        music.SetMusic(MusicType.Facility);
        // The five extra seconds put the city's track well past its start. Begun anew on the
        // return, it would stand at 2.5 at most and fall below left.
        game.Run(LoadAndFade + 5);
        string? cityTrack = music.CurrentTrack;
        float left = source.Time;
        music.SetMusic(MusicType.World);
        Assert.Equal("music_world_2", music.CurrentTrack);
        game.Run(LoadAndFade);
        Assert.True(source.IsPlaying && source.Loop);

        music.SetMusic(MusicType.Facility);
        game.Run(LoadAndFade);
        Assert.Equal(cityTrack, music.CurrentTrack);
        Assert.InRange(source.Time, left, left + LoadAndFade);

        music.SetMusic(MusicType.World);
        Assert.Equal("music_world_1", music.CurrentTrack);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Who_turns_back_at_once_hears_no_music_leap_up()
    {
        using var game = TestGame.With();
        MusicManager music = MakeMusic();
        var source = music.Object.GetInChildren<AudioSource>()!;
        music.SetMusic(MusicType.Facility);
        game.Run(LoadAndFade);

        foreach (MusicType type in new[] { MusicType.World, MusicType.Facility, MusicType.World })
        {
            music.SetMusic(type);
            // Each type is held for 15 steps of 0.1, or 1.5 seconds, which is less than
            // LoadAndFade, so the next turn can come in the middle of a change.
            for (int i = 0; i < 15; i++)
            {
                float before = source.Volume;
                game.Run(0.1f);
                // The volume may move by 0.1 in a tenth of a second, so a full fade takes a second
                // or more.
                Assert.InRange(source.Volume - before, -0.1f, 0.1f);
            }
        }
    }

    [Fact]
    public void The_citys_next_piece_follows_when_one_has_ended()
    {
        using var game = TestGame.With();
        MusicManager music = MakeMusic();
        var source = music.Object.GetInChildren<AudioSource>()!;
        music.SetMusic(MusicType.Facility);
        game.Run(LoadAndFade);
        string? first = music.CurrentTrack;

        source.Time = source.Clip!.Length - 0.5f;
        game.Run(LoadAndFade);

        Assert.NotEqual(first, music.CurrentTrack);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void After_the_citys_music_was_given_up_its_last_piece_ends_in_silence()
    {
        using var game = TestGame.With();
        MusicManager music = MakeMusic();
        var source = music.Object.GetInChildren<AudioSource>()!;
        music.SetMusic(MusicType.Facility);
        game.Run(LoadAndFade);

        music.SetMusic(MusicType.None);
        // Makes the clip end within the run below, at which point no next piece may start.
        source.Time = source.Clip!.Length - 0.5f;
        game.Run(LoadAndFade);

        Assert.False(source.IsPlaying);
        Assert.Empty(game.Errors);
    }

    private static MusicManager MakeMusic() => SceneObject.Clone(Resources.Load<MusicManager>("Music")!, null);
}
