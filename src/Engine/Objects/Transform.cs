namespace Solvane.Engine;

/// <summary>Place, turn and size of a scene object, and its place in the tree.</summary>
public class Transform
{
    private Vector3 localPosition;
    private Vector3 localScale = Vector3.One;
    private Vector3 localAngles;
    private Quaternion localRotation = Quaternion.Identity;
    private Matrix4x4 world;
    private bool isWorldKnown;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Transform? Parent { get; private set; }

    public ChildList Children { get; } = new();

    /// <summary>The place among the parent's children, or among the scene's roots.</summary>
    public int SiblingIndex
    {
        get => Parent?.Children.IndexOf(this) ?? Object.Scene.IndexOf(Object);
        set
        {
            if (Object.IsDestroyed)
                return;
            if (Parent == null)
                Object.Scene.Move(Object, value);
            else
                Parent.Children.Move(this, value);
            SiblingsChanged();
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    /// <summary>The place relative to the parent.</summary>
    public virtual Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;
            localPosition = value;
            Moved();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;
            localScale = value;
            Moved();
        }
    }

    /// <summary>Degrees about x, y and z, applied z first, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => localAngles;
        set
        {
            if (localAngles == value)
                return;
            localAngles = value;
            localRotation = Angles.ToRotation(value);
            Moved();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation == value)
                return;
            localRotation = value;
            localAngles = Angles.FromRotation(value);
            Moved();
        }
    }

    public Quaternion Rotation
    {
        get => Parent == null ? localRotation : Parent.Rotation * localRotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Inverse(Parent.Rotation) * value;
    }

    /// <summary>From local points to the world, for row vectors.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (isWorldKnown)
                return ref world;
            world = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
            world.Translation = LocalPosition;
            if (Parent != null)
                world *= Parent.WorldMatrix;
            isWorldKnown = true;
            return ref world;
        }
    }

    /// <summary>A point of the world in this object's own space.</summary>
    public Vector3 ToLocal(Vector3 worldPoint)
    {
        if (Matrix4x4.Invert(WorldMatrix, out var inverse))
            return Vector3.Transform(worldPoint, inverse);

        // Flattened objects have no inverse; along the flat direction any answer is right.
        var point = Parent?.ToLocal(worldPoint) ?? worldPoint;
        point = Vector3.Transform(point - LocalPosition, Quaternion.Inverse(localRotation));
        return new Vector3(Divide(point.X, localScale.X), Divide(point.Y, localScale.Y), Divide(point.Z, localScale.Z));
    }

    /// <summary>A point of this object's own space in the world.</summary>
    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    /// <param name="parent">Null for the roots of the scene.</param>
    /// <param name="keepWorld">Keeps place, turn and size in the world instead of those relative to the parent.</param>
    public void SetParent(Transform? parent, bool keepWorld = false)
    {
        if (Object.IsDestroyed || parent == Parent)
            return;
        if (parent?.IsWithin(this) == true)
        {
            ProgramLog.Error($"{Object.Path} cannot go under itself.");
            return;
        }

        var (position, rotation, size) = keepWorld ? (Position, Rotation, WorldScale()) : default;
        Place(parent);
        if (keepWorld)
        {
            Position = position;
            Rotation = rotation;
            var outer = parent?.WorldScale() ?? Vector3.One;
            LocalScale = new Vector3(Divide(size.X, outer.X), Divide(size.Y, outer.Y), Divide(size.Z, outer.Z));
        }

        Lifecycle.Settle(Object);
    }

    public void SetFirst() => SiblingIndex = 0;

    public void SetLast() => SiblingIndex = int.MaxValue;

    /// <summary>True for the object itself and everything below it.</summary>
    public bool IsWithin(Transform ancestor)
    {
        for (var t = this; t != null; t = t.Parent)
        {
            if (t == ancestor)
                return true;
        }

        return false;
    }

    /// <summary>Moves the object in the tree and calls nobody.</summary>
    internal void Place(Transform? parent)
    {
        var scene = Parent == null && parent == null ? null : Object.Scene;
        SiblingsChanged();
        Leave();
        Parent = parent;
        if (parent != null)
            parent.Children.Add(this);
        else
            (scene ?? Scenes.Active).Add(Object);
        Moved();
        SiblingsChanged();
    }

    internal void Leave()
    {
        if (Parent != null)
            Parent.Children.Remove(this);
        else
            Object.Scene.Remove(Object);
    }

    internal virtual void CopyPose(Transform source)
    {
        LocalPosition = source.LocalPosition;
        LocalScale = source.localScale;
        LocalAngles = source.localAngles;
    }

    /// <summary>What was derived from the place of this object, or of one above, no longer holds.</summary>
    internal void Moved()
    {
        // A known matrix implies known ones above it, so nothing below an unknown one needs to be told.
        if (!isWorldKnown)
            return;
        isWorldKnown = false;
        foreach (var child in Children)
            child.Moved();
    }

    /// <summary>The parent's children are others now, or active or not, or in another order.</summary>
    internal virtual void SiblingsChanged()
    {
    }

    private static float Divide(float a, float b) => b == 0 ? 0 : a / b;

    private Vector3 WorldScale() => Parent == null ? localScale : Parent.WorldScale() * localScale;
}
