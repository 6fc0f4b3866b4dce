using System.Globalization;

namespace Solvane.Game.Developer;

/// <summary>Shows what was recorded of the link to the server, game by game, and saves it as a text.</summary>
public sealed class NetworkPanelDebug : WindowPanel
{
    /// <summary>0 for all.</summary>
    [Wired] private int maxHistoryDisplay = 50;
    [Wired] private Label networkHistoryText = null!;
    [Wired] private Label currentNetworkSessionText = null!;
    [Wired] private Button backArrow = null!;
    [Wired] private Button forwardArrow = null!;
    [Wired] private Label pauseButtonText = null!;

    private NetworkSession? currentNetworkSession;
    private MessageHistory? heard;
    private bool hasNews;

    public override bool BlockInput => false;

    public override bool DisableBlur => true;

    private static IReadOnlyList<NetworkSession> Sessions => NetworkSessionRecorder.Instance?.networkSessions ?? [];

    private int Position => currentNetworkSession == null ? -1 : Sessions.ToList().IndexOf(currentNetworkSession);

    /// <summary>The newest texts first.</summary>
    /// <param name="history">What was recorded.</param>
    /// <param name="most">How many are told; 0 for all.</param>
    public static string Describe(MessageHistory history, int most)
    {
        IEnumerable<NetworkHistoryEntry> newest = NetworkHistoryEntry.Merge(history).AsEnumerable().Reverse();
        return string.Join(Environment.NewLine, (most > 0 ? newest.Take(most) : newest).Select(entry => entry.Describe()));
    }

    /// <summary>All games from their first text to the last.</summary>
    public static string Write(IEnumerable<NetworkSession> sessions) => string.Join(
        Environment.NewLine,
        sessions.SelectMany(one => NetworkHistoryEntry.Merge(one.networkHistory.GetMessageHistory())).Select(one => one.Packet));

    /// <summary>The file of a day, such as 7_3_2025_networkhistory.txt.</summary>
    public static string FileNameOf(DateTime day) =>
        string.Create(CultureInfo.InvariantCulture, $"{day.Day}_{day.Month}_{day.Year}_networkhistory.txt");

    protected override void HandleEnabled()
    {
        SetNetworkSession(NetworkSessionRecorder.Instance?.currentSession);
        ShowPause();
    }

    protected override void HandleDisabled() => SetNetworkSession(null);

    // Many texts can come in one frame.
    protected override void HandleFrame()
    {
        if (hasNews)
            Refresh();
    }

    private void SetNetworkSession(NetworkSession? session)
    {
        currentNetworkSession = session;
        Hear(session?.networkHistory.GetMessageHistory());
        Refresh();
    }

    private void Hear(MessageHistory? history)
    {
        heard?.OnPacketReceived.Remove(OnPacket);
        heard?.OnPacketSent.Remove(OnPacket);
        heard = history;
        history?.OnPacketReceived.Add(OnPacket);
        history?.OnPacketSent.Add(OnPacket);
    }

    private void OnPacket(object? sender, EventArgs? args) => hasNews = true;

    private void Refresh()
    {
        hasNews = false;
        networkHistoryText.Text = heard == null ? "" : Label.Escape(Describe(heard, maxHistoryDisplay));
        int position = Position;
        currentNetworkSessionText.Text = currentNetworkSession == null ? ""
            : currentNetworkSession == NetworkSessionRecorder.Instance?.currentSession ? "Current Session"
            : position < 0 ? "Previous Session"
            : $"Previous Session: {Sessions.Count - 1 - position}";
        backArrow.Interactable = position > 0;
        forwardArrow.Interactable = position >= 0 && position < Sessions.Count - 1;
    }

    private void ShowPause() => pauseButtonText.Text = currentNetworkSession?.networkHistory.IsAttached() == true ? "Pause" : "Record";

    private void Pause()
    {
        if (currentNetworkSession?.networkHistory is not { } history)
            return;
        if (history.IsAttached())
            history.Detach();
        else
            history.Attach(GameManager.Instance.GetNetworkHandler());
        ShowPause();
    }

    private void BackSession() => Turn(-1);

    private void ForwardSession() => Turn(1);

    private void Turn(int step)
    {
        if (Position is var position and >= 0 && Sessions.ElementAtOrDefault(position + step) is { } session)
            SetNetworkSession(session);
        ShowPause();
    }

    private void ClearHistory()
    {
        if (currentNetworkSession is not { } session)
            return;
        session.networkHistory.Reset();
        SetNetworkSession(session);
    }

    private void SaveHistory()
    {
        var file = StoredFile.In(Application.DataFolder, FileNameOf(Clock.UtcNow.ToLocalTime()));
        file.Save(Write(Sessions), result =>
        {
            if (result != FileSaveResult.Success)
            {
                GenericToastPanel.ShowToast("Network History", $"Could not be saved: {result}", ToastStyle.Error, true);
                return;
            }

            GenericToastPanel.ShowToast("Network History Saved", "Network history saved to: " + file.Path, ToastStyle.Success, true);
            Application.OpenOwnFile(file.Path);
        });
    }
}
