namespace Solvane.Widgets;

/// <summary>Beside a list that is read from its end: begins there.</summary>
public sealed class ScrollResetScript : Component
{
    protected override void HandleStarted() => Object.Get<ScrollView>()?.ResetVertical(0);
}
