/*
 * Lists the lines of NetworkDump and measures the ping on request. Being enabled, and each answer
 * to a ping, runs Refresh, which reads the lines anew and fills the rows. PingButtonOnClick sends
 * the packet and notes the time; PongRecieved works out the delay from it and refreshes, so that
 * the ping joins the list. The copy button writes the lines of the last Refresh, not a newer
 * state.
 */
namespace Solvane.Game.Settings;

/// <summary>Shows how the link to the server does, and copies it for our support team.</summary>
public sealed class NetworkDebugPanel : SolvaneContentPanel
{
    private const float SecondsBetweenPings = 5;

    [Wired] private UIRect scrollView = null!;
    [Wired] private NetworkDebugRow rowTemplate = null!;
    [Wired] private Button copyButton = null!;
    [Wired] private Label clipboardTextPreview = null!;

    private readonly RowList<NetworkDebugRow, (string Name, string Value)> rows = new();
    private List<(string Name, string Value)> lines = [];
    private string? cachedPing;
    private double startTime;
    private double rateLimitTime;

    /// <summary>
    /// Null without a game or when the filter for pings is of another type; the event is then left
    /// alone.
    /// </summary>
    private static PingTcpPacketFilter? Pings =>
        GameManager.Current?.GetNetworkHandler().TcpHandler.PacketHandler.GetPacketFilter(TcpPacketType.Ping) as PingTcpPacketFilter;

    public static void Open()
    {
        if (GlobalWindowFactory.Instance is { } frames)
            ActivityManager.Show(frames.GetHelpWindow(frames.Content<NetworkDebugPanel>()), PanelType.Popup, true);
    }

    protected override void SetHeader() => GetWindow()?.SetHeaderText("Conectivity Panel", false);

    protected override void HandleEnabled()
    {
        Pings?.PacketReceived += PongRecieved;
        copyButton.Interactable = true;
        clipboardTextPreview.Text = "";
        Refresh();
    }

    protected override void HandleDisabled() => Pings?.PacketReceived -= PongRecieved;

    private void Refresh()
    {
        if (GameManager.Current is not { } manager)
            return;
        lines = NetworkDump.Read(manager, cachedPing);
        // Times that read as never are left out of the rows only; they stay in lines and so are
        // copied.
        rows.Fill(scrollView, rowTemplate, lines.Where(line => line.Value != NetworkDump.Never),
            (row, line) => row.Init(line.Name, line.Value));
    }

    private void CopyButtonOnClick()
    {
        // Stays off until the panel is enabled again.
        copyButton.Interactable = false;
        Application.Clipboard = NetworkDump.Write(lines);
        clipboardTextPreview.Text = "Copied to clipboard";
    }

    private void PingButtonOnClick()
    {
        // Clicks within five seconds of the last ping do nothing: after one sent at 100, the next
        // can go from 105.
        if (Clock.RealTime < rateLimitTime || GameManager.Current is not { } manager)
            return;
        manager.GetNetworkHandler().TcpHandler.PacketWriter.Add(new TcpPacket(LinkWords.Ping));
        startTime = Clock.RealTime;
        rateLimitTime = startTime + SecondsBetweenPings;
    }

    private void PongRecieved(object? sender, EventArgs args)
    {
        // The server asks, too.
        if (args is not PingEventArgs { Ping: false })
            return;
        // RealTime counts in seconds, so 12.000 to 12.084 gives 84ms.
        cachedPing = $"{Math.Round((Clock.RealTime - startTime) * 1000)}ms";
        clipboardTextPreview.Text = "Ping: " + cachedPing;
        Refresh();
    }
}
