/*
 * Shows the player's attack that will reach the selected tile first, with its route and a running
 * countdown. Set picks it among the marches still on their way, and SetMarch fills the labels, or
 * hides the object when there is none. The end of the countdown hides it too, so a second attack
 * on the tile appears only when Set runs again.
 */
namespace Solvane.Game.WorldMap;

/// <summary>The player's own attack on the place that is selected, while it is on its way there.</summary>
public sealed class TileInfoOutgoingAttack : Component
{
    [Wired] private Label marchOrigin = null!;
    [Wired] private Label marchDestination = null!;
    [Wired] private Label marchTimeRemaining = null!;
    [Wired] private Slider marchProgressBar = null!;

    private readonly Countdown countdown;
    private March? march;

    public TileInfoOutgoingAttack() => countdown = new Countdown(this);

    /// <summary>Shows the march that arrives first, or nothing where none is expected.</summary>
    public void Set(WorldTarget target) => SetMarch(Player.GetCurrentPlayer()?.marches
        .Where(one => one.Stage == MarchStage.Marching && (one.Intent == MarchIntent.Hunt || SharedMarchUtils.IsCombatIntent(one.Intent))
            && Player.GetCurrentPlayer()!.GetRealmUid() == target.RealmUid
            && (one.DestinationX, one.DestinationY) == (target.Position.x, target.Position.y))
        .MinBy(march => march.StageCompleteTime));

    public void SetMarch(March? shown)
    {
        march = shown;
        Object.SetActive(march != null);
        if (march == null)
            return;
        marchOrigin.Text = TextUtils.Tile(march.StartX, march.StartY);
        marchDestination.Text = TextUtils.Tile(march.DestinationX, march.DestinationY);
        // The remaining time is bound to this march, whereas the total reads the march field on
        // each call and so follows a later SetMarch.
        countdown.Start(
            march.GetStageTimeRemaining, () => march.StageCompleteTime - march.StageStartTime,
            marchTimeRemaining, marchProgressBar, () => SetMarch(null));
    }

    /// <summary>
    /// The march! relies on SetMarch, which hides the object while march is null.
    /// </summary>
    private void OnReportClick() => WorldActions.OpenWindow(
        march!.Intent == MarchIntent.Rally ? nameof(RallyTroopInformationPanel) : nameof(DeploymentTroopInformationPanel),
        new WorldTarget(Player.GetCurrentPlayer()!.GetRealmUid(), new RealmVector(march.DestinationX, march.DestinationY), march));
}
