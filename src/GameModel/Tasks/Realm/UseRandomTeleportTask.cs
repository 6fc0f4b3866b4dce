/*
 * Spends a random teleport item on moving the home within its realm. The command carries no tile,
 * because the server picks it; the reply brings the column and row, and only then are the items
 * taken and the move begun.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Moves the home to a tile of its realm that the server chooses.</summary>
public sealed class UseRandomTeleportTask(City city) : MoveCityTask(ItemSubtype, ActionType.CityRandomTeleport)
{
    public const string ItemSubtype = "city_teleport_random";

    public static UseItemValidateResult Validate(string itemSubtype, int quantity)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return UseItemValidateResult.NoCurrentPlayer;
        if (player.NetworkRealm == null)
            return UseItemValidateResult.NotInRealm;
        // The first obstacle found decides the result. A player without a home is not reported as
        // teleporting, since null == true is false, and goes on to the standard item check.
        return player.GetHome()?.Teleporting == true
            ? UseItemValidateResult.AlreadyTeleporting
            : SharedItemUtils.StandardItemTaskValidate(itemSubtype, quantity);
    }

    public override bool Validate() => Validate(ItemSubtype, 1) == UseItemValidateResult.Valid;

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.Item)
        .Add(WireWords.CityUid, city.GetUniqueId())
        .Add(WireWords.ItemSubtype, ItemSubtype)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        JsonData? data = request.Answer;
        // Should either coordinate be missing, nothing is taken and the home does not set out.
        if (Player.GetCurrentPlayer() is not { Controller: not null } player
            || data.Get(WireWords.X) is not { } x || data.Get(WireWords.Y) is not { } y)
            return;
        TakeItems(player);
        SetOut(player, x.GetInt(), y.GetInt(), player.GetRealmUid());
    }
}
