namespace Solvane.Game.CityScene;

/// <summary>The wall around the city, in pieces. It grows with the gate.</summary>
public sealed class CityWall : Component
{
    [Wired] private SpriteRenderer pieceTemplate = null!;

    private readonly List<(string Part, SpriteRenderer Piece)> pieces = [];
    private int stage = 1;

    /// <param name="part">Which of the wall's pictures stands there.</param>
    /// <param name="place">Its middle on the ground.</param>
    public void Add(string part, Vector3 place)
    {
        SpriteRenderer piece = SceneObject.Clone(pieceTemplate, Transform);
        piece.Object.Name = part;
        piece.Transform.LocalPosition = place;
        CityHeights.Settle(piece.Transform);
        pieces.Add((part, piece));
        Show(part, piece);
    }

    /// <param name="level">The gate's; 0 while there is none.</param>
    public void Grow(int level)
    {
        stage = StructurePictures.StageOf(level);
        foreach ((string part, SpriteRenderer piece) in pieces)
            Show(part, piece);
    }

    private void Show(string part, SpriteRenderer piece) =>
        piece.Sprite = SpriteResourceUtils.GetBundleSprite($"city_wall_{part}_{stage}");
}
