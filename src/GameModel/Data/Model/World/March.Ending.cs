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

    /// <summary>
    /// What the march brings to its owner. Those who joined a rally have their part; what cannot be divided is the leader's.
    /// </summary>
    public IEnumerable<Currency> GetOwnCurrencies()
    {
        int shares = Intent == MarchIntent.Rally && SharedMarchDefines.SplitRallyRewards ? GetShareCount() : 1;
        return currencies.Select(one => Currency.Create(one.subtype, (one.Quantity / shares) + (one.Quantity % shares))).OfType<Currency>();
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
        foreach (Currency own in GetOwnCurrencies())
            player.CurrencySet.Add(own, source);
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
        }
        if (Hero != null)
            ReturnHero(Hero, city);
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
