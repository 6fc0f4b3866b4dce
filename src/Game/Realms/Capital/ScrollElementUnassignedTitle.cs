namespace Solvane.Game.Realms;

/// <summary>A title that nobody in the realm carries.</summary>
public sealed class ScrollElementUnassignedTitle : TitleRow
{
    public void Init(Title title) => ShowTitle(title);
}
