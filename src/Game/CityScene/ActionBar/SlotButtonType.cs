namespace Solvane.Game.CityScene;

/// <summary>What can be done with a plot or the structure on it.</summary>
public enum SlotButtonType
{
    Upgrade, Build, Train, Research, Information, Demolish, Speedup, Heal, Production, Defenses,
    Trade = 10, Collect, Hero, Harvest, Outposts, Reinforcements, Operations, Scan, Overview, VipComplete,
    Hangarbay = 20, RequestHelp, Rally, Shelter, Condenser, HeroArmory, SupplyShop, SpecializedProduction,
}
