namespace Solvane.Game.WorldMap;

/// <summary>The marks on the free ground around one city, which its alliance is about to win.</summary>
/// <param name="contestingController">Keeps the marks of all cities.</param>
public sealed class WorldMapContestingLayer(WorldMapContestingController contestingController)
{
    private readonly List<SimplePoolableObject> layerObjects = [];
    private City city = null!;

    public City GetCity() => city;

    /// <summary>Marks the ground as it is now; the city may have moved.</summary>
    public void SetCity(City contesting)
    {
        city = contesting;
        ShowObjects();
    }

    public void ShowObjects()
    {
        foreach (SimplePoolableObject mark in layerObjects.FindAll(
            one => !IsBeside(one.GetX(), one.GetY()) || !IsWon(one.GetX(), one.GetY())))
            RemoveObject(mark);
        foreach (RealmVectorStruct step in TileArea.SurroundingVectors)
        {
            (int x, int y) = (city.X + step.x, city.Y + step.y);
            // Another city of the alliance may have marked the tile.
            if (IsWon(x, y) && contestingController.Mark(city.Owner!, x, y) is { } mark)
                layerObjects.Add(mark);
        }
    }

    public void HideObjects()
    {
        layerObjects.ForEach(contestingController.Release);
        layerObjects.Clear();
    }

    private bool IsBeside(int x, int y) => Math.Max(Math.Abs(x - city.X), Math.Abs(y - city.Y)) == 1;

    private bool IsWon(int x, int y) =>
        contestingController.Cache is { } cache && cache.IsContestable(x, y) && !cache.IsContestedByEnemy(city.Owner!, x, y);

    private void RemoveObject(SimplePoolableObject mark)
    {
        layerObjects.Remove(mark);
        contestingController.Release(mark);
    }
}
