namespace Solvane.Engine;

/// <summary>A control that can be hovered, pressed, selected and switched off.</summary>
public abstract class Selectable : Component
{
    [Wired] public virtual bool Interactable { get; set; } = true;

    /// <summary>The graphic that shows the states.</summary>
    [Wired] public Graphic? Target { get; set; }

    [Wired] public StateLooks Looks { get; set; } = new();

    [Wired] public Selectable? Above { get; set; }

    [Wired] public Selectable? Below { get; set; }

    public void Select()
    {
    }

    /// <summary>Acts like a tap of the player.</summary>
    public void Click()
    {
    }
}
