namespace Solvane.GameModel.Tasks;

/// <summary>Moves the home to another tile of its realm.</summary>
/// <param name="itemSubtype">The item that pays for it.</param>
/// <param name="x">The tile's column.</param>
/// <param name="y">The tile's row.</param>
/// <param name="realmUid">The realm.</param>
/// <param name="realmSubtype">What kind of realm it is.</param>
/// <param name="validateWorldBlocking">Whether the ground itself may forbid it.</param>
public class CityTeleportTask(string itemSubtype, int x, int y, long realmUid, string? realmSubtype, bool validateWorldBlocking)
    : MoveCityTask(itemSubtype, ActionType.CityTeleport)
{
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && CanSetOut(player, itemSubtype) && AdditionalValidate(player);

    /// <summary>Whether the city may stand there.</summary>
    protected virtual bool AdditionalValidate(Player player)
    {
        if (SharedWorldMapUtils.IsTeleportDestinationValid(player, x, y, realmUid, validateWorldBlocking) != TeleportValidation.Success)
            return false;
        // Invaders of a foreign realm go wherever there is room.
        bool ignoresZones = player.IsInvader() && player.GetRealmUid() != SharedRealmUtils.GetPrimaryRealmUid(1);
        return ignoresZones || MeetsZone(player, realmSubtype, x, y);
    }

    protected override NetCommand CreateNetCommand() => CommandTo(x, y).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (Player.GetCurrentPlayer() is not { Controller: not null } player)
            return;
        TakeItems(player);
        SetOut(player, x, y, realmUid);
    }
}
