namespace Solvane.Game.Heroes;

/// <summary>An imprisoned hero is dead.</summary>
public sealed class HostileContainmentExecuteToastPanel : WordedToastPanel
{
    public void Init(Hero hero, string? playerName, HeroExecuteReward? reward) => Enqueue(new ToastSpec(
        LanguageContext.GetText("hero_executed"),
        LanguageContext.GetText("hero_executed_text", HeroContext.GetName(hero), PlayerTexts.GetName(playerName)),
        "icon_prisoner")
    {
        Gains = reward == null ? [] : [(SpriteUtils.GetItemSpriteName(reward.subtype), $"{reward.quantity} x")],
    });
}
