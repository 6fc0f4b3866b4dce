namespace Solvane.Game.Tests.Realms;

public sealed class RelocationTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Newcomers_hear_that_they_have_to_heal_their_wounded_before_they_can_move()
    {
        game.Player.realmUID.SetUniqueId(1);
        game.Player.Inventory.AddItem("city_relocate_newbie", 1, ignoreMax: true);
        game.Home().GetStructureByBuildingSubtype("medicalbay")!.AddUnit(Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 26)!);
        UIController.Window<RelocatePanel>()!.Init(2, new RealmVector(3, 4));
        game.Show<RelocatePanel>();
        foreach (string button in new[] { "firstAgreeButton", "checkbox", "relocationButton" })
            game.Click(button);
        game.Run(0.5f);
        Assert.StartsWith("Too many wounded", game.Text("NotificationBox/messageText"), StringComparison.Ordinal);
    }
}
