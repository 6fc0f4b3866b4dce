namespace Solvane.Widgets;

/// <summary>A part of the HUD that decides for itself how it looks in a view.</summary>
public interface IHudElement
{
    void EnterView(HudState state);
}
