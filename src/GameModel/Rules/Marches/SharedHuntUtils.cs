namespace Solvane.GameModel.Rules;

/// <summary>What a hero's hits do to a monster, and what they cost.</summary>
public static class SharedHuntUtils
{
    /// <summary>The modifier stands for the whole cost; it is not a bonus on top.</summary>
    public static int GetEnergyCost(Player player, Location monster, int hits) =>
        (int)GameMath.Ceiling(player.GetStatValue("hunt_energy_modifier") * (hits * monster.MonsterEnergyCost));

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
