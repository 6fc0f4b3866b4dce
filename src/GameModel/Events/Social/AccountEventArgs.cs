/*
 * Reports the steps of linking a player with an outside account and of undoing the link.
 * AccountEventArgs holds the player, the event type and the kind of account. The derived classes
 * choose the event type themselves and add what their step brings, such as a code, an action or
 * details of the player who already has the account. A handler that is given the base class must
 * test for the derived one to read them.
 */
namespace Solvane.GameModel.Events;

public enum AccountEventType
{
    Register = 0,
    Deregister = 1,
    ExistingPlayer = 2,
    LinkSuccess = 3,
    Code = 4,
}

public class AccountEventArgs(Player? currentPlayer, AccountEventType accountEventType, SocialLinkType socialType) : EventArgs
{
    public readonly Player? currentPlayer = currentPlayer;
    public readonly AccountEventType accountEventType = accountEventType;
    public readonly SocialLinkType socialType = socialType;
}

/// <summary>The answer to a link with an outside account; another player may hold that account already.</summary>
public sealed class AccountEventRegisterArgs(
    Player? currentPlayer,
    SocialLinkType socialType,
    string? thirdPartyCode,
    bool hasExistingPlayer,
    string? playerName,
    long playerPower,
    int hqLevel,
    int playerIcon,
    ThirdPartyAction action,
    Player? existingPlayer = null) : AccountEventArgs(currentPlayer, AccountEventType.Register, socialType)
{
    public readonly ThirdPartyAction action = action;
    public readonly string? thirdPartyCode = thirdPartyCode;
    public readonly bool hasExistingPlayer = hasExistingPlayer;
    public readonly string? playerName = playerName;
    public readonly long playerPower = playerPower;
    public readonly int hqLevel = hqLevel;
    public readonly int playerIcon = playerIcon;

    /// <summary>The player who has the account, with as much as others may know of them.</summary>
    public readonly Player? existingPlayer = existingPlayer;

    /// <summary>
    /// For an answer without another player: hasExistingPlayer is false, playerName and
    /// existingPlayer are null, and the 0 in power, level and icon means that there is nothing to
    /// show.
    /// </summary>
    public AccountEventRegisterArgs(Player? currentPlayer, SocialLinkType socialType, string? thirdPartyCode, ThirdPartyAction action)
        : this(currentPlayer, socialType, thirdPartyCode, false, null, 0, 0, 0, action)
    {
    }

    /// <summary>
    /// Rests on thirdPartyCode alone; hasExistingPlayer plays no part, so both can be true at once.
    /// </summary>
    public bool IsLinked => thirdPartyCode != null;
}

public sealed class AccountEventDeregisterArgs(Player? currentPlayer, SocialLinkType socialType)
    : AccountEventArgs(currentPlayer, AccountEventType.Deregister, socialType);

public sealed class AccountEventExistingPlayerArgs(
    Player? currentPlayer,
    SocialLinkType socialType,
    string? thirdPartyCode,
    ThirdPartyAction action) : AccountEventArgs(currentPlayer, AccountEventType.ExistingPlayer, socialType)
{
    public readonly string? thirdPartyCode = thirdPartyCode;
    public readonly ThirdPartyAction action = action;

    /// <summary>
    /// Gives the kind of account and the action but leaves out thirdPartyCode, so the code doesn't
    /// get into text made from this event.
    /// </summary>
    public override string ToString() => $"{nameof(AccountEventExistingPlayerArgs)} [socialType={socialType}, action={action}]";
}

/// <summary>The code of a sign-in that goes on in the browser.</summary>
public sealed class AccountEventThirdPartyCodeArgs(
    Player? currentPlayer,
    SocialLinkType socialType,
    string? thirdPartyCode,
    string? targetUrl) : AccountEventArgs(currentPlayer, AccountEventType.ExistingPlayer, socialType)
{
    public readonly string? thirdPartyCode = thirdPartyCode;
    public readonly string? targetUrl = targetUrl;
}
