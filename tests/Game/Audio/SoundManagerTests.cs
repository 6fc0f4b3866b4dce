namespace Solvane.Game.Tests.Audio;

public sealed class SoundManagerTests
{
    [Fact]
    public void After_an_advert_all_is_as_the_player_left_it()
    {
        using var game = TestGame.With();
        StoredSettings.SoundFXVolume.Value = 0.8f;
        StoredSettings.VoiceOverPaVolume.Value = 1;
        StoredSettings.WorldSoundFXEnabled.Value = false;
        SoundManager sounds = Make();
        Assert.Equal(0.8f, sounds.WorldVolume);
        Assert.Equal((0, -80, 0), Mixer());

        SoundUtils.ToggleGameAudio(false);
        Assert.Equal((-80, -80, -80), Mixer());
        Assert.False(SoundManager.ShouldPlayVoiceOverPA());

        SoundUtils.ToggleGameAudio(true);
        Assert.Equal((0, -80, 0), Mixer());
        Assert.Equal((0.8f, 0.5f), (sounds.Volume, sounds.WorldVolume));
    }

    [Fact]
    public void A_second_one_goes_away_and_leaves_the_first_alone()
    {
        using var game = TestGame.With();
        SoundManager first = Make();

        SoundManager second = Make();
        game.Step();

        Assert.True(second.IsGone());
        Assert.Same(first, SoundManager.instance);
        Assert.Empty(game.Errors);
    }

    private static SoundManager Make() => SceneObject.Clone(Resources.Load<SoundManager>("Sounds")!, null);

    private static (float UI, float World, float Voice) Mixer() =>
        (AudioMixer.Get("uiSfxVolume"), AudioMixer.Get("worldSfxVolume"), AudioMixer.Get("voiceOverVolume"));
}
