namespace Solvane.Game.Heroes;

/// <summary>An imprisoned hero may go home.</summary>
public sealed class HostileContainmentReleaseToastPanel : ToastPanel
{
    public void Init(Hero hero, string? playerName) => Show(new ToastSpec(
        LanguageContext.GetText("hero_released"),
        LanguageContext.GetText("hero_released_text", HeroContext.GetName(hero), PlayerTexts.GetName(playerName)),
        "icon_prisoner"));
}
