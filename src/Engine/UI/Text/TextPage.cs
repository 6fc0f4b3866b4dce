/*
 * Shares out one texture by cutting its height into shelves and the width of each shelf among
 * texts. Take splits an empty shelf when no used one suits, and GiveBack merges it with empty
 * neighbours, which relies on the list keeping shelves in their order on the texture.
 */
namespace Solvane.Engine;

/// <summary>A large texture with painted texts in shelves.</summary>
internal sealed class TextPage
{
    private const int Step = 4;
    private readonly List<TextShelf> shelves = [];

    public TextPage()
    {
        Texture = AtlasPage.MakeTexture();
        var white = new byte[Step * Step * 4];
        Array.Fill<byte>(white, 255);
        Painter.Display.UpdateTexture(Texture.Id, new Rect(0, 0, Step, Step), white);
        shelves.Add(new TextShelf(Step, AtlasPage.Height - Step, AtlasPage.Width));
    }

    public Texture Texture { get; }

    /// <summary>Null when there is no room.</summary>
    public (TextShelf Shelf, int X)? Take(int width, int height)
    {
        var wanted = (height + Step - 1) / Step * Step;
        foreach (var shelf in shelves)
        {
            // A used shelf may be a little too tall, but not much: for a wanted 16 it may have 16
            // to 24.
            if (!shelf.IsEmpty && shelf.Height >= wanted && shelf.Height <= wanted + (wanted / 4) + Step && shelf.Take(width) is { } x)
                return (shelf, x);
        }
        var index = shelves.FindIndex(s => s.IsEmpty && s.Height >= wanted);
        if (index < 0)
            return null;
        var taken = shelves[index];
        if (taken.Height > wanted)
            shelves.Insert(index + 1, taken.Cut(wanted));
        return (taken, taken.Take(width)!.Value);
    }

    public void GiveBack(TextShelf shelf, int x, int width)
    {
        shelf.GiveBack(x, width);
        if (!shelf.IsEmpty)
            return;
        var index = shelves.IndexOf(shelf);
        // The following shelf goes first, while index still points at this one. Merging both sides
        // keeps two empty shelves from ever lying next to each other.
        if (index + 1 < shelves.Count && shelves[index + 1].IsEmpty)
        {
            shelf.Join(shelves[index + 1]);
            shelves.RemoveAt(index + 1);
        }
        if (index > 0 && shelves[index - 1].IsEmpty)
        {
            shelves[index - 1].Join(shelf);
            shelves.RemoveAt(index);
        }
    }
}
