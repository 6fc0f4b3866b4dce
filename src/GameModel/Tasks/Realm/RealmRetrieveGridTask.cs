namespace Solvane.GameModel.Tasks;

/// <summary>Fetches one grid of a realm with everyone and everything in it.</summary>
/// <param name="realm">The realm, as far as it is known; it tells how many grids there are.</param>
/// <param name="realmUid">The realm's id.</param>
/// <param name="x">The grid's column.</param>
/// <param name="y">The grid's row.</param>
public sealed class RealmRetrieveGridTask(Realm? realm, long realmUid, int x, int y) : RealmMapTask(realmUid)
{
    public override bool Validate() => base.Validate() && SharedRealmDefines.IsValidCoordinate(realm.GetRealmGridDimension(), x, y);

    public override RealmGridData ReadGrid(JsonData? data)
    {
        Player? own = Player.GetCurrentPlayer();
        RealmGridData grid = ReadContents(x, y, data.Get("contains"), "alliances");
        // The signed-in player's own cities are looked for with the player.
        grid.GetPlayers()?.RemoveAll(player => player.UniqueId == own?.UniqueId);
        if (data.Get("control") is { Kind: JsonKind.String } control)
        {
            long ownAlliance = own?.GetRealmUid() == RealmUid ? own.GetAllianceUid() : 0;
            grid.SetTerritory(new TerritoryChunk(x, y, TerritoryReader.Read((string)control!, ownAlliance)));
        }

        return grid;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Realm(WireWords.Grid)
        .Add(WireWords.RealmUid, RealmUid)
        .Add(WireWords.GridX, x)
        .Add(WireWords.GridY, y)
        .Build();
}
