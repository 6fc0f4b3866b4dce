namespace Solvane.Game.CityPanels;

/// <summary>The way from the VIP level that is reached to the next one.</summary>
/// <param name="Gathered">The points since the level was reached.</param>
/// <param name="Needed">The points from this level to the next; 0 at the top.</param>
public readonly record struct VipProgress(long Gathered, long Needed)
{
    public float Share => Needed > 0 ? (float)Gathered / Needed : 1;

    public static VipProgress Of(Player player)
    {
        long reached = player.GetCurrentDisplayVipLevel()?.PointsRequired ?? 0;
        long next = player.IsAtMaxVipLevel() ? reached : player.GetVipLevelAt(player.GetDisplayVipLevel() + 1)!.PointsRequired;
        return new VipProgress(player.GetCurrentVipPoints(), next - reached);
    }
}
