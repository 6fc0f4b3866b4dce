/*
 * Checks when the news of a hero's new level is shown. Both tests open the headquarters' upgrade
 * window, raise the level-up event by hand while it is open, and then close everything with
 * ActivityManager.Close. What differs is the hero: in the first it is still the player's, in the
 * second it has gone by the time the windows close.
 */
namespace Solvane.Game.Tests.Heroes;

public sealed class HeroLevelUpTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Two_levels_behind_an_open_window_are_celebrated_once_when_it_has_closed()
    {
        Hero hero = Player.GetCurrentHero()!;
        (hero.Name, hero.Level) = ("<b>Aster", 10);
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);

        // Raises two events, 8 to 9 and 9 to 10, which have to end in one panel.
        foreach (int level in (int[])[9, 10])
            CorePlayerEvents.Get()!.InvokeHeroEvent(new HeroLevelUpEventArgs(hero, level - 1, level));
        game.Run(0.5f);
        Assert.False(game.IsShown("HeroLevelUpPanel"));

        ActivityManager.Close(false);
        game.Run(4);
        HeroLevelMold?[] levels = MoldManager.Get()!.GetMold<HeroMold>(Hero.DefaultHeroSubtype)!.levels!;
        Assert.Contains(Label.Escape("<b>Aster"), game.Text("eventInfo"));
        Assert.Equal($"{levels[10]!.GetAttack()}", game.Text("attackStat/total"));
        // The increase covers the last step only, 9 to 10, although the hero came from level 8.
        Assert.Equal($"+{levels[10]!.GetAttack() - levels[9]!.GetAttack()}", game.Text("attackStat/increase"));
        (int points, int before) = (levels[10]!.monster_skill_points, levels[9]!.monster_skill_points);
        Assert.Equal(($"+{points - before}", $"{points}"),
            (game.Text("HeroLevelUpPanel/invaderSkillPoints/increase"), game.Text("HeroLevelUpPanel/invaderSkillPoints/total")));

        // The queued callback stands for other news that is waiting. Continuing must lead straight
        // to the skills without that slipping in between.
        bool isDisturbed = false;
        ActivityQueue.ShowActivityQueued(() => isDisturbed = true);
        game.Click("continueButton");
        game.Run(1);
        Assert.Equal((true, false), (game.IsShown("HeroSkillPanel"), isDisturbed));
    }

    [Fact]
    public void A_hero_whom_an_enemy_has_taken_meanwhile_is_not_celebrated()
    {
        Hero hero = Player.GetCurrentHero()!;
        game.Click("Headquarters0");
        game.Click("Upgrade");
        game.Run(0.5f);
        CorePlayerEvents.Get()!.InvokeHeroEvent(new HeroLevelUpEventArgs(hero, 9, 10));
        game.Run(0.2f);
        // The current hero is found through the structures, so taking it out of them leaves none.
        game.Home().structures.ForEach(structure => structure.heroes.Remove(hero));
        Assert.Null(Player.GetCurrentHero());

        ActivityManager.Close(false);
        game.Run(1);
        Assert.False(game.IsShown("HeroLevelUpPanel"));
        Assert.Empty(game.Errors);
    }
}
