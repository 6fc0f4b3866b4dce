using static Solvane.GameModel.Notifications.CombatOutcome;

namespace Solvane.Game.Inbox;

/// <summary>How victory, defeat and draw are shown, in lists and in reports.</summary>
internal sealed record BattleLook(string Key, CombatResultSprites Icon, CombatResultSprites Banner, CombatResultSprites SmallBanner)
{
    private static readonly BattleLook victory =
        new("victory_text", CombatResultSprites.VictoryIcon, CombatResultSprites.VictoryBanner, CombatResultSprites.SmallBannerVictory);

    private static readonly BattleLook defeat =
        new("defeat_text", CombatResultSprites.DefeatIcon, CombatResultSprites.DefeatBanner, CombatResultSprites.SmallBannerDefeat);

    private static readonly BattleLook draw =
        new("draw_text", CombatResultSprites.DrawIcon, CombatResultSprites.DrawBanner, CombatResultSprites.SmallBannerDraw);

    public string Name => LanguageContext.GetText(Key);

    /// <summary>Null for a battle that the report does not tell the end of.</summary>
    public static BattleLook? Of(CombatOutcome outcome) => outcome switch
    {
        VictoryAnnihilation or VictoryPower => victory,
        DefeatAnnihilation or DefeatPower => defeat,
        DrawAnnihilation or DrawPower => draw,
        _ => null,
    };

    /// <summary>Puts the end of a battle at the head of a window, without a banner where the report does not tell it.</summary>
    public static BattleLook? Show(CombatOutcome outcome, Image banner, Image icon)
    {
        BattleLook? look = Of(outcome);
        banner.Object.SetActive(look != null);
        SpriteResourceUtils.SetBattleReportSprite((look ?? draw).Banner, banner);
        SpriteResourceUtils.SetBattleReportSprite((look ?? draw).Icon, icon);
        return look;
    }
}
