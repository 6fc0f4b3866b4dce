namespace Solvane.Game.Marches;

/// <summary>Tells of a battle or of a march that comes, and leads there. It waits until the player has closed other windows.</summary>
[LanguageKeys]
public sealed class CombatDetectedPanel : WindowPanel
{
    private const string EngagedDeploymentText = "engaged_deployment_text";
    private const string IncomingDeploymentText = "incoming_deployment_text";
    private const string ViewCombatText = "view_combat_text";
    private const string ViewDeploymentText = "view_deploymet_text";

    [Wired] private Label buttonText = null!;
    [Wired] private Label informationText = null!;

    private MarchNotification? marchNotification;

    /// <summary>What is happening.</summary>
    public enum AttackType
    {
        offensive_attack = 0,
        incoming_warning = 1,
        defensive_attack = 2,
    }

    public override bool BlockInput => true;

    public void ShowCombatDetectedPanel(AttackType type, MarchNotification march)
    {
        Init(type, march);
        if (type == AttackType.defensive_attack && Player.GetCurrentHome() is { } home && (home.X, home.Y) == (march.destinationX, march.destinationY))
            CityAttackController.GetCityAttackController()?.StartAttack();
        ActivityQueue.ShowActivityQueued(typeof(CombatDetectedPanel), ActivityDuplicateBehaviour.Replace, () =>
        {
            ActivityManager.NewActivity(this, true);
            return true;
        });
    }

    public void Init(AttackType type, MarchNotification march)
    {
        marchNotification = march;
        bool isComing = type == AttackType.incoming_warning;
        informationText.Text = LanguageContext.GetText(isComing ? IncomingDeploymentText : EngagedDeploymentText);
        buttonText.Text = LanguageContext.GetText(isComing ? ViewDeploymentText : ViewCombatText);
    }

    private void OnViewButtonClick()
    {
        switch (marchNotification)
        {
            case InteractAttackNpcMarchNotification own:
                Watch(new CombatDisplayData(own));
                break;
            case CombatMarchNotification fight:
                Watch(new CombatDisplayData(fight));
                break;
            case { } march:
                MapJump.To(march.startX, march.startY);
                break;
        }
    }

    private static void Watch(CombatDisplayData fight)
    {
        if (UIController.Window<CombatPanel>() is not { } battle)
            return;
        battle.SetDisplayData(fight);
        battle.Show();
    }

    private void OnCloseClick() => ActivityManager.Close(true);
}
