namespace Solvane.Game.Gallery;

/// <summary>A raid on the sample player's city, to be watched.</summary>
internal sealed class BattleSamples : WindowSamples
{
    public BattleSamples()
    {
        Add<CombatPanel>((panel, player) => panel.SetDisplayData(Read(player)));
        Add<CombatResultsPanel>((panel, player) => panel.SetDisplayData(Read(player)));
    }

    private static CombatDisplayData Read(Player player) =>
        new(new AttackedNotification(SampleInbox.Read(player, "sample_battle.txt").First()));
}
