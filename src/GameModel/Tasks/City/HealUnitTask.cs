/*
 * Moves wounded stacks out of a medical bay into the city's production queue, or finishes them at
 * once for premium currency. Validate tests each stack and then the price of all together, and
 * OnExecute lets Heal pay for and move them one by one. Heal leaves each premium price in
 * unitPremiumCosts, which CreateNetCommand sends, so the command has to be built after OnExecute.
 * A failed request withdraws the units from the queue.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Heals wounded troops.</summary>
/// <param name="structure">The medical bay in which they lie.</param>
/// <param name="units">Who is healed.</param>
/// <param name="instant">Whether premium currency pays.</param>
/// <param name="timeSkip">Whether premium currency pays for missing resources alone, while the time runs.</param>
/// <param name="location">Where the player ordered it.</param>
public sealed class HealUnitTask(
    Structure? structure, List<Unit>? units, bool instant = false, ActionLocation location = ActionLocation.Hospital, bool timeSkip = false)
    : BaseTask
{
    /// <summary>
    /// Runs parallel to units by index and stays at zero unless instant is set.
    /// </summary>
    private readonly long[] unitPremiumCosts = new long[units?.Count ?? 0];

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || structure?.IsHospital() != true || units is not { Count: > 0 })
            return false;
        // Later stacks can only spend what earlier ones leave.
        var ledger = new CurrencyTransaction(player.CurrencySet);
        long total = 0;
        foreach (Unit unit in units)
        {
            // The sum so far goes into the validation as well: stacks of 30 and 20 are tested with
            // totals of 30 and 50.
            total += unit.Quantity;
            if (structure.units.GetCount(unit.subtype) < unit.Quantity)
                return false;
            if (SharedUnitUtils.ValidateProduction(structure, unit, unit.Quantity, total, instant, playSounds: true, timeSkip, ledger)
                != UnitValidationResult.Success)
                return false;
        }

        return CanPayForAll(player);
    }

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || structure!.City is not { } city
            || city.GetProductionQueue(structure.ProductionQueue) is not { } queue
            || SharedPlayerUtils.GetServiceNoErrors<ICostService>() == null)
            return false;
        for (int i = 0; i < units!.Count; i++)
            Heal(player, queue, units[i], i);
        // One event covers the whole list, which is why Heal tells InstantProduce not to fire its
        // own. With timeSkip the units are only queued, so nothing is reported as produced.
        if (instant && !timeSkip)
        {
            SharedPlayerUtils.Raise(hub => hub.InvokeUnitProductionEvent(
                new ProductionQueueEventArgs(queue, units, ProductionEventType.UnitsProduced, collected: false)));
        }

        SharedPlayerUtils.Raise(hub => hub.InvokeHospitalEvent(new HospitalEventArgs(HospitalEventType.UnitsRemoved, city)));
        return true;
    }

    protected override NetCommand CreateNetCommand()
    {
        TaskCommand command = TaskCommand.Structure(instant ? ProduceUnitTask.InstantProduceCommand : ProduceUnitTask.ProduceCommand)
            .Uid(WireWords.StructureUid, structure!.uniqueId);
        // The lists in the command are matched by position, so each pass adds subtype, quantity
        // and price of the same stack.
        for (int i = 0; i < units!.Count; i++)
        {
            command.Add(WireWords.UnitSubtypes, units[i].subtype)
                .Add(WireWords.UnitQuantities, units[i].Quantity)
                .Flag(WireWords.SkipTime, timeSkip)
                .Optional(WireWords.PremiumCosts, unitPremiumCosts[i], instant);
        }

        return command.Build();
    }

    protected override void OnRequestFailed(NetCommandRequest request) =>
        UseBoostItemTask.Withdraw(structure!.City?.GetProductionQueue(structure.ProductionQueue), units!);

    private bool CanPayForAll(Player player)
    {
        if (!instant && !timeSkip)
            return SharedUpgradeUtils.ValidateCosts(player, SharedUnitUtils.GetHealingCosts(units!), fireEvents: true);
        // One ledger runs through all stacks, so that resources which cover the first are not
        // counted again for the second. Time is part of the price only without timeSkip.
        var ledger = new CurrencyTransaction(player.CurrencySet);
        long premium = units!.Sum(unit => unit.GetPremiumCosts(ledger, hospital: true, unit.Quantity, includeTime: !timeSkip));
        return SharedUpgradeUtils.ValidatePremiumCosts(player, premium, fireEvents: true);
    }

    private void Heal(Player player, ProductionQueue queue, Unit unit, int index)
    {
        List<Cost>? price = unit.GetProductionCosts(hospital: true);
        if (instant)
        {
            // The price is stored before anything is taken, so the amount charged here is also the
            // amount the command names.
            unitPremiumCosts[index] = unit.GetPremiumCosts(hospital: true, unit.Quantity, includeTime: !timeSkip);
            SharedUpgradeUtils.TakePremium(player, unitPremiumCosts[index]);
            SharedUpgradeUtils.TakeCostsUntilEmpty(price, player, ActionType.HealUnits, location, unit, null);
        }
        else
        {
            SharedUpgradeUtils.DeductCosts(player, price, ActionType.HealUnits, location, unit, 1);
        }

        // The stack leaves the bay only after it is paid for, and then enters the queue, so it is
        // not held in both.
        structure!.RemoveUnit(unit);
        if (instant && !timeSkip)
            queue.InstantProduce(unit, fireEvent: false);
        else
            queue.Add(unit);
    }
}
