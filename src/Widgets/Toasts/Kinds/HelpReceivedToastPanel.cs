/*
 * Gathers help from allies into groups by action and target, and tells one group a turn. Init
 * works out both words and files the helper; ToastStart takes the oldest group off the list and
 * builds the text from its entries. The groups wait in the panel itself, so help that arrives
 * before a group's turn still joins it.
 */
namespace Solvane.Widgets;

/// <summary>Allies are helping the player. Those who help with the same work are told together.</summary>
public sealed class HelpReceivedToastPanel : ToastPanel
{
    private readonly TimerDescriptions descriptions = new();
    private readonly List<HelpRequestDetails> groups = [];

    public override bool CanBeLeftOut => true;

    public void Init(string? playerName, AllianceHelpRequest request)
    {
        // The names are read now, because the timer may be gone when the turn comes.
        GameTimer? timer = GetRequestTimer(request);
        string? action = timer == null ? null : descriptions.GetTimerName(timer);
        string? target = timer != null ? descriptions.GetTimerDescription(timer)
            : request.subtype == RequestItemHelpTask.ItemRequest ? LanguageContextHelper.GetItemNameFromMold(request.TargetSubtype)
            : null;
        // Null equals null here, so requests with neither a timer nor an item share one group.
        HelpRequestDetails? group = groups.Find(one => one.Action == action && one.Target == target);
        if (group == null)
            groups.Add(group = new HelpRequestDetails(action, target));
        group.Entries.Add((playerName, request));
    }

    public override void ToastStart()
    {
        // One group can take in several Init calls, so a turn may find none left; the card then
        // keeps its words.
        if (groups is not [var group, ..])
            return;
        groups.RemoveAt(0);
        string title = group.Entries is [var (playerName, _)]
            ? LanguageContext.GetText("alliance_help_received_toast_title",
                TextUtils.AddBoldTags(Label.Escape(Player.GetDisplayName(playerName) ?? "")))
            : LanguageContext.GetText("alliance_help_received_multiple_toast_title", TextUtils.AddBoldTags(group.Entries.Count.ToString()));
        // The entry with the most helpers supplies the numbers. A group gets its first entry as
        // soon as it is made, so there is one to pick.
        AllianceHelpRequest request = group.Entries.MaxBy(one => one.Request.helpers.Count).Request;
        // An item without an action counts pieces, not helpers: gifts of 2 and 3 with a limit of
        // 10 read 5/10.
        string details = group is { Action: null, Target: { } item }
            ? TextUtils.Named(item, $"{request.helpers.Sum(one => one.Quantity)}/{request.Limit}")
            : group.Action == null || group.Target == null
            ? LanguageContext.GetText("alliance_help_received_toast_complete_details", request.helpers.Count, request.Limit)
            : LanguageContext.GetText("alliance_help_received_toast_details", group.Action,
                group.Target, request.helpers.Count, request.Limit);
        Show(new ToastSpec(title, details, "icon_helpally"));
    }

    /// <summary>The work that allies were asked to help with, among all that goes on.</summary>
    private static GameTimer? GetRequestTimer(AllianceHelpRequest request) =>
        TimerManager.Instance()?.GetTimers().OfType<GameTimer>()
            .FirstOrDefault(timer => GameTimerUtils.GetBoostable(timer)?.HelpRequestId == request.Id);
}
