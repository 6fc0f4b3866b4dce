/*
 * Brings a hero back from the hospital before the return time, for one of two currencies. Validate
 * checks the hero, the hospital and the funds, and OnExecute pays and revives. The currency
 * decides both how GetPrice reckons and which command goes to the server. The price depends on the
 * seconds still to wait, so it is worked out anew in each step.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Pays for the fallen hero to be back at once.</summary>
public sealed class HeroReviveTask(Hero? hero, string requiredCurrencySubtype) : BaseTask
{
    /// <summary>
    /// Fixed at construction, so OnExecute prices the wait from this value whatever has become of
    /// the hero's own return time; 0 without a hero.
    /// </summary>
    private readonly long heroReturnTime = hero?.ReturnTime ?? 0;

    public override bool Validate()
    {
        // With the server at 1000, a return time of 999 is refused and 1000 still passes. The
        // lower bound of 1 keeps out a return time of 0 whatever the clock says.
        if (Player.GetCurrentPlayer() is not { } player || hero == null
            || hero.ReturnTime < Math.Max(1, TimerManager.GetServerTimeSeconds()))
            return false;
        if (player.GetHome()?.GetHospitalContainingHero() == null)
        {
            LogUtils.LogError("Unable to revive because hero is not in hospital");
            return false;
        }

        return GetPrice(hero.ReturnTime) is { } price && player.CurrencySet.CanSubtract(requiredCurrencySubtype, price);
    }

    protected override bool OnExecute()
    {
        Player? player = Player.GetCurrentPlayer();
        if (GetPrice(heroReturnTime) is { } price)
            player?.CurrencySet.Subtract(requiredCurrencySubtype, price, RewardSource.Unknown);
        return SharedHeroUtils.Revive(player);
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(IsPremium ? WireWords.Revive : WireWords.ReviveAlliance)
        .Uid(WireWords.HeroUid, hero!.UniqueIdObject)
        .Build();

    /// <summary>
    /// Without a cost service the subtype is compared with null, which makes this false.
    /// </summary>
    private bool IsPremium => requiredCurrencySubtype == SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetPremiumCurrencySubtype();

    /// <summary>Null for a currency that revives nobody.</summary>
    private long? GetPrice(long returnTime)
    {
        // A return at 5000 with the server at 4400 leaves 600 seconds to pay for.
        long seconds = returnTime - TimerManager.GetServerTimeSeconds();
        if (IsPremium)
            return SharedCostUtils.GetTimeCost(seconds, false);
        return requiredCurrencySubtype == SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetAllianceCurrencySubtype()
            ? SharedCostUtils.GetReviveCost(seconds)
            : null;
    }
}
