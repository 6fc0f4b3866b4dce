namespace Solvane.Engine;

/// <summary>Finds objects by the names in their templates, and the point where a player would touch them.</summary>
internal static class Elements
{
    /// <summary>
    /// The first active object of that name, in document order. <c>rows/removeButton</c> looks below another one,
    /// <c>removeButton[3]</c> takes the third.
    /// </summary>
    public static SceneObject? Find(string path)
    {
        SceneObject? found = null;
        var places = Scenes.All.SelectMany(s => s.Roots);
        foreach (var part in path.Split('/'))
        {
            var (name, number) = ReadPart(part);
            var matches = new List<SceneObject>();
            foreach (var place in places)
                Collect(place, name, matches);
            if (number > matches.Count)
                return null;
            found = matches[number - 1];
            places = found.Transform.Children.Select(child => child.Object);
        }

        return found;
    }

    /// <summary>Says that there is none of that name, and which one was probably meant.</summary>
    public static string TellMissing(string path)
    {
        var shown = new List<SceneObject>();
        foreach (var root in Scenes.All.SelectMany(s => s.Roots))
            Collect(root, null, shown);
        var name = ReadPart(path.Split('/')[^1]).Name;
        var near = NearName.Find(name, shown.Select(o => o.Name).Distinct());
        return near == null || near == name ? $"There is no {path}." : $"There is no {path} ({near}?).";
    }

    /// <summary>The pixel at the middle of an element, or where an object of the world stands.</summary>
    /// <exception cref="InvalidOperationException">The element cannot be touched there; the message says why.</exception>
    public static Vector2 Reach(SceneObject target)
    {
        // Signs that stand in the world are tapped as what is around them.
        if (target.Transform is not UIRect rect || target.Get<Collider>() != null)
            return ReachInWorld(target);
        UILayout.RunFrame();
        if (PointerPlace.ToPixel(rect, rect.Rect.Centre) is not { } pixel)
            throw new InvalidOperationException($"{target.Path} is on no canvas with a camera.");

        if (pixel.X < 0 || pixel.Y < 0 || pixel.X > Application.ScreenSize.X || pixel.Y > Application.ScreenSize.Y)
            throw new InvalidOperationException($"The middle of {target.Path} is out of sight, at {pixel}.");

        var hits = new List<UIHit>();
        Picking.UIHits(pixel, hits);
        if (hits.Count == 0)
            throw new InvalidOperationException($"{target.Path} takes no touches at {pixel}.");
        var hit = hits[0].Graphic.Object;
        return IsTakenBy<IPointerClick>(target, hit) ?? IsTakenBy<IPointerDown>(target, hit) ?? hit.Transform.IsWithin(rect)
            ? pixel
            : throw new InvalidOperationException($"{target.Path} is covered by {hit.Path}.");
    }

    private static Vector2 ReachInWorld(SceneObject target)
    {
        if (Camera.Main is not { } camera)
            throw new InvalidOperationException($"No camera shows {target.Path}.");
        var place = camera.WorldToViewport(target.Transform.Position);
        if (place.X is < 0 or > 1 || place.Y is < 0 or > 1)
            throw new InvalidOperationException($"{target.Path} is out of sight.");
        var hits = new List<UIHit>();
        Picking.UIHits(place * Application.ScreenSize, hits);
        return hits.Count == 0
            ? place * Application.ScreenSize
            : throw new InvalidOperationException($"{target.Path} is covered by {hits[0].Graphic.Object.Path}.");
    }

    /// <summary>Whether a touch of what lies on top goes where one of the target goes; null when the target takes none.</summary>
    private static bool? IsTakenBy<T>(SceneObject target, SceneObject hit) where T : class =>
        target.GetInParents<T>() is { } taker ? ReferenceEquals(taker, hit.GetInParents<T>()) : null;

    private static (string Name, int Number) ReadPart(string part) =>
        part.EndsWith(']') && part.IndexOf('[') is var open and > 0
        && int.TryParse(part.AsSpan(open + 1, part.Length - open - 2), out var number)
            ? (part[..open], Math.Max(1, number))
            : (part, 1);

    /// <param name="o">Where to look.</param>
    /// <param name="name">Null for all.</param>
    /// <param name="into">Takes what is found.</param>
    private static void Collect(SceneObject o, string? name, List<SceneObject> into)
    {
        if (o.IsDestroyed || !o.ActiveInHierarchy)
            return;
        if (name == null || o.Name == name)
            into.Add(o);
        foreach (var child in o.Transform.Children)
            Collect(child.Object, name, into);
    }
}
