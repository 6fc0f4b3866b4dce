namespace Solvane.Game.Settings;

public enum SoundChannel
{
    Music = 0,
    Interface = 1,
    World = 2,
    Voices = 3,
}

/// <summary>One kind of sound: whether it is heard, and how loud.</summary>
public sealed class SoundSetting : Component
{
    private static readonly Channel[] channels =
    [
        new(StoredSettings.MusicEnabled, StoredSettings.MusicVolume, () =>
            MusicManager.Instance?.Volume, volume => MusicManager.Instance?.Volume = volume, SwitchMusic),
        new(StoredSettings.SoundFXEnabled, StoredSettings.SoundFXVolume, () => SoundManager.instance?.Volume, volume =>
            SoundManager.instance?.Volume = volume, isOn => SoundManager.instance?.OnMuteUIToggle(!isOn)),
        new(StoredSettings.WorldSoundFXEnabled, StoredSettings.WorldSoundFXVolume, () => SoundManager.instance?.WorldVolume, volume =>
            SoundManager.instance?.WorldVolume = volume, isOn => SoundManager.instance?.OnMuteWorldToggle(!isOn)),
        new(StoredSettings.VoiceOverPaEnabled, StoredSettings.VoiceOverPaVolume, () => SoundManager.instance?.VoiceOverVolume, volume =>
            SoundManager.instance?.VoiceOverVolume = volume, isOn => SoundManager.instance?.OnMuteVoiceOverPAToggle(!isOn)),
    ];

    [Wired] private SoundChannel channel;
    [Wired] private Toggle toggle = null!;
    [Wired] private Slider slider = null!;
    [Wired] private Label state = null!;

    private Channel Own => channels[(int)channel];

    protected override void HandleEnabled()
    {
        slider.SetSilently(Own.GetVolume() ?? Own.Volume.Value);
        toggle.SetSilently(Own.Enabled.Value);
        Refresh();
    }

    private static void SwitchMusic(bool isOn)
    {
        if (isOn)
            MusicManager.Instance?.Play();
        else
            MusicManager.Instance?.Stop();
    }

    private void OnVolume(float volume)
    {
        Own.SetVolume(volume);
        Own.Volume.Value = volume;
        Refresh();
    }

    private void OnToggle(bool isOn)
    {
        // The music asks for it before it begins.
        Own.Enabled.Value = isOn;
        Own.Switch(isOn);
        Refresh();
    }

    private void Refresh()
    {
        state.Text = toggle.IsOn ? GeneralSettingPanel.GetSliderPercentage(slider.Value) : LanguageContext.GetText("off_text");
        slider.Interactable = toggle.IsOn;
    }

    private sealed record Channel(
        StoredSetting<bool> Enabled, StoredSetting<float> Volume, Func<float?> GetVolume, Action<float> SetVolume, Action<bool> Switch);
}
