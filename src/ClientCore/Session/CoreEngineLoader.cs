namespace Solvane.ClientCore.Session;

/// <summary>
/// The first component of the first scene. It makes the game manager, keeps the client running from then on, and ends it. When its scene
/// is loaded again, a second one is created and goes at once.
/// </summary>
public abstract class CoreEngineLoader : Component
{
    private const string TimerCall = nameof(TimerLoop);
    private const float SecondsBetweenTicks = 0.5f;
    private const int LongestFarewellMs = 500;

    /// <summary>Clocks are put right by less all the time.</summary>
    private static readonly TimeSpan notableLeap = TimeSpan.FromSeconds(2);

    private static readonly SingleComponent<CoreEngineLoader> single = new();

    [Wired] protected EngineLegalConsentProvider? consentProvider;
    [Wired] protected EngineHttpHandler engineHttpHandler = null!;

    private TimeSpan clockSetAhead;
    private double lastUse;

    /// <summary>False for a second one.</summary>
    protected bool IsLive { get; private set; }

    /// <summary>The server's second up to which the game has run; right after a sleep, that in which the computer fell asleep.</summary>
    protected long LastTick { get; private set; }

    protected CoreNetworkStateHandler? NetworkStateHandler { get; set; }

    protected GameManager? Manager => GameManager.Current;

    /// <summary>Whether the program was started with this word.</summary>
    public static bool HasArgument(string argument) => Application.Arguments.Contains(argument);

    /// <summary>Makes the game manager and all that outlives sessions, and publishes it.</summary>
    protected abstract void InitGame();

    protected override void HandleCreated()
    {
        if (!single.Take(this, keepAcrossScenes: true))
            return;
        IsLive = true;
        MessageQueue.TargetIsGone = Living.TargetIsGone;
        GameClient.SetShuttingDown(false);
        InitGame();
        Repeat(TimerCall, 0, SecondsBetweenTicks);
    }

    protected override void HandleFrame()
    {
        if (IsLive)
            MessageHandler.Instance().ProcessQueue();
    }

    protected override void HandleFocus(bool focused)
    {
        if (!IsLive || Manager is not { } manager)
            return;
        if (!focused)
            manager.UntoldNews.LookAway(TimerManager.GetServerTimeSeconds());
        else if (IsPlaying(manager))
            manager.UntoldNews.LookAgain(TimerManager.GetServerTimeSeconds());
        // The server's clock may have moved on while nobody looked.
        if (focused)
            manager.GetNetworkHandler().JsonResponseHandler.TriggerTimeSync();
    }

    protected override void HandleDestroyed()
    {
        if (!IsLive || Manager is not { } manager)
            return;
        GameClient.SetShuttingDown(true);
        try
        {
            // Whoever closes the game by hand is there.
            WatchPlayer(manager);
            // If nobody is, as when the computer is shut down by itself, another device is to tell the news.
            if (manager.UntoldNews.IsUnseen)
                Tell(manager.GetNetworkHandler(), WireWords.Pause);
            SayFarewell(manager.GetNetworkHandler());
            NetworkStateHandler?.Dispose();
            ActivityManager.GetActivityManager().ClearActivity();
            manager.QuitGame();
            LanguageContext.Instance.Reset();
        }
        finally
        {
            // The program ends next, and with it all saves that are not finished.
            StoredFile.WaitForSaves();
            GameClient.SetManager(null);
        }

        FrameworkLogger.Message("Completed Teardown");
    }

    /// <summary>Sends a line to the server, if the player is signed in there.</summary>
    protected static void Tell(NetworkHandler network, string line)
    {
        if (network.ConnectionHandler.GetConnectionState() == TcpConnectionState.Ready)
            network.TcpHandler.PacketWriter.Add(new TcpPacket(line));
    }

    private void TimerLoop()
    {
        FollowClock();
        TimerManager.Instance()?.OnTick();
        LastTick = TimerManager.GetServerTimeSeconds();
        if (Manager is { } manager)
            WatchPlayer(manager);
    }

    private void WatchPlayer(GameManager manager)
    {
        if (IsPlaying(manager))
        {
            manager.UntoldNews.Watch(
                manager.GetGameSession()!.GetPlayer()!.UniqueId, LastTick, isTouched: Application.IsInFront && Input.LastUse != lastUse);
        }

        lastUse = Input.LastUse;
    }

    /// <summary>
    /// Once the session has ended, its player sees nothing more of what the game had told: they answer a box, or the next session is about
    /// to begin, and the mouse has just moved as it woke the computer.
    /// </summary>
    private static bool IsPlaying(GameManager manager) =>
        manager.GetGameSession()?.GetPlayer() != null && manager.GetNetworkHandler().ConnectionHandler.IsEnabled();

    /// <summary>A server on this computer goes along when somebody sets the clock ahead, and tells the time only in its answers.</summary>
    private void FollowClock()
    {
        TimeSpan before = clockSetAhead;
        clockSetAhead = TimerManager.GetClockSetAhead();
        if (clockSetAhead - before <= notableLeap || Manager is not { } manager || manager.GetGameSession()?.GetPlayer() == null)
            return;
        new AskTimeTask().Execute();
        // The stopwatch stands still while the computer sleeps, so a short sleep looks the same.
        manager.GetNetworkHandler().ConnectionHandler.Probe();
    }

    /// <summary>The link ends right after this, so the line must have left by then.</summary>
    private static void SayFarewell(NetworkHandler network)
    {
        if (!network.TcpHandler.IsConnected())
            return;
        var left = new ManualResetEventSlim();
        var quit = new TcpSendPacket(WireWords.Quit);
        quit.OnPacketSent += left.Set;
        quit.OnPacketFailedToSend += left.Set;
        // The server ends the link when it hears this, and that is no fault.
        network.TcpHandler.PacketReader.Cancel();
        network.TcpHandler.PacketWriter.Add(quit);
        left.Wait(LongestFarewellMs);
        quit.ClearEvents();
    }
}
