/*
 * Checks how the sound manager treats stored settings, a second copy of itself, bursts of one
 * sound and spoken reminders. Make clones it from the "Sounds" resource once a game or city stage
 * is open. The results are read from the mixer levels, from the sounds that were played and from
 * the colours of a building's pin.
 */
using Solvane.Game.Tests.CityScene;

namespace Solvane.Game.Tests.Audio;

public sealed class SoundManagerTests
{
    [Fact]
    public void After_an_advert_all_is_as_the_player_left_it()
    {
        using var game = TestGame.With();
        // Stored before the manager is made, so it has to pick the settings up by itself.
        StoredSettings.SoundFXVolume.Value = 0.8f;
        StoredSettings.VoiceOverPaVolume.Value = 1;
        StoredSettings.WorldSoundFXEnabled.Value = false;
        SoundManager sounds = Make();
        Assert.Equal(0.8f, sounds.WorldVolume);
        // Levels are in decibels: 0 leaves a group as it is, -80 silences it. Only the world group
        // is off here.
        Assert.Equal((0, -80, 0), Mixer());

        SoundUtils.ToggleGameAudio(false);
        Assert.Equal((-80, -80, -80), Mixer());
        Assert.False(SoundManager.ShouldPlayVoiceOverPA());

        SoundUtils.ToggleGameAudio(true);
        // The world group stays at -80, because the player had turned it off before the advert.
        Assert.Equal((0, -80, 0), Mixer());
        Assert.Equal((0.8f, 0.5f), (sounds.Volume, sounds.WorldVolume));
    }

    [Fact]
    public void A_second_one_goes_away_and_leaves_the_first_alone()
    {
        using var game = TestGame.With();
        SoundManager first = Make();

        SoundManager second = Make();
        // The second one is gone only after a frame has passed.
        game.Step();

        Assert.True(second.IsGone());
        Assert.Same(first, SoundManager.instance);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void What_happens_many_times_at_once_is_heard_once()
    {
        using var game = TestGame.With();
        SoundManager sounds = Make();
        // All 40 calls fall into one frame and count as one sound; after the next step it may be
        // heard again.
        for (int i = 0; i < 40; i++)
            sounds.PlayCollectRewardSFX();
        Assert.Equal(["ui_collect_reward"], game.Sounds);

        game.Step();
        sounds.PlayCollectRewardSFX();
        Assert.Equal(2, game.Sounds.Count());
    }

    [Theory]
    [InlineData(StructureType.ResearchLab, "ResearchLabPanel", "vo_pa_research_lab")]
    [InlineData(StructureType.CommandPost, "HeroWorldPanel", "vo_pa_command_post")]
    [InlineData(StructureType.SatelliteUplink, "DroneWorldPanel", "vo_pa_satellite_uplink")]
    public void A_building_that_could_be_put_to_use_is_spoken_of_while_its_pin_flashes(StructureType type, string panel, string line)
    {
        using var stage = new CityStage();
        Make().PlayReminder(type);
        stage.Host.Run(0.3f);

        Assert.Contains(line, stage.Host.Platform.Sound.Playing);
        foreach (string part in new[] { "pin", "icon" })
            Assert.True(stage.Host.Find($"{panel}/{part}").Get<Image>()!.Colour.G < 0.2f);
        stage.Host.Run(2.4f);
        Assert.Equal(Colour.White, stage.Host.Find($"{panel}/icon").Get<Image>()!.Colour);
    }

    private static SoundManager Make() => SceneObject.Clone(Resources.Load<SoundManager>("Sounds")!, null);

    private static (float UI, float World, float Voice) Mixer() =>
        (AudioMixer.Get("uiSfxVolume"), AudioMixer.Get("worldSfxVolume"), AudioMixer.Get("voiceOverVolume"));
}
