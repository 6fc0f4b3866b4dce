namespace Solvane.Game.Heroes;

/// <summary>An imprisoned hero is dead.</summary>
public sealed class HostileContainmentExecuteToastPanel : WordedToastPanel
{
    /// <param name="hero">Who it was.</param>
    /// <param name="playerName">Whose hero.</param>
    /// <param name="reward">Null for one execution too many in a day.</param>
    public void Init(Hero hero, string? playerName, HeroExecuteReward? reward) => Enqueue(new ToastSpec(
        LanguageContext.GetText("hero_executed"),
        LanguageContext.GetText(reward == null ? "hero_executed_unpaid" : "hero_executed_text",
            HeroContext.GetName(hero), PlayerTexts.GetName(playerName)),
        "icon_prisoner")
    {
        Gains = reward == null ? [] : [(SpriteUtils.GetItemSpriteName(reward.subtype), $"{reward.quantity} x")],
    });
}
