/*
 * Shows the season's points, a slider for them and a label that counts down to the season's end.
 * Refresh puts the label's words into prizes and text, which the countdown's Format reads, so both
 * are set before the countdown starts. Without a player or a season the row hides itself.
 */
namespace Solvane.Game.Missions;

/// <summary>How far the player has come in the season, which the tasks of the day bring forward.</summary>
[LanguageKeys]
public sealed class SeasonRow : Component
{
    private const string Prizes = "season_prizes";
    private const string Standing = "season_standing";
    private const string StandingWithPass = "season_pass_standing";

    [Wired] private Label seasonLabel = null!;
    [Wired] private Slider seasonSlider = null!;
    [Wired] private Label seasonPoints = null!;

    private readonly Countdown countdown;
    private string prizes = "";
    private string text = Standing;

    /// <summary>
    /// Format reads the fields when it is called, so one countdown serves both wordings.
    /// </summary>
    public SeasonRow() => countdown = new Countdown(this)
    {
        Format = left => LanguageContext.GetText(text, prizes, TimeUtils.GetTimeDurationText(left)),
    };

    public void Refresh()
    {
        SeasonStanding? standing = Player.GetCurrentPlayer() is { } player ? SeasonStanding.Of(player) : null;
        Object.SetActive(standing != null);
        if (standing == null)
            return;
        prizes = LanguageContext.GetText(Prizes, standing.Reached, standing.Season.tiers.Count);
        text = standing.HasPass ? StandingWithPass : Standing;
        countdown.Until(() => standing.Season.EndTime, seasonLabel, Refresh);
        seasonPoints.Text = $"{SharedCostUtils.LargeValueFormat(standing.Points)} / {SharedCostUtils.LargeValueFormat(standing.Goal)}";
        // The cast keeps the fraction: 150 of 200 points give 0.75, while 300 of 200 are held at
        // 1.
        seasonSlider.SetSilently(Math.Min(1, standing.Points / (float)standing.Goal));
    }

    private void ViewPrizes() => SeasonPrizes.Open();
}
