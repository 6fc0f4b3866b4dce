namespace Solvane.GameModel.Data;

/// <summary>An object on a tile of a realm.</summary>
public interface IRealmLocation : IUniqueId
{
    RealmLocationType GetLocationType();

    int GetX();

    int GetY();
}

public interface ICity : IUniqueId;
