namespace Solvane.Game.Accounts;

public delegate void FriendPictureHandler(string userId, Texture texture);

/// <summary>One question for the pictures of all friends. Whoever asks meanwhile joins it.</summary>
public sealed class FacebookFriendPictureRequest
{
    private readonly List<FriendPictureHandler> handlers = [];

    public bool IsRequestInProgress { get; private set; }

    /// <returns>Whether this call has begun the request.</returns>
    public bool TryBeginRequest(FriendPictureHandler handler, Action friendsRequest)
    {
        handlers.Remove(handler);
        handlers.Add(handler);
        if (IsRequestInProgress)
            return false;
        IsRequestInProgress = true;
        friendsRequest();
        return true;
    }

    public void Fire(string userId, Texture texture)
    {
        foreach (FriendPictureHandler handler in handlers.ToArray())
            Guarded.Run(() => handler(userId, texture));
    }
}
