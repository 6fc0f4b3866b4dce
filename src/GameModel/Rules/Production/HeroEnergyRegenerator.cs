namespace Solvane.GameModel.Rules;

/// <summary>Rests the heroes that are free, at home and on the way.</summary>
public sealed class HeroEnergyRegenerator : IResourceGenerator
{
    private const string MaxEnergy = "hero_max_energy";

    public void GenerateResources() => Regenerate(1);

    public void Regenerate(int numOfMinutes)
    {
        if (Player.GetCurrentPlayer() is not { } player || player.CalculateStat(MaxEnergy) is not { } most)
            return;
        foreach (City city in player.cities)
            city.GetPrimaryHeroStructure()?.heroes.ForEach(Regenerate);
        if (player.GetDeployedHero() is { } deployed)
            Regenerate(deployed);

        void Regenerate(Hero hero)
        {
            if (hero.Energy < (int)most.CalculateValue())
                hero.RegenerateEnergy(numOfMinutes);
        }
    }
}
