namespace Solvane.GameModel.Data;

/// <summary>A record with how often it occurs, while lists of rewards are merged.</summary>
public sealed class FlatGameData<T>(T gameDataObject)
    where T : GameData
{
    public long quantity = 1;
    public readonly T gameDataObject = gameDataObject;

    public bool IsSameGameData(GameData other) => gameDataObject.subtype == other.subtype;
}
