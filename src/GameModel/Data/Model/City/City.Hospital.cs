namespace Solvane.GameModel.Data;

/// <content>The wounded, and heroes who cannot fight.</content>
public partial class City
{
    /// <summary>Brings as many of the wounded to the hospitals as the march's purpose saves.</summary>
    public void AddDeadUnits(IReadOnlyList<Unit> list, MarchIntent intent) => AddDeadUnits(FindSaved(list, intent));

    /// <summary>How many of those who have fallen at a march's work can be carried home.</summary>
    public List<Unit> FindSaved(IEnumerable<Unit> fallen, MarchIntent intent) =>
    [
        .. fallen.Select(unit =>
            unit.Copy(GameMath.Floor(SharedMarchUtils.GetAttackedMarchSaveModifier(Owner, intent, unit.Tier) * unit.Quantity)))
            .OfType<Unit>().Where(unit => unit.Quantity > 0),
    ];

    public void AddDeadUnits(IReadOnlyList<Unit> list)
    {
        foreach (Unit unit in list)
            AddDeadUnits(unit);
    }

    /// <summary>Brings the wounded to the hospitals; where there is no room, they take the place of lesser troops.</summary>
    public void AddDeadUnits(Unit unit)
    {
        if (unit.Quantity < 1)
            return;
        if (unit.UnitType != null)
            Owner?.AdjustCounter($"{unit.UnitType.subtype}_t{unit.Tier}_lost", unit.Quantity);
        if (unit.IsDefenseUnit())
        {
            AddUnits(unit);
            Owner?.AddPower(unit.GetCurrentPower(), contributeToChallenge: false, PowerChangeSource.Hospital);
            return;
        }
        long remaining = unit.Quantity;
        if (AddDeadUnitsToHospitalEmptySpace(unit, ref remaining) && remaining > 0)
            TryReplaceLowerTierUnitsInHospital(unit, remaining);
    }

    /// <summary>Fills the free beds; true when some of the wounded found none.</summary>
    public bool AddDeadUnitsToHospitalEmptySpace(Unit unit, ref long remaining)
    {
        foreach (Structure hospital in Hospitals)
        {
            long room = hospital.GetFreeUnitCapacity(Owner);
            if (room <= 0)
                continue;
            long added = Math.Min(room, remaining);
            AddWounded(hospital, unit, added);
            remaining -= added;
            if (remaining == 0)
                return false;
        }
        return true;
    }

    /// <summary>Gives the beds of lesser troops to the wounded, the least ones first; whoever loses a bed is lost.</summary>
    public void TryReplaceLowerTierUnitsInHospital(Unit unit, long remaining)
    {
        for (int tier = 1; tier < unit.Tier; tier++)
        {
            foreach (Structure hospital in Hospitals)
            {
                foreach (Unit held in hospital.units.FindAll(one => one.Tier == tier))
                {
                    long replaced = Math.Min(held.Quantity, remaining);
                    if (replaced == held.Quantity)
                        hospital.units.Remove(held);
                    else
                        held.Quantity -= replaced;
                    AddWounded(hospital, unit, replaced);
                    remaining -= replaced;
                    if (remaining == 0)
                        return;
                }
            }
        }
    }

    /// <summary>
    /// Whom of the fallen the hospitals can take. As above, higher tiers come first, and lesser troops make room for them.
    /// </summary>
    public List<Unit> FindBeds(IEnumerable<Unit> fallen)
    {
        long free = CountFreeBeds();
        var taken = new List<Unit>();
        foreach (Unit unit in fallen.OrderByDescending(one => one.Tier))
        {
            long lesser = Hospitals.Sum(structure => structure.units.Where(held => held.Tier < unit.Tier).Sum(held => held.Quantity));
            long beds = Math.Min(unit.Quantity, free + lesser - taken.GetTotalCount());
            if (beds > 0 && unit.Copy(beds) is { } wounded)
                taken.Add(wounded);
        }

        return taken;
    }

    /// <summary>How many of those who lie there now have to make room for these, and are lost.</summary>
    public long CountDisplaced(IEnumerable<Unit> saved) => Math.Max(0, saved.CountTroops() - CountFreeBeds());

    public bool HasInjuredUnits() => Hospitals.Any(structure => structure.units.Count > 0);

    /// <summary>Locks an enemy's hero up, if there is a prison.</summary>
    public void AddCapturedHero(Hero hero)
    {
        if (structures.Find(structure => structure.IsPrison()) is not { } prison)
            return;
        SharedHeroUtils.Raise(hero, HeroEventType.ImprisonedEnemyHero, prison);
        hero.ReturnTime = Now + Hero.HeroCaptureTime;
        prison.AddHero(hero);
    }

    /// <summary>Brings a fallen hero to a hospital, each of which has room for one.</summary>
    public void AddDeadHero(Hero hero)
    {
        if (Hospitals.FirstOrDefault(structure => !structure.HasHero()) is not { } hospital)
        {
            LogUtils.LogWarning("Player does not have a medical bay?");
            return;
        }
        SharedHeroUtils.Raise(hero, HeroEventType.Died, hospital);
        hero.ReturnTime = Now + hero.CalculateReviveSeconds();
        hospital.AddHero(hero);
    }

    public void RemoveCapturedHero(Hero hero) => RemoveCapturedHero(hero.UniqueIdObject.GetUniqueId());

    public void RemoveCapturedHero(long heroUid)
    {
        foreach (Structure prison in structures.Where(structure => structure.IsPrison()))
        {
            int index = prison.heroes.FindIndex(hero => hero.UniqueIdObject.GetUniqueId() == heroUid);
            if (index < 0)
                continue;
            prison.heroes.RemoveAt(index);
            return;
        }
    }

    public Structure? GetHospitalContainingHero() => Hospitals.FirstOrDefault(structure => structure.HasHero());

    private IEnumerable<Structure> Hospitals => structures.Where(structure => structure.IsHospital());

    private long CountFreeBeds() => Hospitals.Sum(structure => Math.Max(0, structure.GetFreeUnitCapacity(Owner)));

    private static void AddWounded(Structure hospital, Unit unit, long quantity)
    {
        if (unit.Copy(quantity) is { } wounded)
            hospital.AddUnit(wounded);
    }
}
