namespace Solvane.GameModel.Rules;

/// <summary>The VIP points for signing in each day.</summary>
public static class VipUtils
{
    public static int GetDailyVipPointsBase() => ServerConfigKeys.DailyVipPointsStart.Value;

    public static int GetDailyVipPointsBonus() => ServerConfigKeys.DailyVipPointsIncr.Value;

    public static int GetDailyVipPointsCap() => ServerConfigKeys.DailyVipPointsCap.Value;
}
