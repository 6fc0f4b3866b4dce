namespace Solvane.Engine;

/// <summary>A picture on the graphics card in up to three sizes. Once no sprite shows it any more, others take its room.</summary>
/// <param name="area">In pixels of the first texture.</param>
/// <param name="levels">The full size first.</param>
/// <param name="rooms">What it takes of shared pages; none for a picture with a texture of its own.</param>
internal sealed class PlacedPicture(Rect area, SpriteLevel[] levels, params (AtlasPage Page, Rect Room)[] rooms)
{
    ~PlacedPicture()
    {
        foreach (var (page, room) in rooms)
            page.GiveBack(room);
    }

    public Rect Area => area;

    public SpriteLevel[] Levels => levels;

    public bool IsShared => rooms.Length > 0;
}
