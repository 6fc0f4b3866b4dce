namespace Solvane.GameModel.Rules;

/// <summary>Rests the heroes that are free, at home and on the way.</summary>
public sealed class HeroEnergyRegenerator : IResourceGenerator
{
    public void GenerateResources() => Regenerate(1);

    public void Regenerate(int numOfMinutes)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        foreach (City city in player.cities)
            city.GetPrimaryHeroStructure()?.heroes.ForEach(hero => hero.RegenerateEnergy(numOfMinutes));
        player.GetDeployedHero()?.RegenerateEnergy(numOfMinutes);
    }
}
