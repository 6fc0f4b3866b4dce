namespace Solvane.Game.CityScene;

/// <summary>Something whose pictures an animation goes through: people who walk, or a structure of which a part moves.</summary>
public sealed class MovingPicture : Component
{
    /// <summary>How many pictures the structure has that this stands on.</summary>
    [Wired] private int structureSteps;

    /// <summary>Anything else names its own.</summary>
    [Wired] private Sprite?[] pictures = [];
    [Wired] private SpriteRenderer? picture;

    private float step;

    /// <summary>The picture that is shown.</summary>
    [Wired] private float Step
    {
        get => step;
        set
        {
            step = value;
            Show();
        }
    }

    protected override void HandleCreated()
    {
        if (structureSteps > 0 && Object.GetInParents<StructureInstance>() is { } model && model.GetStructure() is { } structure)
        {
            picture = model.meshRenderer;
            pictures = [.. Enumerable.Range(0, structureSteps)
                .Select(one => StructurePictures.FindStep(structure.subtype, model.ShownLevel, one))];
        }

        // Reading one in the middle of a movement would let it stumble.
        foreach (Sprite? one in pictures)
            one?.ReadAhead();
        Show();
    }

    private void Show()
    {
        int index = (int)MathF.Round(step);
        if (picture != null && index >= 0 && index < pictures.Length && pictures[index] is { } shown)
            picture.Sprite = shown;
    }
}
