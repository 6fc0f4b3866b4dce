namespace Solvane.GameModel.Data;

/// <content>The end: at home with all that is left, or on the way.</content>
public partial class March
{
    /// <summary>Everything that came back is the player's again.</summary>
    /// <param name="playSound">Whether the player hears of it.</param>
    /// <param name="skipOwnedCheck">Whether the march need not be among the player's.</param>
    public void Complete(bool playSound, bool skipOwnedCheck)
    {
        if (IsAlreadyCompleted())
            return;
        StageCompleteTime = Now;
        completed = true;
        if (IsOwnedByCurrentPlayer())
            ReturnAll(owner!, skipOwnedCheck);
        owner?.RemoveMarch(this);
        FireEvent(MarchEventType.MarchComplete, silent: !playSound);
    }

    /// <summary>Nobody comes back.</summary>
    public void Destroy()
    {
        if (IsAlreadyCompleted())
            return;
        completed = true;
        owner?.RemoveMarch(this);
        FireEvent(MarchEventType.MarchComplete, silent: false);
    }

    private bool IsAlreadyCompleted()
    {
        if (completed)
            LogUtils.LogError($"March {Id} with intent: {Intent} was already completed!");
        return completed;
    }

    private void ReturnAll(Player player, bool skipOwnedCheck)
    {
        RewardSource source = Intent == MarchIntent.Gather ? RewardSource.Gather : RewardSource.Stolen;
        foreach (Currency carried in currencies)
            player.CurrencySet.Add(carried.subtype, GetOwnShare(carried.Quantity), source);
        if (!skipOwnedCheck && !player.marches.Contains(this))
            LogUtils.LogError($"March is not added to the player, stage: {Stage}, intent: {Intent}");

        City? city = player.GetCity(StartX, StartY);
        if (city == null)
        {
            LogUtils.Log("City not found returning march to home city.");
            city = player.GetHome();
        }
        if (units.Count > 0)
        {
            if (city == null)
                LogUtils.LogError("Player had no home city, units not returned!");
            else
                city.AddUnits(units);
            if (Intent == MarchIntent.JoinRally)
                player.RemoveRalliedUnits(DestinationX, DestinationY);
        }
        if (Hero != null)
            ReturnHero(Hero, city);
    }

    /// <summary>Those who joined a rally have their part of the loot; what cannot be divided is the leader's.</summary>
    private long GetOwnShare(long quantity)
    {
        if (Intent != MarchIntent.Rally || !SharedMarchDefines.SplitRallyRewards)
            return quantity;
        int shares = GetShareCount();
        return (quantity / shares) + (quantity % shares);
    }

    private static void ReturnHero(Hero hero, City? city)
    {
        if (city == null)
        {
            LogUtils.LogError("Player had no home city, hero not returned!");
            return;
        }
        Structure? structure = city.GetPrimaryHeroStructure();
        if (structure == null)
        {
            LogUtils.LogError("City does not have a hero structure!");
            structure = city.structures.At(0);
        }
        if (structure == null)
        {
            LogUtils.LogError("Player had no structures, hero not returned!");
            return;
        }
        structure.AddHero(hero);
        SharedHeroUtils.Raise(hero, HeroEventType.Stationed);
    }
}
