/*
 * Words a toast with the names of the hero and its owner and hands it to the inherited Enqueue.
 */
namespace Solvane.Game.Heroes;

/// <summary>An imprisoned hero may go home.</summary>
public sealed class HostileContainmentReleaseToastPanel : WordedToastPanel
{
    public void Init(Hero hero, string? playerName) => Enqueue(new ToastSpec(
        LanguageContext.GetText("hero_released"),
        LanguageContext.GetText("hero_released_text", HeroContext.GetName(hero), PlayerTexts.GetName(playerName)),
        "icon_prisoner"));
}
