namespace Solvane.Engine;

/// <summary>A drawing with what decides its turn: distance, sorting layer, order, creation.</summary>
internal readonly record struct SortedDrawing(IWorldDrawing Drawing, int Depth, int Layer, int Order, int Creation)
{
    // Turned parents leave tiny errors in places; without steps they would decide the order of things at one height.
    private const float StepsPerUnit = 100;

    public static SortedDrawing Of(IWorldDrawing drawing, float distance, int creation) =>
        new(drawing, (int)MathF.Round(distance * StepsPerUnit), drawing.SortingLayer, drawing.Order, creation);

    public static int Compare(SortedDrawing a, SortedDrawing b)
    {
        if (a.Depth != b.Depth)
            return b.Depth.CompareTo(a.Depth);
        if (a.Layer != b.Layer)
            return a.Layer.CompareTo(b.Layer);
        return a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Creation.CompareTo(b.Creation);
    }
}
