using System.Globalization;

namespace Solvane.Game.Support;

/// <summary>Says what somebody has done wrong. The report becomes a ticket, to which the player adds what they like.</summary>
public sealed class ReportPlayerPanel : WindowPanel
{
    private const string ReportedPlayerIdKey = "reported_player_id";
    private const string ReportedMessageKey = "reported_message";
    private const string ReportedMessageTimeKey = "reported_message_time";

    [Wired] private Toggle abusiveLanguageToggle = null!;
    [Wired] private Toggle spamToggle = null!;
    [Wired] private Toggle cheatingToggle = null!;
    [Wired] private Toggle otherToggle = null!;
    [Wired] private Button reportButton = null!;

    private Player? targetPlayer;
    private IMessage? message;

    public override bool BlockInput => true;

    private bool HasReasonChecked => abusiveLanguageToggle.IsOn || spamToggle.IsOn || cheatingToggle.IsOn || otherToggle.IsOn;

    /// <param name="player">Who is reported; null when only a message is known.</param>
    /// <param name="reported">What they have written, if it is about that.</param>
    public void Init(Player? player, IMessage? reported)
    {
        (targetPlayer, message) = (player, reported);
        UpdateReportButtonState();
    }

    /// <summary>Not before it has closed: whoever comes back to it from another window goes on with the report.</summary>
    public override void OnPanelActivityRemove()
    {
        base.OnPanelActivityRemove();
        (targetPlayer, message) = (null, null);
        foreach (Toggle toggle in new[] { abusiveLanguageToggle, spamToggle, cheatingToggle, otherToggle })
            toggle.SetSilently(false);
    }

    private void OnAnyToggle(bool _) => UpdateReportButtonState();

    private void UpdateReportButtonState() =>
        ButtonUtils.ChangeButtonType(HasReasonChecked ? ButtonType.PrimaryActive : ButtonType.Disabled, reportButton);

    private void OnReportClick()
    {
        if (!HasReasonChecked)
            return;
        var (tags, data) = (GatherReasonTags(), CreateMetaData());
        ActivityManager.Back(false);
        SupportUtils.SendSupportRequest(tags, data);
    }

    private Dictionary<string, string> CreateMetaData()
    {
        var data = new Dictionary<string, string>();
        if ((targetPlayer?.UniqueId ?? message?.Sender) is { } uid)
            data[ReportedPlayerIdKey] = uid.ToString(CultureInfo.InvariantCulture);
        data[ReportedMessageKey] = message?.Content ?? "";
        data[ReportedMessageTimeKey] = message == null ? "" : DateTimeOffset.FromUnixTimeSeconds(message.SentTime)
            .ToString("D", CultureInfo.CurrentCulture)
            + " " + DateTimeOffset.FromUnixTimeSeconds(message.SentTime).ToString("t", CultureInfo.CurrentCulture);
        return data;
    }

    private List<string> GatherReasonTags()
    {
        List<string> tags = ["player_report"];
        Append(abusiveLanguageToggle, "bad_language");
        Append(spamToggle, "spam");
        Append(cheatingToggle, "cheating");
        return tags;

        void Append(Toggle toggle, string tag)
        {
            if (toggle.IsOn)
                tags.Add(tag);
        }
    }
}
