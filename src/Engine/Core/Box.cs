namespace Solvane.Engine;

/// <summary>An upright box in space: its middle, and how far it reaches from there.</summary>
internal readonly record struct Box(Vector3 Middle, Vector3 Reach)
{
    public static Box Between(Vector3 low, Vector3 high) => new((low + high) / 2, (high - low) / 2);

    /// <summary>Whether the upright rectangle around it in a picture touches another one there.</summary>
    public bool Touches(in Matrix4x4 toPicture, Vector2 low, Vector2 high)
    {
        var middle = Vector3.Transform(Middle, toPicture);
        var right = Math.Abs(Reach.X * toPicture.M11) + Math.Abs(Reach.Y * toPicture.M21) + Math.Abs(Reach.Z * toPicture.M31);
        var up = Math.Abs(Reach.X * toPicture.M12) + Math.Abs(Reach.Y * toPicture.M22) + Math.Abs(Reach.Z * toPicture.M32);
        return middle.X + right >= low.X && middle.Y + up >= low.Y && middle.X - right <= high.X && middle.Y - up <= high.Y;
    }
}
