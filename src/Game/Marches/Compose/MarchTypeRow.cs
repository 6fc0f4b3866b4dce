namespace Solvane.Game.Marches;

/// <summary>One kind of attack.</summary>
[LanguageKeys]
public sealed class MarchTypeRow : Component
{
    private const string Weights = "march_raid_weights";

    [Wired] private Image icon = null!;
    [Wired] private Label descriptionText = null!;

    public void Init(MarchIntent intent)
    {
        SpriteResourceUtils.SetMarchIntentSprite(intent, icon);
        string description = MarchResources.GetOperationDescription(intent) ?? "";
        // Whoever compares the load with what comes home would miss some of it.
        descriptionText.Text = intent == MarchIntent.AttackPlayerRaid ? $"{description} {LanguageContext.GetText(Weights)}" : description;
    }
}
