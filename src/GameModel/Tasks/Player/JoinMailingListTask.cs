using System.Text.RegularExpressions;

namespace Solvane.GameModel.Tasks;

/// <summary>Has the maker's news sent to the player, who gets a reward for it.</summary>
public sealed class JoinMailingListTask(string? emailAddress) : BaseTask
{
    private const string AddressPattern =
        @"\A(?:[a-z0-9!#$%&'*+/=?^_`{|}~-]+(?:\.[a-z0-9!#$%&'*+/=?^_`{|}~-]+)*@(?:[a-z0-9](?:[a-z0-9-]*[a-z0-9])?\.)+[a-z0-9](?:[a-z0-9-]*[a-z0-9])?)\Z";

    /// <summary>The player is on the list and has the reward.</summary>
    public EventSlot<EventArgs?> ResultsReceived { get; } = new();

    /// <summary>The server refused, and the player may try again.</summary>
    public EventSlot<EventArgs?> FailureReceived { get; } = new();

    public static bool IsEmailValid(string? address) =>
        !string.IsNullOrEmpty(address) && Regex.IsMatch(address, AddressPattern, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

    /// <summary>The subtype of the reward; null when there is none.</summary>
    public static string? GetMailingListReward() => ServerConfigKeys.MailListReward.Value;

    public override bool Validate() => Player.GetCurrentPlayer() is { MailingList: false } && IsEmailValid(emailAddress);

    protected override bool OnExecute()
    {
        Player.GetCurrentPlayer()!.MailingList = true;
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.JoinMailingList).Add(WireWords.EmailAddress, emailAddress).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (GetMailingListReward() is { } reward)
            Player.GetCurrentPlayer()?.Controller?.GrantReward(Reward.Create(reward), RewardSource.Unknown);
        ResultsReceived.Post(null, null);
    }

    protected override void OnRequestFailed(NetCommandRequest request)
    {
        Player.GetCurrentPlayer()?.MailingList = false;
        FailureReceived.Post(null, null);
    }
}
