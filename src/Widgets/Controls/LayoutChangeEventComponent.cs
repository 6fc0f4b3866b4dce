namespace Solvane.Widgets;

/// <summary>Tells others that the object beside it has got another size.</summary>
public sealed class LayoutChangeEventComponent : Component
{
    public Signal Resized { get; } = new();

    /// <summary>Runs it whenever the object has got another size.</summary>
    public static void Follow(SceneObject followed, Action run) =>
        (followed.Get<LayoutChangeEventComponent>() ?? followed.Add<LayoutChangeEventComponent>()).Resized.Add(run);

    protected override void HandleRectChanged() => Resized.Raise();
}
