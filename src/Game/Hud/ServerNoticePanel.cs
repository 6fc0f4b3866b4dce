/*
 * Shows itself when a view is entered, if that view is a world map and the ban on attacks still
 * runs. `EnterView` decides, `Init` fills in the texts and starts the countdown, which is given
 * `Close`.
 */
namespace Solvane.Game.Hud;

/// <summary>Tells over the world map that players cannot attack each other, and until when.</summary>
[LanguageKeys]
public sealed class ServerNoticePanel : Component, IHudElement
{
    private const string Header = "pvp_disabled_header";
    private const string Content = "pvp_disabled_error";
    private const string EndsIn = "pvp_disable_param";

    [Wired] private Label header = null!;
    [Wired] private Label content = null!;

    private readonly Countdown countdown;

    /// <summary>
    /// The countdown writes into the `content` label, so the message has to be part of the format
    /// or the time would replace it.
    /// </summary>
    public ServerNoticePanel() => countdown = new Countdown(this)
    {
        Format = left => $"{LanguageContext.GetText(Content)} {LanguageContext.GetText(EndsIn, TimeUtils.GetTimeDurationText(left))}",
    };

    public void EnterView(HudState state)
    {
        long until = CoreGameSession.Current?.GetPvpDisabledTimestamp() ?? 0;
        // The `or` belongs to the pattern, so the time is checked for both views. Without a
        // session `until` is 0, which counts as over.
        bool isShown = state is HudState.WorldMap or HudState.NuclearWorldView && until > TimerManager.GetServerTimeSeconds();
        Object.SetActive(isShown);
        if (isShown)
            Init(until);
    }

    /// <param name="until">In seconds of the server.</param>
    public void Init(long until)
    {
        header.Text = LanguageContext.GetText(Header);
        countdown.Until(() => until, content, Close);
    }

    private void Close() => Object.SetActive(false);
}
