/*
 * Sets up a city with a hero armory for the gear tests and gives them short ways to fill the bag,
 * dress the hero and open an armory page. xUnit makes a new instance for each test case, so no
 * gear carries over.
 */
namespace Solvane.Game.Tests.Heroes;

/// <summary>A player with a hero and an armory.</summary>
public abstract class ArmoryOwner : IDisposable
{
    protected readonly TestGame game = NewCity.Open();

    protected ArmoryOwner()
    {
        var armory = (Structure)MoldManager.Get()!.CloneMold<StructureMold>("hero_armory")!;
        armory.Level = 5;
        game.Home().structures.Add(armory);
        game.Server.RefuseAll();
    }

    protected static Hero Hero => Player.GetCurrentHero()!;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With ignoreMax, tests may add more than a player could hold.
    /// </summary>
    protected void Have(string subtype, int quantity, int level = 0) =>
        game.Player.Inventory.AddItem(subtype, quantity, level, ignoreMax: true);

    /// <summary>
    /// Makes a new item and puts it straight onto the hero; the bag is not touched.
    /// </summary>
    protected static Item Wear(string subtype, int level)
    {
        Item gear = Item.Create(subtype, 1, level)!;
        Hero.EquipItem(gear);
        return gear;
    }

    protected HeroArmoryPanelController OpenArmory(HeroArmoryPanelController.PagesUI page)
    {
        HeroArmoryPanelController armory = game.Show<HeroArmoryPanelController>();
        // The window has to be open before its page can be switched.
        game.Run(0.5f);
        armory.OnSwitchPage(page);
        game.Step(2);
        return armory;
    }
}
