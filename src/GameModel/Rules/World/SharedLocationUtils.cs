namespace Solvane.GameModel.Rules;

public static class SharedLocationUtils
{
    /// <summary>Whether the player may collect at locations of this level.</summary>
    public static bool HasValidCollectLevel(Player? player, Location? location) =>
        player != null && location != null && player.GetStatValue("collect_maximum_level") >= location.Level;
}
