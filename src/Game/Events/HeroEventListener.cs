namespace Solvane.Game.Events;

/// <summary>Celebrates the hero's new level as soon as no window is open. Of several levels only the last one is.</summary>
public sealed class HeroEventListener(Component owner) : SystemEventListener(owner)
{
    /// <summary>What has earned the level, such as a battle, is told first.</summary>
    private const float SecondsForItsCause = 1;

    public override void Start() => Listen(hub => hub.HeroEvent, OnHeroEvent);

    private void OnHeroEvent(object? sender, HeroEventArgs args)
    {
        if (args is HeroLevelUpEventArgs levelUp)
        {
            Owner.Schedule(nameof(HeroEventListener), SecondsForItsCause, () =>
                ActivityQueue.ShowActivityQueued(typeof(HeroLevelUpPanel), ActivityDuplicateBehaviour.Replace, () => Show(levelUp.newLevel)));
        }
    }

    private static bool Show(int level)
    {
        // While other windows were open, an enemy may have taken the hero.
        if (UIController.IsTutorialInProgress() || Player.GetCurrentHero() == null || UIController.Window<HeroLevelUpPanel>() is not { } window)
            return false;
        window.Show(level);
        return true;
    }
}
