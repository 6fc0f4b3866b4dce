/*
 * Holds a mission's data: its duration, category, rarity and reward, and what it asks of carriers.
 * The other part of the class works on these values.
 */
namespace Solvane.GameModel.Data;

public partial class Mission : GameData, INameable
{
    [From("name")] public string Name { get; set; } = "";
    /// <summary>
    /// Stays 0 until the mission is started, then holds the server second at which it ends.
    /// </summary>
    [From("complete_ts")] public long CompleteTime { get; set; }
    [From("duration")] public int Duration { get; set; }
    [From("category", IsFixed = true)] public MissionCategory? Category { get; set; }
    [From("rarity", IsFixed = true)] public MissionRarity? Rarity { get; set; }
    [From("reward", IsFixed = true)] public Reward? Reward { get; set; }
    [From("carrier_xp")] public int CarrierXP { get; set; }
    [From("carriers_required")] public int CarriersRequired { get; set; }
    [From("carrier_level")] public int CarrierLevel { get; set; }
    [From("carriers")] public List<AssignedCarrier> Carriers { get; } = [];
    /// <summary>
    /// Has no data key, so it is null after loading until Start or Resume creates it.
    /// </summary>
    public GameTimer? missionTimer;
    [From("carrier_race")] public Race? CarrierRace { get; set; }

    public string? GetName() => Name;
}
