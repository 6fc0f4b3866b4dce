namespace Solvane.Game.Marches;

/// <summary>One kind of attack.</summary>
public sealed class MarchTypeRow : Component
{
    [Wired] private Image icon = null!;
    [Wired] private Label descriptionText = null!;

    public void Init(MarchIntent intent)
    {
        SpriteResourceUtils.SetMarchIntentSprite(intent, icon);
        descriptionText.Text = MarchResources.GetOperationDescription(intent) ?? "";
    }
}
