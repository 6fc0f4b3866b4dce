namespace Solvane.GameModel.Tasks;

/// <summary>
/// Gives troops or defences up for a part of what they cost. The window takes them out of the city at once.
/// </summary>
public sealed class DiscardUnitTask(string unitSubtype, long discardValue) : BaseTask
{
    /// <summary>The part of their cost that the player gets back; 0 for none.</summary>
    public static double GetRefundShare(Player player, Unit unit) => player.CalculateStat(
        unit.IsDefenseUnit() ? "discard_refund_static_units_modifier" : "discard_refund_non_static_units_modifier")?.Modifier ?? 0;

    public override bool Validate() =>
        discardValue > 0 && Player.GetCurrentHome() is { } home && home.GetUnitCountByUnit(unitSubtype) >= discardValue;

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || Unit.Create(unitSubtype, player.UniqueId, discardValue) is not { } unit)
            return false;
        player.SubtractPower(unit.GetCurrentPower(), PowerChangeSource.UnitDiscard);
        if (GetRefundShare(player, unit) is not (> 0 and var share))
            return true;
        foreach (Cost cost in unit.GetProductionCosts(hospital: false) ?? [])
        {
            if (cost.IsCurrency())
                player.CurrencySet.Add(cost.TargetSubtype, GameMath.Floor(share * cost.Quantity), RewardSource.DiscardRefund);
        }

        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.Discard)
        .Add(WireWords.CityUid, Player.GetCurrentHome()!.GetUniqueId())
        .Add(WireWords.UnitSubtype, unitSubtype)
        .Add(WireWords.Quantity, discardValue)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request) => SharedPlayerUtils.Raise(hub =>
        hub.InvokeUnitEvent(new DiscardEventArgs([new UnitSelection(unitSubtype, discardValue)])));
}
