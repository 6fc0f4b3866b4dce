namespace Solvane.GameModel.Data;

/// <content>The way of the batches, from the order to the troops at home.</content>
public partial class ProductionQueue
{
    /// <summary>Their time in the medical bay is over, and the server will let them go.</summary>
    private readonly List<Unit> healed = [];

    public void Start()
    {
        long now = TimerManager.GetServerTimeSeconds();
        // A server may have let the last ones go before it has heard of these, who were to be made behind them.
        if (FinishTime <= now)
            (StartTime, FinishTime, duration) = (now, now, 0);
        Raise([], ProductionEventType.Started);
    }

    /// <summary>Puts a batch behind the others.</summary>
    public void Add(Unit unit)
    {
        if (IsEmpty())
            Start();
        units.Add(unit);
        long time = CalculateProductionTime(unit);
        FinishTime += time;
        duration += time;
        if (troopTimer?.IsCompleted() == false)
            troopTimer.Adjust(FinishTime, duration);
        else
            troopTimer = new TroopTimer(this, unit, FinishTime, duration, BoostableWork.MayAskForHelp(HelpRequestAllowed, HelpRequestId));
        Raise([unit], ProductionEventType.UnitQueued);
    }

    public void End()
    {
        ClearAllianceHelpRequest();
        Raise([], ProductionEventType.Ended);
    }

    /// <summary>Goes on with what was being made when the player left.</summary>
    public void Resume()
    {
        if (IsEmpty())
            return;
        if (StartTime < 1 || FinishTime < 1)
        {
            LogUtils.LogError("Units in production queue, but queue is empty.");
            units.Clear();
            return;
        }
        if (TimerManager.GetServerTimeSeconds() >= FinishTime)
        {
            // What was finished before came with the player; what was finished while the game was loading did not.
            if (Player.GetCurrentPlayer() is { LastAccessedTime: > 0 } player && player.LastAccessedTime < FinishTime)
                ProduceAll();
            units.Clear();
            return;
        }
        bool mayAsk = BoostableWork.MayAskForHelp(HelpRequestAllowed, HelpRequestId);
        troopTimer = new TroopTimer(this, units[0], FinishTime, FinishTime - StartTime, mayAsk);
        Raise([], ProductionEventType.Resumed);
    }

    /// <summary>Makes from now on what another one does.</summary>
    public void Follow(ProductionQueue known)
    {
        if (known.HelpRequestId < 0)
            ClearAllianceHelpRequest();
        else
            HelpRequestId = known.HelpRequestId;
        if (IsEmpty() && known.IsEmpty())
            return;
        if (FinishTime == known.FinishTime
            && units.Select(one => (one.subtype, one.Quantity)).SequenceEqual(known.units.Select(one => (one.subtype, one.Quantity))))
            return;
        troopTimer?.Cancel();
        units.Clear();
        units.AddRange(known.units);
        (StartTime, FinishTime, duration) = (known.StartTime, known.FinishTime, known.duration);
        if (IsEmpty())
            End();
        else
            Resume();
    }

    /// <summary>Delivers every batch.</summary>
    public void ProduceAll()
    {
        if (Player.GetCurrentPlayer() is not { } player || player.GetHome() == null)
            return;
        if (Collection)
            collection_units.AddRange(units);
        else if (IsHospital())
            healed.AddRange(units.Select(unit => unit.Copy(unit.Quantity) ?? unit));
        else if (!IsEmpty())
            Deliver(player);
        units.Clear();
        End();
    }

    /// <summary>Those who are well again, until the server lets them go.</summary>
    public List<Unit> ListHealed() => healed.ConvertAll(unit => unit.Copy(unit.Quantity) ?? unit);

    /// <summary>
    /// The server lets healed troops go, and they count. Mostly their time is over here as well; then others who are
    /// being healed by now have to stay.
    /// </summary>
    public void Release(Player player, Unit unit)
    {
        RecordUnitProduction(player, unit, hospital: true);
        long left = unit.Quantity - healed.TakeStack(one => one.subtype == unit.subtype, unit.Quantity);
        // The troops that came first are removed first.
        units.Reverse();
        RemoveUnits(unit.subtype, left);
        units.Reverse();
    }

    /// <summary>Makes the troops at once, past all batches.</summary>
    public void InstantProduce(Unit unit, bool fireEvent)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        HandleProducedUnit(player, unit);
        RecordUnitProduction(player, unit, IsHospital());
        PowerChangeSource source = IsHospital() ? PowerChangeSource.Hospital : PowerChangeSource.UnitProduction;
        player.AddPower(unit.GetCurrentPower(), !IsHospital(), source);
        if (!fireEvent)
            return;
        Raise([unit], ProductionEventType.UnitCompleted);
        Raise([unit], ProductionEventType.UnitsProduced);
    }

    /// <summary>Brings the troops home; some of those that were healed may stay in the shelter.</summary>
    public void HandleProducedUnit(Player player, Unit unit)
    {
        if (player.GetHome() is not { } home)
            return;
        long sheltered = IsHospital() ? Shelter(player, home, unit) : 0;
        if (sheltered == 0)
            home.AddUnits(unit);
        else if (sheltered < unit.Quantity)
            home.AddUnits(unit.Copy(unit.Quantity - sheltered));
    }

    /// <summary>Counts what was made towards trials, challenges and counters.</summary>
    public static void RecordUnitProduction(Player player, Unit unit, bool hospital)
    {
        if (hospital)
        {
            player.AddTrialProgress(TrialSource.HealUnit, (int)unit.Quantity);
            return;
        }
        player.AddTrialProgress(TrialSource.TrainUnitPower, (int)unit.GetCurrentPower());
        player.AddTrialProgress(TrialSource.TrainUnits, (int)unit.Quantity, targetSubtype: unit.UnitType?.subtype);
        player.AddChallengePoints(ChallengePoint.GainPowerUnits, unit.GetCurrentPower());
        player.AdjustCounter($"{unit.UnitType?.subtype}_t{unit.Tier}_produced", unit.Quantity);
        player.AdjustCounter("units_produced", unit.Quantity);
        if (unit.IsDefenseUnit())
            player.AdjustCounter("static_units_produced", unit.Quantity);
    }

    private void Deliver(Player player)
    {
        foreach (Unit unit in units)
        {
            HandleProducedUnit(player, unit);
            RecordUnitProduction(player, unit, hospital: false);
            Raise([unit], ProductionEventType.UnitCompleted);
        }
        player.AddPower(units.GetTotalPower(), contributeToChallenge: true, PowerChangeSource.UnitProduction);
        Raise(units, ProductionEventType.UnitsProduced);
    }

    private static long Shelter(Player player, City home, Unit unit)
    {
        string? subtype = SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.GetShelterSubtype();
        if (home.GetStructureByBuildingSubtype(subtype) is not { } shelter)
            return 0;
        double share = player.GetStatValue("shelter_hospital_produced_units_modifier");
        long quantity = Math.Min(unit.Quantity, GameMath.Ceiling(share * unit.Quantity));
        if (quantity <= 0 || unit.Copy(quantity) is not { } sheltered)
            return 0;
        shelter.AddUnit(sheltered);
        return quantity;
    }

    private void Raise(IReadOnlyList<Unit> about, ProductionEventType type) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeUnitProductionEvent(new ProductionQueueEventArgs(this, about, type, collected: false)));
}
