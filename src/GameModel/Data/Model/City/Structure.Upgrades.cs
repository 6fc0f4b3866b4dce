/*
 * Carries a structure through its upgrades and tells the city, the event hub and the slot
 * controller about them. LevelUp raises the level and then either reports the completion or, for a
 * level marked AutoDemolish, takes the structure away through Disappear. SceneInit picks up a
 * running upgrade, the drone's work and the rally when the scene starts. City may be null, and
 * most steps are then skipped.
 */
namespace Solvane.GameModel.Data;

/// <content>Building and upgrading.</content>
public partial class Structure
{
    public override UpgradeType GetUpgradeType() => UpgradeType.Structure;

    public override BoostType GetBoostType() => BoostType.Structure;

    public override long GetHelpTime(int level) => SharedStructureDefines.GetHelpTime(level);

    /// <summary>
    /// The base call comes first because it sets the timer and UpgradeTime, which the slot
    /// controller should find up to date.
    /// </summary>
    public override void SetUpgradeTimer(UpgradeTimer? timer)
    {
        base.SetUpgradeTimer(timer);
        HandleStructureChange();
    }

    /// <summary>Lets the city have the structures that the level allows.</summary>
    public override void GrantReward(int upgradeLevel)
    {
        if (City == null)
            LogUtils.LogError("City is null!");
        else
            City.AddStructureAllowances(GetLevelAt(upgradeLevel)?.structureAllowances);
    }

    /// <summary>Moves to the next level, which may be the structure's end.</summary>
    public override void LevelUp(bool wasInstant, bool upgrading)
    {
        // Kept from before the increment, as both the log entry and the claimed flag need the old
        // level.
        int before = Level;
        // Fetched while Level is still the old one, since GetNextLevel looks at Level + 1.
        if (GetNextLevel() is not { } level)
        {
            LogUtils.LogError($"{subtype} has no level after {before}");
            return;
        }
        Level++;
        // Leaves before the completion events, the beginners' check and the clearing of the help
        // request, so only a demolition is reported.
        if (level.AutoDemolish)
        {
            Disappear(level);
            return;
        }
        City?.OnStructureLevelUp(this);
        // True only for an instant upgrade out of the empty plot: from 0 to 1 it holds, from 1 to
        // 2 it does not.
        bool claimed = upgrading && wasInstant && before == 0;
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureUpgradeEventArgs(
            this, StructureEventType.StructureConstructionCompleted, wasInstant, Level, null, 0, claimed)));
        // Level is already raised here, so 1 means an outpost just built, which is no upgrade.
        if (IsOutpost() && City != null && Level > 1)
            SharedPlayerUtils.Raise(hub => hub.InvokeCityEvent(new CityEventArgs(City, CityEventType.OutpostUpgraded)));
        if (Level == Realm.GetMaxCrossRealmLevel())
            TakeNewbieRelocations();
        ClearAllianceHelpRequest();
    }

    /// <summary>Shows the structure in the scene and goes on with what was running when the player left.</summary>
    public void SceneInit()
    {
        // SetUpgradeTimer writes 0 when no upgrade runs, so anything below 1 means that only the
        // present state has to be shown.
        if (UpgradeTime < 1)
        {
            HandleStructureChange();
        }
        else
        {
            // Raised before ResumeUpgrade, which may end the upgrade at once if its time has
            // passed; the other way round, the resumption could be reported after the completion.
            RaiseEvent(StructureEventType.StructureConstructionResumed);
            ResumeUpgrade();
        }
        Drone?.ResumeWork();
        if (City?.Owner is { } owner && owner.HasAlliance() && IsRallyStructure())
            ResumeRally(owner);
    }

    public void HandleStructureChange() =>
        Player.GetCurrentPlayer()?.Controller?.GetSlotController()?.HandleStructureState(this);

    /// <summary>
    /// Grants the reward while the structure is still in its city, then removes it; listeners hear
    /// of the demolition only after the removal.
    /// </summary>
    private void Disappear(StructureLevel level)
    {
        if (level.DemolitionReward is { } reward)
            City?.Owner?.Controller?.GrantReward(reward, RewardSource.Demolish);
        City?.RemoveStructure(this);
        RaiseEvent(StructureEventType.StructureDemolished);
    }

    private void RaiseEvent(StructureEventType type) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(new StructureEventArgs(this, type)));

    // Beginners' moves end with this level.
    private void TakeNewbieRelocations()
    {
        // Without the service or a subtype from it, nothing is taken.
        if (SharedPlayerUtils.GetServiceNoErrors<IItemService>()?.GetNewbieRelocateItemSubtype() is { } item)
            City?.Owner?.Inventory.TakeAllItems(item);
    }
}
