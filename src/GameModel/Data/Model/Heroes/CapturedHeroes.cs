/*
 * Ties captured heroes to map coordinates and to a player, and reports their power. Create leaves
 * the hero list empty, so the hero has to be added afterwards.
 */
namespace Solvane.GameModel.Data;

/// <summary>The player's own hero while another player holds it.</summary>
public partial class CapturedHeroes : GameData, IPowerContributor
{
    [From("x")] public int X { get; set; }
    [From("y")] public int Y { get; set; }
    [From("player")] public long PlayerUid { get; set; }
    [From("heroes")] public readonly List<Hero> heroes = [];
    [From("_player_name")] public string? PlayerName { get; set; }
    [From("_player_icon")] public int PlayerIcon { get; set; }

    public static CapturedHeroes Create(int x, int y, long playerUid, string? playerName) =>
        new("captured_heroes", "captured_heroes") { X = x, Y = y, PlayerUid = playerUid, PlayerName = playerName };

    public Hero? GetHero() => heroes.At(0);

    /// <summary>
    /// Takes the whole list into account, whereas GetHero looks only at the first entry.
    /// </summary>
    public long GetCurrentPower() => heroes.GetCurrentPower();
}
