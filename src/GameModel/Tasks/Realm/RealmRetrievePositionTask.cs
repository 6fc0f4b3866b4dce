namespace Solvane.GameModel.Tasks;

/// <summary>Fetches who and what is on a tile and around it, the signed-in player included.</summary>
/// <param name="realm">The realm, as far as it is known; it tells how large it is.</param>
/// <param name="realmUid">The realm's id.</param>
/// <param name="x">The tile's column.</param>
/// <param name="y">The tile's row.</param>
public sealed class RealmRetrievePositionTask(Realm? realm, long realmUid, int x, int y) : RealmMapTask(realmUid)
{
    public override bool Validate() => base.Validate()
        && SharedRealmDefines.IsValidCoordinate(realm.GetRealmGridDimension() * SharedRealmDefines.GridSize, x, y);

    public override RealmGridData ReadGrid(JsonData? data)
    {
        RealmVectorStruct grid = SharedRealmDefines.GetGrid(x, y);
        return ReadContents(grid.x, grid.y, data.Get("contains"), "alliance");
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Realm(WireWords.Position)
        .Add(WireWords.RealmUid, RealmUid)
        .Add(WireWords.X, x)
        .Add(WireWords.Y, y)
        .Build();
}
