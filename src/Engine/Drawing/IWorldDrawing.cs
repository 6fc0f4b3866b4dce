namespace Solvane.Engine;

/// <summary>Something with a place in the world's drawing order.</summary>
internal interface IWorldDrawing
{
    Component Component { get; }

    int SortingLayer { get; }

    int Order { get; }

    void Draw(WorldView view);
}
