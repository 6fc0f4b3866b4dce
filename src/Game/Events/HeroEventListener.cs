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
            Owner.Schedule(nameof(HeroEventListener), SecondsForItsCause, () => Show(levelUp.newLevel));
    }

    private static void Show(int level) => UIController.ShowWhenFree<HeroLevelUpPanel>(
        window => window.Init(level),
        // While other windows were open, an enemy may have taken the hero.
        isNeeded: _ => !UIController.IsTutorialInProgress() && Player.GetCurrentHero() != null,
        ActivityDuplicateBehaviour.Replace,
        animate: false);
}
