/*
 * Decides which playlist of each type the player follows and feeds its tutorials to InitTutorials.
 * During Init, PreInit loads the stored preferences, InitTutorialPlaylists makes the choice, and
 * PostInit saves what is new once the tutorials are queued. The preferences also remember that the
 * first experience is complete, which CompleteFtue uses to announce it only once.
 */
using Solvane.GameModel.Tutorials;

namespace Solvane.ClientCore.Tutorials;

/// <content>Players keep the playlists that they began with, whatever the documents say later.</content>
public abstract partial class AbstractTutorialController
{
    /// <summary>
    /// Holds at most one playlist per type, because SetActivePlaylist removes the former one before
    /// adding.
    /// </summary>
    private readonly List<TutorialPlaylistClient> activeTutorialPlaylists = new(4);
    private SharedTutorialPreferences? sharedTutorialPreferences;

    public void SetActivePlaylist(TutorialPlaylistClient? playlist)
    {
        if (playlist == null || activeTutorialPlaylists.Contains(playlist))
            return;
        RemovePlaylist(playlist.GetPlaylistType());
        activeTutorialPlaylists.Add(playlist);
    }

    public TutorialPlaylistClient? RemovePlaylist(TutorialPlaylistType tutorialPlaylistType)
    {
        int last = activeTutorialPlaylists.FindLastIndex(playlist => playlist.GetPlaylistType() == tutorialPlaylistType);
        if (last < 0)
            return null;
        TutorialPlaylistClient removed = activeTutorialPlaylists[last];
        activeTutorialPlaylists.RemoveAt(last);
        return removed;
    }

    public TutorialPlaylistClient? GetActivePlaylist(TutorialPlaylistType tutorialPlaylistType) =>
        activeTutorialPlaylists.Find(playlist => playlist.GetPlaylistType() == tutorialPlaylistType);

    /// <summary>The subtypes of the tutorials in the playlist that this player has, or gets now; null without one.</summary>
    public string[]? GetPlaylistTutorials(IEnumerable<TutorialPlaylistClient> playlists, TutorialPlaylistType tutorialPlaylistType)
    {
        TutorialPlaylistClient? chosen = GetActivePlaylist(tutorialPlaylistType);
        // A saved playlist replaces the active one unless the preferences already contain the
        // active one. If neither exists, the first suitable document is taken below.
        if (sharedTutorialPreferences is { } stored && stored.IsLoaded()
            && !(chosen != null && stored.HasSavedActivePlaylists(chosen.subtype))
            && stored.GetSavedPlaylist(tutorialPlaylistType) is { } saved)
        {
            LogUtils.Log("Restoring saved playlist: " + saved.subtype);
            chosen = saved;
        }

        chosen ??= GetFirstPlaylistOfType(playlists, tutorialPlaylistType);
        if (chosen?.tutorials == null)
            return null;
        SetActivePlaylist(chosen);
        // Keeps the order of the playlist and leaves out entries that are null or not a
        // TutorialClient.
        return [.. chosen.tutorials.OfType<TutorialClient>().Select(tutorial => tutorial.subtype)];
    }

    /// <summary>The base document is no playlist itself.</summary>
    public static TutorialPlaylistClient? GetFirstPlaylistOfType(
        IEnumerable<TutorialPlaylistClient> playlists, TutorialPlaylistType type) =>
        playlists.FirstOrDefault(playlist => playlist.subtype != playlist.type && playlist.GetPlaylistType() == type);

    protected virtual void PreInit()
    {
        // Stays null where preferences are not supported; playlists are then chosen without them
        // and nothing is saved.
        sharedTutorialPreferences = SharedTutorialPreferences.IsSupported() ? new SharedTutorialPreferences() : null;
        sharedTutorialPreferences?.Load(player);
    }

    protected virtual void PostInit()
    {
        if (sharedTutorialPreferences is not { } stored)
            return;
        bool hasChanged = false;
        // The "|=" operator does not short-circuit, so each playlist is offered to the preferences
        // even after one has changed them. Without overwriting, what was stored earlier stays.
        foreach (TutorialPlaylistClient playlist in activeTutorialPlaylists)
            hasChanged |= stored.AddPlaylist(playlist, overwrite: false);
        // Records a first experience that was already over at the start, without the event that
        // CompleteFtue raises.
        if (!stored.IsFtueCompleted() && IsFTUETutorialComplete(validateActiveTutorial: true, validateFtuePlaylist: true))
        {
            stored.SetFtueCompleted(true);
            hasChanged = true;
        }

        if (hasChanged)
            stored.Save();
    }

    private void InitTutorialPlaylists()
    {
        if (MoldManager.GetClient()?.GetMoldsByReference<TutorialPlaylistClient>() is not { } documents)
            return;
        TutorialPlaylistClient[] playlists = [.. documents.OfType<TutorialPlaylistClient>()];
        // The first-experience playlist goes in before the extended one, so its tutorials come
        // earlier in the list from which the queue is filled.
        InitTutorials(GetPlaylistTutorials(playlists, TutorialPlaylistType.Ftue));
        InitTutorials(GetPlaylistTutorials(playlists, TutorialPlaylistType.Extended));
    }

    private void CompleteFtue()
    {
        // Without an event hub the flag stays unset, so a later call can still announce the
        // completion. Without preferences there is no flag to stop a repeat.
        if (sharedTutorialPreferences?.IsFtueCompleted() == true || SharedPlayerUtils.GetPlayerEvents() is not { } hub)
            return;
        hub.InvokeTutorialDelegate(new TutorialEventArgs(TutorialEventType.FTUECompleted));
        sharedTutorialPreferences?.SetFtueCompleted(true);
        sharedTutorialPreferences?.Save();
    }
}
