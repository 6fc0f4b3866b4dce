/*
 * Reports the result of polling friends or of collecting from one friend; each sealed class fixes
 * its own event type.
 */
namespace Solvane.GameModel.Events;

public enum FriendEventType
{
    Poll = 0,
    Collect = 1,
}

public abstract class FriendEventArgs(FriendEventType eventType) : EventArgs
{
    public FriendEventType EventType { get; } = eventType;
}

public sealed class PollFriendsArgs(IReadOnlyList<Friend>? friends) : FriendEventArgs(FriendEventType.Poll)
{
    public readonly IReadOnlyList<Friend>? friends = friends;
}

/// <summary>
/// Can report a failure too, so check IsSuccess before showing anything as collected.
/// </summary>
public sealed class FriendCollectArgs(Friend friend, bool isSuccess) : FriendEventArgs(FriendEventType.Collect)
{
    public Friend Friend { get; } = friend;

    public bool IsSuccess { get; } = isSuccess;
}
