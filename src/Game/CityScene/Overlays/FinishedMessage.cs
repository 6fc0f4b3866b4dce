namespace Solvane.Game.CityScene;

/// <summary>Names what has just been built or has grown.</summary>
public sealed class FinishedMessage : RisingMessage
{
    private const float FadeTime = 0.3f;

    [Wired] private Label nameText = null!;
    [Wired] private Label levelText = null!;

    // Over another building it would name the wrong one.
    public override OverlayRank Rank => OverlayRank.News;

    protected override float Rise => 48;

    public void Animate(Structure structure, int level, float seconds)
    {
        nameText.Text = LanguageContext.GetServerLanguageEntry(structure.Name) ?? "";
        levelText.Text = LanguageContext.GetText("city_building_status_level_text", level);
        RiseAndGo(seconds, seconds, FadeTime);
    }
}
