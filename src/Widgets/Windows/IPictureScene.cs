namespace Solvane.Widgets;

/// <summary>A scene that knows the pictures of this game.</summary>
public interface IPictureScene
{
    ResourceManager? Pictures { get; }
}
