namespace Solvane.Widgets.Audio;

/// <summary>Plays the game's effects and spoken lines, as loud as the player wants them.</summary>
public sealed partial class SoundManager : Component
{
    public const float DefaultVolume = 0.5f;

    internal const string UIParameter = "uiSfxVolume";
    internal const string WorldParameter = "worldSfxVolume";
    internal const string VoiceParameter = "voiceOverVolume";

    private const float Silence = -80;
    private const float VoicePause = 0.2f;

    private static readonly SingleComponent<SoundManager> single = new();

    private readonly List<AudioClip> voiceQueue = [];
    private readonly List<AudioClip> storageFullVoiceQueue = [];
    private readonly HashSet<(AudioSource Source, AudioClip Clip)> begun = [];
    private readonly SoundEventListener soundEventListener = new();

    [Wired] private AudioSource uiSFXSource = null!;
    [Wired] private AudioSource voiceSource = null!;
    [Wired] private AudioSource combatSource = null!;
    [Wired] private AudioSource worldSFXSource = null!;

    private float volume = DefaultVolume;
    private float worldVolume = DefaultVolume;
    private float voiceOverVolume = DefaultVolume;
    private long begunFrame;

    /// <summary>Null before the first scene that has one.</summary>
    public static SoundManager? instance => single.Instance;

    /// <summary>Of interface effects. It counts for each effect as it begins.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            LogUtils.Log($"[Volume={value}]");
            volume = Math.Clamp(value, 0, 1);
        }
    }

    /// <summary>Of everything in the city, on the map and in battle.</summary>
    public float WorldVolume
    {
        get => worldVolume;
        set
        {
            LogUtils.Log($"[WorldVolume={value}]");
            worldVolume = Math.Clamp(value, 0, 1);
            AudioMixer.Set(WorldParameter, SoundUtils.Linear01ToDB(worldVolume));
        }
    }

    public float VoiceOverVolume
    {
        get => voiceOverVolume;
        set
        {
            LogUtils.Log($"[VoiceOverVolume={value}]");
            voiceOverVolume = Math.Clamp(value, 0, 1);
            AudioMixer.Set(VoiceParameter, SoundUtils.Linear01ToDB(voiceOverVolume));
        }
    }

    public void OnMuteUIToggle(bool muted) => AudioMixer.Set(UIParameter, muted ? Silence : 0);

    public void OnMuteWorldToggle(bool muted) => AudioMixer.Set(WorldParameter, muted ? Silence : SoundUtils.Linear01ToDB(worldVolume));

    public void OnMuteVoiceOverPAToggle(bool muted) =>
        AudioMixer.Set(VoiceParameter, muted ? Silence : SoundUtils.Linear01ToDB(voiceOverVolume));

    public void PlaySingleUISFX(AudioClip? clip) => PlayEffect(uiSFXSource, clip, volume);

    public void PlaySingleWorldSFX(AudioClip? clip) => PlayEffect(worldSFXSource, clip, volume);

    public void PlaySingleSFX(AudioClip? clip, float factor) => PlaySingleSFX(uiSFXSource, clip, factor);

    public void PlaySingleSFX(AudioSource? source, AudioClip? clip, float factor = 1) => PlayEffect(source, clip, worldVolume * factor);

    public void PlaySingleCombatSFX(AudioClip? clip, float factor = 1) => PlaySingleSFX(combatSource, clip, factor);

    /// <summary>Speaks a line after those that wait, and after a battle that is being watched. A line waits only once.</summary>
    public void PlayVoice(AudioClip? clip)
    {
        if (clip != null && !voiceQueue.Contains(clip))
            voiceQueue.Add(clip);
    }

    /// <summary>Speaks a line now, over any other.</summary>
    public void PlayVoiceImmediate(AudioClip? clip) => voiceSource.PlayOnce(clip, voiceOverVolume);

    /// <summary>Sets loudness and switches as the player left them.</summary>
    /// <param name="defaultWorldVolume">For a player who never set it; null takes the volume of the interface.</param>
    internal void ReadSettings(float? defaultWorldVolume = null)
    {
        OnMuteUIToggle(!StoredSettings.SoundFXEnabled.Value);
        Volume = StoredSettings.SoundFXVolume.Value;

        // A volume also sets its group's loudness, so the switches come after it.
        StoredSetting<float> world = StoredSettings.WorldSoundFXVolume;
        WorldVolume = world.IsStored ? world.Value : defaultWorldVolume ?? volume;
        OnMuteWorldToggle(!StoredSettings.WorldSoundFXEnabled.Value);
        VoiceOverVolume = StoredSettings.VoiceOverPaVolume.Value;
        OnMuteVoiceOverPAToggle(!StoredSettings.VoiceOverPaEnabled.Value);
    }

    protected override void HandleCreated()
    {
        if (!single.Take(this, keepAcrossScenes: true))
            return;
        ReadSettings();
        soundEventListener.Start();
        Selectable.Used += OnControlUsed;
    }

    protected override void HandleStarted() => StartRoutine(VoiceRoutine());

    // What was worth saying before the computer slept is old news.
    protected override void HandlePaused(bool paused)
    {
        if (paused)
            return;
        voiceQueue.Clear();
        storageFullVoiceQueue.Clear();
    }

    protected override void HandleDestroyed()
    {
        if (instance != null && instance != this)
            return;
        Selectable.Used -= OnControlUsed;
        soundEventListener.Stop();
    }

    private static bool IsBattleShown() => UIController.GetUIController()?.Windows.IsOpen<IBattleWindow>() == true;

    /// <summary>Copies that begin in the same frame would be heard as one sound that is far too loud.</summary>
    private void PlayEffect(AudioSource? source, AudioClip? clip, float loudness)
    {
        if (begunFrame != Clock.Frame)
            begun.Clear();
        begunFrame = Clock.Frame;
        if (source != null && clip != null && begun.Add((source, clip)))
            source.PlayOnce(clip, loudness);
    }

    private void OnControlUsed(Selectable control)
    {
        if (control.Object.Get<ButtonManager>() is { } own)
            own.OnButtonClick();
        else
            PlayButtonSFX(control is Toggle { Group: not null } ? ButtonManager.ButtonType.Tab : ButtonManager.ButtonType.Button);
    }

    private IEnumerator<Wait> VoiceRoutine()
    {
        while (true)
        {
            if (voiceQueue.Count > 0 && !IsBattleShown())
            {
                AudioClip line = voiceQueue[0];
                voiceQueue.RemoveAt(0);
                PlayVoiceImmediate(line);
                yield return Wait.Seconds(line.Length);
            }

            yield return Wait.Seconds(VoicePause);
        }
    }
}
