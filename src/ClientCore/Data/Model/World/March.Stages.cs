namespace Solvane.ClientCore.Data;

/// <content>The way out, the stay and the way back.</content>
public partial class March
{
    public static March Create(City? city, Player owner, int x, int y, MarchIntent intent) => throw new NotImplementedException();

    /// <summary>Goes on where the server says the march is.</summary>
    public void Resume() => throw new NotImplementedException();

    public void Recall() => throw new NotImplementedException();

    /// <summary>What the player's bonuses add to every fighting quality.</summary>
    public double GetCombatStatModifier() => throw new NotImplementedException();

    /// <summary>What the march's hero adds to a quality of the troops.</summary>
    public double GetUnitStatModifier(string attributeType) => throw new NotImplementedException();

    /// <summary>What the march's carriers add to a quality of one race.</summary>
    public double GetUnitRaceCarrierStatModifier(string race, string attributeType) => throw new NotImplementedException();

    /// <param name="adjustTime">Whether the way back is as long as the way that was made.</param>
    public void RecallByPlayer(bool adjustTime) => throw new NotImplementedException();
}
