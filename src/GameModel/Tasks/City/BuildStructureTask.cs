/*
 * Places a new structure in a city before the server has confirmed it. OnExecute clones the mold,
 * fills it in, adds it to the city and starts the construction, raising events on the way. The
 * answer then brings the structure's number and perhaps a hero. If the request fails or the number
 * is missing, GiveUp takes the structure out of the city again. Subclasses add their own
 * parameters and, where there is no plot, have to set the coordinates before Validate runs.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>
/// Builds a structure on a plot. It stands in the city at once and gets its number with the answer; until then every command
/// that speaks of it waits.
/// </summary>
public abstract class BuildStructureTask(
    City? city, string structureSubtype, ISlotIdentifier? slotIdentifier, bool instantFinish, ActionLocation location) : BaseTask
{
    protected readonly bool instantFinish = instantFinish;

    /// <summary>Where it stands when there is no plot.</summary>
    protected int x;

    /// <inheritdoc cref="x"/>
    protected int y;
    /// <summary>
    /// Set in OnExecute and only for an instant build; otherwise it stays 0. A command that carries
    /// it must be created after that step.
    /// </summary>
    protected long premiumCost;

    protected BuildStructureTask(string structureSubtype, ISlotIdentifier? slotIdentifier, bool instantFinish, ActionLocation location)
        : this(Player.GetCurrentHome(), structureSubtype, slotIdentifier, instantFinish, location)
    {
    }

    /// <summary>The new structure, once the task runs.</summary>
    public Structure? Structure { get; private set; }

    /// <summary>
    /// Building is refused while a structure is being moved. The plot decides which check runs, and
    /// either one may play a sound.
    /// </summary>
    public override bool Validate() => city != null && !MoveStructureItemTask.IsUnderWay && StructureValidationResult.Success == (slotIdentifier == null
        ? SharedStructureUtils.ValidateBuild(structureSubtype, x, y, instantFinish, playSounds: true)
        : SharedStructureUtils.ValidateBuild(structureSubtype, slotIdentifier, instantFinish, playSounds: true));

    /// <summary>Adds what the game's server wants to know beside.</summary>
    protected abstract void AddCustomParams(TaskCommand command);

    protected override bool OnExecute()
    {
        if (instantFinish)
            premiumCost = SharedUpgradeUtils.GetStructurePremiumCurrencyUpgrade(structureSubtype, 1, -1);
        // A structure that is already there is used again, so the property keeps pointing to the
        // same object.
        Structure ??= (Structure?)MoldManager.Get()?.CloneMold<StructureMold>(structureSubtype);
        if (Structure is not { } structure)
        {
            LogUtils.LogError("Unable to retrieve clone of mold");
            return false;
        }

        // Subtype, level and place are filled in before the structure joins the city, so listeners
        // to the first event find them set.
        Populate(structure);
        city!.AddStructure(structure);
        Raise(new StructureEventArgs(structure, StructureEventType.StructureInit));
        long time = SharedUpgradeUtils.GetStructureUpgradeTimeSeconds(structureSubtype, 0, useStats: true);
        List<Cost> costs = SharedUpgradeUtils.BeginUpgrade(
            structure, instantFinish, allowAllianceHelp: true, location, skipTime: false, upgrading: false);
        // Raised after BeginUpgrade because the event carries the costs which that call returns.
        Raise(new StructureUpgradeEventArgs(
            structure,
            instantFinish ? StructureEventType.StructureInstantCompleted : StructureEventType.StructureConstructionStarted,
            instantFinish,
            1,
            costs,
            time,
            structureClaimed: false));
        Player.GetCurrentPlayer()?.AdjustCounter("built_" + structureSubtype, 1);
        return true;
    }

    protected override NetCommand CreateNetCommand()
    {
        TaskCommand command = TaskCommand.City(instantFinish ? WireWords.InstantBuild : WireWords.Build)
            .Add(WireWords.CityUid, city!.GetUniqueId())
            .Add(WireWords.StructureSubtype, structureSubtype);
        // Coordinates and plot position exclude each other, just as in Validate and Populate; the
        // three must agree on where the structure stands.
        if (slotIdentifier == null)
            command.Add(WireWords.X, x).Add(WireWords.Y, y);
        else
            command.Add(WireWords.Position, slotIdentifier.GetSlotPosition());
        AddCustomParams(command);
        return command.Build();
    }

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        JsonData? data = request.Answer;
        // An answer without a number is treated like a failed request, since the structure could
        // never be named to the server.
        if (data.Get(WireWords.Uid) is not { } uid)
        {
            LogUtils.LogError($"The new {structureSubtype} got no number");
            GiveUp();
            return;
        }

        // From here on GiveUp leaves the structure alone, because it has its number.
        Structure!.uniqueId.SetUniqueId(uid.GetLong());
        // Only the first hero in the list is taken.
        if (data.Get(WireWords.Heroes)?[0] is { } recruit)
            Recruit(recruit);
    }

    /// <summary>
    /// Failure may also come before a structure exists; GiveUp then does nothing.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request) => GiveUp();

    private static void Raise(StructureEventArgs args) => SharedPlayerUtils.Raise(hub => hub.InvokeStructureEvent(args));

    private void Populate(Structure structure)
    {
        structure.subtype = structureSubtype;
        // The structure starts at level 0 and leaves it through the upgrade that OnExecute begins.
        structure.Level = 0;
        if (slotIdentifier == null)
        {
            structure.SetPosition(x, y);
        }
        else
        {
            structure.Position = slotIdentifier.GetSlotPosition();
            structure.Slot = city!.GetSlot(slotIdentifier.GetSlotSubtype());
        }

        if (structure.uniqueId.HasUniqueId())
            LogUtils.LogError($"Unique id is already set before the structure is built: {structure.GetUniqueId()}");
    }

    /// <summary>
    /// Name, icon, owner and number come from the server and are set before the hero joins the
    /// structure, so its power and the event refer to a complete hero. Without a default mold no
    /// hero is added.
    /// </summary>
    private void Recruit(JsonData recruit)
    {
        if ((Hero?)MoldManager.Get()?.CloneMold<HeroMold>(Hero.DefaultHeroSubtype) is not { } hero)
            return;
        hero.Name = recruit.Get("name").GetString() ?? "";
        hero.Icon = recruit.Get("icon").GetInt();
        hero.OwnerUniqueId = recruit.Get("owner").GetLong();
        hero.UniqueIdObject.SetUniqueId(recruit.Get(WireWords.Uid).GetLong());
        Structure!.AddHero(hero);
        Player.GetCurrentPlayer()?.AddPower(hero.GetCurrentPower(), contributeToChallenge: true, PowerChangeSource.Default);
        SharedHeroUtils.Raise(hero, HeroEventType.Recruited);
    }

    // A structure that never gets a number would hold back every command that speaks of it. What it cost comes back with the next load.
    private void GiveUp()
    {
        if (Structure is not { } structure || structure.uniqueId.HasUniqueId())
            return;
        // The timer goes first, or it would run on for a structure that no longer stands in the
        // city.
        if (structure.GetTimer() is { } timer)
        {
            TimerManager.RemoveTimer(timer);
            structure.SetUpgradeTimer(null);
        }

        structure.uniqueId.Refuse();
        Orders.RefuseHopeless();
        // The city is needed for the removal and may be cleared only afterwards.
        structure.City?.RemoveStructure(structure);
        // Who has a window about it open can begin nothing more there, and pays for nothing.
        structure.City = null;
        // The structure still holds its position and slot here, though its city is already null.
        // The service may be missing, and the event is raised all the same.
        SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.SetSlotToEmpty(structure);
        Raise(new StructureEventArgs(structure, StructureEventType.StructureDemolished));
    }
}
