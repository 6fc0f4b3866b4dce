/*
 * Holds the player's tutorial playlists and the first-experience flag in memory, and stores both
 * as one JSON object in a single player preference. Load has to come first, because it sets the
 * player without whom Save does nothing. AddPlaylist and SetFtueCompleted change only the memory,
 * so a caller must call Save afterwards to keep the change. Load adds its playlists through
 * AddPlaylist too, which keeps the list to one playlist of each type.
 */
namespace Solvane.GameModel.Tutorials;

/// <summary>
/// What the server keeps about a player's tutorials beside their records: which playlists the player has, and
/// whether the first experience is over.
/// </summary>
public sealed class SharedTutorialPreferences
{
    public const string tutorialPrefSubtype = "tutorial";

    private const string ActivePlaylists = "active_playlists";
    private const string FtueCompleted = "ftue_completed";

    private readonly List<TutorialPlaylistClient> activePlaylists = [];
    private Player? player;
    private bool ftueCompleted;
    private bool loaded;

    public static bool IsSupported() =>
        MoldManager.GetClient() != null && MoldManager.Get()?.HasMold<PreferenceMold>(tutorialPrefSubtype) == true;

    /// <summary>Reads what is stored for the player. What makes no sense counts as nothing.</summary>
    public void Load(Player? newPlayer)
    {
        if (newPlayer == null)
            return;
        player = newPlayer;
        // Cleared before the early return below, so that a player with nothing stored does not
        // keep the previous player's playlists and flag.
        activePlaylists.Clear();
        (ftueCompleted, loaded) = (false, false);
        if (!IsSupported() || player.GetPreference(tutorialPrefSubtype) is not { } preference
            || Read(preference.Value) is not { IsObject: true } stored)
            return;
        if (stored.Get(ActivePlaylists) is { IsArray: true } playlists)
        {
            // Null texts and subtypes without a playlist mold drop out singly, and the rest still
            // load. Of two stored playlists with the same type, the earlier one stays.
            foreach (string subtype in playlists.Items.Select(json => json?.GetString(warn: false)).OfType<string>())
                AddPlaylist(MoldManager.GetClient()?.FindMold<TutorialPlaylistClient>(subtype), overwrite: false);
            // An empty array counts as stored too.
            loaded = true;
        }

        if (stored.Get(FtueCompleted) is { Kind: JsonKind.Boolean } completed)
            (ftueCompleted, loaded) = (completed.GetBoolean(), true);
    }

    /// <summary>There is one playlist of each type. The first one stays, unless it is to be overwritten.</summary>
    public bool AddPlaylist(TutorialPlaylistClient? playlist, bool overwrite)
    {
        // A playlist already in the list gives false even with overwrite, since nothing changes.
        if (playlist == null || activePlaylists.Contains(playlist))
            return false;
        if (GetSavedPlaylist(playlist.GetPlaylistType()) is { } old)
        {
            if (!overwrite)
                return false;
            activePlaylists.Remove(old);
        }

        activePlaylists.Add(playlist);
        return true;
    }

    public TutorialPlaylistClient? GetSavedPlaylist(TutorialPlaylistType type) =>
        activePlaylists.Find(one => one.GetPlaylistType() == type);

    public bool HasSavedActivePlaylists(string playlistSubtype) => activePlaylists.Exists(playlist => playlist.subtype == playlistSubtype);

    public void SetFtueCompleted(bool completed) => ftueCompleted = completed;

    public bool IsFtueCompleted() => ftueCompleted;

    /// <summary>Something was stored.</summary>
    public bool IsLoaded() => loaded;

    public void Save()
    {
        if (player == null || !IsSupported())
            return;
        var stored = new JsonData
        {
            [ActivePlaylists] = JsonData.NewArray(activePlaylists.Select(playlist => (JsonData)playlist.subtype)),
            [FtueCompleted] = ftueCompleted,
        };
        new PlayerPreferenceSetTask(tutorialPrefSubtype, stored.ToJson()).Execute();
    }

    private static JsonData? Read(string value)
    {
        try
        {
            return JsonData.Parse(value);
        }
        catch (System.Text.Json.JsonException e)
        {
            // Broken JSON ends here as null, which Load treats like a missing preference instead
            // of failing.
            LogUtils.LogException(e);
            return null;
        }
    }
}
