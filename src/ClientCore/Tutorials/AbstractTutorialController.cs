using Solvane.GameModel.Tutorials;

namespace Solvane.ClientCore.Tutorials;

/// <summary>
/// Runs tutorials that are described by documents: one at a time, each step as a row of actions. The player's records on the
/// server say how far each of them is.
/// </summary>
public abstract partial class AbstractTutorialController : ITutorialController
{
    /// <summary>Off where steps count here only.</summary>
    public bool notifyServer = true;

    /// <summary>Tells the server of tutorials that turn out to be complete.</summary>
    public bool automaticallyFixTutorials;

    private readonly List<ClientTutorial> tutorials = [];
    private readonly Queue<ClientTutorial> activeTutorialQueue = new();
    private Player? player;
    private ClientTutorial? activeTutorial;

    /// <summary>The subtypes of the first tutorials, in their order. Those of playlists follow.</summary>
    public abstract string[] FirstPlayTutorial { get; }

    /// <summary>The subtypes of those that come later.</summary>
    public abstract string[] ExtendedTutorial { get; }

    /// <summary>The runner of the signed-in player; null where none is installed.</summary>
    public static AbstractTutorialController? GetTutorialController() =>
        Player.GetCurrentPlayer()?.Controller?.GetTutorialController() as AbstractTutorialController;

    public bool IsTutorialActive() => activeTutorial != null || activeTutorialQueue.Count > 0;

    public virtual void Attach(Player newPlayer)
    {
        player = newPlayer;
        Init();
        CoreGameSession.OnPlayerSceneInit(_ =>
        {
            if (player == newPlayer)
                StartQueuedTutorial();
        });
    }

    public virtual void Detach()
    {
        player = null;
        ClearActions();
        SetActiveTutorial(null);
    }

    /// <summary>Adds those that the player has not finished. True when there was one.</summary>
    public bool InitTutorials(string[]? subtypes)
    {
        if (subtypes == null || subtypes.Length == 0 || GameClient.Session == null)
            return false;
        bool hasAdded = false;
        foreach (string subtype in subtypes)
        {
            if (ServerConfigKeys.DisableTutorial[subtype])
            {
                LogUtils.LogWarning("Tutorial Disabled: " + subtype);
                continue;
            }

            Tutorial? record = player?.tutorials.Get(subtype);
            if (record?.IsComplete() == true)
                continue;
            ClientTutorial? tutorial = CreateClientTutorial(subtype);
            if (record != null)
                tutorial?.SetActiveStep(record.Step);
            AddTutorial(tutorial);
            hasAdded |= record == null || tutorial != null;
        }

        return hasAdded;
    }

    /// <summary>Takes up a tutorial that is to run when its time has come.</summary>
    public void AddTutorial(ClientTutorial? tutorial)
    {
        if (tutorial == null)
            return;
        AdjustTutorialStep(tutorial);
        tutorials.Add(tutorial);
    }

    /// <summary>Lines up all that can run now.</summary>
    public void QueueActiveTutorials()
    {
        foreach (ClientTutorial tutorial in tutorials.ToArray())
        {
            if (!tutorial.CheckPrerequisites() || (tutorial.IsTriggerManualOnly() && !tutorial.isFTUE))
                continue;
            if (tutorial.IsTriggerManualOnly())
                LogUtils.LogError("Tutorial is set to trigger manually but it's part of FTUE: " + tutorial.tutorialSubtype);
            if (tutorial.GetActiveTutorialStep() != null)
                QueueActiveTutorial(tutorial);
            else if (!tutorial.IsComplete())
                LogUtils.LogError($"Step is missing: {tutorial.tutorialSubtype} step: {tutorial.GetActiveStep()}");
            else if (tutorial.GetActiveStep() >= 2)
                MarkComplete(tutorial);
            tutorials.Remove(tutorial);
        }
    }

    public bool QueueActiveTutorial(ClientTutorial tutorial)
    {
        if (tutorial.IsComplete())
            return false;
        if (activeTutorialQueue.Contains(tutorial) || activeTutorial == tutorial)
        {
            LogUtils.LogError("Tutorial is already " + (activeTutorial == tutorial ? "active" : "queued"));
            return false;
        }

        if (GameClient.IsDevEnvironment())
            LogUtils.LogWarning("Tutorial Queued: " + tutorial.tutorialSubtype);
        activeTutorialQueue.Enqueue(tutorial);
        return true;
    }

    /// <summary>Begins the next in line, unless one is running.</summary>
    public bool StartQueuedTutorial()
    {
        if (activeTutorial?.IsComplete() == false)
        {
            LogUtils.LogError("Attempted to overwrite active tutorial");
            return false;
        }

        if (!activeTutorialQueue.TryDequeue(out ClientTutorial? next))
            return false;
        SetActiveTutorial(next);
        return true;
    }

    /// <summary>Lines up what can run now, and begins.</summary>
    public void MakeTutorialsActive()
    {
        QueueActiveTutorials();
        StartQueuedTutorial();
    }

    /// <summary>The first experience is behind the player.</summary>
    /// <param name="validateActiveTutorial">The running tutorial counts, too.</param>
    /// <param name="validateFtuePlaylist">All of the playlist must be finished on the server.</param>
    public virtual bool IsFTUETutorialComplete(bool validateActiveTutorial, bool validateFtuePlaylist) =>
        !(validateActiveTutorial && activeTutorial?.isFTUE == true)
        && !activeTutorialQueue.Any(tutorial => tutorial.isFTUE)
        && !tutorials.Exists(one => one.isFTUE && one.CheckPrerequisites() && !(one == activeTutorial && one.IsComplete()))
        && !(validateFtuePlaylist && GetActivePlaylist(TutorialPlaylistType.Ftue)?.IsPlaylistComplete() == false);

    /// <summary>Keeps the player to the tutorial, or lets go.</summary>
    protected abstract void ToggleTutorialUIBlocking(bool blockUI);

    /// <summary>Makes what runs a tutorial; null for one that is not told by documents.</summary>
    protected abstract ClientTutorial? CreateClientTutorial(string tutorialSubtype);

    private void Init()
    {
        PreInit();
        InitTutorials(FirstPlayTutorial);
        InitTutorials(ExtendedTutorial);
        InitTutorialPlaylists();
        QueueActiveTutorials();
        PostInit();
    }

    private bool ExecuteTask(BaseTask task) => notifyServer ? task.Execute() : task.Simulate();

    private void MarkComplete(ClientTutorial tutorial)
    {
        if (automaticallyFixTutorials && ExecuteTask(new CompleteTutorialTask(tutorial.tutorialSubtype)))
            LogUtils.LogWarning($"Marking Tutorial: {tutorial.tutorialSubtype} as complete");
    }
}
