/*
 * Builds marches in memory for the windows that plan, confirm or follow one. Compose makes a
 * staged march from the player's home to a target, Load adds a dropship, the hero and troops, and
 * UnderWay sets its stage and times as if it had left. Most callbacks give the result straight to
 * their window; the deployment list instead reads the player's own marches, which SendOnce fills.
 */
namespace Solvane.Game.Gallery;

/// <summary>The windows that lead to a march, and those about marches under way.</summary>
internal sealed class MarchSamples : WindowSamples
{
    public MarchSamples()
    {
        Add<MarchStartContentPanel>((panel, player) => panel.Init(Compose(player, MarchIntent.AttackNpc, "black_ops_sector_3")));
        Add<MarchDropshipContentPanel>((panel, player) => panel.PopulatePanel(Compose(player, MarchIntent.Gather, "farm_3")));
        Add<MarchDeployContentPanel>((panel, player) => panel.PopulatePanel(Compose(player, MarchIntent.Gather, "farm_3")));
        // The window calls back with a name and an index, and Keep answers with a loadout; the
        // last callback does nothing.
        Add<LoadoutsPanel>((panel, player) => panel.Init("loadouts_marches", (name, index) => Keep(player, name, index), _ => { }));
        Add<MarchTradeContentPanel>((panel, player) => panel.PopulatePanel(Compose(player, MarchIntent.Delivery, "farm_3")));
        Add<MarchConfirmContentPanel>(
            (panel, player) => panel.PopulatePanel(Load(Compose(player, MarchIntent.AttackNpc, "black_ops_sector_3"))));
        Add<MarchBoostPanel>((panel, player) => panel.Init(Load(Compose(player, MarchIntent.Gather, "farm_3"))));
        Add<RecallConfirmPanel>((panel, player) => panel.Init(UnderWay(player)));
        Add<InvaderAttackPanel>((panel, _) => panel.Init(Location.Create("invader_3")!));
        Add<DeploymentPanel>((_, player) => SendOnce(player));
        Add<DeploymentTroopInformationPanel>((panel, player) => panel.Init(UnderWay(player)));
        Add<OutpostBuildPanel>((panel, player) => panel.PopulatePanel(UnderWay(player)));
        // The player needs at least four dropships, as this takes the fourth; Load takes the
        // third.
        Add<HangarBayChooseDropshipClassPanel>((panel, player) => panel.Init(player.marchCarriers[3]));
        Add<HangarBayUpgradeDropshipPanel>((panel, player) => panel.Init(player.marchCarriers[1]));
        Add<HangarBayChangeDropshipClassPanel>((panel, player) => panel.Init(player.marchCarriers[1]));
    }

    private static StagingMarch Compose(Player player, MarchIntent intent, string target)
    {
        City home = Home(player);
        // The target tile lies 14 and 9 tiles from home. The cast gives the null a type, which
        // settles the constructor that is meant.
        var composed = new StagingMarch(player.GetRealmUid(), new RealmVector(home.X + 14, home.Y + 9), intent, (Player?)null);
        composed.SetTarget(Location.Create(target));
        composed.SetOrigin(home);
        // Target and origin are set before the march is created, and Load needs the march that
        // this leaves in March.
        composed.CreateMarch();
        return composed;
    }

    /// <summary>With a dropship, the hero and some troops.</summary>
    private static StagingMarch Load(StagingMarch composed)
    {
        March march = composed.March!;
        march.carriers.Add(new AssignedCarrier(march.owner!.marchCarriers[2]));
        march.Hero = Home(march.owner).GetDeployableHero();
        // Takes at most 300 of each kind: 1,000 become 300, while 120 all go.
        foreach (Unit unit in Home(march.owner).GetDeployableUnits())
            march.AdjustUnit(unit.subtype, Math.Min(unit.Quantity, 300));
        return composed;
    }

    private static MarchLoadout Keep(Player player, string name, int index)
    {
        // This march only lends its units, carriers and hero to the loadout and never joins the
        // player's list.
        March march = Load(Compose(player, MarchIntent.Gather, "farm_3")).March!;
        return new MarchLoadout(name, march.units, index, march.carriers, march.HasHero());
    }

    /// <summary>Gives the list of marches something to show.</summary>
    private static void SendOnce(Player player)
    {
        // A march that is already there is enough, so opening the window again adds no second one.
        if (player.marches.Count == 0)
            player.marches.Add(UnderWay(player));
    }

    private static March UnderWay(Player player)
    {
        March march = Load(Compose(player, MarchIntent.Gather, "farm_3")).March!;
        march.Stage = MarchStage.Marching;
        // The march left 300 seconds ago and takes 900, so a third of the way is done and 600
        // seconds remain.
        march.StageStartTime = TimerManager.GetServerTimeSeconds() - 300;
        march.StageCompleteTime = march.StageStartTime + 900;
        return march;
    }
}
