/*
 * Plays background music through a single audio source, chosen by the kind of place the player is
 * in. SetMusic saves where the old music stood, picks a list, index and start time, and calls
 * LoadMusic, which replaces the running routines with a new LoadRoutine. That one waits for the
 * clip, fades the old piece out, swaps clips and fades in. For the city it then leaves
 * PlayNextRoutine waiting, which moves to the next piece and calls LoadMusic again.
 */
namespace Solvane.Widgets.Audio;

public enum MusicType
{
    None = 0,
    Loading = 1,
    Facility = 2,
    World = 3,
    Combat = 4,
}

/// <summary>Plays the music of the city, the world and battles, one piece at a time.</summary>
public sealed class MusicManager : Component
{
    public const float DefaultVolume = 0.5f;

    public static readonly string[] LoadingMusicResources = ["music_loading"];
    public static readonly string[] FacilityMusicResources = ["music_city_1", "music_city_2", "music_city_3", "music_city_4"];
    public static readonly string[] WorldMusicResources = ["music_world_1", "music_world_2"];
    public static readonly string[] CombatMusicResources = ["music_combat"];
    public static readonly float CrossfadeTime = 1;

    private const float PlaylistPause = 0.5f;

    private static readonly SingleComponent<MusicManager> single = new();

    [Wired] private AudioSource source = null!;
    [Wired] private MusicType startUpType;

    private string[]? currentMusicResources;
    private int currentMusicIndex;
    /// <summary>
    /// Seconds into the piece at which LoadRoutine begins it; above zero only when a city piece is
    /// resumed.
    /// </summary>
    private float currentMusicStartTime;
    private int previousWorldMusicIndex;
    private int previousFacilityMusicIndex;
    private float previousFacilityMusicTime;
    private bool doLoop;
    private bool doCrossfade;
    private float volume = DefaultVolume;

    public static MusicManager? Instance => single.Instance;

    public float Volume
    {
        get => volume;
        set
        {
            LogUtils.Log($"Music [Volume={value}]");
            volume = Math.Clamp(value, 0, 1);
            // Takes effect at once, but during a fade the next step overwrites it; LoadRoutine
            // sets the chosen volume again after fading in.
            source.Volume = volume;
        }
    }

    public MusicType CurrentType { get; private set; }

    /// <summary>The piece that plays or is about to; null before the first.</summary>
    public string? CurrentTrack => currentMusicResources?[currentMusicIndex];

    /// <summary>
    /// Reorders the given array itself and returns that same array, so a caller who needs the old
    /// order must pass a copy.
    /// </summary>
    public static string[] ShuffleArray(string[] names)
    {
        Chance.Shuffle(names);
        return names;
    }

    /// <summary>Changes to the music of another place. The city's goes on where it was left, the world's changes with each visit.</summary>
    public void SetMusic(MusicType type)
    {
        if (this.IsGone())
            return;
        // Must come before the type and index change, as it reads both to save the old place's
        // position.
        Leave();
        CurrentType = type;
        switch (type)
        {
            case MusicType.None:
                currentMusicResources = null;
                break;
            case MusicType.Loading:
                Choose(LoadingMusicResources, 0, 0, loop: true, crossfade: true);
                break;
            case MusicType.Facility:
                Choose(FacilityMusicResources, previousFacilityMusicIndex, previousFacilityMusicTime, loop: false, crossfade: true);
                break;
            case MusicType.World:
                // With two pieces and a saved index of 0, the first visit plays index 1, the next
                // (1 + 1) % 2 = 0.
                Choose(WorldMusicResources, (previousWorldMusicIndex + 1) % WorldMusicResources.Length, 0, loop: true, crossfade: true);
                break;
            case MusicType.Combat:
                Choose(CombatMusicResources, 0, 0, loop: false, crossfade: false);
                break;
        }

        if (currentMusicResources != null)
            LoadMusic();
    }

    public void Play() => LoadMusic();

    public void Stop()
    {
        // Ends PlayNextRoutine too, which would otherwise take the silence for the end of a piece
        // and start the next.
        StopRoutines();
        source.Stop();
    }

    /// <summary>Plays the present piece from where it is to begin.</summary>
    public void LoadMusic()
    {
        if (this.IsGone() || CurrentTrack == null)
            return;
        // Drops an unfinished load, fade or wait, so that two routines do not drive the one
        // source.
        StopRoutines();
        StartRoutine(LoadRoutine(Resources.LoadAsync<AudioClip>("Music/" + CurrentTrack)));
    }

    protected override void HandleCreated()
    {
        if (!single.Take(this, keepAcrossScenes: true))
            return;
        Volume = StoredSettings.MusicVolume.Value;
        // Done once, before an index is saved: a later shuffle would make the saved city index
        // point to another piece.
        ShuffleArray(FacilityMusicResources);
        previousFacilityMusicIndex = Chance.Int(0, FacilityMusicResources.Length - 1);
        GameClient.OnManagerInit(_ => SetMusic(startUpType));
    }

    private void Leave()
    {
        // If the city's piece is not yet in the source, source.Time belongs to another piece, so
        // the planned start is kept: a piece due to resume at 40 seconds still resumes at 40.
        if (CurrentType == MusicType.World)
            previousWorldMusicIndex = currentMusicIndex;
        else if (CurrentType == MusicType.Facility)
            (previousFacilityMusicIndex, previousFacilityMusicTime) = (currentMusicIndex, IsHeard() ? source.Time : currentMusicStartTime);
    }

    /// <summary>Right after a change the piece before it still fades out.</summary>
    private bool IsHeard() => source.Clip?.Name == CurrentTrack;

    private void Choose(string[] names, int index, float startTime, bool loop, bool crossfade)
    {
        (currentMusicResources, currentMusicIndex, currentMusicStartTime) = (names, index, startTime);
        (doLoop, doCrossfade) = (loop, crossfade);
    }

    private IEnumerator<Wait> LoadRoutine(LoadOperation<AudioClip> load)
    {
        while (!load.IsDone)
            yield return Wait.Seconds(0.1f);
        if (load.Result is not { } clip)
        {
            LogUtils.LogError("Failed to load music");
            yield break;
        }

        if (!StoredSettings.MusicEnabled.Value)
            yield break;
        // With one source the fades follow each other, up to a second out and a second in; if
        // nothing plays, the first ends at once.
        if (doCrossfade)
            yield return Wait.For(StartRoutine(FadeTo(0)));
        source.Stop();
        (source.Clip, source.Loop) = (clip, doLoop);
        // A start at or past the clip's end falls back to 0.
        source.Time = currentMusicStartTime < clip.Length ? currentMusicStartTime : 0;
        source.Volume = doCrossfade ? 0 : volume;
        source.Play();
        if (doCrossfade)
            yield return Wait.For(StartRoutine(FadeTo(volume)));
        // The last fade step stops short of its goal, and the volume may have been changed during
        // the fade.
        source.Volume = volume;
        // Only the city's list moves on by itself; loading and world pieces loop, and combat plays
        // once.
        if (CurrentType == MusicType.Facility)
            StartRoutine(PlayNextRoutine());
    }

    /// <summary>Begins at what is heard now: the piece before may still have been fading in.</summary>
    private IEnumerator<Wait> FadeTo(float end)
    {
        float from = source.Volume;
        for (double start = Clock.Time; source.IsPlaying && Clock.Time - start < CrossfadeTime;)
        {
            // From 0.5 to 0, a quarter of a second in, this gives 0.375.
            source.Volume = float.Lerp(from, end, (float)(Clock.Time - start) / CrossfadeTime);
            yield return Wait.Frame;
        }
    }

    private IEnumerator<Wait> PlayNextRoutine()
    {
        // Switched-off music also holds the list here, checked every half second.
        while (source.IsPlaying || !StoredSettings.MusicEnabled.Value)
            yield return Wait.Seconds(PlaylistPause);
        // The last piece may end after the city's music was given up.
        if (currentMusicResources == null)
            yield break;
        // Wraps round, so after index 3 of four comes 0.
        currentMusicIndex = (currentMusicIndex + 1) % currentMusicResources.Length;
        currentMusicStartTime = 0;
        LoadMusic();
    }
}
