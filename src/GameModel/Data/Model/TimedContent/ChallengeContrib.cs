/*
 * Keeps one player's points, position and claims in a challenge. Create copies what it needs from
 * the challenge and the player, so the end time and core level stay as they were then. AddPoints
 * and SetPosition update it afterwards, each with a time of its own.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengeContrib : GameData
{
    [From("points")] public long Points { get; set; }
    [From("points_ts")] public long PointsTime { get; set; }
    [From("position_points")] public long PositionPoints { get; set; }
    [From("core_level")] public int CoreLevel { get; set; }
    [From("point_source")] public ChallengePoint PointSource { get; set; }
    [From("challenge")] public long Challenge { get; set; }
    [From("owner")] public long Owner { get; set; }
    [From("end_ts")] public long EndTime { get; set; }
    [From("require_alliance")] public bool RequireAlliance { get; set; }
    [From("position")] public int Position { get; set; }
    [From("position_ts")] public long PositionTime { get; set; }
    [From("claimed_position")] public bool ClaimedPosition { get; set; }
    [From("claimed_tier")] public int ClaimedTier { get; set; }
    /// <summary>
    /// The list is kept by reference, so a contribution made by Create holds the very list that
    /// challenge.shopItems returned.
    /// </summary>
    [From("shop_items")] public readonly List<ChallengeShopItem> shopItems;

    /// <summary>
    /// Starts with a new empty list of shop items, where Create hands over the challenge's.
    /// </summary>
    public ChallengeContrib(string type, string subtype)
        : this(type, subtype, [])
    {
    }

    private ChallengeContrib(string type, string subtype, List<ChallengeShopItem> shopItems)
        : base(type, subtype) => this.shopItems = shopItems;

    /// <summary>A player's part in a challenge before its first point.</summary>
    public static ChallengeContrib Create(IPlayer player, Challenge challenge) =>
        new("challenge_contrib", "challenge_contrib", challenge.shopItems)
        {
            Challenge = challenge.UniqueId,
            Owner = player.GetUniqueId(),
            CoreLevel = player.GetHomeLevel(),
            PointsTime = -1,
            PointSource = challenge.PointSource,
            EndTime = challenge.EndTime,
            RequireAlliance = challenge.RequireAlliance,
            Position = -1,
            PositionTime = -1,
            ClaimedTier = -1,
        };

    /// <summary>
    /// The end second itself no longer counts: with an EndTime of 500 the last active second is
    /// 499.
    /// </summary>
    public bool IsActive() => TimerManager.GetServerTimeSeconds() < EndTime;

    /// <summary>Notes the place that was reached with so many points at a second.</summary>
    public void SetPosition(int position, long points, long time) =>
        (Position, PositionPoints, PositionTime) = (position, points, time);

    /// <summary>Nothing is added once the challenge is over.</summary>
    public void AddPoints(long points)
    {
        // Points that arrive too late are dropped without an error, and PointsTime stays as it
        // was.
        if (!IsActive())
            return;
        // The first addition also lifts PointsTime from -1 to the current second.
        Points += points;
        // What is heard late counts as of an earlier second.
        PointsTime = Math.Max(PointsTime, TimerManager.GetServerTimeSeconds());
    }
}
