namespace Solvane.Packages.Ads;

/// <summary>A service that has videos for players who want a reward. It may answer from any thread.</summary>
public interface IRewardedVideos
{
    /// <summary>Raised when there is a video to watch, and when there is none any more.</summary>
    EventSlot<bool> AvailabilityChanged { get; }

    bool IsVideoAvailable { get; }

    /// <summary>Whether the player has watched enough videos for this today.</summary>
    bool IsPlacementCapped(string placement);

    /// <summary>Says who watches. May come again for another player.</summary>
    void SetViewer(VideoViewer viewer);

    /// <param name="started">Hears whether the service is there.</param>
    void Start(Action<bool>? started);

    /// <param name="placement">For what it is watched: one of <see cref="VideoPlacements"/>.</param>
    /// <param name="ended">Called once, whatever happens.</param>
    void Show(string placement, Action<VideoResult> ended);
}

public enum VideoEnd
{
    /// <summary>To the end: the player has earned the reward.</summary>
    Watched = 0,
    Cancelled = 1,
    Failed = 2,
}

/// <param name="End">How it went.</param>
/// <param name="Problem">What the service says of a failure.</param>
public sealed record VideoResult(VideoEnd End, string? Problem = null);

/// <param name="PlayerId">Whom the reward is for.</param>
/// <param name="Level">Of the headquarters.</param>
/// <param name="IsPaying">Has bought something before.</param>
/// <param name="HasConsent">Has agreed to being shown what suits them.</param>
public sealed record VideoViewer(long PlayerId, int Level, bool IsPaying, bool HasConsent);
