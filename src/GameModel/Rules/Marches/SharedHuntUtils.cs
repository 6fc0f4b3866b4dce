namespace Solvane.GameModel.Rules;

/// <summary>What a hero's hits do to a monster, and what they cost.</summary>
public static class SharedHuntUtils
{
    /// <summary>The modifier stands for the whole cost; it is not a bonus on top.</summary>
    public static int GetEnergyCost(Player player, Location monster, int hits) =>
        (int)GameMath.Ceiling(player.GetStatValue("hunt_energy_modifier") * (hits * monster.MonsterEnergyCost));

    /// <summary>How often a hero hits who may do so a number of times: nobody strikes at what is dead already.</summary>
    public static int CountHits(Player player, Hero hero, Location monster, int most)
    {
        int hits = 1;
        while (hits < most && GetDamage(player, hero, hits) < monster.MonsterHealth)
            hits++;
        return hits;
    }

    /// <summary>The damage of so many hits in one go, each harder than the last.</summary>
    public static long GetDamage(Player player, Hero hero, int hits)
    {
        long first = GameMath.Floor(hero.CalculateAttribute(player.GetHome(), "monster_attack"));
        double chain = player.GetStatValue("hero_hunting_chain_modifier");
        long damage = 0;
        for (int before = 0; before < hits; before++)
            damage += first + GameMath.Floor(chain * (first * before));
        return damage;
    }
}
